namespace TinAndThread;

/// <summary>
/// Makes a world that knows the game's templates; nothing of the game runs in it yet. Without a clock it always begins at the same moment
/// and with the same luck, for tests and measurements.
/// </summary>
public static class GameWorld
{
    public static World Create(Clock? clock = null, Preferences? preferences = null)
    {
        if (clock is null) BattleLib.RandomHelper.SetSeed(1);
        var world = new World(clock, preferences);
        world.Assets.AddTemplates(typeof(GameWorld).Assembly);
        SoundAssets.Provide(world);
        BattleFields.Provide(world);
        UiRegion.Provide(world);
        ClimbRegion.ProvideClimbs(world);
        UnitLooks.Provide(world);
        TheatrePuppet.Provide(world);
        SkillVisuals.Provide(world);
        StatusVisuals.Provide(world);
        return world;
    }
}
