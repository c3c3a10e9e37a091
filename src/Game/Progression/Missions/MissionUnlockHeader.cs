/*
 * Shows on a card why a mission list is locked, and hides itself once no condition is. Make builds
 * it empty, and Init fills it and has to run again when the conditions may have changed.
 */
namespace TinAndThread;

/// <summary>Over a locked list: what it is about, or what is missing, and the offer that opens it.</summary>
public sealed class MissionUnlockHeader : Component
{
    public required Label descText, catchText;
    public required UIShopCost cost;

    public static MissionUnlockHeader Make(Action clicked)
    {
        Label desc = Ui.Text("", Style.Paper).Shrinks(), lure = Ui.Paragraph("", Style.PaperNote);
        var cost = UIShopCost.Make(Look.Go, clicked, 84).Width(220);
        return Ui.Card(Ui.Row(24, Ui.Icon("sign-lock", 76), Ui.Column(4, desc, lure).Wide(), cost).Pad(10, 4, 0, 10)).With(new MissionUnlockHeader { descText = desc, catchText = lure, cost = cost });
    }

    public void Init(MissionListData list)
    {
        // With several locked conditions, only the first in the list's order is spoken of.
        var missing = list.unlockConditions.Find(static condition => condition.ConditionIsLocked());
        Object.IsActive = missing is not null;
        if (missing is null) return;
        // A description that the list brings goes first; only without one is the locked condition
        // named.
        if (list.unlockHeaderDescription == "") descText.Say(() => TextProvider.GetText("LOCKED_MODE_BUTTON", missing.GetNameLoca()));
        else descText.Key = list.unlockHeaderDescription;
        catchText.Key = list.unlockHeaderCatchText;
        catchText.Object.IsActive = list.unlockHeaderCatchText != "";
        // Without an offer the price button is hidden and keeps its former content.
        cost.Object.IsActive = list.shopUnlockShortcut is not null;
        if (list.shopUnlockShortcut is { } offer) cost.Init(offer);
    }
}
