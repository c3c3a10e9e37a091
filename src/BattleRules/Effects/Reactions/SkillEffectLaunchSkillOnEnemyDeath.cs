/*
 * Narrows the inherited death reaction to units whose player is not the bearer's own.
 */
namespace BattleLib;

public sealed class SkillEffectLaunchSkillOnEnemyDeath(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectLaunchSkillOnDeath(data, sender, target, origin)
{
    protected override bool IsConcernedBy(Player playerOfDead) => playerOfDead != targetSlot.player;
}
