namespace Engine;

/// <summary>The named layers in which things are drawn, first ones behind. The game may set its own before it draws.</summary>
public static class SortingLayers
{
    static readonly GameLocal<IReadOnlyList<string>> names = new(() => ["Background", "Default", "Foreground", "AboveDefault", "Popup", "AbovePopup"]);

    public static IReadOnlyList<string> Names { get => names.Value; set => names.Value = value; }

    /// <summary>Unknown names count as "Default".</summary>
    public static int OrderOf(string name)
    {
        var order = IndexOf(name);
        return order >= 0 ? order : Math.Max(0, IndexOf("Default"));
    }

    static int IndexOf(string name)
    {
        var known = Names;
        for (var i = 0; i < known.Count; i++)
            if (known[i] == name) return i;
        return -1;
    }
}
