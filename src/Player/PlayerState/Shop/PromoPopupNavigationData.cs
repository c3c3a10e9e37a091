namespace TinAndThread;

/// <summary>Offers and toys that are presented one after the other, and how far the player has come.</summary>
/// <param name="seenNotIgnored">False for one that the player asked for: it may greet him again.</param>
public sealed class PromoPopupNavigationData(List<PromoPopupData> data, bool seenNotIgnored = true) : NavigationLayerData(SceneType.MENU, ScreenType.PROMO_POPUP)
{
    public List<PromoPopupData> data = data;
    public bool seenNotIgnored = seenNotIgnored;

    /// <summary>When the first of them was shown; all count as seen then.</summary>
    public long time = TimeSyncManager.GetCurrentServerTime();

    /// <summary>The place of what is shown, and how many offers were.</summary>
    public int current, displayed;

    /// <summary>Passes over what may not be shown now. Toys are always introduced; offers only up to the limit.</summary>
    public PromoPopupData? FindShown()
    {
        while (current < data.Count && !(data[current].IsAvailable() && (displayed == 0 || displayed + data[current].DisplayedInc <= PromoPopupManager.Limit))) current++;
        return data.ElementAtOrDefault(current);
    }
}
