using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

public sealed partial class SandGameManager
{
    const float Width = 756, Height = 864, Border = 36;

    Canvas screen = null!;
    Label inCup = null!, left = null!, title = null!, tip = null!, paid = null!;
    Button skip = null!, pause = null!;
    FigureView helper = null!, fan = null!;
    LoadedImage coin = null!;
    int shown, shownLeft;

    [Template("minigames/sand")]
    public static SceneObject Template() => Ui.For<SandGameManager>(game => new SceneObject("MiniGameManager") { game.Page() });

    Canvas Page()
    {
        Table = Ui.Make(new LevelsManager(), []).Size(Width, Height).At(Align.Centre);
        Table.Scored += Pay;
        var frame = Ui.Picture("minigames/sand/frame", Width + 2 * Border, Height + 2 * Border).At(Align.Centre);
        var glass = Ui.Picture("minigames/sand/glass", Width, Height).At(Align.Centre);
        screen = Ui.Screen("AboveDefault",
            Room.Of("minigames/room"),
            Ui.Safe(Left(), Right(), Ui.Layers(frame, Ui.Layers(Table, glass).Size(Width, Height).Clipped(10).At(Align.Centre)).Size(Width + 2 * Border, Height + 2 * Border).At(Align.Centre, 0, 18),
                Ui.Row(20, pause = Ui.RoundButton("sign-pause", Look.Way, () => Pausing?.Invoke()),
                    Ui.Column(0, Ui.Text("SAND_LEFT", Style.Note), left = Ui.Text("", Style.Picture.Sized(34)))).At(Align.TopLeft, 32, 28),
                (skip = Ui.Button("SAND_SKIP", Look.Second, Skip, "sign-fast", 76)).At(Align.TopRight, -32, 28)));
        screen.Order = 10;
        screen.Object.IsActive = false;
        return screen;
    }

    LayerLayout Left() => Ui.Layers(
        Ui.Column(24,
            Ui.Panel(Ui.Column(6,
                Ui.Text("SAND_IN_CUP", Style.Title.Sized(34)).Aligned(Align.Centre),
                Ui.Picture("minigames/sand/cup", 196, 137).In((34, 18, 34, 8)),
                inCup = Ui.Text("0", Style.Reward.Sized(64)).Aligned(Align.Centre))).Width(330),
            Ui.Piece(Kit.Card, Ui.Row(12, Ui.Picture("minigames/sand/marble-1", 46, 46), Ui.Text("=", Style.Paper), coin = LoadedImage.Icon(50, 50), Ui.Space(),
                paid = Ui.Text("", Style.Paper.Sized(34))).Pad(26, 14, 26, 18))).At(Align.TopLeft, 0, 0),
        (helper = Ui.Figure("bear-medic", 260, 250)).At(Align.BottomLeft, 36, 0)).Size(330, 800).At(Align.Left, 56, 90);

    LayerLayout Right() => Ui.Layers(
        Ui.Column(14,
            Ui.Piece(Kit.Ribbon("orange"), (title = Ui.Text("", Style.Title.Sized(32))).Aligned(Align.Centre).Shrinks(22).In((70, 0, 70, 12))).Height(82).Width(400),
            (tip = Ui.Paragraph("", Style.Picture.Sized(27))).Aligned(Align.Top).In((24, 0, 24, 0))).Width(400).At(Align.Top, 0, 60),
        (fan = Ui.Figure("volt-robot", 320, 360)).At(Align.Bottom, 0, 0)).Size(400, 800).At(Align.Right, -44, 90);

    /// <summary>"levels/sand/01-dig-a-way.xml" is called SAND_DIG_A_WAY.</summary>
    void ShowLevel()
    {
        var name = Path.GetFileNameWithoutExtension(level!.Name).TrimStart('0', '1', '2', '3', '4', '5', '6', '7', '8', '9', '-').ToUpperInvariant().Replace('-', '_');
        (title.Key, tip.Key) = ($"SAND_{name}", $"SAND_{name}_TIP");
    }

    void ShowRound()
    {
        (shown, shownLeft) = (-1, -1);
        pause.Object.IsActive = Pausing is not null;
        coin.Object.Parent!.Parent!.IsActive = ScoreItem is not null;
        coin.LoadIcon(ScoreItem?.iconRef);
        ShowCounts();
    }

    void ShowCounts()
    {
        if (shown != Score)
        {
            if (shown >= 0 && Score / 10 > shown / 10) fan.Figure.Play("cheer");
            shown = Score;
            inCup.Text = $"{shown}";
            paid.Text = $"+{shown}";
            if (shown > 0) Tween.Start(0.14f, t => inCup.Rect.Scale = new Vector2(1.25f - 0.25f * t)).Unscaled().Of(inCup.Object);
        }
        var now = enteringQueue.Count + Table.Balls.Count(static ball => !ball.IsKill && !ball.IsStray);
        if (shownLeft != now) left.Text = $"{shownLeft = now}";
    }

    /// <summary>The cup is tipped out, star by star.</summary>
    void ShowResult()
    {
        helper.Figure.Play("cheer");
        fan.Figure.Play("cheer");
        PlaygroundSounds.Play("interface/collect");
        if (Table.Goal is { CountBalls: > 0 } cup)
            Table.Specks.Burst(cup.Rim, Math.Min(120, 20 + cup.CountBalls), 5, 0.07f, 1, 3, new(0, 5), Palette.Gold, SKColors.White, new SKColor(0xffa34ee0));
    }
}
