namespace TinAndThread;

/// <summary>New toys whom the player hasn't met yet wait here until he is back among the menus, and are welcomed there.</summary>
public sealed class NewUnitsManager : ScreenInterruption<NewUnitsManager>
{
    readonly List<PlayableUnitData> units = [];

    public override ScreenInterruptionType Type => ScreenInterruptionType.NEW_UNIT;

    protected override void OnStarted() => this.Hears<AccountLoadedNotification>([Notification.Type.ACCOUNT_LOADED], _ => Recall(), alsoLast: true);

    /// <summary>The game was closed before the player had seen them, whatever they came from.</summary>
    void Recall()
    {
        units.Clear();
        Show(UserHelper.GetToysToWelcome().Select(static id => UserInfo.Get()!.GetUnitManager().GetUnitConfig(id)?.unitData).OfType<PlayableUnitData>());
    }

    public void Show(IEnumerable<PlayableUnitData> newUnits)
    {
        units.AddRange(newUnits);
        if (units.Count > 0) Announce();
    }

    public override void Run()
    {
        (IsRunning, IsWaiting) = (true, false);
        List<PlayableUnitData> welcomed = [.. units];
        units.Clear();
        MenuNewUnit.Welcome(welcomed, () => IsRunning = false);
    }

    public override void Reset()
    {
        base.Reset();
        units.Clear();
    }
}
