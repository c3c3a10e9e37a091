namespace TinAndThread;

/// <summary>Words for what the blessings of classes give.</summary>
public static class AuraBonuses
{
    static BattleConfigData? Config => GameDataManager.Current?.defaultBattleConfig;

    /// <summary>One for each number of units that share a class, from one up.</summary>
    public static IReadOnlyList<BlessingData?> Tiers => Config?.blessingForHighestElement ?? [];

    /// <summary>All that a team has now; a class that several units share counts for each of them.</summary>
    public static IEnumerable<string> GetActive(IEnumerable<ClassEnum> masks, int highest, int teamId, BattleModeEnum mode) => highest == 0 ? []
        : Merge([Tiers.ElementAtOrDefault(highest - 1), .. masks.SelectMany(OfClass)], teamId, mode)
            .Select(static entry => $"{(entry.Value.value > 0 ? "+" : "")}{Round(entry.Value)}{TextProvider.GetText(entry.Key)}");

    /// <summary>"x1.2 attack &amp; +10% life".</summary>
    public static string DescribeTier(BlessingData? tier, int teamId, BattleModeEnum mode) =>
        string.Join(" & ", Merge([tier], teamId, mode).Select(static entry => $"{Value(entry.Value)} {TextProvider.GetText(entry.Key)}"));

    public static string DescribeClass(ClassEnum unitClass, int teamId, BattleModeEnum mode) =>
        ":" + string.Join("/", Merge(OfClass(unitClass), teamId, mode).Select(static entry => $" {Value(entry.Value)}{TextProvider.GetText(entry.Key)}"));

    static IEnumerable<BlessingData?> OfClass(ClassEnum mask) => Config?.GetBlessingForClass(mask) ?? [];

    static Dictionary<string, BoostData> Merge(IEnumerable<BlessingData?> blessings, int teamId, BattleModeEnum mode)
    {
        var boosts = new Dictionary<string, BoostData>();
        foreach (var blessing in blessings) blessing?.GetBoostOfBlessing(boosts, teamId, mode, null);
        return boosts;
    }

    static string Round(BoostData boost) => boost.percent ? FormattableString.Invariant($"{MathF.Round(boost.value * 100, 2)}% ") : FormattableString.Invariant($"{MathF.Round(boost.value, 2)}");

    static string Value(BoostData boost)
    {
        var sign = boost.valueType == BoostData.ValueType.MUTLIPLIER ? "x" : boost.value > 0 ? "+" : "";
        return FormattableString.Invariant($"{sign}{(boost.percent ? boost.value * 100 : boost.value)}{(boost.percent ? "%" : "")}");
    }
}
