namespace TinAndThread;

/// <summary>One thing that an offer holds: its picture, its name and how many.</summary>
static class LootInfo
{
    public static void Make(ItemData item, int quantity, SceneObject parent)
    {
        var (tile, name) = (UIReward.Tile(72), Ui.Text("", Style.Paper.Sized(26)).Shrinks());
        parent.Add(Ui.Row(16, tile, name.Share(), Ui.Text("×" + TextProvider.BigNumbers(quantity), Style.Paper)).Object);
        name.Key = item.nameLoca;
        tile.Init(item, 0, popupAnim: false);
    }
}
