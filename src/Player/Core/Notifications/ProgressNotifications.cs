namespace TinAndThread;

public sealed class TowerTakenNotification() : Notification(Type.TOWER_TAKEN)
{
    /// <summary>Set by whoever plays the animation, so that a later listener doesn't play it again.</summary>
    public bool animationPlayed;
}

public sealed class IdleModeStartedNotification() : Notification(Type.IDLE_MODE_STARTED)
{
    public override bool IsEquals(object? obj) => false;
}

public sealed class IdleLootCollectedNotification(List<ChangeTracer> changes) : Notification(Type.IDLE_LOOT_COLLECTED)
{
    public readonly List<ChangeTracer> changes = changes;

    /// <summary>Set by whoever plays the animation.</summary>
    public bool animationPlayed;

    public override bool IsEquals(object? obj) => false;
}

public sealed class BattleCompletedNotification(int battleDataId, int battleCount) : Notification(Type.BATTLE_COMPLETED)
{
    public int battleDataId = battleDataId;

    /// <summary>Wins of this battle so far, this one included.</summary>
    public int battleCount = battleCount;
}

public sealed class MissionListUpdateNotification(int missionListId) : Notification(Type.MISSION_LIST_UPDATE)
{
    public int missionListId = missionListId;
}

public sealed class CastleUpdateNotification(int castleId, Notification.Type notificationType) : Notification(notificationType)
{
    public int castleId = castleId;
}

public sealed class EventUpdateNotification(int eventId) : Notification(Type.EVENT_UPDATE)
{
    public int eventId = eventId;
}

public sealed class GameplayUpdateNotification(int eventId) : Notification(Type.GAMEPLAY_UPDATE)
{
    public int eventId = eventId;
}

public sealed class FeatureUnlockNotification(int featureUnlockItemId = -1) : Notification(Type.FEATURE_UNLOCK_ITEM)
{
    public int featureUnlockItemId = featureUnlockItemId;

    public override bool IsEquals(object? obj) => false;
}
