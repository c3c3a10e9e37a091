/*
 * Sets up a meadow stage on which a key lies under a sleeping cat, and registers the short scenes
 * that can play there. Make places the props, toys, wish and drop targets first, because the
 * scenes capture those objects. A scene is an Act of steps, most with a start time in seconds, and
 * Until closes it. The scenes share the same objects, so one starts from what another left behind:
 * "toys-crawl-back" undoes the flight of "cat-sneezes".
 */
namespace TinAndThread;

/// <summary>The house cat sleeps on Captain Corky's key, and he has run down in the middle of a salute.</summary>
static class KeyUnderThePawStage
{
    [Template("scenes/minigames/key-under-the-paw")]
    static SceneObject Make() => AdventureStage.Make("meadow", static stage =>
    {
        const float catX = 1265, catY = 630, mouseX = 90, captainX = 286;
        // The key can't be touched at first. "cat-rolls-over" brings it out to 600, 940 and calls
        // Stay on it once it has arrived.
        var key = stage.Drag(stage.Prop("key", "key", 566, 876, 168, -90), canBeTouched: false, vanishes: true);
        var cat = stage.Prop("cat-body", "cat", catX, catY, 1590);
        stage.Breathe(cat);
        stage.Snore(640, 400);
        Image snore = stage.Words("ADVENTURE_SNORE", 660, 330), achoo = stage.Words("ADVENTURE_SNEEZE", 900, 360), shh = stage.Words("ADVENTURE_SHH", 175, 500, 220);
        // A target gets plain numbers and not the prop, so the shared catX and catY keep the two
        // together when the layout changes.
        stage.Target("cat", catX, catY, 1270, 340);
        var mouse = stage.Toy("mouse", "quill", mouseX, 870, 210);
        var captain = stage.Toy("captain-toy", "tin-soldier", captainX, 926, 320);
        // He sleeps until "captain-ends-salute" clears his face at 0.7 s, just before he cheers at
        // 0.8 s.
        captain.Figure.Mood = "asleep";
        var wish = stage.Wish("wish", "key", captainX + 150, 545);
        stage.Target("captain", captainX, 780, 220, 300);
        Image wool = stage.Drag(stage.Prop("wool", "wool", 440, 990, 150), vanishes: true), feather = stage.Drag(stage.Prop("feather", "feather", 800, 1000, 150, 50)), clock = stage.Drag(stage.Prop("clock", "clock", 1010, 996, 160));

        stage.Scene("cat-rolls-over", new Act().Sound(0, "minigames/thump", 1.3f).Move(cat, 0.1f, 0.9f, catX + 230, catY + 26, 60).Turn(cat, 0.1f, 0.9f, 6).Move(key, 0.5f, 0.5f, 600, 940, 120).Turn(key, 0.5f, 0.5f, 0)
            .Stay(key, 1.05f).Squash(key, 1.1f, 0.2f).Sparkle(stage, 1.05f, 600, 940).Show(shh, 1.1f).Show(shh, 2.1f, false).Until(2.2f));
        // The feather tickles from 0.2 to 0.8 s and the sneeze comes at 0.95 s. At 1 s both toys
        // are blown past the left edge, and the wish is hidden with its owner.
        stage.Scene("cat-sneezes", new Act().Move(feather, 0, 0.2f, 880, 720).Shake(feather, 0.2f, 0.6f, 20, 4).Squash(cat, 0.2f, 0.03f, 3, 0.7f).Show(achoo, 0.95f).Sound(0.95f, "battle/wind").Squash(cat, 0.95f, 0.07f).Show(wish, 1, false)
            .Move(mouse, 1, 0.35f, -260, 800, 80).Turn(mouse, 1, 0.35f, -200).Move(captain, 1, 0.4f, -240, 760, 60).Turn(captain, 1, 0.4f, -60).Move(feather, 1, 0.6f, 300, 300).Show(achoo, 1.7f, false).Until(1.8f));
        // Both are turned upright within 0.02 s while they are still off the stage. Their resting
        // heights are those from the setup less half the size: 926 - 160 = 766 for the captain and
        // 870 - 105 = 765 for the mouse. Whoever changes a size there must change it here too.
        stage.Scene("toys-crawl-back", new Act().Turn(mouse, 0, 0.02f, 0).Turn(captain, 0, 0.02f, 0).Move(captain, 0.1f, 0.8f, captainX, 766).Shake(captain, 0.1f, 0.8f, 6, 3).Move(mouse, 0.4f, 0.8f, mouseX, 765).Sound(0.2f, "battle/step").Sound(0.6f, "battle/step").Show(wish, 1).Until(1.3f));
        stage.Scene("cat-hugs-clock", new Act().Move(clock, 0, 0.3f, 720, 830, 40).Shake(clock, 0.4f, 0.6f, 14, 8).Sound(0.4f, "minigames/tick", 1.5f).Sound(0.55f, "minigames/tick", 1.5f).Sound(0.7f, "minigames/tick", 1.5f)
            .Squash(cat, 0.9f, 0.03f, 1, 0.6f).Show(snore, 1).Sound(1, "battle/sleep").Show(snore, 1.9f, false).Until(2));
        stage.Scene("captain-ends-salute", new Act().Show(wish, 0, false).Sparkle(stage, 0.7f, captainX, 760).Sound(0, "minigames/scrape", 1.3f).Sound(0.25f, "minigames/scrape", 1.4f).Shake(captain, 0.1f, 0.6f, 5, 4).Face(captain, 0.7f, "").Play(captain, 0.8f, "cheer").Play(mouse, 0.9f, "cheer").Until(2.2f));
        stage.Scene("everyone-tiptoes-out", new Act().Show(shh, 0).Move(mouse, 0.3f, 1.4f, -280, 765).Move(captain, 0.5f, 2, -260, 766).Squash(cat, 1.2f, 0.02f, 1, 1).Show(shh, 1.4f, false).Until(2.8f));
    });
}
