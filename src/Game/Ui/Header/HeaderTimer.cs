namespace TinAndThread;

/// <summary>A countdown of the header, renewed every second.</summary>
public abstract class HeaderTimer : Component
{
    public UiTimer? timer;

    public abstract bool IsValid();
    public abstract bool RefreshTimer();

    /// <summary>A clock with its time behind it, in the place that the header has for it. Only the clock hides: the place notices when there is time again.</summary>
    /// <param name="name">What it counts to, where that isn't plain.</param>
    protected static SceneObject Countdown(HeaderTimer countdown, HeaderComponent place, Label? name = null)
    {
        var text = Ui.Text("", Style.Label.Sized(26));
        var clock = Ui.Row(10, Ui.Icon("mark-clock", 42), Ui.Column(-4, name, text));
        countdown.timer = new UiTimer { timerText = text, container = clock.Object };
        return Ui.Row(0, clock).With(countdown).With(place).Object;
    }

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
