using Newtonsoft.Json;

namespace Engine;

/// <summary>
/// A tree of groups, named parameters that code may turn, and snapshots: volumes of many groups that are faded in together.
/// It is described by a small JSON file.
/// </summary>
public sealed class SoundMixer
{
    readonly Dictionary<string, SoundGroup> groups = [];
    readonly Dictionary<string, Action<float>> setters = [];
    readonly Dictionary<string, float> parameters = [];
    readonly Dictionary<string, Dictionary<string, float>> snapshots;
    readonly Dictionary<SoundGroup, (float From, float To)> fades = [];
    float fadeTime, fadeLength;

    public SoundMixer(string json)
    {
        var plan = JsonConvert.DeserializeObject<Plan>(json, new JsonSerializerSettings { MissingMemberHandling = MissingMemberHandling.Error })
            ?? throw new InvalidDataException("The mixer file is empty.");
        foreach (var (path, group) in plan.Groups) Add(path, group);
        snapshots = plan.Snapshots;
        foreach (var (name, volumes) in snapshots)
            foreach (var path in volumes.Keys)
                if (!groups.ContainsKey(path)) throw new InvalidDataException($"Snapshot {name} names the unknown group {path}.");
        if (snapshots.Count > 0) TransitionTo(snapshots.First().Key, 0);
    }

    public IReadOnlyCollection<SoundGroup> Groups => groups.Values;
    public IReadOnlyCollection<string> Snapshots => snapshots.Keys;

    /// <summary>The snapshot asked for last.</summary>
    public string? Snapshot { get; private set; }

    /// <summary>All groups with the text in their path, in the order of the file.</summary>
    public IReadOnlyList<SoundGroup> Find(string path) => [.. groups.Values.Where(group => group.Path.Contains(path))];

    public float GetParameter(string name) => parameters.GetValueOrDefault(name);

    /// <summary>Volumes in decibels, pitches as factors. False when the mixer has no such parameter.</summary>
    public bool SetParameter(string name, float value)
    {
        if (!setters.TryGetValue(name, out var set)) return false;
        parameters[name] = value;
        set(value);
        return true;
    }

    /// <summary>Fades every group from where it is now. An unknown name changes nothing.</summary>
    public bool TransitionTo(string snapshot, float seconds)
    {
        if (!snapshots.TryGetValue(snapshot, out var volumes)) return false;
        Snapshot = snapshot;
        foreach (var group in groups.Values)
            fades[group] = (group.Level, SoundGroup.ToFactor(volumes.GetValueOrDefault(group.Path)));
        (fadeTime, fadeLength) = (0, seconds);
        if (seconds <= 0) Advance(0);
        return true;
    }

    internal void Advance(float seconds)
    {
        if (fades.Count == 0) return;
        fadeTime += seconds;
        var part = fadeLength > 0 ? Math.Min(1, fadeTime / fadeLength) : 1;
        foreach (var (group, (from, to)) in fades) group.Level = from + (to - from) * part;
        if (part >= 1) fades.Clear();
    }

    void Add(string path, GroupPlan plan)
    {
        var cut = path.LastIndexOf('/');
        var parent = cut < 0 ? null : groups.GetValueOrDefault(path[..cut])
            ?? throw new InvalidDataException($"The group {path} comes before the one that it belongs to.");
        var group = groups[path] = new SoundGroup(path, parent) { Fader = plan.Volume };
        if (plan.VolumeParameter is { } volume) Expose(volume, value => group.Fader = value, plan.Volume);
        if (plan.PitchParameter is { } pitch) Expose(pitch, value => group.Pitch = value, 1);
    }

    void Expose(string name, Action<float> set, float value)
    {
        if (!setters.TryAdd(name, set)) throw new InvalidDataException($"Two groups have the parameter {name}.");
        parameters[name] = value;
    }

    sealed record Plan(Dictionary<string, GroupPlan> Groups, Dictionary<string, Dictionary<string, float>> Snapshots);
    sealed record GroupPlan(float Volume, string? VolumeParameter, string? PitchParameter);
}
