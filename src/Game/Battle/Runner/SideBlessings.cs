namespace TinAndThread;

/// <summary>The blessings that one side has in a battle.</summary>
public static class SideBlessings
{
    /// <summary>Those of the launch, those added since, one for the commonest class and one for every class of the team.</summary>
    public static List<BlessingData> Of(BattleLaunchConfigBase launch, int side, BattleConfigData config, List<ClassEnum> classes, IEnumerable<BlessingData>? added = null) =>
        [.. launch.blessingToAdds?.ElementAtOrDefault(side) ?? [], .. added ?? [], .. OfClasses(config, classes)];

    /// <summary>What the player has chosen, by the side that receives it: some of it is meant for the foes, some for everybody.</summary>
    public static List<List<BlessingData>> ByReceiver(IReadOnlyCollection<BlessingData> chosen) =>
    [
        [.. chosen.Where(static blessing => blessing.GetTargetType() != BlessingData.TargetType.Ennemies)],
        [.. chosen.Where(static blessing => blessing.GetTargetType() is BlessingData.TargetType.Ennemies or BlessingData.TargetType.All)],
    ];

    public static int[] CountRarities(BattleLaunchConfigBase launch, int side, List<BlessingData> received) =>
        BlessingFactory.GeneratePerRarityCount(Counted(launch.blessingToAdds, side, received));

    /// <summary>What the player gives to his foes counts among his own.</summary>
    public static List<BlessingData> Counted(List<List<BlessingData>>? sides, int side, List<BlessingData> received) =>
        side > 0 ? received : [.. received, .. sides?.ElementAtOrDefault(1)?.Except(received) ?? []];

    public static IEnumerable<BlessingData> OfClasses(BattleConfigData config, List<ClassEnum> classes) =>
        config.GetBlessingDatasForClasses(classes).Prepend(config.GetBlessingDataForHighestClass(classes)).OfType<BlessingData>();
}
