using static TinAndThread.ShooterLevelStructure.GameStep;

namespace TinAndThread;

/// <summary>A level calls its places and foes by names of its own. Each must mean something, or somebody is missing when it is played.</summary>
static class ShooterLevelRules
{
    public static IEnumerable<string> Faults(ShooterLevelStructure level)
    {
        if (level.map is not { } map)
        {
            yield return "map: a level needs one";
            yield break;
        }
        if (level is { HasNoToys: true, HasAirship: false }) yield return "SceneCharacters: there is nobody who plays";
        if (!level.HasNoToys && !map.places.ContainsKey(level.startLocation)) yield return Unknown("startLocation", "place", level.startLocation);
        foreach (var (i, step) in level.gameSteps.Index())
        {
            var isGoing = step.type == GameStepType.MoveTo || step.targetPoint != "";
            if (isGoing && !map.places.ContainsKey(step.targetPoint)) yield return Unknown($"gameSteps[{i}].targetPoint", "place", step.targetPoint);
            foreach (var (j, entry) in step.enemySpawnConfigs.Index())
            {
                if (!map.entrances.ContainsKey(entry.spawnPoint)) yield return Unknown($"gameSteps[{i}].enemySpawnConfigs[{j}].spawnPoint", "entrance", entry.spawnPoint);
                if (!Has(level, entry.enemyConfig)) yield return Unknown($"gameSteps[{i}].enemySpawnConfigs[{j}].enemyConfig", "foe", entry.enemyConfig);
            }
        }
        foreach (var (i, kind) in level.enemyConfigs.Index())
            if (kind.enemyPrefabReference?.look is null) yield return $"enemyConfigs[{i}].enemyPrefabReference: \"{kind.configName}\" has no look";
        foreach (var blessing in level.Blessings?.blessings.Select(static item => item.blessing) ?? [])
            if (blessing.gunsAdditionalData is { unitToSpawn: { Length: > 0 } friend } && !Has(level, friend)) yield return Unknown("enemyConfigs", "friend", friend);
    }

    static bool Has(ShooterLevelStructure level, string name) => level.enemyConfigs.Exists(kind => kind.configName == name);
    static string Unknown(string field, string what, string name) => $"{field}: there is no {what} \"{name}\"";
}
