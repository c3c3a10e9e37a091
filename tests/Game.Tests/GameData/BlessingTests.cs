using BattleLib;

namespace TinAndThread.Tests;

public sealed class BlessingTests
{
    [Theory]
    [InlineData(false, false, 3)]
    [InlineData(true, false, 2)]
    [InlineData(false, true, 2)]
    [InlineData(true, true, 1)]
    public void ABlessingSparesWhomItMayNotTouch(bool sparesOwned, bool sparesHired, int reached)
    {
        var side = new Battle().CreatePlayer();
        side.CreateSlots(3, [LineTypeTarget.FRONT, LineTypeTarget.FRONT, LineTypeTarget.FRONT]);
        foreach (var type in (UnitTypeFlag[])[0, UnitTypeFlag.OWNED, UnitTypeFlag.MERCENARY]) side.CreateUnit(new UnitConfig { baseStats = new(100, 10, 50, 0, 0, 0, 0, 0), typeFlags = type }, null, 0, -1);
        side.StartWave();
        var blessing = new BlessingData
        {
            cantTargetOwnedUnit = sparesOwned, cantTargetMercenary = sparesHired,
            skillData = new() { targetSide = UnitActionTargetSide.Self, skillEffectDatas = [new() { skillEffectData = new() { type = SkillEffectType.Heal, target = SkillEffectTarget.Self, hardValue = 5 } }] },
        };
        side.ApplyBlessing(BlessingFactory.CreateBlessing(blessing, 1), []);
        Assert.Equal(reached, side.unitSlots.Count(static slot => slot.unit!.currentHp == 55));
    }
}
