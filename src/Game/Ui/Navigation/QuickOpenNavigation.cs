namespace TinAndThread;

/// <summary>Opens one screen, for buttons that do nothing else.</summary>
public sealed class QuickOpenNavigation : Component
{
    public ScreenType openType;

    public void OpenMenu() => MenuLoader.BasicMenuOpen(openType);
    public void OpenPopup() => PopupManager.BasicOpenPopup(openType);
}

/// <summary>Is there only once a battle is won.</summary>
public sealed class LockedByBattle : Component
{
    public int battleId = -1;

    protected override void OnCreated() => Object.IsActive = UserInfo.Get()?.GetBattleHistoryManager().IsBattleFinished(battleId) == true;
}
