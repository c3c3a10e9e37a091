namespace TinAndThread;

/// <summary>Tells the player, once he is back home, which great door his last victory has opened.</summary>
public sealed class DoorPopupManager : ScreenInterruption<DoorPopupManager>
{
    readonly Queue<GameDataManager.LockedFeature> doors = [];

    public override ScreenInterruptionType Type => ScreenInterruptionType.DOOR;

    protected override void OnStarted() => NotificationManager.GetInstance()?.AddListener(Notification.Type.BATTLE_COMPLETED, OnVictory, ignorePreviousNotifications: true);
    protected override void OnDestroyed() => NotificationManager.GetInstance()?.RemoveListener(Notification.Type.BATTLE_COMPLETED, OnVictory);

    void OnVictory(Notification notification)
    {
        if (notification is not BattleCompletedNotification { battleCount: 1 } victory) return;
        foreach (var door in GameDataManager.Current?.features ?? [])
            if (door.BattleId == victory.battleDataId && door.promiseLoca != "") doors.Enqueue(door);
        if (doors.Count > 0 && !IsWaiting) Announce();
    }

    public override void Run()
    {
        IsWaiting = false;
        if (doors.TryDequeue(out var next)) RunWhileOpen(PopupManager.OpenPopup<DoorPopup>(new DoorPopup.NavigationData(next)));
    }

    protected override void OnPopupGone()
    {
        if (doors.Count > 0) Announce();
    }

    public override void Reset()
    {
        base.Reset();
        doors.Clear();
    }
}
