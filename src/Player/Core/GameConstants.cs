using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Tuning values of the whole game.</summary>
public static class GameConstants
{
    public const string tutorialHeroEventKind = "HERO_EVENT";

    public static readonly int maxUnitsPerTeam = 6;

    /// <summary>The battle line of each unit slot.</summary>
    public static readonly LineTypeTarget[] lineTypePerSlot = [LineTypeTarget.FRONT, LineTypeTarget.FRONT, .. Enumerable.Repeat(LineTypeTarget.BACK, 10)];
    public static readonly int maxStarLevel = 10;
    public static readonly int maxSkillLevel = 3;
    public static readonly int maxUnitLevel = 100;
    public static readonly int starRange = 5;
    public static readonly int gearsBattleId = 1;
    public static readonly int gearsUnitLevel = 96;
    public static readonly IReadOnlyList<int> starsBattleId = [-1, 10];
    public static readonly int powerHealthCoeff = 1;
    public static readonly int powerAttackCoeff = 2;
    public static readonly float powerSkillCoeff = 1.2f;

    /// <summary>Unit levels at which each action skill reaches its next level; those beyond the highest unit level are never reached.</summary>
    public static readonly IReadOnlyList<IReadOnlyList<int>> actionsSkillUpgrading =
        [[1, 1001, 1002], [10, 20, 50], [1000, 1001, 1002], [1000, 1001, 1002], [1000, 1001, 1002]];
    public static readonly IReadOnlyList<int> ultimateSkillUpgrading = [1000, 1001, 1002, 1003];
    public static readonly IReadOnlyList<IReadOnlyList<int>> passiveSkillUpgrading = [[1000, 1001, 1002], [1000, 1001], [1000]];
    public static readonly IReadOnlyList<float> PLAYER_TEAM_POWER_FACTOR = [9, 1];
    public static readonly int maxLevelPerStarLevel = 20;

    public static readonly SKColor textHighlightColor = new(0, 200, 0);
    public static readonly SKColor textStandardColor = new(0, 0, 0);
    public static readonly SKColor imageHighlightColor = new(0, 200, 0);
    public static readonly SKColor imageStandardColor = new(218, 134, 40);

    public static readonly float ultimateSkillGaugeSize = 10;
    public static readonly float ultimateSkillPointPerAction = 5;
    public static readonly float ultimateSkillPointPerUltimate = 0;
    public static readonly float ultimateEnergyOnBeingHit = 1;
    public static readonly float ultimateSkillPointOnDeath = 2;

    public static readonly int idleModeDuration = 12;
    public static readonly int idleModeUnlockGiftInHour = 4;
    public static readonly bool idleModeUnlockGiftOnlyOnFirstBattle = true;
    public static readonly int idleAdsBoostDurationInHours = 4;
    public static readonly int idleBoostDurationToUpdate = 8;
    public static readonly int maxIdleBoostDuration = 12;
    public static readonly int mirrorModeRefreshInterval = 24;

    public static readonly int maxPlayerLevel = 200;
    public static readonly int changeNameCost = 200;
    public static readonly string tutorialHeroEventTitle = "LEADERBOARD_REWARD_TITLE";
    public static readonly string tutorialHeroEventContent = "LEADERBOARD_REWARD_DESC";
    public static readonly int linkedLvlCount = 4;
    public static readonly int guildMemberLimit = 30;
    public static readonly int guildCreationGemsCost = 500;
    public static readonly int guildRenameGemsCost = 200;

    public static readonly TraitEnum GUNSHIP_WEAPONS_TRAITS = TraitEnum.Gunship_Main | TraitEnum.Gunship_Secondary;
    public static readonly TraitEnum UNITS_CLASS_TRAITS = TraitEnum.Assault | TraitEnum.Artificer | TraitEnum.Medic | TraitEnum.Sniper
        | TraitEnum.Shotgun | TraitEnum.Rocket_Launcher | TraitEnum.Sub_Machinegun;
}
