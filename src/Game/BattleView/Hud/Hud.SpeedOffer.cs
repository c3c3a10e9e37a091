using System.Collections;

namespace TinAndThread;

/// <summary>Who lacks what makes battles faster can get it on the spot. The battle waits meanwhile.</summary>
public sealed partial class Hud
{
    void OfferSpeed(ItemData missing)
    {
        if (GameDataManager.Current!.speedUpUnlockShopData is { } offer)
            PopupManager.OpenPopup(new ShopPurchaseData(new ShopPurchase(offer, offer.FindSection(), "BATTLE")), betweenInit: WaitFor);
        else PopupManager.NotifyUserLoca(("NOT_ENOUGH_ITEM", TextProvider.GetText(missing.nameLoca)));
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
        if (MenuManager.GetInstance()?.ActivePopup is { } next)
        {
            WaitFor(next);
            yield break;
        }
        Runner.StopPauseTime();
        if (HasSpeed) OnSpeedButton();
    }
}
