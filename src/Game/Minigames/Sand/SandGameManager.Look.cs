using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

public sealed partial class SandGameManager
{
    const float Width = 756, Height = 864, Border = 36;

    /// <summary>Whoever was so close hears of it.</summary>
    const int NearMiss = 4;

    static readonly Picture star = Pictures.Get("ui/star-full"), dust = Pictures.Get("ui/icon-currency-dust");

    readonly Image[] stars = [Ui.Picture(star.Id, 62, 62), Ui.Picture(star.Id, 62, 62), Ui.Picture(star.Id, 62, 62)];
    readonly NoteLadder tipped = new("minigames/plink");

    Canvas screen = null!;
    Label inCup = null!, left = null!, title = null!, tip = null!, paid = null!, best = null!;
    ProgressBar toNextStar = null!;
    Flight flight = null!;
    LayerLayout box = null!;
    Button skip = null!, pause = null!;
    FigureView helper = null!, fan = null!;
    LoadedImage coin = null!;
    int shown, shownLeft, counted;

    [Template("minigames/sand")]
    public static SceneObject Template() => Ui.For<SandGameManager>(game => new SceneObject("MiniGameManager") { game.Page() });

    Canvas Page()
    {
        Table = Ui.Make(new LevelsManager(), []).Size(Width, Height).At(Align.Centre);
        Table.Scored += Pay;
        var around = Ui.Veil(0);
        Table.TakeStrokesFrom(around);
        var frame = Ui.Picture("minigames/sand/frame", Width + 2 * Border, Height + 2 * Border).At(Align.Centre);
        var glass = Ui.Picture("minigames/sand/glass", 184, 420).At(Align.TopLeft);
        screen = Ui.Screen("AboveDefault",
            around,
            Room.Of("minigames/room"),
            Ui.Safe(Left(), Right(), box = Ui.Layers(frame, Ui.Layers(Table, glass).Size(Width, Height).Clipped().At(Align.Centre)).Size(Width + 2 * Border, Height + 2 * Border).At(Align.Centre, 0, 18),
                Ui.Row(20, pause = Ui.RoundButton("sign-pause", Look.Way, () => Pausing?.Invoke()),
                    Ui.Column(0, Ui.Text("SAND_LEFT", Style.Note), left = Ui.Text("", Style.Picture.Sized(34)))).At(Align.TopLeft, 32, 28),
                (skip = Ui.Button("SAND_SKIP", Look.Second, Skip, "sign-fast", 76)).At(Align.TopRight, -32, 28)),
            flight = Ui.Make(new Flight(), []).Fill());
        screen.Order = 10;
        screen.Object.IsActive = false;
        return screen;
    }

    LayerLayout Left() => Ui.Layers(
        Ui.Column(20,
            // Ui.Panel would keep the strokes that begin on it.
            Ui.Piece(Kit.Panel, Ui.Column(4,
                Ui.Text("SAND_IN_CUP", Style.Title.Sized(34)).Aligned(Align.Centre).Shrinks(24),
                Ui.Row(6, [.. stars.Select(static star => Ui.Layers(Ui.Picture("ui/star-empty", 62, 62), star).Size(62, 62))]).Aligned(Align.Centre),
                inCup = Ui.Text("0", Style.Reward.Sized(64)).Aligned(Align.Centre),
                (toNextStar = Ui.Bar("orange", 0, isThin: true)).In((18, 0, 18, 6)),
                best = Ui.Text("", Style.Note.Sized(25)).Aligned(Align.Centre)).Pad(56)).Width(330),
            Ui.Piece(Kit.Card, Ui.Row(12, Ui.Picture("minigames/sand/marble-1", 46, 46), Ui.Text("=", Style.Paper), coin = LoadedImage.Icon(50, 50), Ui.Space(),
                paid = Ui.Text("", Style.Paper.Sized(34))).Pad(26, 14, 26, 18))).At(Align.TopLeft, 0, 0),
        (helper = Ui.Figure("bear-medic", 260, 250)).At(Align.BottomLeft, 36, 0)).Size(330, 800).At(Align.Left, 56, 90);

    LayerLayout Right() => Ui.Layers(
        Ui.Column(14,
            Ui.Piece(Kit.Ribbon("orange"), (title = Ui.Text("", Style.Title.Sized(32))).Aligned(Align.Centre).Shrinks(22).In((70, 0, 70, 12))).Height(82).Width(400),
            (tip = Ui.Paragraph("", Style.Picture.Sized(27))).Aligned(Align.Top).In((24, 0, 24, 0))).Width(400).At(Align.Top, 0, 60),
        (fan = Ui.Figure("volt-robot", 320, 360)).At(Align.Bottom, 0, 0)).Size(400, 800).At(Align.Right, -44, 90);

