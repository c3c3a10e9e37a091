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

    /// <summary>The player has the current one before him, or has left it for another page.</summary>
    bool isOpen;

    bool MayShow => data[current].IsAvailable() && (displayed == 0 || displayed + data[current].DisplayedInc <= PromoPopupManager.Limit);

    /// <summary>Passes over what may not be shown now. Toys are always introduced; offers only up to the limit.</summary>
    public PromoPopupData? FindShown()
    {
        // What he can't pay any more when he comes back has greeted him nevertheless.
        if (isOpen && !MayShow) See();
        while (current < data.Count && !MayShow) current++;
        return data.ElementAtOrDefault(current);
    }

    /// <summary>When he comes back from another page. By then he may be able to pay what he can't pay now.</summary>
    public bool GoesOn => isOpen || FindShown() is not null;

    public void Open() => isOpen = true;

    /// <summary>The current one has greeted the player, and the next may.</summary>
    public void See()
    {
        var seen = data[current++];
        isOpen = false;
        displayed += seen.DisplayedInc;
        if (!seenNotIgnored) return;
        PromoPopupManager.GetInstance()!.OnPopupSeen(seen, time);
        if (seen is ShopPromoPopupData offers) ShopManager.GetInstance()!.AddItemSaves(offers.shops);
    }
}
