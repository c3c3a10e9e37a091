namespace TinAndThread;

/// <summary>Prices side by side.</summary>
public class UICostList : Component
{
    public List<UICost> uiCosts = [];

    /// <summary>A row with room for so many prices.</summary>
    public static UICostList Row(int count, TextStyle? style = null)
    {
        var costs = Enumerable.Range(0, count).Select(_ => UICost.Make(style)).ToList();
        return Ui.Row(20, [.. costs.Select(cost => cost.Object)]).With(new UICostList { uiCosts = costs });
    }

    public void SetCostItems(List<ItemData> items)
    {
        for (var i = 0; i < uiCosts.Count; i++)
            if (i < items.Count) uiCosts[i].SetItemData(items[i]);
            else uiCosts[i].Object.IsActive = false;
    }

    public void SetCostItems(List<Cost> costs) => SetCostItems(costs.ConvertAll(cost => cost.item));

    /// <summary>Each price finds its amount by its item; those that find none are hidden.</summary>
    public void UpdateUI<T>(IReadOnlyList<T>? costs) where T : ILongItemReward
    {
        foreach (var shown in uiCosts) shown.UpdateUI(costs is null ? -1 : costs.Where(cost => cost.ID == shown.ItemID).Select(cost => cost.LQuantity).FirstOrDefault(-1));
    }

    public void ReleaseAll()
    {
        foreach (var cost in uiCosts) cost.ReleaseImage();
    }

    protected override void OnDestroyed() => ReleaseAll();
}
