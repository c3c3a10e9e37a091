namespace TinAndThread;

/// <summary>Shows classes and traits side by side. Its items are used again.</summary>
public sealed class ClassTraitList : Component
{
    public required Template<ClassTraitItem> icon;

    /// <summary>Of every item.</summary>
    public float scale = 0.6f;
    public required SceneObject container;
    readonly List<ClassTraitItem> images = [];

    /// <summary>Icons of one size.</summary>
    public static ClassTraitList Row(float size)
    {
        var row = Ui.Row(6);
        return row.With(new ClassTraitList { icon = new(() => UiClassTraitItem.Make(size)), scale = 1, container = row });
    }

    /// <summary>Icons with their names behind them.</summary>
    public static ClassTraitList Named(float size, bool isOnPaper = false)
    {
        var row = Ui.Row(20);
        return row.With(new ClassTraitList { icon = new(() => UiClassTraitItem.Named(size, isOnPaper)), scale = 1, container = row });
    }

    /// <summary>At most so many classes and traits of the unit; a negative limit means all.</summary>
    public void Set(PlayableUnitData unit, int traitLimit, int classLimit)
    {
        if (GameDataManager.Current is not { } data) return;
        var filters = new List<FilterData>();
        AddTraitClass(unit.classMask, data.GetClassDatas(), filters, classLimit);
        AddTraitClass(unit.traitMask, data.GetTraitDatas(), filters, traitLimit);
        Set(filters);
    }

    public void Set(List<FilterData> filters)
    {
        while (images.Count < filters.Count) images.Add(icon.Place(container));
        for (var i = 0; i < images.Count; i++)
        {
            images[i].Object.IsActive = i < filters.Count;
            if (i < filters.Count) images[i].Set(filters[i], scale);
        }
        if (container.Transform is RectTransform rect) Layout.RebuildNow(rect);
    }

    public static void AddTraitClass<T>(Enum mask, IReadOnlyList<T> datas, List<FilterData> list, int limit) where T : FilterData =>
        list.AddRange(datas.Where(data => mask.HasFlag(data.Filter)).Take(limit < 0 ? datas.Count : limit));
}
