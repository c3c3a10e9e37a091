/*
 * Sets up the one-on-one fight for the effect tests and gives them short ways to build effects,
 * land them and read the outcome. Lasting and When prepare the data, Use wraps it in a skill and
 * calculates it between two slots, and Land, Attach and Hit take the results apart. NextRolls acts
 * on the random generator shared through RandomHelper, not on one duel. It therefore belongs after
 * the creation of a Duel, which seeds that generator, and right before the use it is meant for.
 */
using BattleLib;

namespace BattleRules.Tests.Effects;

/// <summary>A hero with 20 attack against a foe, each with 100 hit points. Effects reach them the way they do in the game: by a skill.</summary>
sealed class Duel
{
    /// <summary>
    /// Stands for a draw whose value does not matter; -1 cannot be mistaken for a roll of 0 to 99.
    /// </summary>
    public const int Any = -1;
    public const SkillEffectFlags NoFlags = 0;

    public readonly Arena arena;
    public readonly Unit hero;
    public readonly Unit foe;

    public Duel(BattleConfig? config = null, params Skill[] heroSkills)
    {
        arena = new(1, config);
        hero = arena.AddLeft(100, 20, heroSkills);
        foe = arena.AddRight(100, 20, Attack(5));
    }

    public static Skill Attack(float damage) =>
        Arena.Skill(SkillType.ActionA, UnitActionTargetSide.Opponent, Arena.Effect(SkillEffectType.Damage, damage));

    public static SkillEffectData Lasting(SkillEffectType type, float hard = 0, float secondary = 0, int duration = 3, float dynamic = 0,
        Stats stat = Stats.Attack, SkillEffectFlags flags = 0, Skill? linked = null, bool boolValue = false,
        SkillEffectCategory category = SkillEffectCategory.Debuff) =>
        Arena.Effect(type, hard, secondary, duration, dynamic: dynamic, stat: stat, flags: flags, linked: linked, boolValue: boolValue, category: category);

    public static SkillEffectData When(SkillEffectConditionType condition, int value, SkillEffectData data)
    {
        // Changes the given data itself and replaces conditions it already had.
        data.triggerConditions = [new() { conditionType = condition, conditionValue = value }];
        return data;
    }

    /// <summary>The next draws of 0 to 99 come out as given.</summary>
    public static void NextRolls(params int[] rolls)
    {
        // Looks for the first place where the wanted rolls follow one another, then seeds anew and
        // skips the draws before it. First throws if the sequence does not occur, so long
        // sequences may not be found.
        var start = Enumerable.Range(0, SomeRolls.Length - rolls.Length)
            .First(start => rolls.Select((roll, i) => roll == Any || roll == SomeRolls[start + i]).All(fits => fits));
        RandomHelper.SetDetermenisticSeed(1);
        for (var i = 0; i < start; i++)
            RandomHelper.GetNextDeterministic();
    }

    /// <summary>
    /// Must come from the same seed that NextRolls sets, or the places found here would not fit.
    /// </summary>
    static readonly int[] SomeRolls = RollsOfFirstSeed();

    static int[] RollsOfFirstSeed()
    {
        var generator = new SubtractiveGenerator(1);
        return [.. Enumerable.Range(0, 100_000).Select(_ => generator.Next(100))];
    }

    /// <summary>A skill of any kind, with no reactions after it.</summary>
    public static SkillResult Use(Unit from, Unit on, params SkillEffectData[] effects) => Use(from, on, SkillType.ActionC, effects);

    public static SkillResult Use(Unit from, Unit on, SkillType type, params SkillEffectData[] effects) =>
        Arena.Skill(type, UnitActionTargetSide.Opponent, effects).CalculateEffect(from.unitSlot!, on.unitSlot!, true, null, false, false, null);

    /// <summary>What the effects did to the target, in order.</summary>
    public static SkillEffectResult[] Land(Unit from, Unit on, params SkillEffectData[] effects) =>
        [.. Use(from, on, effects).unitEffects.SelectMany(unitEffect => unitEffect.skillEffectResults).Select(result => result!)];

    /// <summary>
    /// Needs exactly one result. The cast fails if the effect was resisted, as the source is then a
    /// SkillFailureEffect; after a merge the older effect is returned.
    /// </summary>
    public static T Attach<T>(Unit from, Unit on, SkillEffectData data) where T : SkillEffect => (T)Land(from, on, data).Single().source;

    /// <summary>Hit points lost to a hit of this strength.</summary>
    public float Hit(float damage, Unit? on = null, SkillEffectFlags flags = 0) =>
        -Land(on == hero ? foe : hero, on ?? foe, Arena.Effect(SkillEffectType.Damage, damage, flags: flags)).Single().targetHPChange;

    /// <summary>
    /// Returns the last result of the turn, or null if nothing happened; earlier ones are dropped.
    /// </summary>
    public static SkillEffectResult? StartTurn(Unit unit)
    {
        unit.StartTurn(out var effects);
        return effects.skillEffectResults.LastOrDefault();
    }

    public static SkillEffectResult? EndTurn(Unit unit)
    {
        unit.EndTurn(out var effects);
        return effects.skillEffectResults.LastOrDefault();
    }
}
