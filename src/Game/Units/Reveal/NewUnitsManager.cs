namespace TinAndThread;

/// <summary>Toys that joined in a battle wait here until the player is back among the menus, and are welcomed there.</summary>
public sealed class NewUnitsManager : ScreenInterruption<NewUnitsManager>
{
    readonly List<PlayableUnitData> units = [];

    public override ScreenInterruptionType Type => ScreenInterruptionType.NEW_UNIT;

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
