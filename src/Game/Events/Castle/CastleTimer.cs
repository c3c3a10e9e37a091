namespace TinAndThread;

/// <summary>Until the gates of the castle close.</summary>
public sealed class CastleTimer : HeaderTimer
{
    /// <summary>The castle of the week, whichever is being played.</summary>
    public bool useGameDataCastleId;

    static CastleHistoryManager? History => UserInfo.Get()?.GetCastleHistoryManager();

    [Template("header/CASTLE_TIME")]
    static SceneObject Template() => Countdown(new CastleTimer(), new CastleTimerComponent());

    public override bool IsValid() => History is not null;

    public override bool RefreshTimer()
    {
        var left = History?.GetRemainingTime(useGameDataCastleId ? GameDataManager.Current!.GetCastleId() : -1);
        NullCheck.SetActive(timer?.Container, left is not null);
        if (left is not null) timer?.UpdateTimer(left);
        return left is not null;
    }
}
