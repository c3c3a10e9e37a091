namespace TinAndThread;

/// <summary>A coat has lost a button, and a drawer is full of things that are none.</summary>
static class ButtonHuntStage
{
    [Template("scenes/minigames/button-hunt")]
    static SceneObject Make() => AdventureStage.Make("hall", static stage =>
    {
        const float coatX = 500, coatY = 600;
        var coat = stage.Prop("coat-body", "coat", coatX, coatY, 560);
        stage.Target("coat", coatX + 20, coatY + 40, 600, 520);
        stage.Prop("stuck-drawer", "drawer", 1400, 850, 644);
        var nurse = stage.Toy("nurse", "nurse-tansy", 880, 990, 300);
        Image button = stage.Drag(stage.Prop("button", "button", 1236, 634, 112), canBeTouched: false),
            biscuit = stage.Drag(stage.Prop("biscuit", "biscuit", 1400, 634, 128), canBeTouched: false),
            thimble = stage.Drag(stage.Prop("thimble", "thimble", 1560, 634, 116), canBeTouched: false);
        var drawer = stage.Tap(stage.Prop("drawer", "drawer", 1400, 626, 644));
        var wish = stage.Wish("wish", "button", 960, 545);
        var moth = stage.Toy("moth", "moth", 2140, 420, 230, facesLeft: true);
        var thanks = stage.Words("ADVENTURE_BURP", 520, 240);

        stage.Scene("drawer-opens", new Act().Squash(drawer, 0, 0.04f).Move(drawer, 0.1f, 0.5f, 1400, 856, ease: Easing.BackOut).Grow(drawer, 0.1f, 0.5f, 1.06f)
            .Squash(button, 0.5f, 0.2f).Squash(biscuit, 0.6f, 0.2f).Squash(thimble, 0.7f, 0.2f).Play(nurse, 0.6f, "cheer").Until(1.1f));
        stage.Scene("coat-buttons-up", new Act().Show(wish, 0, false).Move(button, 0, 0.35f, coatX + 34, coatY + 76, 90).Grow(button, 0, 0.35f, 0.62f).Sound(0.35f, "minigames/click").Sparkle(stage, 0.4f, coatX + 34, coatY + 76).Squash(coat, 0.35f, 0.08f)
            .Stay(button, 0.4f).Shake(coat, 0.7f, 0.7f, 3, 3).Play(nurse, 0.6f, "cheer").Until(1.8f));
        stage.Scene("coat-eats-biscuit", new Act().Move(biscuit, 0, 0.3f, coatX - 110, coatY + 180, 60).Grow(biscuit, 0.25f, 0.2f, 0).Sound(0.4f, "battle/bite").Squash(coat, 0.45f, 0.05f, 4, 0.8f)
            .Show(thanks, 1.2f).Sound(1.2f, "minigames/gulp", 0.5f).Show(thanks, 1.9f, false).Move(biscuit, 1.6f, 0.05f, 1400, 634).Grow(biscuit, 1.65f, 0.25f, 1).Sound(1.65f, "minigames/gulp", 1.4f).Until(2));
        stage.Scene("moth-tries-hat", new Act().Sound(0, "battle/wings").Move(moth, 0, 0.6f, 980, 420).Move(thimble, 0.2f, 0.4f, 976, 240).Shake(moth, 0.7f, 0.6f, 8, 3).Shake(thimble, 0.7f, 0.6f, 8, 3)
            .Play(nurse, 0.8f, "hurt-small").Move(thimble, 1.35f, 0.3f, 1560, 634, 120).Sound(1.4f, "battle/wings").Move(moth, 1.35f, 0.6f, 2140, 200).Until(2));
        stage.Scene("moth-moves-out", new Act().Shake(drawer, 0, 0.5f, 2, 4).Sound(0, "minigames/scrape").Move(moth, 0, 0.01f, 1400, 850).Grow(moth, 0, 0.01f, 0)
            .Grow(moth, 0.45f, 0.25f, 1).Sound(0.45f, "battle/wings").Play(nurse, 0.6f, "hurt-small").Move(moth, 0.6f, 0.8f, -240, 160, 60).Until(1.5f).Move(moth, 1.45f, 0.01f, 2140, 420));
        stage.Scene("coat-takes-a-bow", new Act().Turn(coat, 0, 0.5f, 9).Turn(button, 0, 0.5f, 9).Move(button, 0, 0.5f, coatX + 22, coatY + 80)
            .Turn(coat, 0.9f, 0.4f, 0).Turn(button, 0.9f, 0.4f, 0).Move(button, 0.9f, 0.4f, coatX + 34, coatY + 76).Play(nurse, 0.3f, "cheer").Sound(0.2f, "interface/star").Until(1.8f));
    });
}
