namespace TinAndThread;

/// <summary>Tells the player, once he is back among the menus, which small adventures have opened.</summary>
public sealed class MinigamePopupManager : ScreenInterruption<MinigamePopupManager>
{
    readonly Queue<MinigameData> minigameDatas = [];

    public override ScreenInterruptionType Type => ScreenInterruptionType.MINIGAME_POPUP;

    protected override void OnStarted() => this.Hears([Notification.Type.BATTLE_COMPLETED, Notification.Type.UNIT_INVENTORY_UPDATE, Notification.Type.ITEM_UPDATE], OnProgress);

    /// <summary>Each is announced once: the next list shows it as new.</summary>
    void OnProgress()
    {
        // While an account is being loaded its toys come before its adventures: all of them would look new.
        if (User.GetInstance()?.IsAccountLoaded() != true || GameDataManager.Current is not { } data) return;
        var history = UserInfo.Get()!.GetMinigameStatusManager();
        foreach (var minigame in data.GetMinigameDataList().Values)
        {
            if (history.GetMinigameStatuses(minigame.internalId) != MinigameStatuses.LOCKED || minigameDatas.Contains(minigame)) continue;
            if (minigame.minigameUnlockCondition.ConditionIsLocked()) continue;
            history.SetStatus(minigame.internalId, MinigameStatuses.NEW);
            minigameDatas.Enqueue(minigame);
        }
        if (minigameDatas.Count > 0 && !IsWaiting) Announce();
    }

    public override void Run()
    {
        IsWaiting = false;
        if (minigameDatas.TryDequeue(out var next)) RunWhileOpen(PopupManager.OpenPopup<MinigamePopup>(new MinigamePopup.NavigationData(next)));
    }

    protected override void OnPopupGone()
    {
        if (minigameDatas.Count > 0) Announce();
    }

    public override void Reset()
    {
        base.Reset();
        minigameDatas.Clear();
    }
}
