/*
 * Builds a fixed battle with the same six units on both sides, so that only the token passed to
 * Create varies. Create makes the players, their slots and units, starts the first wave and then
 * calls Init. Team describes the units through the small factories below it: Unit adds a basic
 * attack, Skill sets the energy gain, and Effect derives the category. The returned battle is
 * ready to be played but has no passives applied yet.
 */
using BattleLib;
using static BattleLib.SkillEffectTarget;

namespace BattleRules.Tests.Playing;

/// <summary>Six against six as players field them: a guard, a bruiser, a healer, a poisoner, a trickster and a leader on each side.</summary>
public static class MixedTeams
{
    /// <summary>
    /// One entry per slot, two in front and four behind, in the order in which Team lists its
    /// units. Create takes the slot count from the length, so a seventh unit in Team needs a
    /// seventh entry here.
    /// </summary>
    static readonly LineTypeTarget[] Lines =
        [LineTypeTarget.FRONT, LineTypeTarget.FRONT, LineTypeTarget.BACK, LineTypeTarget.BACK, LineTypeTarget.BACK, LineTypeTarget.BACK];

    /// <summary>
    /// The token goes to Init unchanged and is the one input that can make two of these battles
    /// differ.
    /// </summary>
    public static Battle Create(int token)
    {
        var battle = new Battle();
        for (var side = 0; side < 2; side++)
        {
            var player = battle.CreatePlayer();
            player.CreateSlots(Lines.Length, Lines);
            // Team and AI run anew for each side and unit, so no two units share a config, skill
            // or AI object, and changing one during play leaves the others alone.
            foreach (var config in Team())
                player.CreateUnit(config, AI(), 0, -1);
        }
        battle.StartWave();
        // effectsPriority needs one entry per SkillEffectType; all are left at zero, so no type
        // outranks another. In the grid each row has one 1.2 and one 0.8, which mirror each other
        // across the diagonal.
        battle.Init(new()
        {
            elementalModifierGrid = [[1, 1.2f, 0.8f], [0.8f, 1, 1.2f], [1.2f, 0.8f, 1]],
            effectsPriority = new int[Enum.GetValues<SkillEffectType>().Length],
            ultimateEnergyOnDeath = 2,
            ultimateEnergyOnHit = 1,
            incompatibleEffects = [new() { skillEffectType = SkillEffectType.Heal, oppositeEffect = SkillEffectType.Poison, percentToPreventEffect = 50 }],
        }, token);
        return battle;
    }

    /// <summary>
    /// The leading numbers of each unit are class mask, hit points and attack. Passives last 99
    /// turns, while the effects of actions and ultimates last three at most or are instant.
    /// </summary>
    static IEnumerable<UnitConfig> Team() =>
    [
        Unit(1, 600, 60,
            Skill(SkillType.ActionB, 3, Effect(SkillEffectType.Taunt, AllEnnemyTeam, 0, duration: 1), Effect(SkillEffectType.Shield, Self, 1.5f, duration: 2)),
            Skill(SkillType.Ultimate, 0, Effect(SkillEffectType.Shield, AllAllyTeam, 0.8f, duration: 3)),
            Skill(SkillType.Passive1, 0, Effect(SkillEffectType.Counter, Self, 0, secondary: 0.4f, duration: 99, linked: Skill(SkillType.Counter, 1, Damage(0.6f))))),
        Unit(2, 450, 90,
            Skill(SkillType.ActionB, 2, Damage(1.6f), Effect(SkillEffectType.AttackModifier, Self, 0.2f, duration: 2)),
            Skill(SkillType.Ultimate, 0, Effect(SkillEffectType.Damage, AllEnnemyTeam, 1.2f)),
            Skill(SkillType.Passive1, 0, Effect(SkillEffectType.CritRateModifier, Self, 0, hard: 20, duration: 99))),
        Unit(4, 350, 50,
            Skill(SkillType.ActionB, 2, Effect(SkillEffectType.Heal, RandomAliveAlly, 1.5f)),
            Skill(SkillType.Ultimate, 0, Effect(SkillEffectType.Heal, AllAllyTeam, 1), Effect(SkillEffectType.Resurrect, RandomDeadAlly, 1)),
            Skill(SkillType.Passive1, 0, Effect(SkillEffectType.Regen, AllAllyTeam, 0.1f, duration: 99))),
        Unit(1, 300, 80,
            Skill(SkillType.ActionB, 2, Effect(SkillEffectType.Poison, AllEnnemyTeam, 0.4f, duration: 3)),
            Skill(SkillType.Ultimate, 0, Effect(SkillEffectType.Bomb, SelectedEnnemy, 4, duration: 2)),
            Skill(SkillType.Passive1, 0, Effect(SkillEffectType.CategoryChanceModifier, Self, 0, hard: 4, secondary: 0.2f, duration: 99))),
        Unit(2, 280, 75,
            Skill(SkillType.ActionB, 3, Effect(SkillEffectType.Stun, SelectedEnnemy, 0, duration: 1, chance: 60), Damage(0.8f)),
            Skill(SkillType.Ultimate, 0, Effect(SkillEffectType.Freeze, AllEnnemyTeam, 0, secondary: 30, duration: 1, chance: 50)),
            Skill(SkillType.Passive1, 0, Effect(SkillEffectType.DodgeAll, Self, 0, hard: -1, secondary: 0.15f, duration: 99))),
        Unit(4, 400, 70,
            Skill(SkillType.ActionB, 3, Effect(SkillEffectType.Assist, SelectedEnnemy, 0, hard: 0.8f), Damage(1)),
            Skill(SkillType.Ultimate, 0, Effect(SkillEffectType.InflictedDamageModifier, AllAllyTeam, 0, hard: 0.3f, duration: 3)),
            Skill(SkillType.Passive1, 0, Effect(SkillEffectType.AttackModifier, AllAllyTeam, 0.1f, duration: 99))),
    ];

