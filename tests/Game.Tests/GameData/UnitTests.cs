/*
 * Checks how a unit's stats, skills, gear and power follow from its data, with numbers small
 * enough to work out on paper. Hero builds a fresh data set on each call, so a test may change its
 * copy, and At turns that data into a config at a given level and star. Many expected values are
 * points on the curves in Hero, so a number changed there moves the results of several tests.
 */
using BattleLib;

namespace TinAndThread.Tests;

public class UnitTests
{
    /// <summary>
    /// xUnit builds the class anew for each case, so a test reads only the errors that its own
    /// calls have logged.
    /// </summary>
    readonly World world = new();

    /// <summary>
    /// Ten equal entries, one for each star, so stars 1 to 10 have a curve and star 11 has none.
    /// </summary>
    static List<IntPair> Curve(int first, int last) => [.. Enumerable.Repeat(new IntPair(first, last), 10)];
    static SkillData Skill(int id) => new() { internalId = id };

    static PlayableUnitData Hero() => new()
    {
        internalId = 1, nameLoca = "HERO", defaultAI = new UnitAIData { internalId = 5, actionList = [new()] },
        segments = { healthSegments = [new(100, 290), new(150, 600)], attackSegments = Curve(100, 50), defenseSegments = Curve(1, 1), critRateSegments = Curve(10, 10),
            critDamageSegments = Curve(50, 50), magazineSizeSegments = Curve(8, 8), reloadTimeSegments = [new(2.5f, 1.5f), new(2, 2)] },
        skills = { actionSkills = [new([Skill(11)]), new([Skill(21), Skill(22), Skill(23)]), new([Skill(31)])], ultimateSkills = new([Skill(41)]), passiveSkills = [new([Skill(51)])] },
    };

    static PlayableUnitConfig At(int level, int star = 1)
    {
        var config = new PlayableUnitConfig();
        config.Init(Hero(), star, level, 0, [], 0);
        return config;
    }

    /// <summary>
    /// A star's line runs from level 1 to level 20 times the star. Star 1 at level 10 gives 100 + 9
    /// * 190 / 19 = 190, and star 2 at level 21 gives 150 + 20 * 450 / 39 = 380.8, cut to 380.
    /// Reload time moves in steps: at level 10 it is still 2.5, though the line has come down to
    /// about 2.03.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 100, 2.5f)]
    [InlineData(10, 1, 190, 2.5f)]
    [InlineData(20, 1, 290, 1.5f)]
    [InlineData(21, 2, 380, 2)]
    [InlineData(40, 2, 600, 2)]
    public void StatsLieOnTheLineOfTheStar(int level, int star, int health, float reload) =>
        Assert.Equal((health, reload), (Hero().ComputeHealth(level, star), Hero().ComputeReloadTime(level, star)));

    /// <summary>
    /// The change is cut and not the sum: 100 - 50 / 19 is 97.4, but the change of -2.6 becomes -2,
    /// which leaves 98.
    /// </summary>
    [Fact]
    public void FallingStatsAreCutTowardZero() => Assert.Equal(98, Hero().ComputeAttack(2, 1));

    [Fact]
    public void AStarWithoutACurveIsReported()
    {
        // A missing curve gives -1 for health but 0 for attack, and the log keeps the order of the
        // two calls.
        Assert.Equal((-1, 0), (Hero().ComputeHealth(1, 3), Hero().ComputeAttack(1, 11)));
        Assert.Equal(["HERO: no health segment definition for star level 3", "HERO: no attack segment definition for star level 11"], world.Log.Errors);
    }

