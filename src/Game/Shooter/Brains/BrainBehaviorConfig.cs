namespace TinAndThread;

/// <summary>The same brain, bolder or more careful: sets of values for some of its questions.</summary>
public sealed class BrainBehaviorConfig(AIDecision[] randomDecisionList, params BrainBehaviorConfig.AIDecisionConfig[] aiDecisionConfigs)
{
    /// <param name="values">A pair for each question: seconds from and to, or a chance's total and odds.</param>
    public sealed record AIDecisionConfig(string name, params (float X, float Y)[] values);

    public string currentConfig { get; private set; } = "";

    public void SetDecitionConfig(string configName)
    {
        if (Array.Find(aiDecisionConfigs, config => config.name == configName) is not { } config)
        {
            Log.Warning($"No configuration found for {configName}");
            return;
        }
        currentConfig = configName;
        foreach (var (decision, (x, y)) in randomDecisionList.Zip(config.values))
            switch (decision)
            {
                case AIDecisionRandom random: (random.TotalChance, random.Odds) = ((int)x, (int)y); break;
                case AIDecisionTimeInState time: (time.AfterTimeMin, time.AfterTimeMax) = (x, y); break;
                default: Log.Warning($"Unknown decision type: {decision.GetType().Name}"); break;
            }
    }
}
