/*
 * Derives a whole battle from one seeded Random, so the order of the draws is part of the outcome:
 * adding, removing or moving a single draw changes what a seed produces. The constructor makes
 * teams and blessings for each side, starts the wave and draws the config last. UnitConfig, AI,
 * Skill and Effect call one another, and the depth they hand on is what ends this recursion. The
 * public properties carry the battle, the blessings to play it with and the effect types drawn on
 * the way.
 */
using BattleLib;

namespace BattleRules.Tests.Playing;

/// <summary>Makes up a battle from a seed: every kind of effect, selector and condition comes up, with all that hangs on them.</summary>
public sealed class RandomBattle
{
    static readonly LineTypeTarget[] Lines =
        [LineTypeTarget.FRONT, LineTypeTarget.FRONT, LineTypeTarget.BACK, LineTypeTarget.BACK, LineTypeTarget.BACK, LineTypeTarget.BACK];

    static readonly SkillEffectType[] Types = Enum.GetValues<SkillEffectType>();

    /// <summary>
    /// Shared by all the instance helpers; a second generator or a draw from elsewhere would break
    /// the tie between seed and battle.
    /// </summary>
    readonly Random random;

    public Battle Battle { get; } = new();
    /// <summary>
    /// One list per player, in the order of creation. They are not given to the battle here, so the
    /// caller passes them on when the passives are applied.
    /// </summary>
    public List<List<Blessing>> Blessings { get; } = [];
    /// <summary>
    /// Filled by Effect at the moment of drawing, so it also holds types whose effect Skill drops
    /// again. A single seed need not reach all types; sets from several seeds can be merged to see
    /// what was covered.
    /// </summary>
    public HashSet<SkillEffectType> UsedTypes { get; } = [];

    public RandomBattle(int seed)
    {
        random = new(seed);
        for (var side = 0; side < 2; side++)
        {
            var player = Battle.CreatePlayer();
            player.CreateSlots(Lines.Length, Lines);
            // Next(3) / 2 gives 0, 0 or 1, so two battles in three have one team on a side and the
            // third has two. The number of teams so far serves as the index of the next.
            for (var wave = random.Next(3) / 2; wave >= 0; wave--)
                AddTeam(player, player.teams.Count);
            player.SetBlessingRarityCount([1, 2, 3]);
            // The spread runs the lazy Select at once, so the draws for 0 to 2 blessings happen
            // here, between the teams of this side and those of the next.
            Blessings.Add([.. Enumerable.Range(0, random.Next(3)).Select(_ => new Blessing(BlessingSkill(), 0, "", random.Next(5)))]);
        }
        Battle.StartWave();
        // The seed serves twice: for the contents made up here and as the token of the battle
        // itself.
        Battle.Init(Config(), seed);
    }

    void AddTeam(Player player, int team)
    {
        // Draws 1 to 6 entries, about one in twelve with a null config and one in eight with the
        // plain AI. The conditionals evaluate only the chosen branch, so a null config also skips
        // all the draws of a unit.
        for (var i = random.Next(1, 7); i > 0; i--)
            player.CreateUnit(random.Next(12) == 0 ? null : UnitConfig(0), random.Next(8) == 0 ? DefaultAI() : AI(0), team, -1);
        // Added without chance, so a team has at least one real unit even if all the entries above
        // came out null.
        player.CreateUnit(UnitConfig(0), DefaultAI(), team, -1);
    }

    /// <summary>
    /// Priorities run from 0 to 4 for all the types, so ties are common. The eight opposed pairs
    /// are drawn independently: they may repeat or set a type against itself, and the percentage
    /// covers both 0 and 100.
    /// </summary>
    BattleConfig Config() => new()
    {
        elementalModifierGrid = [[1, 1.5f, 0.7f], [0.7f, 1, 1.5f], [1.5f, 0.7f, 1]],
        effectsPriority = [.. Types.Select(_ => random.Next(5))],
        ultimateEnergyOnDeath = 2,
        ultimateEnergyOnHit = 1,
        gameMode = (uint)random.Next(4),
        incompatibleEffects = [.. Enumerable.Range(0, 8).Select(_ => new BattleEffectOpposer
        {
            skillEffectType = Pick(Types), oppositeEffect = Pick(Types), percentToPreventEffect = random.Next(101),
        })],
    };

