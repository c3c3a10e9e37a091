using System.Collections;

namespace TinAndThread;

/// <summary>Holds the game data while its content is on the device, and knows how the game ends.</summary>
public sealed partial class GameManager : Singleton<GameManager>
{
    bool isLoading;
    (int Revision, Task<RecordSet> Reading)? ahead;
    string? contentFault;

    public static StaticGameConfigData? GetStaticGameData() => StaticGameConfigData.Current;

    public void LoadAddressableContent()
    {
        if (GameDataManager.Current is not null || isLoading) return;
        (isLoading, contentFault) = (true, null);
        StartRoutine(Load());
    }

    /// <summary>What was wrong with the content at the last try. Whoever takes it tells the player.</summary>
    public string? TakeContentFault()
    {
        var fault = contentFault;
        contentFault = null;
        return fault;
    }

    public void UnloadAddressableContent() => GameDataManager.Current = null;

    /// <summary>Reads the records while the title is shown, so that the tap on it finds them there.</summary>
    public void ReadAhead()
    {
        var content = World.Current.Content;
        ahead = (content.Revision, Task.Run(() => GameContent.ReadFiles(content)));
    }

    public void PreloadAds()
    {
        if (GameDataManager.Current?.IdleAdsPlacementId is { Length: > 0 } placement) AdsManager.GetInstance()?.Load(placement);
    }

    public static MusicConfigAssetReference? GetMusicConfig(MusicEnum musicEnum) => StaticGameConfigData.Current?.musicConfigs.ElementAtOrDefault((int)musicEnum);

    public static MenuSound? GetJingle(bool isVictory, BattleModeEnum gameMode) =>
        (isVictory ? StaticGameConfigData.Current?.jingleVictory : StaticGameConfigData.Current?.jingleDefeat)?.ElementAtOrDefault((int)gameMode);

    protected override void OnStarted()
    {
        ScheduleManager.GetInstance()!.EndUpdateSchedule();
        var content = DLCManager.GetInstance()!;
        content.OnDlcUpdateEnd += success => { if (success) LoadAddressableContent(); };
        content.OnDlcStepDownloadCompleted += () => { if (content.IsTagDownloaded("data")) LoadAddressableContent(); };
        content.OnDlcUpdateStartPreparation += UnloadAddressableContent;
        World.Current.PauseChanged += OnPauseChanged;
    }

    protected override void OnDestroyed() => World.Current.PauseChanged -= OnPauseChanged;

    static void OnPauseChanged(bool isPaused)
    {
        if (isPaused) return;
        TimeSyncManager.UpdateLocalTime();
        NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.APPLICATION_RESUME), forced: true);
    }

    /// <summary>A fault in the content leaves the game on its start screen, which names it.</summary>
    IEnumerator Load()
    {
        yield return null;
        try
        {
            GameDataManager.Current = GameContent.Load(World.Current.Content, TakeRecords());
        }
        catch (Exception fault)
        {
            contentFault = fault.Message;
            if (fault is InvalidDataException) Log.Error(fault.Message);
            else Log.Error(fault, "The records cannot be used");
        }
        isLoading = false;
    }

    RecordSet TakeRecords()
    {
        if (ahead?.Revision != World.Current.Content.Revision) ReadAhead();
        var reading = ahead!.Value.Reading;
        ahead = null;
        return reading.GetAwaiter().GetResult();
    }
}
