namespace TinAndThread;

public sealed class MiningInstantFightData : InstantFightData
{
    public MiningInstantFightData(BattleData data, long remaining, Action? refreshCallback) : base(data, remaining, null, false, refreshCallback, null) =>
        screenType = ScreenType.MINING_INSTANT_FIGHT_POPUP;
}

/// <summary>Digs in a tunnel that is known well, as long as there are tickets.</summary>
public sealed class MiningInstantReplayPopup : InstantReplayPopup
{
    protected override bool CanBeRefresh => false;
    protected override string RemainingKey => "MINE_DIGS_LEFT";

    [Screen(ScreenType.MINING_INSTANT_FIGHT_POPUP)]
    static SceneObject Template() => Build<MiningInstantReplayPopup>("items/mine-ticket");

    protected override long GetRemainingFights() => asked.data.costs.FirstOrDefault()?.item.GetQuantity() ?? 0;
}