    /// <summary>
    /// Real units start at depth 0; units hanging on an effect start at 2, where Effect links
    /// nothing more. The type flags combine bits 1 and 4 only, giving 0, 1, 4 or 5, and the masks
    /// take any of three bits, or none. The second passive is null in half of the cases, so sorting
    /// has to cope with gaps.
    /// </summary>
    UnitConfig UnitConfig(int depth)
    {
        var hp = random.Next(60, 200);
        var config = new UnitConfig
        {
            baseStats = new(hp, random.Next(10, 30), hp, random.Next(50), random.Next(100), 5, 5, 5),
            classMask = (uint)random.Next(8),
            traitMask = (uint)random.Next(8),
            typeFlags = (UnitTypeFlag)(random.Next(2) + 4 * random.Next(2)),
            initialGaugeValue = random.Next(10),
            ultimateSkill = Skill(SkillType.Ultimate, depth),
            actionSkills = [BasicAttack(), Skill(SkillType.ActionB, depth), Skill(SkillType.ActionC, depth)],
            passiveSkills = [Skill(SkillType.Passive1, depth), random.Next(2) == 0 ? null : Skill(SkillType.Passive2, depth)],
        };
        config.SortPassiveSkills();
        return config;
    }

    /// <summary>
    /// Depth 9 lies past the limits in Effect, so no skill, unit or AI hangs on this attack. Its
    /// other properties, such as category and conditions, stay random.
    /// </summary>
    Skill BasicAttack()
    {
        var skill = new Skill(1, [Effect(SkillEffectType.Damage, 9)]) { skillType = SkillType.ActionA, ultimateSkillEnergyGain = 5 };
        // Overrides the random target so that the attack aims at the selected enemy. The target
        // was still drawn, which keeps the sequence in step with other effects.
        skill.skillEffectDatas[0].target = SkillEffectTarget.SelectedEnnemy;
        return skill;
    }

    Skill Skill(SkillType type, int depth)
    {
        var isAction = type is SkillType.ActionB or SkillType.ActionC or SkillType.Ultimate;
        // Draws 1 to 3 effects. Below the top level the removal that follows can leave the list
        // empty.
        List<SkillEffectData> effects = [.. Enumerable.Range(0, random.Next(1, 4)).Select(_ => Effect(Pick(Types), depth))];
        // A turn would never end if a skill without a pause could earn its unit another action, or be given that by another skill.
        if (depth > 0) effects.RemoveAll(data => data.type == SkillEffectType.Energize);
        // Raises the lower bound for actions and counters: cooldowns run from 1 to 3 with Energize
        // and from 0 to 3 without. Other kinds of skill get 0.
        var shortestCooldown = effects.Exists(data => data.type == SkillEffectType.Energize) ? 1 : 0;
        return new(random.Next(100), effects)
        {
            skillType = type,
            targetSide = (UnitActionTargetSide)random.Next(4),
            flags = (BattleLib.Skill.SkillInfoFlags)(random.Next(3) == 0 ? random.Next(256) : 1),
            cooldown = isAction || type == SkillType.Counter ? random.Next(shortestCooldown, 4) : 0,
            ultimateSkillEnergyGain = isAction ? random.Next(6) : 0,
            passivePriority = random.Next(3),
            applyOnSummonUnit = random.Next(2) == 0,
            reapplyOnNewOpponentWave = random.Next(2) == 0,
            restartOnRespawn = random.Next(2) == 0,
        };
    }

    Skill BlessingSkill()
    {
        var skill = Skill(SkillType.Passive1, 0);
        // Touches only the effects of the blessing itself; skills linked to them keep their drawn
        // durations. Instant types get 99 turns as well.
        skill.skillEffectDatas.ForEach(data => (data.isBlessing, data.duration) = (true, 99));
        return skill;
    }

    /// <summary>Beyond some depth nothing further hangs on the effect.</summary>
    SkillEffectData Effect(SkillEffectType type, int depth)
    {
        UsedTypes.Add(type);
        // These types get duration 0, the others 1 to 4 turns.
        var isInstant = type is SkillEffectType.Damage or SkillEffectType.Heal or SkillEffectType.Drain or SkillEffectType.Resurrect or SkillEffectType.Assist
            or SkillEffectType.DispelCategory or SkillEffectType.DispelType or SkillEffectType.Steal or SkillEffectType.Invocation or SkillEffectType.GaugeModifier;
        // Arguments are evaluated from left to right, so their order is also the order of draws.
        // Categories are 1 to 31, any mix of five bits but never none, and line types 1 to 3
        // likewise. A linked skill goes one level deeper: an effect at depth 0 links a skill at 1,
        // whose effects link one at 2, whose effects link nothing. Two effects in three have a
        // chance of 100.
        var data = new SkillEffectData((SkillEffectCategory)random.Next(1, 32), (SkillEffectTarget)random.Next(15), type, HardValue(type), DynamicValue(type),
            (Stats)random.Next(type is SkillEffectType.StatBoostOnAllyCount ? 2 : 11), (Source)random.Next(2), SecondaryValue(type),
            isInstant ? 0 : random.Next(1, 5), (SkillEffectFlags)(random.Next(3) == 0 ? random.Next(8192) : 0), depth < 2 ? Skill(SkillType.Counter, depth + 1) : null,
            false, random.Next(2) == 0, random.Next(10) == 0, false, (LineTypeTarget)random.Next(1, 4), random.Next(3) == 0 ? random.Next(101) : 100)
        {
            removeWhenSourceLeaveBattle = random.Next(2) == 0,
            reapplyOnNewOpponentWave = random.Next(2) == 0,
            restartOnRespawn = random.Next(2) == 0,
        };
        if (random.Next(4) == 0) data.startConditions = [Condition()];
        if (random.Next(4) == 0) data.triggerConditions = [Condition()];
        // Only effects at depth 0 bring a unit or AI along. Passing depth + 2 keeps that unit's
        // effects from linking skills or further units, so summoned units cannot nest without end.
        if (depth < 1 && type is SkillEffectType.Invocation or SkillEffectType.Polymorph) data.linkedUnitConfig = UnitConfig(depth + 2);
        if (depth < 1 && type is SkillEffectType.Invocation or SkillEffectType.Polymorph or SkillEffectType.ForcedAI) data.linkedUnitAI = AI(depth + 2);
        return data;
    }

