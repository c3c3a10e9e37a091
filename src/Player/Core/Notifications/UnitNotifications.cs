using BattleLib;

namespace TinAndThread;

public sealed class UnitConfigUpdateNotification(int unitId, Notification.Type notificationType) : Notification(notificationType)
{
    public int unitId = unitId;
}

public sealed class UnitSkillUnlockedNotification(SkillType skillType) : Notification(Type.SKILL_UNLOCKED)
{
    public SkillType skillType = skillType;
}
