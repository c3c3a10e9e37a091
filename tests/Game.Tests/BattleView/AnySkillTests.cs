/*
 * Fights 50 battles between units with random skills and checks that the view ends where the rules
 * do. Foe and Toy make the two sides; Any and Effect draw the skills, and each goes through Shown
 * to get its visuals. StagedBattle plays the battle, after which the dead must look dead and the
 * log must hold no unexpected error. The token seeds both the drawing and the battle, so a failure
 * can be repeated from the token in its message.
 */
using BattleLib;

namespace TinAndThread.Tests;

/// <summary>Battles in which every kind of effect comes up, with counters, assists, summons and deaths in between.</summary>
public class AnySkillTests
{
    static readonly SkillEffectType[] types = [.. Enum.GetValues<SkillEffectType>().Where(type => type is not (SkillEffectType.DefenseBuffDeprecated or SkillEffectType.MagBuffDeprecated))];
    static readonly string[] looks = ["nut-knight", "dust-bunny", "moth", "can-king", "rag-witch"];

    [Fact]
    public void WhateverSkillsDoIsShownToItsEnd()
    {
        var world = StagedBattle.NewWorld();
        for (var token = 1; token <= 50; token++)
        {
            var random = new Random(token);
            // One or two waves of six places. The first place is always taken, the others are
            // empty one time in three.
            var battle = new BattleData { internalId = 901, waves = [.. Enumerable.Range(0, random.Next(1, 3)).Select(_ => new BattleData.EnemyWave { enemies = [.. Enumerable.Range(0, 6).Select(i => i > 0 && random.Next(3) == 0 ? null : Foe(random))] })] };
            var staged = new StagedBattle(world, battle, [new([.. Enumerable.Range(0, 5).Select(_ => Toy(random))])], token, launch: launch => launch.disableRecord = true).Play();
            // Gives the view a few frames after the outcome to catch up before rules and looks are
            // compared.
            for (var i = 0; i < 3; i++) staged.Step();
            // The token is in both pairs just to appear in the message when the second parts
            // differ.
            Assert.All(staged.Runner.GetPlayers().SelectMany(side => side.GetUnits()), unit => Assert.Equal((token, unit.IsDead()), (token, unit.IsVisuallyDead())));
            staged.End();
            // What some of these skills do to themselves is not supported, and said so; as is one that kills and revives at once.
            Assert.Equal((token, ""), (token, string.Join("\n", world.Log.Errors.Where(line => !line.Contains("counter", StringComparison.OrdinalIgnoreCase) && !line.Contains("showed 0 hit points")))));
        }
    }

    /// <summary>
    /// The first action is a plain blow, so each foe has a way to do damage whatever the other
    /// skills turn out to be.
    /// </summary>
    static BattleData.Enemy Foe(Random random) => new()
    {
        hp = random.Next(200, 900), attack = random.Next(40, 120), level = 1,
        unitData = new MobUnitData
        {
            AssetName = "foe", prefabAssetReference = new(random.GetItems(looks, 1)[0]), classMask = (ClassEnum)(1 << random.Next(8)), initialGaugeValue = random.Next(11),
            actionSkills = [Blow(random), Any(random, 0), Any(random, 0)], ultimateSkill = Any(random, 0), passiveSkill = Any(random, 0), defaultAI = AI(random),
        },
    };

    static PlayableUnitConfig Toy(Random random)
    {
        var toy = new PlayableUnitConfig();
        toy.Init(new PlayableUnitData
        {
            AssetName = "toy", prefabAssetReference = new(random.GetItems(looks, 1)[0]), classMask = (ClassEnum)(1 << random.Next(8)), initialGaugeValue = random.Next(11), defaultAI = AI(random),
            segments = GameDataManager.Current!.GetPlayableUnitDataList().Values.First().segments,
            skills = new()
            {
                actionSkills = [new([Blow(random)]), new([Any(random, 0)]), new([Any(random, 0)])], ultimateSkills = new([Any(random, 0)]),
                passiveSkills = [new([Any(random, 0)]), new([Any(random, 0)])],
            },
        }, 1, 10, 0, [], 0);
        return toy;
    }

