namespace TinAndThread;

/// <summary>A sound that is loaded before it is played.</summary>
public class MenuSoundRef : BaseSound
{
    public SoundReference? clipref;
    public float lastTime;

    AssetLoad<SoundClip>? load;

    /// <summary>None until it is loaded.</summary>
    public SoundClip? Clip => load is { IsDone: true } ? load.Result : null;

    public void Load()
    {
        if (clipref is not null) load ??= World.Current.Assets.Load<SoundClip>(clipref.id);
    }

    public void Release()
    {
        load?.Release();
        load = null;
    }

    /// <summary>A fresh record of it for the sound manager; none while it is not loaded.</summary>
    public MenuSound? GetMenuSound() => Clip is null ? null : new MenuSound(pitchRandomizer, volumeRandomizer, soundConditionType,
        maxLocalSound, maxGlobalSound, timeToResetSound, currentTimeUsed, currentUsedSound, lastTime, clipref);
}
