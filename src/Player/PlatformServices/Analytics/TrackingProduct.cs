/*
 * Collects what a transaction moved in two lists of nested maps, and converts prices to whole
 * minor units. Each new entry goes through Add, which puts the list itself among the parameters,
 * so a product without entries has neither key. The table of minor units is read at the first
 * ConvertCurrency and then kept.
 */
using System.Globalization;
using System.Xml.Linq;

namespace TinAndThread;

/// <summary>What a transaction gave or took.</summary>
public sealed class TrackingProduct : TrackingParams
{
    static readonly Lazy<Dictionary<string, int>> ISO4217 = new(ReadMinorUnits);

    readonly List<Dictionary<string, object?>> virtualCurrencies = [], items = [];

    public void AddVirtualCurrency(string name, string type, long amount) => Add(virtualCurrencies, "virtualCurrencies", "virtualCurrency", name, type, amount);
    public void AddItem(string name, string type, int amount) => Add(items, "items", "item", name, type, amount);

    /// <summary>In the currency's smallest unit, as cents.</summary>
    public static int ConvertCurrency(string code, decimal value)
    {
        // With 2 minor units, 4.99 becomes 499. The cast cuts off any fraction, so 1.999 becomes
        // 199, and a result beyond the range of int throws an OverflowException.
        if (ISO4217.Value.TryGetValue(code, out var minorUnits)) return (int)(value * (decimal)Math.Pow(10, minorUnits));
        Log.Warning($"Failed to find currency for: {code}");
        return 0;
    }

    void Add(List<Dictionary<string, object?>> list, string key, string kind, string name, string type, object amount)
    {
        list.Add(new() { [kind] = new Dictionary<string, object?> { [kind + "Name"] = name, [kind + "Type"] = type, [kind + "Amount"] = amount } });
        AddParam(key, list);
    }

    static Dictionary<string, int> ReadMinorUnits()
    {
        var units = new Dictionary<string, int>();
        // A code that several entries share keeps the last value; a unit that isn't a number
        // counts as 0, so such amounts aren't scaled.
        foreach (var entry in XDocument.Parse(Content.Current.Text("tables/iso_4217.xml")).Descendants("CcyNtry"))
            if ((string?)entry.Element("Ccy") is { Length: > 0 } code && (string?)entry.Element("CcyMnrUnts") is { Length: > 0 } minor)
                units[code] = int.TryParse(minor, CultureInfo.InvariantCulture, out var number) ? number : 0;
        return units;
    }
}
