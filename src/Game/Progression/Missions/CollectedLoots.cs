namespace TinAndThread;

/// <summary>Shows what a mission, a chest or a letter has given.</summary>
public static class CollectedLoots
{
    /// <summary>What came, if there is anything to see; then it goes on.</summary>
    public static void ShowPopup(BaseLootResponse response, Action? onClose = null)
    {
        var result = new ResultRewardsData(SceneType.MENU, ScreenType.SHOP_RESULT_POPUP, response.loots, response.baseSource);
        if (result.shownLoots.Any(static loot => loot.item is not UnitItemData)) PopupManager.OpenPopup(result, betweenInit: popup => popup.AddOnPostCloseCallback(GoOn));
        else GoOn();

        void GoOn()
        {
            onClose?.Invoke();
            WelcomeToys(response);
        }
    }

    /// <summary>Some lists show in a popup what their missions gave; elsewhere it has been seen flying.</summary>
    public static void Conclude(BaseLootResponse response, bool showsPopup, Action claimed)
    {
        if (showsPopup)
        {
            ShowPopup(response, claimed);
            return;
        }
        claimed();
        WelcomeToys(response);
    }

    public static List<PlayableUnitData> ToysIn(BaseLootResponse response) =>
        [.. response.loots.Select(loot => GameDataManager.Current!.GetItemData(loot.instanceId)).OfType<UnitItemData>().Select(item => item.GetPlayableUnitData()).OfType<PlayableUnitData>()];

    /// <summary>New toys have a page of their own.</summary>
    static void WelcomeToys(BaseLootResponse response)
    {
        if (ToysIn(response) is { Count: > 0 } toys) MenuNewUnit.Welcome(toys);
    }
}
