namespace TinAndThread;

/// <summary>Puts together who flies along: the airship's guns, and the crew that fights on the floor. Every change is saved at once.</summary>
public sealed partial class HangarMenu : BaseMenu
{
    static readonly int[] teamsSize = [2, 5];

    readonly List<HangarMenuTeamSection> teams = [];
    HangarMenuNavigationData? hangar;

    static TeamManager Teams => UserInfo.Get()!.GetTeamManager();

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        hangar = navigationData as HangarMenuNavigationData;
        startButton.Object.IsActive = hangar is not null;
        if (hangar is not null) startButton.ButtonUpdateUI(hangar.battleData.costs);
        var teamType = hangar?.teamType ?? TeamType.SHOOTER;
        for (var i = 0; i < teams.Count; i++)
        {
            var traits = i == 0 ? GameConstants.GUNSHIP_WEAPONS_TRAITS : ~GameConstants.GUNSHIP_WEAPONS_TRAITS;
            var units = Teams.GetOrCreateDefaultTeam(i, teamType, teamsSize[i], traits) ?? [];
            while (units.Count < teamsSize[i]) units.Add(null);
            teams[i].Init(this, i, teamType, units, traits);
        }
        RecomputePower();
    }

    public override void InitHeader()
    {
        base.InitHeader();
        if (hangar is not null) headerInstance?.SetTitle(hangar.battleData.GetNameLoca());
    }

    public void RecomputePower()
    {
        var power = teams.Select((section, i) => (int)(GameConstants.PLAYER_TEAM_POWER_FACTOR[i] * UnitStatsHelpers.ComputePlayerTeamPower(section.TeamConfig))).Sum();
        teamPowerText.Text = TextProvider.BigNumbers(power);
        ShowCrew(teams[1].TeamConfig);
    }

    public void StartBattle()
    {
        if (hangar is null || FtueManager.GetInstance() is { isRunning: true, isComplete: false }) return;
        if (teams[1].TeamConfig.All(static unit => unit is null)) PopupManager.NotifyUserLoca("HANGAR_EMPTY");
        else if (hangar.battleData.levelStructure?.map?.view == ShooterMapData.View.Gunship && teams[0].TeamConfig.All(static unit => unit is null)) PopupManager.NotifyUserLoca("HANGAR_NO_GUN");
        else EditTeam.LaunchBattle(hangar, [.. teams.Select(static section => section.TeamConfig)], isEventBattle: hangar.eventData is not null, navigationPopBack: true);
    }
}