    /// <summary>
    /// The range depends on the type because the number means different things: 0 to 60 is the
    /// range Condition also uses for effect types, while 1 to 63 and 1 to 1023 are bit masks that
    /// are never empty. The default reaches from -5 to 24, so zero and negative amounts are tried
    /// too.
    /// </summary>
    float HardValue(SkillEffectType type) => type switch
    {
        SkillEffectType.Damage or SkillEffectType.Drain => random.Next(20, 60),
        SkillEffectType.LockActions or SkillEffectType.PreventTargeting or SkillEffectType.Counter => random.Next(3),
        SkillEffectType.CounterEffectType or SkillEffectType.EffectTypeChanceModifier or SkillEffectType.EffectTypeResistanceModifier
            or SkillEffectType.EffectTypeResistanceModifierOnUnitCount => random.Next(61),
        SkillEffectType.CategoryChanceModifier or SkillEffectType.CategoryResistanceModifier or SkillEffectType.CategoryChanceModifierOnUnitCount
            or SkillEffectType.DispelCategory or SkillEffectType.DispelType => random.Next(1, 64),
        SkillEffectType.Energize or SkillEffectType.Assist or SkillEffectType.GrowingPassive => random.NextSingle(),
        SkillEffectType.AddEffects => random.Next(1, 1024),
        SkillEffectType.ReactionOnCondition => random.Next(4),
        SkillEffectType.DodgeAll => random.Next(-1, 3),
        SkillEffectType.Invocation => random.Next(2) == 0 ? -1 : 50,
        _ => random.Next(-5, 25),
    };

    /// <summary>
    /// For Invocation, -1 or 20 is drawn independently of the -1 or 50 in HardValue, so all four
    /// pairings can occur. The default is a fraction from 0 to below 1.
    /// </summary>
    float DynamicValue(SkillEffectType type) => type switch
    {
        SkillEffectType.DispelCategory or SkillEffectType.DispelType or SkillEffectType.Steal => random.Next(4),
        SkillEffectType.GaugeBuff => random.Next(3),
        SkillEffectType.ForcedAI => random.Next(101),
        SkillEffectType.Invocation => random.Next(2) == 0 ? -1 : 20,
        _ => random.NextSingle(),
    };

    /// <summary>
    /// The counting types take 0 to 31, a mask of five bits that may be empty, unlike the mask for
    /// Steal, which starts at 1.
    /// </summary>
    float SecondaryValue(SkillEffectType type) => type switch
    {
        SkillEffectType.StatChangeOnUnitCount or SkillEffectType.UltimateGaugeBuffOnUnitCount or SkillEffectType.ReceivedDamageModifierOnCurrentOnUnitCount
            or SkillEffectType.CategoryChanceModifierOnUnitCount or SkillEffectType.InflictedDamageModifierOnUnitCount
            or SkillEffectType.EffectTypeResistanceModifierOnUnitCount => random.Next(32),
        SkillEffectType.DispelType => random.Next(61),
        SkillEffectType.Steal => random.Next(1, 64),
        SkillEffectType.Energize => random.Next(-2, 3),
        SkillEffectType.Freeze => random.Next(100),
        SkillEffectType.StatBoostOnAllyCount or SkillEffectType.StatChangeOnBlessingRarityCount => random.Next(4),
        _ => random.NextSingle(),
    };

