namespace TinAndThread;

/// <summary>The hangar before a level of the shooter mode.</summary>
public sealed class HangarMenuNavigationData : EditTeamMenuData
{
    /// <summary>Its teams are saved beside those of the story.</summary>
    public TeamType teamType;

    public HangarMenuNavigationData(BattleData battleData, EventData? eventData, TeamType teamType = TeamType.SHOOTER) : base(battleData, eventData) =>
        (this.teamType, screenType) = (teamType, ScreenType.HANGAR_MENU);
}
