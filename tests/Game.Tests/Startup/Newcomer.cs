namespace TinAndThread.Tests;

/// <summary>Plays by what the screen shows: looks for what waits for a tap, and taps it.</summary>
sealed class Newcomer : IDisposable
{
    /// <summary>What a new player would tap, the most urgent first.</summary>
    static readonly string[] calls = ["TERMS_ACCEPT", "TERMS_GO", "GREAT", "CONTINUE", "REGION_ENTER", "AUTO", "TAP_TO_START"];

    readonly string storage;

    public Newcomer(string storage)
    {
        this.storage = storage;
        StartGame();
    }

    public HeadlessHost Host { get; private set; } = null!;

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;

    /// <summary>A game that still ran is gone without a farewell, as when the power fails.</summary>
    public void StartGame()
    {
        Host = new HeadlessHost(GameWorld.Create(preferences: new Preferences(storage)), 1920, 1080);
        GameServices.Start();
    }

    /// <summary>Answers what was tapped; none when the player is at home or on the map, and nobody asks anything more.</summary>
    public string? TapNext()
    {
        string? next = null;
        Host.Until(() => (next = FindNext(Host)) is not null || IsFree, "something to tap");
        if (next is not null) Host.Tap(next);
        return next;
    }

    static bool IsFree => FtueManager.GetInstance()!.isComplete && Scenes.CurrentMenu is Homepage or MenuStory { AreActionsLocked: false } && Scenes.fading.IsInStandBy();

    public static string? FindNext(HeadlessHost host)
    {
        if (!Scenes.fading.IsInStandBy() || SceneFieldManager.IsSceneLoading) return null;
        if (PopupManager.GetInstance()?.CurrentDialogRunner.OrNull()?.CurrentLine is { } line) return line.GetLocaWords();
        return calls.FirstOrDefault(call => host.CanTap(call) && !IsDone(host, call));
    }

    /// <summary>A switch that is on needs no second tap.</summary>
    static bool IsDone(HeadlessHost host, string call) => call switch
    {
        "TERMS_ACCEPT" => host.Find(call)!.Object.GetInParents<Toggle>() is { IsOn: true },
        "AUTO" => BattleRunner.instance?.GetHumanController()?.IsAutoBattleRunning() == true,
        _ => false,
    };

    public void Dispose() => Host.Dispose();
}
