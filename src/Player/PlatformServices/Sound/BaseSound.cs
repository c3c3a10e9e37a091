namespace TinAndThread;

/// <summary>How a sound varies from play to play, and how many may play at once.</summary>
public abstract class BaseSound
{
    public enum SoundConditionType { NONE, LOCAL, GLOBAL, BOTH }

    /// <summary>Running plays of each clip over all records, by the clip's id.</summary>
    protected static readonly GameLocal<Dictionary<string, int>> globalUsed = new(() => []);

    public MinMaxRange pitchRandomizer = new(1f, 1f);
    public MinMaxRange volumeRandomizer = new(1f, 1f);
    public SoundConditionType soundConditionType = SoundConditionType.BOTH;
    public int maxLocalSound = 2;
    public int maxGlobalSound = 2;
    public float timeToResetSound = 1;
    public float currentTimeUsed;

    /// <summary>Plays of this record that run now.</summary>
    public int currentUsedSound;

    public float GetRandomPitch() => pitchRandomizer.GetRandomFloat();
    public float GetRandomVolume() => volumeRandomizer.GetRandomFloat();
}
