"""The Attic of Dust: old boards, old pictures, and a film that nobody has watched for years."""
from maps.common import *

NODES = [(210, 480), (450, 640), (680, 840), (930, 740), (1160, 520), (1400, 440), (1640, 620), (1890, 830), (2150, 560)]
WAY, GONE = film, '#E3B25E'


def ground():
    r = random.Random(11); o = p(R(0, 0, W, HT), '#5A6C86'); y = -40
    while y < HT:
        x = -r.uniform(0, 500)
        while x < W:
            w = r.uniform(420, 760); c = mix(r.choice(['#62758E', '#586A84', '#6C7C92', '#5E6A8A']), '#332F5C', .1+.4*min(max(0, (x+w/2-1400)/1000), 1)); o += p(R(x, y, w-4, 128, 3), c) + p(R(x, y, w-4, 5), li(c, .3), opacity=.6)
            for _ in range(5): a, b, e = x+r.uniform(20, w*.6), y+r.uniform(16, 112), r.uniform(60, 200); o += line(f'M{f(a)} {f(b)}Q{f(a+e*.5)} {f(b+r.uniform(-12, 12))} {f(a+e)} {f(b)}', sh(c, .35), 3.4, opacity=.5)
            if r.random() < .4: a, b = x+w*.6, y+64; o += line(E(a, b, 34, 15), sh(c, .35), 3.4, opacity=.5) + p(E(a, b, 15, 7), sh(c, .4), opacity=.6)
            o += ''.join(p(E(x+a, y+b, 5), '#2E3356') + p(E(x+a-1, y+b-1.6, 2), '#A9B8CC') for a in (18, w-24) for b in (28, 100)); x += w
        o += p(R(0, y+126, W, 8), '#262A4C'); y += 134
    # the skylight throws its cross on the floor
    q = P((420, -20), (1020, -20), (760, 620), (160, 620)); o += clip(q, p(q, '#DDF2FA', opacity=.3) + line(P((716, -30), (456, 640), close=False), '#46587A', 30, opacity=.7) + line(P((300, 290), (900, 290), close=False), '#46587A', 26, opacity=.7))
    for _ in range(50): x, y = r.uniform(0, W), r.uniform(0, HT); o += p(E(x, y, r.uniform(20, 90), r.uniform(8, 24)), '#D3DEE6', opacity=.1)
    return o


def photo(x, y, w, a, k=0):
    t = lambda d: T(d, a, (x, y)); h = w*1.1; pic = R(x-w*.41, y-h*.42, w*.82, h*.66, 3)
    o = p(T(t(R(x-w/2, y-h/2, w, h, 4)), dx=6, dy=10), '#141838', opacity=.4) + p(t(R(x-w/2, y-h/2, w, h, 4)), '#DCD2C8') + p(t(pic), '#8A8078')
    if k == 0: m = p(t(E(x-w*.1, y-h*.1, w*.13)), '#E0C9A6') + p(t(E(x-w*.2, y-h*.2, w*.06)) + t(E(x, y-h*.2, w*.06)), '#E0C9A6') + p(t(E(x-w*.1, y+h*.16, w*.18, h*.14)), '#C4A888')
    elif k == 1: m = p(t(P((x-w*.3, y+h*.24), (x-w*.3, y-h*.06), (x, y-h*.28), (x+w*.3, y-h*.06), (x+w*.3, y+h*.24))), '#C9AE90') + p(t(R(x-w*.07, y+h*.04, w*.14, h*.2)), '#6E6468')
    else: m = p(t(E(x+w*.12, y-h*.16, w*.12)), '#F0E0BC') + p(t(S((x-w*.5, y+h*.3), (x-w*.2, y-h*.02), (x, y+h*.1), (x+w*.24, y-h*.04), (x+w*.5, y+h*.3))), '#6E6872')
    return o + clip(t(pic), m)


def record(x, y, r, c):
    return soft(x+r*.2, y+r*.3, r*1.4, r*1.2, .34) + cel(E(x, y, r), '#39365E', r*.06, r*.04) + ''.join(line(E(x, y, r*q), '#6A6A94', 2.4, opacity=.6) for q in (.9, .8, .7, .6, .5)) + p(P((x, y), (x+r*.86, y-r*.36), (x+r*.93, y-r*.08)), '#B9C6E6', opacity=.25) + p(P((x, y), (x-r*.86, y+r*.36), (x-r*.93, y+r*.08)), '#B9C6E6', opacity=.25) + cel(E(x, y, r*.36), c, r*.04, r*.03) + p(E(x, y, r*.05), '#2A2850')


