using System.Collections;

namespace TinAndThread;

/// <summary>
/// The game's music, jingles and effects. Music changes with a fade and makes room for jingles; effects come from a pool,
/// and how many copies of one may sound at once is limited by the sound itself.
/// </summary>
public sealed partial class SoundManager : Singleton<SoundManager>
{
    public enum SoundType { MENU, BATTLE, JINGLE }
    public enum AudioPriority { NONE, INTERACTION, EFFECT, ANIMATION, BACKGROUND }

    const string MasterKey = "masterVolume", MusicKey = "musicVolume", SfxKey = "sfxVolume";
    const string MixerTag = "audiomixer";

    public string defaultSnapshotName = "";
    public string fadeoutSnapshotName = "";

    /// <summary>The mixer until the content brings one.</summary>
    public AssetReference? splashScreenAudioMixer;

    SoundMixer? audioMixer;
    AssetLoad<SoundMixer>? loadedMixer;
    float masterVolume = 1, musicVolume = 0.5f, sfxVolume = 0.5f;
    List<SoundGroup> musicMixerGroups = [];
    SoundGroup? menuSfxMixerGroup, battleSfxMixerGroup, jingleMixerGroup;
    bool firstInit = true, shouldReloadMixer = true;
    readonly Dictionary<SoundType, List<AudioSourceSetter>> setters = [];
    Routine? saving;

    public float GetMasterVolume() => masterVolume;
    public float GetMusicVolume() => musicVolume;
    public float GetSfxVolume() => sfxVolume;

    public void SetMasterVolume(float volume) => SetVolume(ref masterVolume, volume, "Volume", MasterKey);
    public void SetMusicVolume(float volume) => SetVolume(ref musicVolume, volume, "MusicVolume", MusicKey);
    public void SetSfxVolume(float volume) => SetVolume(ref sfxVolume, volume, "SfxVolume", SfxKey);

    /// <summary>In decibels.</summary>
    public static float computeVolumeTrueValue(float volume) => volume == 0 ? SoundGroup.Silence : 50 * MathF.Log10(volume);

    /// <summary>Battle sounds follow the speed of the battle.</summary>
    public void SetBattleFxPitch(float pitch) => audioMixer?.SetParameter("BattleSfxPitch", pitch);

    /// <summary>Sends a scene's own source to the group of its type, as soon as there is a mixer.</summary>
    public void SetAudioSource(AudioSourceSetter setter)
    {
        if (!firstInit) Route(setter);
        else if (setters.TryGetValue(setter.SoundType, out var waiting)) waiting.Add(setter);
        else setters[setter.SoundType] = [setter];
    }

    public void LoadStartingAudioMixer()
    {
        splashScreenAudioMixer ??= StaticGameConfigData.Current?.DefaultAudioMixer;
        if (splashScreenAudioMixer is null) return;
        ReleaseLoadedMixer();
        if (SoundAssets.ReadMixer(World.Current.Content, splashScreenAudioMixer.id) is { } mixer) ReconfigureAudioMixer(mixer);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (GetInstance() != this) return;
        var preferences = World.Current.Preferences;
        masterVolume = preferences.GetNumber(MasterKey, masterVolume);
        musicVolume = preferences.GetNumber(MusicKey, musicVolume);
        sfxVolume = preferences.GetNumber(SfxKey, sfxVolume);
        Pointers.Clicked += OnClicked;
    }

    protected override void OnStarted()
    {
        if (DLCManager.GetInstance() is not { } content) return;
        content.OnDlcUpdateStartPreparation += ExpectNewMixer;
        content.OnDlcStepDownloadCompleted += TakeDownloadedMixer;
        content.OnDlcUpdateEnd += TakeUpdatedMixer;
    }

    protected override void OnDestroyed()
    {
        Pointers.Clicked -= OnClicked;
        if (DLCManager.GetInstance() is not { } content) return;
        content.OnDlcUpdateStartPreparation -= ExpectNewMixer;
        content.OnDlcStepDownloadCompleted -= TakeDownloadedMixer;
        content.OnDlcUpdateEnd -= TakeUpdatedMixer;
    }

    void ExpectNewMixer() => shouldReloadMixer = true;

    void TakeDownloadedMixer()
    {
        if (shouldReloadMixer && DLCManager.GetInstance()!.IsTagDownloaded(MixerTag)) LoadDLCAudioMixer();
    }

    void TakeUpdatedMixer(bool success)
    {
        if (shouldReloadMixer && success) LoadDLCAudioMixer();
    }

    void LoadDLCAudioMixer()
    {
        shouldReloadMixer = false;
        if (StaticGameConfigData.Current?.AudioMixerReference is not { } reference) return;
        ReleaseLoadedMixer();
        loadedMixer = World.Current.Assets.Load<SoundMixer>(reference.id);
        loadedMixer.Completed += load =>
        {
            if (load == loadedMixer && load.Result is { } mixer) ReconfigureAudioMixer(mixer);
        };
    }

    void ReleaseLoadedMixer()
    {
        loadedMixer?.Release();
        loadedMixer = null;
    }

    void ReconfigureAudioMixer(SoundMixer mixer)
    {
        audioMixer = World.Current.Sound.Mixer = mixer;
        InitializeMixerGroups(mixer);
        if (firstInit) CreatePlayers();
        else UpdateCurrentMusicMixerGroups();
        SetMasterVolume(masterVolume);
        SetMusicVolume(musicVolume);
        SetSfxVolume(sfxVolume);
        foreach (var setter in setters.Values.SelectMany(waiting => waiting)) Route(setter);
        setters.Clear();
    }

    void InitializeMixerGroups(SoundMixer mixer)
    {
        musicMixerGroups = [.. mixer.Find("MusicTracks").Skip(1)];
        jingleMixerGroup = FindGroup(mixer, "Jingles");
        menuSfxMixerGroup = FindGroup(mixer, "Menus SFX");
        battleSfxMixerGroup = FindGroup(mixer, "Battles SFX");
    }

    static SoundGroup? FindGroup(SoundMixer mixer, string path)
    {
        if (mixer.Find(path) is [var group, ..]) return group;
        Log.Error($"The mixer has no group {path}: what should play there is as loud as it was recorded.");
        return null;
    }

    void Route(AudioSourceSetter setter)
    {
        if (!setter.Exists() || setter.Source is not { } source) return;
        source.Group = setter.SoundType switch
        {
            SoundType.MENU => menuSfxMixerGroup,
            SoundType.BATTLE => battleSfxMixerGroup,
            _ => jingleMixerGroup,
        };
    }

    void SetVolume(ref float current, float volume, string parameter, string key)
    {
        current = volume;
        audioMixer?.SetParameter(parameter, computeVolumeTrueValue(volume));
        World.Current.Preferences.Set(key, volume);
        // A slider on its way changes it in every frame.
        saving?.Stop();
        saving = StartRoutine(SaveSoon());
    }

    static IEnumerator SaveSoon()
    {
        yield return Wait.RealSeconds(0.3f);
        World.Current.Preferences.Flush();
    }

    AudioSource CreateSource(string name, SoundGroup? group, int priority)
    {
        var source = new AudioSource { Group = group, Priority = priority };
        Object.Add(new SceneObject(name, source));
        return source;
    }
}
