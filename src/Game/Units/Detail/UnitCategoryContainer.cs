namespace TinAndThread;

/// <summary>Explains the classes or traits of a unit, one a row.</summary>
public sealed class UnitCategoryContainer : Component
{
    public int limit = 5;
    public Template<UIUnitStat> prefab = new(UIUnitStat.Make);

    public void Init<T>(IEnumerable<T> datas, Enum mask) where T : FilterData
    {
        foreach (var data in datas.Where(data => mask.HasFlag(data.Filter)).Take(limit))
            prefab.Place(Object).Init(TextProvider.GetText(data.NameKey), "", data.icon, TextProvider.GetText(data.DescKey));
    }
}
