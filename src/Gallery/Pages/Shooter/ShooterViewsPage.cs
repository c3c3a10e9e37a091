namespace TinAndThread.Gallery;

/// <summary>The two other ways to look at a fight: over the edge of the blanket fort, and down from the airship.</summary>
public sealed class ShooterViewsPage : GalleryPage
{
    SceneObject? stage;

    public override void Open()
    {
        Player.Begin();
        Show("shooter-2");
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        foreach (var (battle, name) in new[] { ("shooter-2", "shelter"), ("shooter-5", "gunship"), ("shooter-9", "queen"), ("shooter-6", "attic"), ("shooter-4", "street") })
        {
            var level = Show(battle);
            visit.Host.Until(() => level.Time >= 12, battle);
            visit.Picture(name);
        }
        // Aiming over the edge, and the squad after the last foe has fallen.
        var fort = Show("shooter-2");
        visit.Host.Until(() => fort.Time >= 8, "somebody to aim at");
        fort.Control.IsAuto = false;
        visit.Host.World.Input.Press(Input.Mouse, new(640, 320));
        visit.Host.RunSeconds(0.8f);
        visit.Picture("aim");
        visit.Host.World.Input.Release(Input.Mouse, new(640, 320));
        visit.Host.RunSeconds(0.8f);
        visit.Picture("duck");
        fort.Control.IsAuto = true;
        fort.StartWave(fort.StepCount - 1);
        foreach (var toy in fort.Players) toy.Health.ImmuneToDamage = true;
        visit.Host.Until(() => fort.IsWon, "the last foe", 60 * 200);
        visit.Host.RunSeconds(2);
        visit.Picture("cheer");
        // The lord at the end of the kitchen.
        var last = Show("shooter-3");
        last.StartWave(last.StepCount - 1);
        visit.Host.RunSeconds(9);
        visit.Picture("lord");
    }

    ShooterLevelManager Show(string battle)
    {
        stage?.Destroy();
        var level = ShooterPage.Begin(battle);
        level.Control.IsAuto = true;
        World.Current.Scenes.Place(stage = ShooterTheatre.Make(level));
        stage.Add(ShooterGUIManager.Make(stage.Get<ShooterTheatre>()!, static () => { }).Object);
        return level;
    }
}
