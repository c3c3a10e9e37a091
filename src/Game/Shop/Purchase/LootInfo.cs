namespace TinAndThread;

/// <summary>One thing that an offer gives the player: its picture, its name and how many.</summary>
static class LootInfo
{
    /// <summary>Answers what that is: of a toy that is at home already, its pieces.</summary>
    public static ItemData Make(ItemData item, long quantity, SceneObject parent)
    {
        if (OfflineHelper.GetGiven(item, quantity) is ({ } given, var amount)) (item, quantity) = (given, amount);
        var (tile, name) = (UIReward.Tile(72), Ui.Text("", Style.Paper.Sized(26)).Shrinks());
        parent.Add(Ui.Row(16, tile, name.Share(), Ui.Text(quantity > 0 ? "×" + TextProvider.BigNumbers(quantity) : "", Style.Paper)).Object);
        name.Key = item.nameLoca;
        tile.Init(item, 0, popupAnim: false);
        return item;
    }
}
