namespace TinAndThread;

/// <summary>Words for what the blessings of classes give.</summary>
public static class AuraBonuses
{
    public const string Nothing = "–";

    static BattleConfigData? Config => GameDataManager.Current?.defaultBattleConfig;

    /// <summary>One for each number of units that share a class, from one up. The last one is also for more.</summary>
    public static IReadOnlyList<BlessingData?> Tiers => Config?.blessingForHighestElement ?? [];

    /// <summary>All that a team has now; a class that several units share counts once.</summary>
    public static IEnumerable<string> GetActive(IEnumerable<ClassEnum> masks, int highest, int teamId, BattleModeEnum mode) => highest == 0 ? []
        : Merge([Tiers.Take(highest).LastOrDefault(), .. OfClass(masks.Aggregate(static (all, mask) => all | mask))], teamId, mode)
            .Select(static entry => $"{(entry.Value.value > 0 ? "+" : "")}{Amount(entry.Value)} {TextProvider.GetText(entry.Key)}");

    /// <summary>"+5% attack &amp; +10% life".</summary>
    public static string DescribeTier(BlessingData? tier, int teamId, BattleModeEnum mode) =>
        Merge([tier], teamId, mode) is { Count: > 0 } boosts ? string.Join(" & ", boosts.Select(static entry => $"{Value(entry.Value)} {TextProvider.GetText(entry.Key)}")) : Nothing;

    /// <summary>What has no number is told in words.</summary>
    public static string DescribeClass(ClassEnum unitClass, int teamId, BattleModeEnum mode)
    {
        List<BlessingData?> blessings = [.. OfClass(unitClass)];
        if (Merge(blessings, teamId, mode) is { Count: > 0 } boosts)
            return string.Join(" / ", boosts.Select(static entry => $"{Value(entry.Value)} {TextProvider.GetText(entry.Key)}"));
        return blessings.Select(static blessing => TextProvider.Find(blessing?.customDescription ?? "")).FirstOrDefault(static told => told is not null) ?? Nothing;
    }

    static IEnumerable<BlessingData?> OfClass(ClassEnum mask) => Config?.GetBlessingForClass(mask) ?? [];

    static Dictionary<string, BoostData> Merge(IEnumerable<BlessingData?> blessings, int teamId, BattleModeEnum mode)
    {
        var boosts = new Dictionary<string, BoostData>();
        foreach (var blessing in blessings) blessing?.GetBoostOfBlessing(boosts, teamId, mode, null);
        return boosts;
    }

    /// <summary>Percentages come as such: 5 is 5 %.</summary>
    static string Amount(BoostData boost)
    {
        var number = MathF.Round(boost.value, 2).ToString(TextProvider.NumberFormat);
        return boost.percent ? TextProvider.GetText("UNIT_PERCENT", number) : number;
    }

    public static string Value(BoostData boost) => (boost.valueType == BoostData.ValueType.MUTLIPLIER ? "x" : boost.value > 0 ? "+" : "") + Amount(boost);
}
