namespace TinAndThread;

/// <summary>The battle for which a team is put together.</summary>
public class EditTeamMenuData(BattleData battleData, EventData? eventData) : NavigationLayerData(SceneType.MENU, ScreenType.EDIT_TEAM)
{
    public readonly BattleData battleData = battleData;
    public readonly EventData? eventData = eventData;

    /// <summary>For the player's side and for the enemy's.</summary>
    public List<List<BlessingData>>? blessings;

    public override string ToString() => $"{base.ToString()}, battleData:{battleData}";
}
