/*
 * Sets up a battle for the tests and builds the units, skills and effects that go into it. The
 * constructor makes both players and their slots and then starts the battle; AddLeft and AddRight
 * build a configuration through Config and hand it to Add. The static helpers need no arena, so
 * tests import them with a static using and can build data before a battle exists.
 */
using BattleLib;

namespace BattleRules.Tests;

/// <summary>A small battle: two sides of six slots, the first two in front. Units go into the next free slot.</summary>
sealed class Arena
{
    static readonly LineTypeTarget[] Lines =
        [LineTypeTarget.FRONT, LineTypeTarget.FRONT, LineTypeTarget.BACK, LineTypeTarget.BACK, LineTypeTarget.BACK, LineTypeTarget.BACK];

    public readonly Battle battle = new();
    public readonly Player left;
    public readonly Player right;

    public Arena(int token = 1, BattleConfig? config = null)
    {
        left = battle.CreatePlayer();
        right = battle.CreatePlayer();
        left.CreateSlots(Lines.Length, Lines);
        right.CreateSlots(Lines.Length, Lines);
        battle.Init(config ?? new(), token);
    }

    public Unit AddLeft(float hp = 100, float attack = 10, params Skill[] skills) => Add(left, Config(hp, attack, skills));
    public Unit AddRight(float hp = 100, float attack = 10, params Skill[] skills) => Add(right, Config(hp, attack, skills));

    /// <summary>
    /// A wave is started after each unit, so adding two units starts two waves on that side.
    /// </summary>
    public Unit Add(Player player, UnitConfig config, UnitAI? ai = null)
    {
        var unit = player.CreateUnit(config, ai, 0, -1)!;
        player.StartWave();
        return unit;
    }

    /// <summary>Each skill goes to the place that its type names.</summary>
    public static UnitConfig Config(float hp = 100, float attack = 10, params Skill[] skills)
    {
        // Health is passed twice, as the first and the third value.
        var config = new UnitConfig { baseStats = new(hp, attack, hp, 0, 0, 0, 0, 0) };
        SkillType[] actions = [SkillType.ActionA, SkillType.ActionB, SkillType.ActionC, SkillType.ActionD, SkillType.ActionE];
        SkillType[] passives = [SkillType.Passive1, SkillType.Passive2, SkillType.PassiveFamily];
        // The index in the arrays above is the place in the list. A type in neither array gives
        // -1, and Place then throws on the index.
        foreach (var skill in skills)
            if (skill.skillType == SkillType.Ultimate) config.ultimateSkill = skill;
            else if (skill.IsPassive()) Place(config.passiveSkills, Array.IndexOf(passives, skill.skillType), skill);
            else Place(config.actionSkills, Array.IndexOf(actions, skill.skillType), skill);
        config.SortPassiveSkills();
        return config;
    }

    /// <summary>
    /// Fills the gap with null: ActionC in an empty list leaves places 0 and 1 null and lands in 2.
    /// A second skill of the same type replaces the first.
    /// </summary>
    static void Place(List<Skill?> skills, int position, Skill skill)
    {
        while (skills.Count <= position)
            skills.Add(null);
        skills[position] = skill;
    }

    public static Skill Skill(SkillType type, UnitActionTargetSide side, params SkillEffectData[] effects) =>
        new(-1, [.. effects]) { skillType = type, targetSide = side };

    /// <summary>
    /// The defaults make an instant effect that is sure to happen and covers both lines. The
    /// constructor takes its values in another order, with dynamic before secondary, so keep the
    /// two lists apart when adding one.
    /// </summary>
    public static SkillEffectData Effect(SkillEffectType type, float hard = 0, float secondary = 0, int duration = 0,
        SkillEffectTarget target = SkillEffectTarget.SelectedEnnemy, float dynamic = 0, Stats stat = Stats.Attack, Source source = Source.Sender,
        SkillEffectCategory category = SkillEffectCategory.Instant, SkillEffectFlags flags = 0, Skill? linked = null, bool boolValue = false,
        bool once = false, int chance = 100) =>
        new(category, target, type, hard, dynamic, stat, source, secondary, duration, flags, linked, false, boolValue, once, false,
            LineTypeTarget.FRONT | LineTypeTarget.BACK, chance);
}
