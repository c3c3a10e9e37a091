namespace TinAndThread;

/// <summary>Shows an item for each value and keeps one of them selected.</summary>
public class Selector<T, U> : Component where U : Component, ISelectable<T>
{
    readonly List<U> items = [];
    Action<T, U>? onSelect;

    /// <summary>Builds an item.</summary>
    public required Template<U> prefab;
    public required SceneObject container;

    /// <summary>The selected item, or none.</summary>
    public U? selected;

    public IReadOnlyList<U> Items => items;

    /// <summary>Items of earlier calls are used again. The value selected at the start is not reported.</summary>
    public void Init(IEnumerable<T> list, int selectedId = -1, Action<T, U>? onSelect = null, Action<T, U>? onInit = null)
    {
        this.onSelect = onSelect;
        selected = null;
        var count = 0;
        foreach (var t in list)
        {
            var item = Item(count);
            item.Object.IsActive = true;
            item.Init(t, count == selectedId, () => Select(t, item));
            onInit?.Invoke(t, item);
            if (count++ == selectedId) selected = item;
        }
        foreach (var left in items.Skip(count)) left.Object.IsActive = false;
        if (container.Transform is RectTransform rect) Layout.RebuildNow(rect);
    }

    public void Select(T t, U u)
    {
        if (u == selected) return;
        selected.OrNull()?.OnDeselect();
        selected = u;
        u.OnSelect();
        onSelect?.Invoke(t, u);
    }

    U Item(int index)
    {
        if (index == items.Count) items.Add(prefab.Place(container));
        return items[index];
    }
}