    /// <summary>
    /// The ultimate waits for a full gauge; the other actions have no condition. ActionA, the plain
    /// blow, stands last, and ActionB gets one of the target values 0 to 12.
    /// </summary>
    static UnitAIData AI(Random random) => new()
    {
        actionList =
        [
            new() { action = UnitAIActionType.LaunchUltimate, conditions = [new() { conditionType = UnitAIConditionType.UltimateGaugeFull }] },
            new() { action = UnitAIActionType.LaunchActionB, target = (UnitAIActionTarget)random.Next(13) }, new() { action = UnitAIActionType.LaunchActionC }, new() { action = UnitAIActionType.LaunchActionA },
        ],
    };

    static SkillData Blow(Random random) => Shown(new()
    {
        internalId = 1, moveToTarget = random.Next(2) == 0, skillEffectDatas = [new() { hitChance = 90, skillEffectData = new() { type = SkillEffectType.Damage, dynamicValue = 1, hardValue = 20 } }],
    });

    /// <summary>
    /// Draws one to three effects. Energize is dropped after drawing, so fewer or none may remain.
    /// </summary>
    static SkillData Any(Random random, int depth)
    {
        // The number is drawn here, but the types are drawn when the list below is built, in turn
        // with the chances and values of the effects. Going through the query twice would give
        // other types, and making it a list here would change the battle of each token.
        var effects = Enumerable.Range(0, random.Next(1, 4)).Select(_ => random.GetItems(types, 1)[0]).Where(type => type != SkillEffectType.Energize);
        return Shown(new()
        {
            internalId = random.Next(2, 100), moveToTarget = random.Next(2) == 0, coolDown = random.Next(1, 4), targetSide = (UnitActionTargetSide)random.Next(4),
            canTargetDeadUnits = random.Next(5) == 0, canTargetEmptySlot = random.Next(5) == 0, restartOnNewOpponentWave = random.Next(2) == 0,
            skillEffectDatas = [.. effects.Select(type => new SkillEffectDataWithChance { hitChance = random.Next(50, 101), skillEffectData = Effect(random, type, depth) })],
        });
    }

    static SkillEffectData Effect(Random random, SkillEffectType type, int depth)
    {
        // Instant types get a duration of 0 and their own category. The others are a buff or a
        // debuff at random, with a duration of 1 to 3.
        var isInstant = type is SkillEffectType.Damage or SkillEffectType.Heal or SkillEffectType.Drain or SkillEffectType.Resurrect or SkillEffectType.Assist
            or SkillEffectType.DispelCategory or SkillEffectType.DispelType or SkillEffectType.Steal or SkillEffectType.Invocation or SkillEffectType.GaugeModifier;
        // Depth ends the recursion: an effect at depth 0 links a skill drawn at depth 1, whose
        // effects link neither skill nor unit. Flags are set one time in four, as any mix of the
        // lowest 13 bits (0 to 8191). The order of the fields is the order of the draws, so moving
        // one changes the battles.
        return new()
        {
            type = type, category = isInstant ? SkillEffectCategory.Instant : random.Next(2) == 0 ? SkillEffectCategory.Buff : SkillEffectCategory.Debuff, target = (SkillEffectTarget)random.Next(15),
            lineType = LineTypeTarget.FRONT | LineTypeTarget.BACK, hardValue = random.Next(1, 60), dynamicValue = random.NextSingle(), duration = isInstant ? 0 : random.Next(1, 4),
            ingameText = random.Next(2) == 0 ? "TEXT" : "", boolValue = random.Next(2) == 0, flags = random.Next(4) == 0 ? (SkillEffectFlags)random.Next(8192) : 0,
            linkedSkill = depth < 1 ? Any(random, depth + 1) : null, linkedUnit = depth < 1 && type is SkillEffectType.Invocation or SkillEffectType.Polymorph ? Guest(random) : null,
        };
    }

    /// <summary>
    /// A guest has a blow and an empty second action, so he can't bring further guests. The setup
    /// call comes after the unit data is set, as it works from that.
    /// </summary>
    static MobUnitConfig Guest(Random random)
    {
        var guest = new MobUnitConfig { hp = 200, attack = 40, unitData = new MobUnitData { AssetName = "guest", prefabAssetReference = new("moth"), classMask = ClassEnum.Wind, actionSkills = [Blow(random), null] } };
        guest.SetupSkillsAndPlayableInfo();
        return guest;
    }

    /// <summary>
    /// Completes the skill in place and hands the same object back, so that Blow and Any can stay
    /// single expressions.
    /// </summary>
    static SkillData Shown(SkillData skill)
    {
        RecordVisuals.Complete(skill);
        return skill;
    }
}