    /// <summary>"levels/sand/01-dig-a-way.xml" is called SAND_DIG_A_WAY.</summary>
    static string KeyOf(TextAsset level) =>
        "SAND_" + Path.GetFileNameWithoutExtension(level.Name).TrimStart('0', '1', '2', '3', '4', '5', '6', '7', '8', '9', '-').ToUpperInvariant().Replace('-', '_');

    void ShowComing(float t)
    {
        screen.Group().Opacity = t;
        box.Rect.Scale = new Vector2(0.9f + 0.1f * Easing.BackOut.At(t));
    }

    void ShowLevel() => (title.Key, tip.Key) = (KeyOf(level!), KeyOf(level!) + "_TIP");

    void ShowRound()
    {
        (shown, shownLeft, counted) = (-1, -1, 0);
        pause.Object.IsActive = Pausing is not null;
        coin.Object.Parent!.Parent!.IsActive = ScoreItem is not null;
        coin.LoadIcon(ScoreItem?.iconRef);
        paid.Text = "";
        best.Object.IsActive = Best > 0;
        best.Says("SAND_BEST", $"{Best}");
        foreach (var star in stars) star.Object.IsActive = false;
        flight.Clear();
        ShowCounts();
    }

    void ShowCounts()
    {
        if (shown != Score) ShowScore();
        var now = enteringQueue.Count + Table.Balls.Count(static ball => !ball.IsKill && !ball.IsStray);
        if (shownLeft != now) left.Text = $"{shownLeft = now}";
    }

    void ShowScore()
    {
        if (shown >= 0 && Score / 10 > shown / 10) fan.Figure.Play("cheer");
        for (var i = 0; i < stars.Length; i++)
            if (shown < Table.Stars[i] && Score >= Table.Stars[i]) Earn(stars[i]);
        shown = Score;
        var next = Array.FindIndex(Table.Stars, step => step > shown);
        inCup.Text = next < 0 ? $"{shown}" : $"{shown}<size=55%> / {Table.Stars[next]}</size>";
        toNextStar.MoveTo(next < 0 ? 1 : shown / (float)Table.Stars[next]);
        if (shown > 0) Tween.Start(0.14f, t => inCup.Rect.Scale = new Vector2(1.25f - 0.25f * t)).Unscaled().Of(inCup.Object);
    }

    /// <summary>A star jumps out of the cup into its place.</summary>
    void Earn(Image place) => flight.Send(star, 1, Table.ToWindow(Table.Goal!.Rim), MiddleOf(place), 84, 0, () =>
    {
        place.Object.IsActive = true;
        PlaygroundSounds.Play("interface/star");
        Tween.Start(0.3f, t => place.Rect.Scale = new Vector2(Easing.BackOut.At(t))).Unscaled().Of(place.Object);
    });

    /// <summary>The cup is tipped out, star by star.</summary>
    void ShowResult(bool isBest)
    {
        var isPoor = Score < Table.Stars[0] && !isBest;
        foreach (var friend in new[] { helper, fan }) friend.Figure.Play(isPoor ? "hurt-small" : "cheer");
        if (isPoor) PlaygroundSounds.Play("minigames/gulp", 0.7f);
        if (isBest) title.Key = "SAND_NEW_BEST";
        else if (isPoor) title.Key = "SAND_OOPS";
        else if (Score >= Table.Stars[^1]) title.Key = "SAND_SPLENDID";
        var missing = Table.Stars.FirstOrDefault(step => step > Score) - Score;
        if (missing is > 0 and <= NearMiss) tip.Says("SAND_NEARLY", $"{missing}");
        else if (isPoor && Table.Balls.Count(static ball => ball.Sleeping) is > 1 and var sleepers) tip.Says("SAND_SLEPT", $"{sleepers}");
        else if (Score == 0 && Table.IsPlayedOut) tip.Key = "SAND_LOST";
        if (Table.Goal is not { CountBalls: > 0 and var balls } cup) return;
        Table.Specks.Burst(cup.Rim, Math.Min(60, 10 + balls), 5, 0.07f, 1, 3, new(0, 5), Palette.Gold, SKColors.White, new SKColor(0xffa34ee0));
        if (ScoreItem is null) return;
        var pieces = Math.Min(earned, 20);
        flight.Send(dust, pieces, Table.ToWindow(cup.Rim), MiddleOf(coin.icon!), 58, TipTime, () =>
        {
            counted++;
            paid.Text = $"+{earned * counted / pieces}";
            tipped.Next();
            Tween.Start(0.12f, t => coin.icon!.Rect.Scale = new Vector2(1.3f - 0.3f * t)).Unscaled().Of(coin.Object);
        });
    }

    static Vector2 MiddleOf(UiBehaviour part) => part.Rect.ToWorld(part.Rect.Size / 2);
}
