namespace TinAndThread;

/// <summary>Over a locked list: what it is about, and the offer that opens it.</summary>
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
        Object.IsActive = !list.IsUnlocked() && list.shopUnlockShortcut is not null;
        if (!Object.IsActive) return;
        (descText.Key, catchText.Key) = (list.unlockHeaderDescription, list.unlockHeaderCatchText);
        cost.Init(list.shopUnlockShortcut!);
    }
}
