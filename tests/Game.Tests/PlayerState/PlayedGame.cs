namespace TinAndThread.Tests;

/// <summary>A game with an account component and a clock that tests step. Started again, it finds what was saved.</summary>
public sealed class PlayedGame
{
    public static readonly DateTime Start = new(2026, 3, 2, 10, 0, 0, DateTimeKind.Utc);

    public World World { get; }
    public Preferences Preferences { get; }
    public User User { get; }
    public UserInfo Player => User.GetUserInfo();

    /// <param name="data">Records that are loaded already; reading them takes most of a start.</param>
    public PlayedGame(Preferences? preferences = null, TimeSpan later = default, GameDataManager? data = null)
    {
        // The same numbers each time, so that no test fails by bad luck; a game started again goes on where it was.
        if (preferences is null) BattleLib.RandomHelper.SetSeed(1);
        Preferences = preferences ?? new Preferences();
        World = new World(new Clock(Start + later) { Zone = TimeZoneInfo.Utc }, Preferences);
        GameDataManager.Current = data ?? GameContent.Load(World.Content);
        User = new User();
        World.Scenes.Keep(new SceneObject("Services", new NotificationManager(), new TimeSyncManager(), new ScheduleManager(), new TutorialManager(), new ShopManager(), new EventManager(), User));
        World.Step(0.02);
    }

    /// <summary>With its account.</summary>
    public static PlayedGame Begin(Preferences? preferences = null, TimeSpan later = default, GameDataManager? data = null)
    {
        var game = new PlayedGame(preferences, later, data);
        game.User.CheckAccount();
        return game;
    }

    public static bool Succeeds(Action<NetworkCallback> ask)
    {
        var isDone = false;
        ask(result => isDone = result is { error: null });
        return isDone;
    }

    /// <summary>Makes the toy out of its pieces, or gives it its next star; false when there are too few.</summary>
    public static bool SewOn(PlayableUnitData toy) => UserInfo.Get()!.GetUnitManager().GetUnitConfig(toy) is { } owned
        ? Succeeds(done => UnitNetworkHelper.UpgradeUnit(new(toy.internalId, owned.star + 1), done))
        : Succeeds(done => UnitNetworkHelper.UnlockUnit(new(toy.internalId), done));

    public void Wait(TimeSpan time)
    {
        World.Clock.Skip(time);
        World.Step(0.02);
    }
}