    /// <summary>
    /// The first five rows fit the root of hp / 5 * attack * (1 + crit rate * crit damage),
    /// rounded: 200 * 230 gives 214.5 and so 214, and a magazine of 12 instead of 10 multiplies by
    /// 1.2 under the root, which gives 235. An exact half goes to the even neighbour: 2.5 becomes 2
    /// and 7.5 becomes 8.
    /// </summary>
    [Theory]
    [InlineData(1000, 200, 10, 150, 0, 0, 1, 214)]
    [InlineData(1250, 250, 0, 0, 0, 0, 1, 250)]
    [InlineData(1000, 200, 10, 150, 10, 12, 1, 235)]
    [InlineData(25, 1, 50, 50, 0, 0, 1, 2)]
    [InlineData(25, 9, 50, 50, 0, 0, 1, 8)]
    [InlineData(-1, 100, 0, 0, 0, 0, 1, 0)]
    [InlineData(0, -500, 150, 0, 0, 7, 0, 10)]
    public void PowerIsOneNumber(int hp, int attack, int critRate, int critDamage, int magazine, int current, float reference, int power) =>
        Assert.Equal(power, UnitStatsHelpers.ComputeUnitPower(hp, attack, critRate, critDamage, magazine, current, reference));

    [Theory]
    [InlineData(9, 0, 1)]
    [InlineData(10, 1, 2)]
    [InlineData(50, 3, 4)]
    public void OnlyTheFirstTwoActionsGrowWithTheLevel(int level, int actionB, int all)
    {
        var unit = At(level);
        Assert.Equal((1, actionB, 0, 0, all), (unit.GetSkillLevel(SkillType.ActionA), unit.GetSkillLevel(SkillType.ActionB), unit.GetSkillLevel(SkillType.ActionC),
            unit.GetSkillLevel(SkillType.Ultimate), unit.GetOverallSkillLevel()));
        // Skill level n picks the nth entry of the slot, so ActionB yields 21 to 23. At skill
        // level 0 the slot is locked and has no data.
        Assert.Equal(actionB == 0 ? null : 20 + actionB, unit.GetSkillData(SkillType.ActionB)?.internalId);
    }

    [Fact]
    public void TheRulesGetTheUnitWithTheSkillsOfItsLevel()
    {
        // A locked action is left out of the list, while a locked ultimate is passed on as null.
        var config = At(10).GenerateBattleLibUnitConfig();
        Assert.Equal([11, 21], config.actionSkills.Select(skill => skill!.skillId));
        Assert.Equal([SkillType.ActionA, SkillType.ActionB], config.actionSkills.Select(skill => skill!.skillType));
        Assert.Equal((null, UnitTypeFlag.OWNED, 190f, 5f), (config.ultimateSkill, config.typeFlags, config.baseStats.hp, config.actionSkills[0]!.ultimateSkillEnergyGain));
        Assert.All(config.passiveSkills, Assert.Null);
    }

    [Fact]
    public void AUnitInALinkedSlotFightsAtTheSharedLevel()
    {
        PlayableUnitConfig.LinkedLvl = 20;
        var unit = At(1);
        unit.IsLinkedLvl = true;
        // The recount comes after the shared level and the flag are set, because health is worked
        // out from both: 290 belongs to level 20, while RealLevel stays 1.
        unit.ComputeStatsValues();
        Assert.Equal((20, 1, 290), (unit.GetLevel(), unit.RealLevel, unit.GetHealth()));
    }

    /// <summary>
    /// Half a percent of 100 hit points is half a point and is raised to 1, but exactly 0 percent
    /// stays 0.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 1)]
    [InlineData(0, 0)]
    [InlineData(50, 50)]
    public void AWoundedUnitKeepsAtLeastOneHitPoint(float percentage, int hp)
    {
        var unit = At(1);
        unit.SetStartingHpPercentage(percentage);
        Assert.Equal(hp, unit.GetBattleLibBaseStats().startingHp);
    }

