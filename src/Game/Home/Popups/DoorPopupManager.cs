namespace TinAndThread;

/// <summary>Tells the player, once he is back home, which great door his last victory has opened.</summary>
public sealed class DoorPopupManager : ScreenInterruption<DoorPopupManager>
{
    readonly Queue<GameDataManager.LockedFeature> doors = [];

    /// <summary>Where the player has been: the map leads through some doors before he is back home.</summary>
    readonly HashSet<ScreenType> visited = [];

    public override ScreenInterruptionType Type => ScreenInterruptionType.DOOR;

    protected override void OnStarted()
    {
        this.Hears<BattleCompletedNotification>([Notification.Type.BATTLE_COMPLETED], OnVictory);
        this.Hears<MenuLoadedNotification>([Notification.Type.MENU_LOADED], loaded => visited.Add(loaded.screenType));
    }

    void OnVictory(BattleCompletedNotification victory)
    {
        if (victory.battleCount != 1) return;
        foreach (var door in GameDataManager.Current?.features ?? [])
            if (door.BattleId == victory.battleDataId && door.promiseLoca != "") doors.Enqueue(door);
        if (doors.Count > 0 && !IsWaiting) Announce();
    }

    public override void Run()
    {
        IsWaiting = false;
        while (doors.TryDequeue(out var next))
            if (!visited.Contains(DoorPopup.ScreenBehind(next)))
            {
                RunWhileOpen(PopupManager.OpenPopup<DoorPopup>(new DoorPopup.NavigationData(next)));
                return;
            }
    }

    protected override void OnPopupGone()
    {
        if (doors.Count > 0) Announce();
    }

    public override void Reset()
    {
        base.Reset();
        doors.Clear();
        visited.Clear();
    }
}
