/*
 * Builds the page of the block game and shows on it what the rules have decided. Page puts the
 * shelf, the toy, the hooks and the title together and hands the shelf its callbacks, so that taps
 * and falling blocks reach the manager. The Show methods then bring the page up to date from
 * shared state such as remainingTries, Score and brickCount. ShowToy takes the seconds that have
 * passed and keeps way and lean between calls, so the figure follows the physical body smoothly.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

public sealed partial class BrickGameManager
{
    /// <summary>
    /// Unit is the number of pixels to one unit of the field, about 124. Its 15.48 must stay equal
    /// to the width that BrickField gives its playground, or the figure and the rope come apart.
    /// </summary>
    const float Unit = 1920 / 15.48f, WalkSpeed = 7, RunSpeed = 25;

    /// <summary>With so few blocks left he could have done it.</summary>
    const int NearMiss = 3;

    Canvas screen = null!;
    BrickField shelf = null!;
    FigureView toy = null!;
    Label title = null!, count = null!;
    Button pause = null!;
    Image banner = null!;
    Image[] hooks = null!;
    readonly BrickPowerUpWidget powerUpWidget = new();
    float way, lean;

    [Template("minigames/bricks")]
    public static SceneObject Template() => Ui.For<BrickGameManager>(game => new SceneObject("BrickMinigame") { game.Page() });

    Canvas Page()
    {
        shelf = Ui.Make(new BrickField(), []).Fill();
        (shelf.Tapped, shelf.Hooked, shelf.Moved, shelf.Spent, shelf.Treadmill.Sent) = (OnTapped, OnHooked, OnMoved, OnSpent, OnBrickSent);
        toy = Ui.Figure(Toy, 400, 420).At(Align.Bottom);
        hooks = [.. Enumerable.Range(0, tryCount).Select(static _ => Ui.Picture("minigames/bricks/hook", 62, 74))];
        screen = Ui.Screen("AboveDefault",
            Ui.Veil(0),
            Room.Stage("minigames/bricks/room", Ui.Layers(toy).Size(400, 420).At(Align.TopLeft, 172, 354), powerUpWidget.Background.At(Align.TopLeft, 290, 286), shelf, (count = Ui.Text("", Style.Reward.Sized(52))).Aligned(Align.Centre).Width(200).At(Align.TopLeft, 1590, 962)),
            Ui.Safe(
                (banner = Ui.Piece(Kit.Ribbon("orange"), (title = Ui.Text("", Style.Title.Sized(36))).Aligned(Align.Centre).Shrinks(22).In((70, 0, 70, 12)))).Height(88).Width(560).At(Align.Top, 0, 26),
                Ui.Row(2, [.. hooks.Select(static hook => hook.Object)]).At(Align.Top, -450, 34),
                (pause = Ui.RoundButton("sign-pause", Look.Way, () => Pausing?.Invoke())).At(Align.TopRight, -32, 28)));
        screen.Order = 10;
        screen.Object.IsActive = false;
        return screen;
    }

    void ShowRound()
    {
        pause.Object.IsActive = Pausing is not null;
        banner.Object.IsActive = true;
        toy.Look = Toy;
        powerUpWidget.Hide();
        ShowCount();
    }

    /// <summary>How many of this building's blocks lie in the chest: all of them is what one tries for.</summary>
    void ShowCount() => count.Text = $"{Score}<size=60%>/{brickCount}</size>";

    void ShowTry()
    {
        title.Key = state != BrickMinigameState.WaitingForTry ? "BRICKS_PULL" : wasInVain ? "BRICKS_HEAVY" : "BRICKS_HOOK";
        for (var i = 0; i < tryCount; i++)
        {
            var (hook, isLeft) = (hooks[i], i < remainingTries);
            // The alpha remembers what the hook showed last: 255 for a try that is left, 70 for a
            // spent one. Only a hook that changes gets past this line and pops.
            if (isLeft == hook.Colour.Alpha > 70) continue;
            hook.Colour = SKColors.White.WithAlpha((byte)(isLeft ? 255 : 70));
            Tween.Start(0.25f, t => hook.Rect.Scale = new Vector2(1.7f - 0.7f * Easing.BackOut.At(t))).Unscaled().Of(hook.Object);
        }
    }

    /// <summary>He leans into the rope and trots back afterwards.</summary>
    void ShowToy(float seconds)
    {
        var isPulling = shelf.IsPulling;
        var step = (isPulling ? RunSpeed : WalkSpeed) * seconds;
        // The figure goes after the body at a limited speed. When the body jumps back to its
        // start, a figure 2 units away trots home in about 2 / 7 = 0.29 s.
        way += Math.Clamp(shelf.VehicleWay - way, -step, step);
        var isWalking = !isPulling && MathF.Abs(shelf.VehicleWay - way) > 0.02f;
        // The lean covers a share of what remains each time. The limit of 1 keeps it from
        // overshooting when a frame takes longer than 1/12 s.
        lean += ((isPulling ? -17 : 0) - lean) * MathF.Min(1, seconds * 12);
        var hop = isPulling || isWalking ? MathF.Abs(MathF.Sin((float)Clock.UnscaledTime * 14)) : 0;
        toy.Rect.Rotation = lean;
        // Up is negative here, hence the minus before the hop.
        toy.Rect.Shift = new Vector2(way * Unit, -hop * (isWalking ? 14 : 5));
        powerUpWidget.Background.Rect.Shift = new Vector2(way * Unit, 0);
    }

    /// <summary>He looks round at what he has done.</summary>
    void ShowPride()
    {
        toy.Figure.Play("cheer");
        PlaygroundSounds.Play("interface/star");
    }

    void ShowSent()
    {
        ShowCount();
        // The tick rises with the score: at 10 blocks its pitch is 1.3.
        PlaygroundSounds.Play("minigames/tick", 1 + Score * 0.03f);
        Tween.Start(0.15f, t => count.Rect.Scale = new Vector2(1.35f - 0.35f * t)).Unscaled().Of(count.Object);
    }

    void ShowEnd()
    {
        var left = shelf.Bricks.Count;
        if (left is > 0 and <= NearMiss) title.Says("BRICKS_NEARLY", $"{left}");
        else title.Key = left == 0 ? "BRICKS_ALL" : left * 2 < brickCount ? "BRICKS_OVER" : "BRICKS_FEW";
        if (left == 0) shelf.Celebrate();
        // He is proud when fewer than half remain: of 20 blocks, 9 left make him cheer and 10 do
        // not.
        if (left * 2 < brickCount) ShowPride();
        else toy.Figure.Play("hurt-small");
    }
}
