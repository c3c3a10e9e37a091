namespace TinAndThread;

/// <summary>Puts together who flies along: the airship's guns, and the crew that fights on the floor. Every change is saved at once.</summary>
public sealed partial class HangarMenu : BaseMenu
{
    static readonly int[] teamsSize = [2, 5];

    readonly List<HangarMenuTeamSection> teams = [];
    HangarMenuNavigationData? hangar;

    /// <summary>Without an airship they stay at home.</summary>
    bool HasGuns => hangar?.battleData.levelStructure is not { HasAirship: false };

    static TeamManager Teams => UserInfo.Get()!.GetTeamManager();

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        Unsettle();
        AwaitLook();
        hangar = navigationData as HangarMenuNavigationData;
        startButton.Object.IsActive = hangar is not null;
        ShowPrice();
        var teamType = hangar?.teamType ?? TeamType.SHOOTER;
        for (var i = 0; i < teams.Count; i++) teams[i].Init(this, i, teamType, TeamAt(i, teamType), TraitsAt(i));
        // A note takes the place of those who stay at home.
        (teams[0].Group().Opacity, teams[0].Group().BlocksInput) = (HasGuns ? 1 : 0, HasGuns);
        groundedNote.Object.IsActive = !HasGuns;
        RecomputePower();
    }

    /// <summary>Keys are bought elsewhere, and come by themselves. Toys may have grown there, too.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Repeat(0, 1, ShowPrice);
        if (teams.Exists(static section => section.TeamConfig.Count == 0)) return;
        teams.ForEach(static section => section.Refresh());
        RecomputePower();
    }

    protected override void OnFrame() => AwaitLook();

    /// <summary>A double click on the map doesn't pay for a crew that nobody has seen.</summary>
    void AwaitLook() => startButton.Group().BlocksInput = IsSettled;

    void ShowPrice()
    {
        if (hangar is not null) startButton.ButtonUpdateUI(hangar.battleData.costs);
    }

    /// <summary>What flies along as it is now; levels say in the same measure how hard they are.</summary>
    public static int PowerOf(TeamType teamType, BattleData battle) => PowerOf(teamsSize.Select((_, i) => TeamAt(i, teamType)), battle);

    /// <param name="battle">Guns stay at home where no airship flies; without a battle all are counted.</param>
    public static int PowerOf(IEnumerable<IReadOnlyCollection<PlayableUnitConfig?>> teams, BattleData? battle) => teams
        .Select((team, i) => i == 0 && battle?.levelStructure is { HasAirship: false } ? 0 : (int)(GameConstants.PLAYER_TEAM_POWER_FACTOR[i] * UnitStatsHelpers.ComputePlayerTeamPower(team))).Sum();

    /// <summary>How a crew of that power does in such a level.</summary>
    public static BattleOutlook OutlookOf(int power, BattleData battle) =>
        power >= battle.GetBattlePower() ? BattleOutlook.AutoWillDo : power >= battle.GetBattlePower() * 0.7f ? BattleOutlook.NeedsYourHand : BattleOutlook.GrowFirst;

    static TraitEnum TraitsAt(int place) => place == 0 ? GameConstants.GUNSHIP_WEAPONS_TRAITS : ~GameConstants.GUNSHIP_WEAPONS_TRAITS;

    static List<PlayableUnitConfig?> TeamAt(int place, TeamType teamType)
    {
        var units = Teams.GetOrCreateDefaultTeam(place, teamType, teamsSize[place], TraitsAt(place)) ?? [];
        // The first guns are won long after the first visit: they mount themselves.
        if (units.TrueForAll(static unit => unit is null)) units = [.. UserInfo.Get()!.GetUnitManager().GetUnitList().Where(unit => (unit.unitData!.traitMask & TraitsAt(place)) != 0).Take(teamsSize[place])];
        while (units.Count < teamsSize[place]) units.Add(null);
        return units;
    }

    public override void InitHeader()
    {
        base.InitHeader();
        if (hangar is not null) headerInstance?.SetTitle(hangar.battleData.GetNameLoca());
    }

    public void RecomputePower()
    {
        var own = PowerOf(teams.Select(static section => section.TeamConfig), hangar?.battleData);
        if (hangar is not { battleData: var battle }) teamPowerText.Text = TextProvider.BigNumbers(own);
        else (teamPowerText.Text, teamPowerText.Colour) = ($"{TextProvider.BigNumbers(own)} / {TextProvider.BigNumbers(battle.GetBattlePower())}", OutlookOf(own, battle).Colour());
        ShowCrew();
    }

    public void StartBattle()
    {
        if (hangar is null || FtueManager.GetInstance() is { isRunning: true, isComplete: false }) return;
        if (teams[1].TeamConfig.All(static unit => unit is null)) PopupManager.NotifyUserLoca("HANGAR_EMPTY");
        else if (hangar.battleData.levelStructure is { HasAirship: true } && teams[0].TeamConfig.All(static unit => unit is null)) PopupManager.NotifyUserLoca("HANGAR_NO_GUN");
        else EditTeam.LaunchBattle(hangar, [.. teams.Select(static section => section.TeamConfig)], isEventBattle: hangar.eventData is not null, navigationPopBack: true);
    }
}