    [Fact]
    public void GearOfFinishedTiersAndFilledSlotsCounts()
    {
        var (helm, boots) = (new GearData { internalId = 1, slotType = SlotType.HEAD, atkBonus = 5, hpBonus = 50 }, new GearData { internalId = 2, slotType = SlotType.FEET, hpBonus = 7 });
        var tier = new GearTierData { slots = [new(SlotType.FEET, 10), new(SlotType.HEAD, 20)] };
        GearSetData.PerTier Both() => new() { tier = tier, slots = [new() { type = SlotType.HEAD, gear = helm }, new() { type = SlotType.FEET, gear = boots }] };
        var set = new GearSetData { gears = [Both(), Both()] };
        // Required levels go by position and not by slot type: the helm stands first in the set
        // and so takes the 10 that the tier lists first, under FEET.
        Assert.Equal((10, 20), (set[0][SlotType.HEAD]!.requiredLvl, set[0][SlotType.FEET]!.requiredLvl));

        var unit = At(1);
        unit.unitData!.gearSet = set;
        unit.UpdateStats(1, 1, 1, [SlotType.FEET], 0);
        // The finished first tier gives 5 attack and 57 health, and the boots of the tier in
        // progress give 7 more: 100 + 57 + 7 = 164. GetEquipped looks at the tier in progress,
        // where the helm is still missing.
        Assert.Equal((105, 164), (unit.GetAttack(), unit.GetHealth()));
        Assert.Equal((true, false), (unit.GetEquipped(boots), unit.GetEquipped(helm)));

        // A wounded unit has a share of what it has with its gear.
        unit.SetStartingHpPercentage(50);
        var fought = unit.GetBattleLibBaseStats();
        Assert.Equal((105f, 164f, 82f), (fought.attack, fought.hp, fought.startingHp));
        unit.UpdateStats(1, 1, 2, [SlotType.FEET], 0);
        // With both tiers finished health is 100 + 2 * 57 = 214. There is no third tier, so the
        // filled FEET slot adds nothing.
        Assert.Equal((110, 214), (unit.GetAttack(), unit.GetHealth()));
    }

    [Fact]
    public void APlayableEnemyBringsItsOwnStatsAndSkills()
    {
        var enemy = new MobUnitConfig();
        enemy.SetEnnemyConfig(new BattleData.Enemy { unitData = Hero(), unitDataType = UnitDataType.PLAYABLE, level = 20, hp = 1 });
        // The hp of 1 in the battle data is ignored for a playable enemy; 290 comes from Hero's
        // curve at level 20. Its overall skill level is 1 for ActionA plus 2 for ActionB.
        Assert.Equal((290, 1, 22, 3), (enemy.GetHealth(), enemy.starLevel, enemy.GetSkillData(SkillType.ActionB)!.internalId, enemy.GetOverallSkillLevel()));
        Assert.Equal(5, enemy.CreateUnitAI()!.referenceId);
        Assert.Null(new MobUnitConfig { unitData = new MobUnitData() }.CreateUnitAI());
    }

    [Fact]
    public void ATeamIsWorthMoreThanItsUnits()
    {
        BattleData.Enemy Mob(int hp) => new() { unitData = new MobUnitData(), hp = hp, attack = 100 };
        // One such mob is worth the root of 500 / 5 * 100, which is 100. Two give 300 and not 200,
        // and neither an empty place nor an enemy without unit data counts.
        Assert.Equal(100, UnitStatsHelpers.ComputeEnemyTeamPower([null, Mob(500)]));
        Assert.Equal(300, UnitStatsHelpers.ComputeEnemyTeamPower([Mob(500), null, Mob(500), new()]));
        Assert.Equal(0, UnitStatsHelpers.ComputePlayerTeamPower([null]));
    }

    /// <summary>
    /// The skill data is empty, so the look follows from the slot alone. A slot without an unlock
    /// level, such as Counter, gives -1 and looks like an attack.
    /// </summary>
    [Theory]
    [InlineData(SkillType.ActionB, 10, UnitStatsHelpers.UnitDetailSkillModel.Support)]
    [InlineData(SkillType.ActionA, 1, UnitStatsHelpers.UnitDetailSkillModel.Attack)]
    [InlineData(SkillType.Ultimate, 1000, UnitStatsHelpers.UnitDetailSkillModel.Ultimate)]
    [InlineData(SkillType.Passive2, 1000, UnitStatsHelpers.UnitDetailSkillModel.Passive)]
    [InlineData(SkillType.Counter, -1, UnitStatsHelpers.UnitDetailSkillModel.Attack)]
    public void EachSkillSlotHasItsUnlockLevelAndLook(SkillType type, int level, UnitStatsHelpers.UnitDetailSkillModel look) =>
        Assert.Equal((level, look), (UnitStatsHelpers.GetSkillUnlockLevel(type), UnitStatsHelpers.GetSkillModel(type, new SkillData())));
}
