namespace TinAndThread;

public sealed class DailyLoginPopupData(int dailyLoginId, bool canCollect) : NavigationLayerData(SceneType.MENU, ScreenType.DAILY_LOGIN_POPUP)
{
    public int dailyLoginId = dailyLoginId;
    public bool canCollect = canCollect;
}
