namespace TinAndThread;

/// <summary>Leads a toy that lags behind to the music box, as long as there is a place for it.</summary>
public static class MusicBoxInvitation
{
    /// <summary>Of the shared level. Whoever is nearer is soon there by himself.</summary>
    const float FarBehind = 0.7f;

    static LinkedLvlManager Box => UserInfo.Get()!.LinkedLvlManager;
    static GameDataManager Data => GameDataManager.Current!;

    /// <summary>A place is free, or the next one can be paid.</summary>
    static bool HasRoom => Box.Slots.Values.Any(static slot => slot.unitId < 1 && slot.refreshEndTime <= TimeSyncManager.GetCurrentServerTime())
        || Data.LinkedLvlData.Slots.FirstOrDefault(static price => !Box.Slots.ContainsKey(price.id)) is { } next && Cost.CanPay(next.costs, 1);

    public static bool IsFor(PlayableUnitConfig? toy) => toy is not null && Data.IsOpen(GameDataManager.LockedFeature.Feature.LINKED_LVL) && Box.CanTake(toy) && toy.RealLevel < FarBehind * PlayableUnitConfig.LinkedLvl && HasRoom;

    public static Button Make(float height) => Ui.Button("MUSIC_BOX_INVITATION", Look.Reward, static () => MenuLoader.BasicMenuOpen(ScreenType.LINKED_LVL), "mark-note", height);

    /// <summary>One while somebody could dance.</summary>
    public sealed class BadgeUpdater : BadgeUpdaterBase
    {
        public override int ComputeValue() => UserInfo.Get()?.GetUnitManager().GetUnitList().Any(IsFor) == true ? 1 : 0;
    }
}