def key(x, y, s, a):
    t = lambda d: T(d, a, (x, y), s); c = '#C9A05E'; d = t(R(x-8, y-10, 16, 130, 5)+R(x+4, y+84, 34, 14, 3)+R(x+4, y+106, 26, 14, 3)); b = t(E(x, y-38, 34)+E(x, y-38, 17))
    return p(T(d, dx=6, dy=10)+T(b, dx=6, dy=10), '#141838', opacity=.4, fill_rule='evenodd') + p(d, c) + p(b, c, fill_rule='evenodd') + line(t(f'M{x-4} {y}L{x-4} {y+108}M{x-24} {y-52}Q{x-14} {y-68} {x+4} {y-68}'), li(c, .6), 4*s)


def lantern(x, y, s):
    return soft(x+20*s, y+4*s, 90*s) + glow(x, y-60*s, 280*s, '#FFC878', .6) + p(R(x-50*s, y-16*s, 100*s, 16*s, 6*s), '#8A6A52') + p(R(x-38*s, y-116*s, 76*s, 102*s, 14*s), '#FFDF94') + p(E(x, y-58*s, 15*s, 25*s), '#FFFFFF', opacity=.85) + ''.join(p(R(x+a*s, y-116*s, 6*s, 102*s), '#8A6A52') for a in (-40, -3, 34)) + cel(RP([(x-50*s, y-116*s), (x-24*s, y-148*s), (x+24*s, y-148*s), (x+50*s, y-116*s)], 5), '#A9805C', 7*s, 4*s) + line(f'M{f(x-26*s)} {f(y-146*s)}C{f(x-26*s)} {f(y-196*s)} {f(x+26*s)} {f(y-196*s)} {f(x+26*s)} {f(y-146*s)}', '#A9805C', 7*s)


def lint(x, y, r, seed):
    q = random.Random(seed); n = 15
    return soft(x+r*.2, y+r*.5, r*1.3, r*.8) + cel(S(*[(x+r*(1.13 if i % 2 else .9)*math.cos(i*2*math.pi/n), y+r*.86*(1.13 if i % 2 else .9)*math.sin(i*2*math.pi/n)) for i in range(n)]), '#A9B6C8', r*.2, r*.12) + ''.join(line(f'M{f(x+q.uniform(-.6, .2)*r)} {f(y+q.uniform(-.5, .5)*r)}q'.replace('q', '')+f'L{f(x+q.uniform(-.2, .6)*r)} {f(y+q.uniform(-.5, .5)*r)}', '#EEF3F6', 3, opacity=.5) for _ in range(6))


def things():
    o = lantern(640, 430, 1.15) + photo(260, 240, 150, -10) + photo(400, 270, 130, 9, 1) + photo(1290, 900, 150, 8, 2) + photo(1440, 940, 140, -9) + record(1150, 260, 104, '#C8788A') + record(400, 930, 92, '#5F93A8') + key(900, 340, 1, 62) + key(1700, 920, .9, -50)
    o += ''.join(lint(*a) for a in ((120, 760, 44, 1), (176, 800, 28, 2), (1000, 960, 40, 3), (1620, 330, 46, 4), (1686, 370, 28, 5), (2270, 840, 54, 6), (2040, 330, 44, 7)))
    x, y, q = 2290, 0, 330                                                  # cobwebs close in from the corners
    for cx, cy, a0, a1, q in ((2400, 0, 92, 178, 420), (2400, 1080, 182, 268, 330), (0, 1080, -88, -2, 260)):
        at_ = lambda a, d: (cx+d*math.cos(math.radians(a)), cy+d*math.sin(math.radians(a))); rays = [a0+(a1-a0)*i/6 for i in range(7)]
        o += ''.join(line(P((cx, cy), at_(a, q), close=False), '#DCE6F2', 3, opacity=.5) for a in rays)
        for k in (.25, .42, .6, .78, .95): o += ''.join(line(f'M{f(at_(a, q*k)[0])} {f(at_(a, q*k)[1])}Q{f(at_((a+b)/2, q*k*.86)[0])} {f(at_((a+b)/2, q*k*.86)[1])} {f(at_(b, q*k)[0])} {f(at_(b, q*k)[1])}', '#DCE6F2', 2.6, opacity=.45) for a, b in zip(rays, rays[1:]))
    return o + moth(1960, 480, .9, -20, '#7F8CB0', '#A9B8D0') + moth(2310, 640, 1, 16, '#7F8CB0', '#A9B8D0') + moth(1820, 240, .7, 24, '#7F8CB0', '#A9B8D0')