    /// <summary>
    /// Every unit gets the same ActionA of factor 1 without cooldown, so it has something to do
    /// while its second skill cools down. Hit points are passed twice to the stats, so a unit
    /// starts with 600 of 600, for example. The passives are sorted once they have been set.
    /// </summary>
    static UnitConfig Unit(uint classMask, float hp, float attack, Skill second, Skill ultimate, Skill passive)
    {
        var config = new UnitConfig
        {
            baseStats = new(hp, attack, hp, 15, 50, 0, 0, 0),
            classMask = classMask,
            actionSkills = [Skill(SkillType.ActionA, 0, Damage(1)), second],
            ultimateSkill = ultimate,
            passiveSkills = [passive],
        };
        config.SortPassiveSkills();
        return config;
    }

    /// <summary>
    /// The id is just the number of the type, so the ActionB skills of all six units share one id
    /// and a digest cannot tell them apart by it. Only ActionA and ActionB earn energy, 3 each;
    /// ultimates, passives and counters earn none. The side is Opponent even for heals, whose
    /// effects name allies as their own target.
    /// </summary>
    static Skill Skill(SkillType type, int cooldown, params List<SkillEffectData> effects) => new((int)type, effects)
    {
        skillType = type,
        targetSide = UnitActionTargetSide.Opponent,
        cooldown = cooldown,
        ultimateSkillEnergyGain = type is SkillType.ActionA or SkillType.ActionB ? 3 : 0,
    };

    static SkillEffectData Damage(float factor) => Effect(SkillEffectType.Damage, SelectedEnnemy, factor);

    /// <summary>
    /// The category follows from duration and target. A Heal without duration is Instant, a Shield
    /// on Self for 2 turns is a Buff, and a Poison on AllEnnemyTeam for 3 turns is a Debuff. Only
    /// Self and AllAllyTeam lead to Buff, so a lasting effect aimed at RandomAliveAlly would come
    /// out as a Debuff. The factor is paired with the attack of the sender.
    /// </summary>
    static SkillEffectData Effect(SkillEffectType type, SkillEffectTarget target, float factor, float hard = 0, float secondary = 0, int duration = 0,
        int chance = 100, Skill? linked = null) =>
        new(duration == 0 ? SkillEffectCategory.Instant : target is Self or AllAllyTeam ? SkillEffectCategory.Buff : SkillEffectCategory.Debuff, target, type, hard,
            factor, Stats.Attack, Source.Sender, secondary, duration, 0, linked, false, false, false, false, LineTypeTarget.FRONT | LineTypeTarget.BACK, chance);

    /// <summary>
    /// Actions are added from the most to the least restricted: the ultimate waits for a full
    /// gauge, ActionB has a cooldown, and ActionA has neither condition nor cooldown, so it can
    /// serve as the fallback.
    /// </summary>
    static UnitAI AI()
    {
        var ai = new UnitAI();
        ai.AddAction(Action(UnitAIActionType.LaunchUltimate, new UnitAITargetSelectorLowestCurrentHp(), new UnitAIConditionUltimateGaugeFull()));
        ai.AddAction(Action(UnitAIActionType.LaunchActionB, new UnitAITargetSelectorHighestAtk()));
        ai.AddAction(Action(UnitAIActionType.LaunchActionA, new UnitAITargetSelectorRandom()));
        return ai;
    }

    /// <summary>
    /// Selectors are aimed at the front line here, whichever kind is passed. Without conditions the
    /// params array is empty and the action is unconditional.
    /// </summary>
    static UnitAIAction Action(UnitAIActionType type, UnitAITargetSelector selector, params UnitAICondition[] conditions)
    {
        var action = new UnitAIAction { actionType = type };
        selector.SetLineType(LineTypeTarget.FRONT);
        action.SetTargetSelector(selector);
        foreach (var condition in conditions)
            action.AddCondition(condition);
        return action;
    }
}
