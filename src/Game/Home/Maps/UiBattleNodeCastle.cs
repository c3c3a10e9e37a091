using System.Numerics;

namespace TinAndThread;

/// <summary>
/// The lord of a region looks out of a rosette at the end of the way, in the wings of the moth that holds him. When he is beaten, she
/// lets go, and the lamp that he had kept for himself shines for all.
/// </summary>
public sealed class UiBattleNodeCastle : UiBattleNode
{
    public enum TowerState { Infected, Boss, Freed }

    /// <summary>How far the largest node reaches to each side.</summary>
    public const float Wings = 240;

    const float Scale = 1.5f, Reach = 210, FaceSize = 112 * Scale, FlightTime = 1.6f, LightTime = 0.9f;

    public MenuSound struggleSound = new() { clip = new SoundReference("battle/wings") }, unlockSound = new() { clip = new SoundReference("interface/freed") };

    readonly Image back = Ui.Make(new Image(), []), ring = Ui.Make(new Image(), []);
    readonly LoadedImage face = LoadedImage.Icon(FaceSize, FaceSize);
    readonly Image padlock = Ui.Icon("sign-lock", 84).At(Align.Centre, 0, 86);
    readonly UIStarContainer stars = BattleStars.Row(54);
    readonly Image[] moths = [.. Enumerable.Range(0, 3).Select(static i => Ui.Picture("maps/node-moth", 90 - i * 10, 65 - i * 7).At(Align.Centre))];
    PictureReference? sullen, glad;

    /// <summary>How far the small moths fly round him; they go with the large one.</summary>
    float flight = 1;

    /// <summary>Of his lamp. It lies on the ground, below everything on the way.</summary>
    public Image Light { get; } = Ui.Make(new Image(), []);

    /// <summary>On the way before him.</summary>
    public override Vector2 Crown => new(-136, 124);

    public static BattleNode Make(Vector2 place)
    {
        var halo = NodeHalo.Make(136);
        var view = new UiBattleNodeCastle { halo = halo };
        BattleNode node = null!;
        var touched = Place(place, Reach, () => node.Tap(), halo, view.back, view.face.icon!.At(Align.Centre), view.ring, view.padlock, view.stars.At(Align.Bottom, 0, 34));
        foreach (var moth in view.moths) touched.Object.Add(moth.Object);
        touched.Object.Add(view);
        Draw(view.Light, "light", Scale);
        view.Light.At(Align.TopLeft, place.X - view.Light.Rect.Width / 2, place.Y - view.Light.Rect.Height / 2);
        return node = touched.With(new BattleNode { view = view, Place = place });
    }

    public override void Init(BattleData battle)
    {
        base.Init(battle);
        (sullen, glad) = (FaceOf(battle, isFree: false), FaceOf(battle, isFree: true));
    }

    /// <summary>Of the lord of that battle; who is free laughs.</summary>
    public static PictureReference? FaceOf(BattleData battle, bool isFree)
    {
        var face = battle.levelStructure?.FoeLooks.LastOrDefault() is { } look ? new($"faces/{look}")
            : battle.waves.LastOrDefault()?.enemies.FirstOrDefault(static enemy => enemy?.ennemyType == EnemyTypeEnum.BOSS)?.unitData?.MenuIcon;
        return face is null ? null : isFree ? new($"{face.id}/laughing") : face;
    }

    protected override void Show(UiBattleNodeState state) =>
        SetTowerState(state switch { UiBattleNodeState.LOCKED => TowerState.Infected, UiBattleNodeState.COMPLETE => TowerState.Freed, _ => TowerState.Boss });

    void SetTowerState(TowerState state)
    {
        var isFree = state == TowerState.Freed;
        Draw(back, isFree ? "freed" : "boss", Scale);
        Draw(ring, isFree ? "freed-ring" : "boss-ring", Scale);
        face.LoadIcon(isFree ? glad : sullen);
        Light.Object.IsActive = isFree;
        foreach (var moth in moths) moth.Object.IsActive = !isFree;
        padlock.Object.IsActive = state == TowerState.Infected;
        stars.Object.IsActive = isFree;
        if (isFree) stars.SetStarLevel(Stars);
    }

    protected override void OnFrame()
    {
        if (!moths[0].Object.IsActive) return;
        var time = Ui.ReducesMotion ? 0 : (float)Clock.UnscaledTime;
        for (var i = 0; i < moths.Length; i++)
        {
            var (sine, cosine) = MathF.SinCos(time * (0.5f + 0.12f * i) + i * 2.2f);
            moths[i].Rect.Shift = new Vector2(210 * cosine, 130 * sine + 16 * MathF.Sin(time * 2.3f + i) - 20) * flight;
            moths[i].Rect.ScaleX = 0.65f + 0.35f * MathF.Cos(time * 15 + i * 2);
        }
    }

    /// <summary>He shakes in the wings that hold him, more and more.</summary>
    public void Struggle(float seconds)
    {
        SoundManager.GetInstance()?.PlayMenuSound(struggleSound);
        if (!Ui.ReducesMotion) Tween.Start(seconds, done => Transform.Rotation = 7 * done * MathF.Sin(done * 14 * MathF.PI)).Ease(Easing.Linear).Of(Object).Finally(() => Transform.Rotation = 0);
    }

    public override void PlayBeatenAnimation()
    {
        base.PlayBeatenAnimation();
        SoundManager.GetInstance()?.PlayMenuSound(unlockSound);
        if (!Ui.ReducesMotion) LetTheMothsGo();
        var flash = Ui.Make(new Image(), []);
        Draw(flash, "light", Scale);
        Object.Add(flash.Object);
        Tween.Start(LightTime, done =>
        {
            (flash.Rect.Scale, Light.Rect.Scale) = (new Vector2(0.3f + 0.9f * done), new Vector2(0.2f + 0.8f * done));
            flash.OwnMaterial.Opacity = 1 - done;
        }).Of(Object).Then(flash.Object.Destroy);
    }

    /// <summary>Up and away, into the night of the next region.</summary>
    void LetTheMothsGo()
    {
        foreach (var small in moths) small.Object.IsActive = true;
        Tween.Value(1, 9, FlightTime, far => flight = far).Ease(Easing.QuadIn).Of(Object).Finally(() =>
        {
            foreach (var small in moths) small.Object.IsActive = false;
            flight = 1;
        });
        var moth = Ui.Make(new Image(), []);
        Draw(moth, "moth", Scale);
        Object.Add(moth.Object);
        var start = moth.Rect.Position;
        Tween.Start(FlightTime, done =>
        {
            moth.Rect.Position = start + new Vector2(420 * done * done + 60 * MathF.Sin(done * 9), -900 * done * done);
            moth.Rect.Scale = new Vector2((1 - 0.5f * done) * (0.62f + 0.38f * MathF.Cos(done * 40)), 1 - 0.5f * done);
        }).Ease(Easing.Linear).Of(moth.Object).Then(moth.Object.Destroy);
    }
}
