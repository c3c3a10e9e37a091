namespace TinAndThread;

public sealed class DailyLoginPopupData(int dailyLoginRegistryId, bool canCollect) : NavigationLayerData(SceneType.MENU, ScreenType.DAILY_LOGIN_POPUP)
{
    public int dailyLoginRegistryId = dailyLoginRegistryId;
    public bool canCollect = canCollect;
}
