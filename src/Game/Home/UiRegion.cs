namespace TinAndThread;

/// <summary>The view of a region on a map.</summary>
public partial class UiRegion : Component
{
    public bool CanStartBattle(BattleData battle) => UserInfo.Get()?.GetBattleHistoryManager().IsUnlocked(battle) == true;
}

public sealed record UIRegionAssetReference(string id) : ComponentReference<UiRegion>(id);
