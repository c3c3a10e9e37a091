/*
 * Checks which units of a side a blessing reaches, judged by their hit points after a real
 * application in a battle. Each test describes a blessing and three units, and CountReached plays
 * them through: it creates the side, starts the wave, applies the blessing with a small heal and
 * counts the healed.
 */
using BattleLib;

namespace TinAndThread.Tests;

public sealed class BlessingTests
{
    /// <summary>
    /// The three units are one without a flag, one owned and one hired. Each ban removes one, and
    /// the unflagged unit is always reached.
    /// </summary>
    [Theory]
    [InlineData(false, false, 3)]
    [InlineData(true, false, 2)]
    [InlineData(false, true, 2)]
    [InlineData(true, true, 1)]
    public void ABlessingSparesWhomItMayNotTouch(bool sparesOwned, bool sparesHired, int reached)
    {
        var blessing = new BlessingData { cantTargetOwnedUnit = sparesOwned, cantTargetMercenary = sparesHired };
        Assert.Equal(reached, CountReached(blessing, [new() { typeFlags = 0 }, new() { typeFlags = UnitTypeFlag.OWNED }, new() { typeFlags = UnitTypeFlag.MERCENARY }]));
    }

    [Theory]
    [InlineData(BlessingData.TargetType.Self, 3)]
    [InlineData(BlessingData.TargetType.SpecificClass, 2)]
    [InlineData(BlessingData.TargetType.SpecificTrait, 1)]
    public void ABlessingReachesTheKindThatItIsFor(BlessingData.TargetType target, int reached)
    {
        var blessing = new BlessingData { targetType = target, targetClass = ClassEnum.Fire, targetTrait = TraitEnum.Medic };
        Assert.Equal(reached, CountReached(blessing,
        [
            new() { classMask = (uint)ClassEnum.Fire, traitMask = (uint)TraitEnum.Sniper },
            new() { classMask = (uint)(ClassEnum.Fire | ClassEnum.Wind), traitMask = (uint)TraitEnum.Medic },
            new() { classMask = (uint)ClassEnum.Water, traitMask = (uint)TraitEnum.Sniper },
        ]));
    }

    static int CountReached(BlessingData blessing, UnitConfig[] units)
    {
        var side = new Battle().CreatePlayer();
        side.CreateSlots(units.Length, [.. units.Select(static _ => LineTypeTarget.FRONT)]);
        foreach (var unit in units)
        {
            // All units get the same stats, so that one number tells the healed from the others.
            unit.baseStats = new(100, 10, 50, 0, 0, 0, 0, 0);
            side.CreateUnit(unit, null, 0, -1);
        }
        side.StartWave();
        blessing.skillData = new() { targetSide = UnitActionTargetSide.Self, skillEffectDatas = [new() { skillEffectData = new() { type = SkillEffectType.Heal, target = SkillEffectTarget.Self, hardValue = 5 } }] };
        side.ApplyBlessing(BlessingFactory.CreateBlessing(blessing, 1), []);
        // The heal adds 5, so 55 means reached exactly once from 50.
        return side.unitSlots.Count(static slot => slot.unit!.currentHp == 55);
    }
}
