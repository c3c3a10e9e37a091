namespace TinAndThread;

/// <summary>Counts what a badge shows.</summary>
public class BadgeUpdaterBase
{
    public virtual int UpdateValue(Notification notification) => ComputeValue();
    public virtual int ComputeValue() => 0;
    public virtual void OnEnable() { }
}

/// <summary>The families of badges.</summary>
public enum BadgeEnum { NONE, ALL, INBOX, HEROES, MIRROR, MAGICBEAN, MINIGAME, MISSION, CHAT, VIP }

public sealed class ChatBadgeUpdater : BadgeUpdaterBase
{
    public override int ComputeValue() => UserInfo.Get()?.GuildManager.AvailableMessage == true ? 1 : 0;
}

public sealed class InboxBadgeUpdater : BadgeUpdaterBase
{
    static Inbox? Inbox => User.GetInstance()?.GetInbox();

    public override int ComputeValue() => Inbox?.numUnRead ?? 0;
    public override void OnEnable() => Inbox?.UpdateStatRegularly();
}

public sealed class MissionBadgeUpdater : BadgeUpdaterBase
{
    /// <summary>Counts side quests too.</summary>
    public bool sideQuest;

    public override int ComputeValue() => UserInfo.Get()?.GetMissionsStatusManager().GetNumberOfGifts(sideQuest) ?? 0;
}

public sealed class VIPBadgeUpdater : BadgeUpdaterBase
{
    public override int ComputeValue() => UserInfo.Get()?.VipManager is { } vip ? vip.lvl - vip.lastCollected : 0;
}

/// <summary>Events that run and were not entered yet.</summary>
public sealed class EventsBadgeUpdater : BadgeUpdaterBase
{
    public override int ComputeValue() => EventList.Get([EventData.EventState.RUNNING], null).Count(entry => entry.IsNew);
}

/// <summary>Fights in the arena that cost nothing tonight.</summary>
public sealed class ArenaBadgeUpdater : BadgeUpdaterBase
{
    public override int ComputeValue() => GameDataManager.Current?.GetRegistryEventData().Records.OfType<PvpEventData>().FirstOrDefault(static arena => arena.IsGameplayRunning()) is { } arena ? (int)EventEnergy.Get(arena) : 0;
}

/// <summary>Minigames that can be played and were never looked at.</summary>
public sealed class MinigameBadgeUpdater : BadgeUpdaterBase
{
    static MinigameStatusManager? Status => UserInfo.Get()?.GetMinigameStatusManager();

    public override int ComputeValue()
    {
        Refresh();
        return Status?.GetNewCount() ?? 0;
    }

    public override int UpdateValue(Notification notification)
    {
        if (notification.notificationType == Notification.Type.ACCOUNT_LOADED
            || notification is UnitConfigUpdateNotification { notificationType: Notification.Type.UNIT_INVENTORY_UPDATE }) Refresh();
        return Status?.GetNewCount() ?? 0;
    }

    static void Refresh()
    {
        if (Status is not { } status || GameDataManager.Current is not { } data) return;
        foreach (var (id, minigame) in data.GetMinigameDataList())
        {
            var now = status.GetMinigameStatuses(id);
            if (now == MinigameStatuses.COMPLETED || now == MinigameStatuses.LOCKED && minigame.minigameUnlockCondition.ConditionIsLocked()) continue;
            // A look at it is remembered at once, its status only with the next save.
            status.SetStatus(id, UserHelper.GetMinigameSeen(id) ? MinigameStatuses.UNLOCKED : MinigameStatuses.NEW);
        }
    }
}
