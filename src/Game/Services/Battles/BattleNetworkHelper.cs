namespace TinAndThread;

public static class BattleNetworkHelper
{
    /// <summary>Applies the end of a battle to the player's state. Whoever calls it saves.</summary>
    public static void OnEndBattleResponse(EndBattleRequest request, EndBattleResponse response, BattleLaunchConfig battleLaunchConfig)
    {
        if (UserInfo.Get() is not { } player) return;
        player.TakeLoots(response, null, false);
        var history = player.GetBattleHistoryManager();
        if (!request.isVictory)
        {
            history.lastBeatenBattle = null;
            return;
        }
        if (response.idleManager is { } idle) player.SetIdleManager(idle);
        if (response.takenTowers is { } towers)
        {
            history.SetTowersTaken(towers);
            NotificationManager.GetInstance()?.Notify(new TowerTakenNotification());
        }
        if (response.leaderboards is { Count: > 0 } boards) player.GetEventHistoryManager().OnBattleComplete(boards);
    }
}
