using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>
/// The sand table as a game: marbles come in from above, the player digs them a way, and each one in the cup pays. It covers the whole window
/// while a round runs and is not there otherwise.
/// </summary>
public sealed partial class SandGameManager : Component, IMiniGameManager
{
    const float SpawnDelay = 0.2f, TipTime = 0.8f, RestTime = 1.5f, ComingTime = 0.35f;
    const string AudioFilterName = "Quiet";

    /// <summary>Nobody is offered the end before the beginning.</summary>
    const float SkipDisplayTimer = 3;

    /// <summary>A round ends so many seconds after the last marble has come to rest where nobody can help it any more.</summary>
    const float EndGameTimer = 1.2f;

    /// <summary>When something is in the cup and the player leaves the others lying for so long, he has had enough. Before that he may think as long as he likes.</summary>
    const float EndThinkingTimer = 8;

    /// <summary>For whoever has had enough, what still rolls goes so many times as fast.</summary>
    const int HurryPace = 5;

    /// <summary>Then it ends so many seconds of the table after the last marble came, and a moment after all lie still.</summary>
    const float EndRollingTimer = 8, StillTime = 1.5f;

    /// <summary>With an empty cup it waits longer: the first marble may go round on a wheel for a while, and wakes all others.</summary>
    const float FirstRollingTimer = 30;

    /// <summary>The marbles' colours, as their pictures have them.</summary>
    public static readonly SKColor[] Colours = [new(0xff3f8ef0), new(0xfff2603c), new(0xff5cc24a), new(0xfff6c52e), new(0xffa34ee0), new(0xffee6a9a)];
    public const int ColourCount = 6;

    readonly Queue<MiniGameItemInitSettings> enteringQueue = [];
    readonly MinigameScore purse = new();
    Action? gameplayEndedCallBack;
    Camera? covered;
    Tween? coming;
    TextAsset? level;
    float curTimeToSpawn, skipTimer, quiet, idle, leaving;
    int earned;
    bool isStartGame, isEndGame, hasEnough, isPaused;

    /// <summary>The levels that it draws from.</summary>
    public IReadOnlyList<TextAsset> SandLevels { get; set; } = AllLevels;

    /// <summary>What each marble in the cup pays; without it one only plays.</summary>
    public ItemData? ScoreItem { get; set; }

    /// <summary>Opens the pause of the battle around it.</summary>
    public Action? Pausing { get; set; }

    public LevelsManager Table { get; private set; } = null!;
    public int Score => Table.Goal?.CountBalls ?? 0;

    /// <summary>The most that this level ever had in its cup.</summary>
    int Best => UserHelper.GetSandBest(KeyOf(level!));

    /// <summary>A finger may dig.</summary>
    public bool IsPlaying => isStartGame && !isEndGame && !hasEnough;

    public static IReadOnlyList<TextAsset> AllLevels =>
        [.. World.Current.Content.Files("levels/sand", "*.xml").Select(static path => new TextAsset(path, World.Current.Content.Text(path)))];

    public static SKColor GetColorFromIdx(int index) => index >= 0 && index < ColourCount ? Colours[index] : SKColors.White;

    public void SetGameplayEndedCallBack(Action callback) => gameplayEndedCallBack = callback;
    public void SetupCamera(Camera camera) => covered = camera;
    public bool IsReadyToPlay() => true;

    public void SetLevelsListOverride(IMinigameConfigOverride overrides)
    {
        if (overrides is SandGameLevelConfigOverride { list: { Count: > 0 } list }) SandLevels = list;
    }

    public void LoadLevel()
    {
        enteringQueue.Clear();
        LoadNextRound();
    }

    /// <summary>What waits to come in stays. Not the same level twice in a row, where there are others.</summary>
    public void LoadNextRound()
    {
        Cover(false);
        var others = SandLevels.Where(other => other != level).ToList();
        LoadLevel(others.Count > 0 ? others[RandomHelper.GetNext(others.Count)] : SandLevels[0]);
    }

    public void LoadLevel(TextAsset chosen)
    {
        (level, isStartGame, isEndGame, hasEnough, earned) = (chosen, false, false, false, 0);
        Table.LoadLevel(chosen.Text);
        Table.CanDig = false;
        ShowLevel();
    }

    public void SpawnItem(MiniGameItemInitSettings? setting = null) => enteringQueue.Enqueue(setting ?? PullDropSetting());

    public MiniGameItemInitSettings PullDropSetting() => new(RandomHelper.GetNext(ColourCount), ElLevelBalls.DrawRadius());
    MiniGameItemInitSettings? IMiniGameManager.PullDropSetting() => PullDropSetting();

