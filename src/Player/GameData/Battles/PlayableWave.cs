/*
 * Keeps a team as a list whose slots may be null, and offers it through a read-only wrapper that
 * also gathers the classes of the filled slots.
 */
namespace TinAndThread;

/// <summary>One team of the player's side, by team slot.</summary>
public sealed class PlayableWave
{
    public List<PlayableUnitConfig?> units = [];

    /// <summary>
    /// The wrapper holds this same list, not a copy, so later changes to it show through.
    /// </summary>
    public PlayableWaveReadOnly AsReadOnly() => new(units);
    public static List<PlayableWaveReadOnly> ListAsReadOnly(List<PlayableWave> waves) => waves.ConvertAll(wave => wave.AsReadOnly());
    public List<ClassEnum> GetAllClasses() => AsReadOnly().GetClasses();
}

public sealed class PlayableWaveReadOnly(IReadOnlyList<PlayableUnitConfig?> units)
{
    public readonly IReadOnlyList<PlayableUnitConfig?> units = units;

    /// <summary>
    /// Empty slots are skipped, so positions here don't match team slots, and two units with the
    /// same mask give it twice.
    /// </summary>
    public List<ClassEnum> GetClasses() => [.. units.Where(unit => unit?.unitData is not null).Select(unit => unit!.unitData!.classMask)];
}
