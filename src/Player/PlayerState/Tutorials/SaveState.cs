using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>Which tutorials are finished, and how far the others are. Also remembers other things seen once.</summary>
public sealed class SaveState
{
    public sealed class SaveSequenceState
    {
        public string sequenceName = "";
        public string stepName = "";
    }

    static readonly GameLocal<SaveState> current = new(() => new());

    /// <summary>The player's; the first steps may begin before there is an account.</summary>
    public static SaveState Current { get => current.Value; set => current.Value = value; }

    public HashSet<string> finishedSequences = [];
    public Dictionary<string, SaveSequenceState> sequenceStates = [];

    /// <summary>The running tutorial lets units look as if no star could be added, until one of its steps ends that.</summary>
    [JsonIgnore] public bool forceMaxedOut, stopForceMaxedOutUnits;

    public bool IsFinished(string sequenceName) => finishedSequences.Contains(sequenceName);

    public void Update(SaveState? saved)
    {
        if (saved is null) return;
        finishedSequences.UnionWith(saved.finishedSequences);
        foreach (var (name, state) in saved.sequenceStates) sequenceStates[name] = state;
    }

    public void UpdateSequenceState(string sequenceName, string stepName)
    {
        if (!sequenceStates.TryGetValue(sequenceName, out var state)) sequenceStates[sequenceName] = state = new() { sequenceName = sequenceName };
        state.stepName = stepName;
    }
}
