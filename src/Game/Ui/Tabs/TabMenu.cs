using System.Collections;

namespace TinAndThread;

/// <summary>A menu with tabs.</summary>
public abstract class TabMenu<T> : BaseMenu where T : Tab
{
    protected readonly TabBar<T> bar = new();

    protected List<T> tabs => bar.tabs;
    protected T? selected => bar.Selected;

    /// <summary>Selects nothing yet.</summary>
    public T CreateTab(Action? onSelect, Action? onUnselect, string? titleKey = null, PictureReference? icon = null, Template<T>? newPrefab = null) =>
        bar.CreateTab(OnSelect, onSelect, onUnselect, titleKey, icon, newPrefab);

    public virtual void OnSelect(T tab) => bar.OnSelect(tab);
    public void ForceLayout() => bar.ForceLayout();
}

/// <summary>A menu whose tabs open one page each.</summary>
public abstract class TabPanelMenu<T, U> : TabMenu<T> where T : Tab where U : class, ITabPanel
{
    readonly TabPages<U> pages = new();

    protected U? currentPanel => pages.CurrentPanel;

    public virtual void OpenPanel(string titleKey, U panel) => pages.Open(selected, panel);
    public void ClosePanel() => pages.Close(selected);

    public IEnumerator WaitForForceLayout()
    {
        yield return null;
        ForceLayout();
    }
}
