namespace TinAndThread;

/// <summary>The blessings that one side has in a battle.</summary>
public static class SideBlessings
{
    /// <summary>Those of the launch, those added since, one for the commonest class and one for every class of the team.</summary>
    public static List<BlessingData> Of(BattleLaunchConfigBase launch, int side, BattleConfigData config, List<ClassEnum> classes, IEnumerable<BlessingData>? added = null) =>
        [.. launch.blessingToAdds?.ElementAtOrDefault(side) ?? [], .. added ?? [], .. OfClasses(config, classes)];

    public static IEnumerable<BlessingData> OfClasses(BattleConfigData config, List<ClassEnum> classes) =>
        config.GetBlessingDatasForClasses(classes).Prepend(config.GetBlessingDataForHighestClass(classes)).OfType<BlessingData>();
}
