namespace TinAndThread;

/// <summary>Prices side by side.</summary>
public class UICostList : Component
{
    public List<UICost> uiCosts = [];

    /// <summary>A row with so many prices. Should there be more, it makes room for them.</summary>
    public static UICostList Row(int count, TextStyle? style = null)
    {
        var costs = Enumerable.Range(0, count).Select(_ => UICost.Make(style)).ToList();
        return Line(costs, 20).With(new UICostList { uiCosts = costs });
    }

    private protected static PriceLayout Line(List<UICost> costs, float spacing) => Ui.Make(new PriceLayout(spacing), [.. costs.Select(static cost => cost.Object)]);

    /// <summary>One price after the other, as many as there are.</summary>
    public void Show<T>(IReadOnlyList<T>? costs) where T : ILongItemReward
    {
        MakeRoom(costs?.Count ?? 0);
        for (var i = 0; i < uiCosts.Count; i++)
            if (i < costs?.Count) uiCosts[i].Init(costs[i]);
            else uiCosts[i].UpdateUI(0);
    }

    void MakeRoom(int count)
    {
        while (uiCosts.Count < count)
        {
            var next = UICost.Make(uiCosts[0].text.Style);
            uiCosts[0].Object.Parent!.Add(next.Object);
            uiCosts.Add(next);
        }
    }

    public void SetCostItems(List<ItemData> items)
    {
        MakeRoom(items.Count);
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
