/*
 * Sets up a bathroom stage with a sock on a washing line, and registers the scenes for a matching
 * sock, a hat and a glove, and for the toys that want to pass. Make places everything first,
 * including things that wait hidden or off the stage until a scene needs them. "hat-swallows-sock"
 * leaves the sock small and the hat large and out of place, and "sock-bites-its-way-out" puts both
 * right again.
 */
namespace TinAndThread;

/// <summary>The Lost Sock hangs on the washing line and lets nobody past. Perhaps it is only lonely.</summary>
static class OneSockTooManyStage
{
    [Template("scenes/minigames/one-sock-too-many")]
    static SceneObject Make() => AdventureStage.Make("bath", static stage =>
    {
        const float sockX = 760, pegX = 1080, lineY = 312;
        stage.Prop("peg", "peg", sockX, lineY, 130);
        stage.Prop("second-peg", "peg", pegX, lineY + 2, 130);
        stage.Target("free-peg", pegX - 100, 440, 480, 320);
        var sock = stage.Toy("sock", "lost-sock", sockX, 622, 330);
        // This second picture of the twin already hangs at the free peg. It is shown when the
        // socks pair up, while the twin that was dragged there vanishes.
        var pair = stage.Prop("pair", "twin", pegX, 440, 190);
        pair.Object.IsActive = false;
        FigureView[] toys = [stage.Toy("first-toy", "bluecap", -200, 480, 230), stage.Toy("second-toy", "fern-thimble", -200, 480, 230), stage.Toy("third-toy", "quill", -200, 480, 210)];
        stage.Prop("basket", "basket", 1440, 920, 460);
        Image twin = stage.Drag(stage.Prop("twin", "twin", 1330, 810, 170, 20), vanishes: true), hat = stage.Drag(stage.Prop("hat", "hat", 1480, 800, 190)), glove = stage.Drag(stage.Prop("glove", "glove", 1130, 960, 170, -20));
        var wish = stage.Wish("wish", "twin", 912, 262);
        var mine = stage.Words("ADVENTURE_MINE", 560, 250);

        // The sock joins the pair at 1 s, and from 1.2 s both roll away together, beyond the right
        // edge at 1920.
        stage.Scene("socks-fold-and-roll", new Act().Show(wish, 0, false).Show(pair, 0).Sparkle(stage, 0.05f, pegX, 440).Squash(pair, 0, 0.25f).Play(sock, 0.2f, "cheer").Move(sock, 0.6f, 0.4f, pegX - 90, 520).Sound(0.9f, "minigames/pop").Grow(pair, 0.9f, 0.25f, 0.9f).Grow(sock, 0.9f, 0.25f, 0.8f)
            .Move(pair, 1.2f, 1.1f, 2200, 900, 160).Turn(pair, 1.2f, 1.1f, 900).Move(sock, 1.2f, 1.1f, 2160, 880, 160).Turn(sock, 1.2f, 1.1f, 900).Sound(1.3f, "minigames/thump").Sound(1.8f, "minigames/thump", 1.2f).Until(2.4f));
        stage.Scene("hat-swallows-sock", new Act().Move(hat, 0, 0.25f, sockX + 10, 380, 80).Grow(hat, 0.2f, 0.2f, 1.7f).Move(hat, 0.3f, 0.35f, sockX + 10, 520).Grow(sock, 0.35f, 0.25f, 0.3f).Sound(0.5f, "minigames/gulp", 0.7f).Shake(hat, 0.7f, 0.6f, 9, 5).Until(1.3f));
        // The hat ends where it was first placed, at 1480, 800. Its full turn is set back from 360
        // to 0 degrees, which looks the same but lets a later turn start from zero.
        stage.Scene("sock-bites-its-way-out", new Act().Grow(sock, 0, 0.2f, 1).Play(sock, 0.1f, "cheer").Grow(hat, 0, 0.2f, 1).Turn(hat, 0, 0.4f, 360).Move(hat, 0, 0.5f, 1480, 800, 260).Sound(0.5f, "minigames/thump").Turn(hat, 0.55f, 0.02f, 0).Until(0.9f));
        stage.Scene("glove-shakes-hands", new Act().Move(glove, 0, 0.25f, sockX + 130, 540, 40).Shake(glove, 0.3f, 1.1f, 26, 7).Shake(sock, 0.3f, 1.1f, 8, 7).Show(mine, 0.5f).Sound(0.4f, "minigames/gulp").Show(mine, 1.5f, false).Play(sock, 1.5f, "hurt-small").Until(1.9f));
        var slide = new Act().Sound(0, "battle/wind");
        // A toy needs 0.9 s down to the sagging middle and 0.8 s up again, which is the 1.7 s of
        // its shaking. The third starts at 0.9 s and is gone at 2.6 s, before the scene ends at 3.
        // A fourth would take until 3.05 s.
        for (var i = 0; i < toys.Length; i++)
            slide.Move(toys[i], i * 0.45f, 0.9f, 960, 470, -40, Easing.QuadIn).Move(toys[i], i * 0.45f + 0.9f, 0.8f, 2180, 330, ease: Easing.QuadOut).Shake(toys[i], i * 0.45f, 1.7f, 14, 3).Sound(i * 0.45f + 0.2f, "minigames/scrape", 1.4f + i * 0.1f);
        stage.Scene("toys-slide-down-the-line", slide.Until(3));
    });
}
