namespace TinAndThread;

/// <summary>What it costs to convert one item, by the kind of conversion.</summary>
public sealed class ConversionCosts : DataSingleton<ConversionCosts>
{
    public Cost.List[] costsPerType = [];

    public IReadOnlyList<Cost> GetCosts(ItemData.Conversion.Type type) => costsPerType.ElementAtOrDefault((int)type)?.costs ?? [];
}
