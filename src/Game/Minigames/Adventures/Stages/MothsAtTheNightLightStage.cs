/*
 * Sets up a nursery stage where three moths surround a lantern under a blanket, and registers its
 * scenes. Make creates the props, toys and targets first and then the Acts that move them. Two
 * scenes build on others: the curtain becomes the way out in "moths-follow-the-beam", while the
 * beam that this scene is named after is only lit by "torch-shines-on-curtain".
 */
namespace TinAndThread;

/// <summary>Moths crowd round Lumi Lantern. They would rather have the moon, if only they saw it.</summary>
static class MothsAtTheNightLightStage
{
    [Template("scenes/minigames/moths-at-the-night-light")]
    static SceneObject Make() => AdventureStage.Make("nursery", static stage =>
    {
        const float lumiX = 1540, lumiY = 900, windowX = 960, windowY = 330;
        var curtain = stage.Drag(stage.Prop("curtain", "curtain", windowX, windowY, 620), canBeTouched: false);
        // Only a point: by whatever edge and to whatever side the curtain is pulled, it opens.
        stage.Target("window", windowX, windowY, 1, 1);
        stage.Target("window-sill", windowX, 500, 460, 460);
        var beam = stage.Prop("beam", "beam", windowX + 10, 460, 620, -90);
        // The beam stays dark until the torch has turned to the same -90 degrees and clicks on at
        // 0.4 s.
        beam.Object.IsActive = false;
        var lumi = stage.Toy("lumi", "lumi-lantern", lumiX, lumiY, 330, facesLeft: true);
        var blanket = stage.Prop("blanket", "blanket", lumiX, lumiY - 56, 340);
        stage.Target("night-light", lumiX, lumiY - 260, 320, 500);
        FigureView[] moths = [stage.Toy("first-moth", "moth", lumiX - 210, 560, 190), stage.Toy("second-moth", "moth", lumiX + 210, 500, 170, facesLeft: true), stage.Toy("third-moth", "moth", lumiX + 20, 420, 160)];
        var wish = stage.Wish("wish", "moon", lumiX - 60, 300);
        foreach (var moth in moths) stage.Breathe(moth, 0.16f);
        stage.Breathe(blanket, 0.04f);
        Image torch = stage.Drag(stage.Prop("torch", "torch", 330, 984, 230, -8)), jar = stage.Drag(stage.Prop("jar", "jar", 700, 970, 170)), candle = stage.Drag(stage.Prop("candle", "candle", 1010, 970, 180));
        Image sneeze = stage.Words("ADVENTURE_DRAUGHT", lumiX - 380, 500, 460), hello = stage.Words("ADVENTURE_HELLO", lumiX - 450, 590);

        stage.Scene("torch-shines-on-curtain", new Act().Move(torch, 0, 0.3f, windowX, 800, 60).Turn(torch, 0, 0.3f, -90).Stay(torch, 0.35f).Sound(0.4f, "minigames/click").Sparkle(stage, 0.4f, windowX, 800).Show(beam, 0.4f).Shake(curtain, 0.8f, 0.7f, 2, 3).Until(1.5f));
        // The jar grows before it drops, or it would not fit over her: 170 * 2.3 = 391 against her
        // 330. It shrinks to its own size again at 1.6 s, so that it can be used once more.
        stage.Scene("jar-lands-on-lumi", new Act().Move(jar, 0, 0.3f, lumiX, 520).Grow(jar, 0.1f, 0.3f, 2.3f).Move(jar, 0.4f, 0.25f, lumiX, lumiY - 170, ease: Easing.Bounce).Sound(0.6f, "minigames/click", 0.6f).Show(hello, 0.8f).Play(lumi, 0.8f, "cheer").Show(hello, 1.6f, false).Grow(jar, 1.6f, 0.2f, 1).Until(1.9f));
        stage.Scene("candle-sneezes", new Act().Move(candle, 0, 0.3f, lumiX - 200, lumiY - 110, 40).Squash(candle, 0.4f, 0.1f, 3, 0.6f).Sound(1, "battle/wind", 1.3f).Squash(candle, 1, 0.3f).Show(sneeze, 1).Play(lumi, 1.1f, "hurt-small").Show(sneeze, 1.9f, false).Until(2));
        // The curtain is out of the way at 0.4 s, while the first moth is only setting out. The
        // Act is kept in a variable because the loop adds the moths to it.
        var away = new Act().Show(wish, 0, false).Aside(curtain, 0, 0.4f, windowX, 640).Stay(curtain, 0.4f);
        // Each moth starts 0.25 s after the one before. The third sets out at 0.8 s and has shrunk
        // to nothing at 1.4 + 0.8 = 2.2 s, within the 2.4 s of the scene. A fourth would need 2.45
        // s.
        for (var i = 0; i < moths.Length; i++)
            away.Sound(0.3f + i * 0.25f, "battle/wings", 1 + i * 0.1f).Move(moths[i], 0.3f + i * 0.25f, 1.2f, windowX + 130, 210, 160).Grow(moths[i], 0.9f + i * 0.25f, 0.8f, 0, Easing.InOut);
        stage.Scene("moths-follow-the-beam", away.Until(2.4f));
        stage.Scene("lumi-was-never-afraid", new Act().Move(blanket, 0, 0.5f, lumiX + 60, lumiY + 90).Turn(blanket, 0, 0.5f, 12).Play(lumi, 0.3f, "cheer").Sound(0.3f, "interface/star").Play(lumi, 1.7f, "cheer").Until(3));
    });
}
