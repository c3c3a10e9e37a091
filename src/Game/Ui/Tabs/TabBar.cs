namespace TinAndThread;

/// <summary>Makes the tabs of a screen, where its template says.</summary>
public sealed class TabBar<T> : TabPanel<T> where T : Tab
{
    public Template<T>? tabPrefab;
    public SceneObject? tabContainter;

    /// <summary>What has to be laid out anew when tabs came.</summary>
    public List<RectTransform> toRebuild = [];

    public T CreateTab(Action<T> select, Action? onSelect, Action? onUnselect, string? titleKey, PictureReference? icon, Template<T>? newPrefab)
    {
        var tab = (newPrefab ?? tabPrefab ?? throw new InvalidOperationException("There is no template for a tab.")).Place(tabContainter);
        tab.Object.Name = "Tab_" + titleKey;
        tab.button.Clicked += () => select(tab);
        (tab.SelectCallback, tab.UnselectCallback) = (onSelect, onUnselect);
        if (titleKey is not null) tab.Init(titleKey, icon);
        tabs.Add(tab);
        return tab;
    }

    public void ForceLayout()
    {
        foreach (var rect in toRebuild) Layout.RebuildNow(rect);
    }
}

/// <summary>Opens the page of the selected tab, and lets each tab remember where its page was scrolled to.</summary>
public sealed class TabPages<U> where U : class, ITabPanel
{
    public U? CurrentPanel { get; private set; }

    public void Open(Tab? selected, U panel)
    {
        CurrentPanel = panel;
        panel.Open(selected?.ScrollValue ?? 1);
    }

    public void Close(Tab? selected)
    {
        if (CurrentPanel is not { } panel) return;
        if (selected is not null) selected.ScrollValue = panel.ScrollValue;
        panel.Close();
    }
}
