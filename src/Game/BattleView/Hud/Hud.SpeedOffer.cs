using System.Collections;

namespace TinAndThread;

/// <summary>Who lacks what makes battles faster can get it on the spot. The battle waits meanwhile.</summary>
public sealed partial class Hud
{
    void OfferSpeed(ItemData missing)
    {
        var data = GameDataManager.Current!;
        if (data.speedUpUnlockShopData is not { } offer) PopupManager.NotifyUserLoca(("NOT_ENOUGH_ITEM", TextProvider.GetText(missing.nameLoca)));
        else PopupManager.OpenPopup(data.speedUpUnlockPromoData is { } promotion && promotion.IsAvailable()
            ? new PromoPopupNavigationData([promotion], seenNotIgnored: false)
            : new ShopPurchaseData(new ShopPurchase(offer, offer.FindSection(), "BATTLE")), betweenInit: WaitFor);
    }

    void WaitFor(BasePopup popup)
    {
        Runner.SetPauseTime(popup);
        popup.AddOnPostCloseCallback(() => StartRoutine(GoOnFaster()));
    }

    /// <summary>What was bought may show itself in a popup of its own.</summary>
    IEnumerator GoOnFaster()
    {
        yield return null;
        // The time of the battle may have run out meanwhile.
        if (Runner.IsEndRegistered())
        {
            Runner.StopPauseTime();
            yield break;
        }
        if (MenuManager.GetInstance()?.ActivePopup is { } next)
        {
            WaitFor(next);
            yield break;
        }
        Runner.StopPauseTime();
        if (HasSpeed) OnSpeedButton();
    }
}