    /// <summary>
    /// The value is fitted to the type: up to 60 for an effect type, up to 5 for living units,
    /// otherwise 1 to 99, which serves both as a percentage and as a mask.
    /// </summary>
    SkillEffectCondition Condition()
    {
        var type = (SkillEffectConditionType)random.Next(17);
        return new()
        {
            conditionType = type,
            conditionValue = type switch
            {
                SkillEffectConditionType.sourceHasEffect or SkillEffectConditionType.effectTargetHasEffect or SkillEffectConditionType.skillTargetHasEffect => random.Next(61),
                SkillEffectConditionType.skillTargetPlayerMinimumAliveUnits => random.Next(6),
                SkillEffectConditionType.gameMode => random.Next(4),
                _ => random.Next(1, 100),
            },
        };
    }

    UnitAI DefaultAI()
    {
        var ai = new UnitAI();
        ai.AddAction(Action(UnitAIActionType.LaunchActionA, new UnitAITargetSelectorRandom()));
        return ai;
    }

    /// <summary>
    /// One to three random actions come first and a plain attack last, so a unit whose drawn
    /// actions are all blocked still has one without conditions or limits.
    /// </summary>
    UnitAI AI(int depth)
    {
        var ai = new UnitAI();
        for (var i = random.Next(1, 4); i > 0; i--)
        {
            var action = Action((UnitAIActionType)random.Next(8), Selector());
            for (var j = random.Next(3); j > 0; j--)
                action.AddCondition(AICondition());
            // A limit of 0 can be drawn here and for the turn, so actions that may not be launched
            // at all are covered too.
            if (random.Next(4) == 0) action.SetLaunchLimitation(random.Next(3));
            if (random.Next(4) == 0) action.SetPerTurnLaunchLimitation(random.Next(2));
            if (depth < 2 && random.Next(4) == 0)
            {
                // The skill belongs to the action and must also be among the shared skills of the
                // AI. That list is null until the first such skill, hence the empty fallback, and
                // is rebuilt so that earlier ones are kept. The depth limit stops skills and AIs
                // from nesting without end.
                action.SetSkill(Skill(SkillType.ActionB, depth + 1));
                ai.SetSharedSkills([.. ai.GetSharedSkills() ?? [], action.skill!]);
            }
            ai.AddAction(action);
        }
        ai.AddAction(Action(UnitAIActionType.LaunchActionA, new UnitAITargetSelectorRandom()));
        return ai;
    }

    static UnitAIAction Action(UnitAIActionType type, UnitAITargetSelector selector)
    {
        var action = new UnitAIAction();
        action.SetActionType(type);
        action.SetTargetSelector(selector);
        return action;
    }

    UnitAICondition AICondition()
    {
        UnitAICondition condition = random.Next(7) switch
        {
            0 => new UnitAIConditionAfterXTurns(),
            1 => new UnitAIConditionEveryXTurns(),
            2 => new UnitAIConditionHpAbove(),
            3 => new UnitAIConditionHpBelow(),
            4 => new UnitAIConditionRandom(),
            5 => new UnitAIConditionUltimateGaugeFull(),
            _ => new UnitAIConditionNever(),
        };
        // Turn conditions get 0 to 3, short enough to matter within a battle; the others get 0 to
        // 100. Init is called even for conditions such as Never.
        condition.Init(condition is UnitAIConditionTurns ? random.Next(4) : random.Next(101));
        return condition;
    }

    /// <summary>
    /// Of the 13 draws, 11 and 12 both fall to the random selector, making it twice as likely as
    /// any other. Fixed positions 0 to 5 match the six slots. The line type may be 0 here, which
    /// Effect never draws.
    /// </summary>
    UnitAITargetSelector Selector()
    {
        UnitAITargetSelector selector = random.Next(13) switch
        {
            0 => new UnitAITargetSelectorFixedPosition(random.Next(6)),
            1 => new UnitAITargetSelectorSelf(),
            2 => new UnitAITargetSelectorInOrder(),
            3 => new UnitAITargetSelectorDeadUnit(),
            4 => new UnitAITargetSelectorFreeSlot(),
            5 => new UnitAITargetSelectorHighestMaxHp(),
            6 => new UnitAITargetSelectorLowestMaxHp(),
            7 => new UnitAITargetSelectorHighestCurrentHp(),
            8 => new UnitAITargetSelectorLowestCurrentHp(),
            9 => new UnitAITargetSelectorHighestAtk(),
            10 => new UnitAITargetSelectorLowestAtk(),
            _ => new UnitAITargetSelectorRandom(),
        };
        selector.SetLineType((LineTypeTarget)random.Next(4));
        selector.AllowDeadUnitSelection(random.Next(4) == 0);
        selector.SetDefaultSideForAction((UnitActionTargetSide)random.Next(4));
        return selector;
    }

    T Pick<T>(T[] items) => items[random.Next(items.Length)];
}