    public void StartRound()
    {
        Cover(true);
        (isStartGame, isEndGame, quiet, idle, curTimeToSpawn, skipTimer) = (true, false, 0, 0, 0.6f, SkipDisplayTimer);
        skip.Object.IsActive = false;
        Table.CanDig = true;
        Table.SetStarsFor(enteringQueue.Count);
        if (!UserHelper.HasDugSand) Table.ShowFirstMove(new(0, -0.5f), new(0.7f, -1), new(0.9f, -1.9f));
        ShowRound();
    }

    /// <summary>The player has had enough. What is on its way to the cup still counts.</summary>
    public void Skip()
    {
        if (!IsPlaying) return;
        (hasEnough, idle, quiet, Table.Pace) = (true, 0, 0, HurryPace);
        Table.CanDig = skip.Object.IsActive = false;
    }

    void EndGame()
    {
        (isEndGame, Table.Pace) = (true, 1);
        Table.CanDig = skip.Object.IsActive = false;
        var isBest = Score > Best && Best > 0;
        if (Score > Best) UserHelper.SetSandBest(KeyOf(level!), Score);
        // The hand has nothing to show any more.
        Table.ShowFirstMove();
        Table.RevealGates();
        ShowResult(isBest);
        leaving = Score > 0 ? TipTime + RestTime : RestTime;
    }

    /// <summary>The cup has shown what it has got: the battle goes on.</summary>
    void Leave()
    {
        if (Score > Best) UserHelper.SetSandBest(KeyOf(level!), Score);
        Cover(false);
        gameplayEndedCallBack?.Invoke();
    }

    protected override void OnFrame()
    {
        if (!isStartGame) return;
        var wasPaused = isPaused;
        isPaused = Clock.Scale <= 0;
        if (isPaused) return;
        // The pause has let go of the music.
        if (wasPaused && screen.Object.IsActive) SoundManager.GetInstance()?.SetPopupMusicSnapshot(AudioFilterName);
        if (shown != Score || Table.IsFuseBurning || !hasEnough && (Table.Touch is not null || enteringQueue.Count > 0)) idle = 0;
        ShowCounts();
        if (isEndGame)
        {
            if (leaving > 0 && (leaving -= Clock.UnscaledDelta) <= 0) Leave();
            return;
        }
        var passed = Clock.UnscaledDelta * Table.Pace;
        idle += passed;
        if (hasEnough)
        {
            quiet = Table.IsAtRest ? quiet + passed : 0;
            if (quiet > StillTime || idle > (Score > 0 ? EndRollingTimer : FirstRollingTimer)) EndGame();
            return;
        }
        SpawnBallDelayed(Clock.UnscaledDelta);
        if (!skip.Object.IsActive && (skipTimer -= Clock.UnscaledDelta) <= 0) skip.Object.IsActive = true;
        quiet = Table.IsPlayedOut && idle > 0.1f ? quiet + Clock.UnscaledDelta : 0;
        // Before it ends by itself the button says so, and whoever doesn't want to wait taps it.
        skip.Rect.Scale = new(quiet > 0 || Score > 0 && idle > EndThinkingTimer - 4 ? 1 + 0.05f * MathF.Sin(idle * 8) : 1);
        if (quiet > EndGameTimer) EndGame();
        else if (idle > EndThinkingTimer && Score > 0) Skip();
    }

    void SpawnBallDelayed(float seconds)
    {
        curTimeToSpawn -= seconds;
        if (curTimeToSpawn >= 0 || !enteringQueue.TryDequeue(out var next)) return;
        curTimeToSpawn = SpawnDelay;
        Table.Add(new GameBall(new(0, 1.3f), next.size > 0 ? next.size : ElLevelBalls.DrawRadius()) { ColourIndex = next.colorIdx },
            new((RandomHelper.GetNextSingle() - 0.5f) * 0.6f, -1));
    }

    /// <summary>The table comes up in front of the battle, which nobody needs then; its music steps back for the marbles.</summary>
    void Cover(bool covers)
    {
        if (screen.Object.IsActive == covers) return;
        screen.Object.IsActive = covers;
        coming?.Kill();
        if (covered.Exists()) covered.IsEnabled = true;
        if (!covers)
        {
            SoundManager.GetInstance()?.RestoreCurrentMusicSnapshot();
            return;
        }
        SoundManager.GetInstance()?.SetPopupMusicSnapshot(AudioFilterName);
        coming = Tween.Start(ComingTime, ShowComing).Unscaled().Of(screen.Object).Then(() =>
        {
            if (covered.Exists()) covered.IsEnabled = false;
        });
    }

    void Pay(int balls)
    {
        if (ScoreItem is not null) earned += purse.Pay(ScoreItem, balls);
    }
}
