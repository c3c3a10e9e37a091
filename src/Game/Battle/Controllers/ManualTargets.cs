using BattleLib;
using static BattleLib.Skill;

namespace TinAndThread;

/// <summary>Whom a skill that was chosen by hand may be used on.</summary>
public static class ManualTargets
{
    public static bool Accepts(Unit user, SkillType type, Skill skill, SlotSelecter slot, Controller side)
    {
        if (type == SkillType.Ultimate && !user.IsUltimateSkillReady() || !user.battleLibUnit.CanUseSkill(type)) return false;
        var reach = skill.GetSkillTargetSideNoDefault();
        if (reach == (slot.GetController() == side ? UnitActionTargetSide.Opponent : UnitActionTargetSide.Self)) return false;
        return slot.unitOnSpot.OrNull() is { } target ? AcceptsUnit(user, skill, reach, target) : Has(skill, SkillInfoFlags.CanTargetEmptySlot);
    }

    static bool AcceptsUnit(Unit user, Skill skill, UnitActionTargetSide reach, Unit target)
    {
        var (actor, receiver) = (user.battleLibUnit, target.battleLibUnit);
        if (receiver.IsDead() ? !Has(skill, SkillInfoFlags.CanTargetDeadUnits) : Has(skill, SkillInfoFlags.CannotTargetAliveUnit)) return false;
        if (Has(skill, target == user ? SkillInfoFlags.CannotTargetSelf : SkillInfoFlags.CannotTargetOthers)) return false;
        return actor.GetForcedTargetForPlayerTeam(receiver.player) is { } forced ? forced.unit == receiver : target.CanBeTargetForSkillsFromSide(reach);
    }

    static bool Has(Skill skill, SkillInfoFlags flag) => (skill.flags & flag) != 0;
}
