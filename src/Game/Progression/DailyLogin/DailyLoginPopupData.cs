namespace TinAndThread;

/// <param name="night">The one to collect; none for that of the moment when the popup opens.</param>
public sealed class DailyLoginPopupData(int dailyLoginRegistryId, bool canCollect, DailyLoginManager.Night? night = null) : NavigationLayerData(SceneType.MENU, ScreenType.DAILY_LOGIN_POPUP)
{
    public int dailyLoginRegistryId = dailyLoginRegistryId;
    public bool canCollect = canCollect;
    public DailyLoginManager.Night? night = night;
}
