namespace TinAndThread;

/// <summary>A countdown of the header, renewed every second.</summary>
public abstract class HeaderTimer : Component
{
    public UiTimer? timer;

    public abstract bool IsValid();
    public abstract bool RefreshTimer();

    protected override void OnEnabled()
    {
        if (IsValid()) Repeat(0, 1, () => RefreshTimer());
    }
}

/// <summary>Holds the castle's countdown, and is not there without a running castle.</summary>
public sealed class CastleTimerComponent : HeaderComponent
{
    protected override void OnEnabled()
    {
        if (UserInfo.Get()?.GetCastleHistoryManager().GetRemainingTime(-1) is null) Object.IsActive = false;
    }
}
