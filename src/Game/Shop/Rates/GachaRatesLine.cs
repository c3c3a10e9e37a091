namespace TinAndThread;

/// <summary>One thing that may be in a chest, and how likely it is.</summary>
static class GachaRatesLine
{
    /// <summary>A kind of things.</summary>
    public static SceneObject Make(string name, float rate) => Row(null, Ui.Text(name, Style.Paper), Math.Round(rate * 100, 4).ToString("0.####", TextProvider.NumberFormat));

    /// <summary>Also when it gives only pieces of one.</summary>
    public static bool IsOfToy(GachaDetailledRate rate) => GameDataManager.Current!.GetItemDataList()[rate.itemId] is ShardItemData;

    /// <summary>A toy or its pieces. Chances are never rounded up.</summary>
    public static SceneObject Make(GachaDetailledRate rate)
    {
        var item = GameDataManager.Current!.GetItemDataList()[rate.itemId];
        var unit = (item as ShardItemData)?.GetPlayableUnitData();
        var name = Ui.Text("", Style.Paper.Sized(28)).Shrinks();
        name.Text = $"{rate.quantity} × {TextProvider.GetText(unit?.nameLoca ?? item.nameLoca)}";
        var tile = UIReward.Tile(68);
        tile.Init(item, 0, popupAnim: false);
        return Row(tile, name, (Math.Floor(rate.rate * 10000) / 100).ToString("0.00", TextProvider.NumberFormat));
    }

    static SceneObject Row(UIReward? tile, Label name, string percent) =>
        Ui.Row(20, tile, name.Wide(), Ui.Text(TextProvider.GetText("UNIT_PERCENT", percent), Style.Paper)).Height(tile is null ? 64 : 84).Object;
}
