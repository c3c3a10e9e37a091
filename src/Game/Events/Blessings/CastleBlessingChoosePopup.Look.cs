using SkiaSharp;

namespace TinAndThread;

public sealed partial class CastleBlessingChoosePopup
{
    const float Below = 96, Gap = 44, NarrowButton = 120;

    static readonly SKColor unavailableColor = new(0xffffb3a6);

    SceneObject cards = null!;
    Label note = null!;
    Button chooseButton = null!, refreshButton = null!, closeButton = null!;
    UICost refreshButtonCost = null!, purse = null!, chooseHoldings = null!, allHoldings = null!;
    Image purseFrame = null!;
    CostButton refreshWithAdButton = null!, purchaseAllObject = null!;
    Image chooseSponsor = null!;
    UICostList chooseCosts = null!;

    [Screen(ScreenType.CASTLE_CHOOSE_BLESSING_POPUP)]
    static SceneObject Template() => Ui.For<CastleBlessingChoosePopup>(popup =>
    {
        popup.refreshButtonCost = UICost.Make(Style.Button.Sized(36));
        popup.purse = UICost.Make(Style.Button.Sized(38));
        popup.refreshButton = Ui.Button("BLESSING_OTHERS", Look.Second, popup.OnRefreshBlessings, height: Below);
        popup.refreshButton.Content!.Object.Add(popup.refreshButtonCost.Object);
        popup.refreshWithAdButton = CostButton.Make(null, Look.Second, popup.OnRefreshBlessingsWithAd, height: Below);
        popup.purchaseAllObject = CostButton.Make("BLESSING_ALL", Look.Reward, popup.OnPurchaseAllBlessingsWithAd, height: Below);
        popup.purchaseAllObject.Get<Button>()!.Content!.Object.Add((popup.allHoldings = UICost.Make(Style.Button.Sized(36))).Object);
        popup.chooseButton = Ui.Button("BLESSING_CHOOSE", Look.Go, popup.OnChoose, height: 108);
        popup.chooseButton.Refused += popup.OnChoose;
        popup.chooseButton.Content!.Object.Add((popup.chooseHoldings = UICost.Make(Style.Button.Sized(40))).Object);
        popup.chooseButton.Content!.Object.Add((popup.chooseSponsor = Ui.Icon("mark-sponsor", 62)).Object);
        popup.chooseButton.Content!.Object.Add((popup.chooseCosts = UICostList.Row(1, Style.Button.Sized(40))).Object);
        popup.cards = Ui.Row(Gap).Aligned(Align.Centre).Object;
        return Ui.Layers(
            Ui.Make(new LightRays { Colour = new(0xffcdb6ff), Strength = 0.22f }, []).Size(2300, 2300).At(Align.Centre),
            Ui.Glow(Palette.Gold.WithAlpha(70)).Size(1500, 1100).At(Align.Centre),
            Ui.Safe(Ui.Make(new Appear(), [
                Ui.Layers(Ui.Ribbon("BLESSING_CHOOSE_TITLE", size: 46).At(Align.Top, 0, -24)).Height(92).Object,
                (popup.note = Ui.Text("", Style.Picture.Sized(27))).Aligned(Align.Centre).Object,
                Ui.Space(36).Object,
                popup.cards,
                Ui.Space(42).Object,
                Ui.Row(Gap,
                    Ui.Row(12, popup.refreshButton.Wide(), popup.refreshWithAdButton.Width(NarrowButton)).Width(BlessingCard.Width),
                    popup.chooseButton.Width(BlessingCard.Width),
                    Ui.Layers(popup.purchaseAllObject).Width(BlessingCard.Width)).Aligned(Align.Centre).Object,
            ], new StackLayout(isColumn: true) { Spacing = 6 }, new CanvasGroup()).At(Align.Centre),
            (popup.purseFrame = Ui.Piece(Kit.Pill, Ui.Row(0, popup.purse).Pad(18, 2, 28, 6))).Height(66).At(Align.TopRight, -136, 28),
            popup.closeButton = Ui.RoundButton("nav-close", Look.Danger, popup.OnReturnButton, 76).At(Align.TopRight, -32, 24))).Fill();
    }).Object;

    void ShowWays()
    {
        var data = popupNavigationData;
        note.Key = IsInCastle ? "BLESSING_STAYS_CASTLE" : "BLESSING_STAYS_BATTLE";
        closeButton.Object.IsActive = !IsInCastle;
        refreshButton.Object.IsActive = data.refreshCost > 0;
        if (skillCards.Select(card => card.Blessing!.GetCost(0)?.item).FirstOrDefault(item => item is not null) is { } currency)
            foreach (var cost in new[] { refreshButtonCost, purse, chooseHoldings, allHoldings }) cost.SetItemData(currency);
        purse.text.Text = TextProvider.BigNumbers(data.currencyAmount);
        purseFrame.Object.IsActive = data.refreshCost > 0;
        refreshButtonCost.text.Text = TextProvider.BigNumbers(data.refreshCost);
        refreshButtonCost.text.Colour = IsRefreshTooExpensive ? unavailableColor : Style.Button.Colour;
        refreshWithAdButton.Object.IsActive = data.showAd;
        ShowPrice(refreshWithAdButton, data.refreshAdsCost);
        // In the castle the choice is the game, and who can pay for all cards needs no sponsor.
        purchaseAllObject.Object.IsActive = !IsInCastle && skillCards.Count > 1 && !CanPayForAll && BattleLib.RandomHelper.GetNext(100) < purchaseAllRate;
        ShowPrice(purchaseAllObject, data.purchaseAllCost);
        allHoldings.UpdateUI(data.currencyAmount);
        if (skillCards is [var only]) only.OnPointerClick(default);
        else ShowChoice();
    }

    void ShowChoice()
    {
        chooseButton.IsInteractable = selected is not null;
        var isDear = selected?.WithAd == true;
        var costs = isDear ? popupNavigationData.purchaseCost : null;
        chooseHoldings.UpdateUI(isDear && popupNavigationData.takesHoldings ? popupNavigationData.currencyAmount : 0);
        chooseSponsor.Object.IsActive = isDear && costs is not { Count: > 0 };
        chooseCosts.Object.IsActive = costs is { Count: > 0 };
        chooseCosts.Show(costs);
    }

    /// <summary>A sponsor's card where there is no price.</summary>
    static void ShowPrice(CostButton button, List<Cost>? costs)
    {
        button.ButtonUpdateUI(costs);
        if (costs is not { Count: > 0 }) button.Get<Button>()!.Content!.Object.Add(Ui.Icon("mark-sponsor", 58).Object);
    }
}
