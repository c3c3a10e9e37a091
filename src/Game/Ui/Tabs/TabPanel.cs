namespace TinAndThread;

/// <summary>Tabs of which one is selected.</summary>
public class TabPanel<T> where T : Tab
{
    public List<T> tabs = [];
    T? selected;

    public List<T> Tabs => tabs;
    public T? Selected => selected;

    /// <summary>The old one hears of it while it is still selected.</summary>
    public void OnSelect(T tab)
    {
        if (tab == selected) return;
        selected?.Unselect();
        selected = tab;
        tab.Select();
    }

    /// <summary>For a page that is open already.</summary>
    public void SelectWithoutCallback(T tab)
    {
        selected?.Unselect();
        selected = tab;
        tab.SelectWithoutCallback();
    }
}

public sealed class TabPanelBasic : TabPanel<Tab>;
