using System.Collections;

namespace TinAndThread;

public sealed partial class SoundManager
{
    public float musicSnaphotTransitionTime = 1;
    public float popupSnaphotTransitionTime = 1;
    public float musicFadeoutTime = 1;

    readonly List<AudioSource> musicPlayers = [];
    readonly List<AssetLoad<MusicConfig>> musicLoads = [];

    /// <summary>The second at which each piece was left, by its first track. It goes on there, or nobody would ever hear its end.</summary>
    readonly Dictionary<string, float> leftAt = [];
    MusicConfig? currentMusic, nextMusic, waitingMusic;
    MusicConfigAssetReference? currentLoadedMusic;
    string? currentMusicSnapshot;
    Routine? fadeout, waitingForMixer;

    public MusicConfig? CurrentMusic => currentMusic;

    /// <summary>Loads and plays. The same reference again changes nothing; a newer one overtakes those that still load.</summary>
    public void PlayMusic(MusicConfigAssetReference? music)
    {
        if (music is null or { id: "" } || ReferenceEquals(music, currentLoadedMusic)) return;
        currentLoadedMusic = music;
        World.Current.Assets.Load<MusicConfig>(music.id).Completed += load =>
        {
            if (load.Result is not { } config) return;
            if (!ReferenceEquals(currentLoadedMusic, music))
            {
                load.Release();
                return;
            }
            musicLoads.Add(load);
            PlayMusic(config);
            config.shouldReleaseOnSwitch = true;
        };
    }

    /// <summary>Fades out what plays and goes on with this; the same tracks go on playing in another snapshot.</summary>
    public void PlayMusic(MusicConfig config)
    {
        if (audioMixer is null)
        {
            waitingMusic = config;
            if (waitingForMixer is null or { IsDone: true }) waitingForMixer = StartRoutine(WaitMixerLoading());
            return;
        }
        Release(nextMusic);
        if (currentMusic is not null && currentMusic.HasSameTracks(config)) GoOnWith(config);
        else if (currentMusic is null)
        {
            nextMusic = config;
            StartNextMusic();
        }
        else
        {
            var isFading = nextMusic is not null;
            nextMusic = config;
            if (!isFading) fadeout = StartRoutine(FadeoutMusicAndChain());
        }
    }

    /// <summary>The state of the music while a popup is open.</summary>
    public void SetPopupMusicSnapshot(string? snapshot)
    {
        if (string.IsNullOrEmpty(snapshot)) return;
        currentMusicSnapshot = snapshot;
        ApplyCurrentMusicSnapshot(popupSnaphotTransitionTime);
    }

    public void RestoreCurrentMusicSnapshot()
    {
        currentMusicSnapshot = SnapshotOf(currentMusic);
        ApplyCurrentMusicSnapshot(musicSnaphotTransitionTime);
    }

    void GoOnWith(MusicConfig config)
    {
        // Who wants back what still fades out gets it back; what should have followed is forgotten.
        fadeout?.Stop();
        nextMusic = null;
        Release(currentMusic);
        currentMusic = config;
        currentMusicSnapshot = SnapshotOf(config);
        ApplyCurrentMusicSnapshot(musicSnaphotTransitionTime);
    }

    IEnumerator WaitMixerLoading()
    {
        while (audioMixer is null) yield return null;
        var music = waitingMusic;
        waitingMusic = null;
        if (music is not null) PlayMusic(music);
    }

    IEnumerator FadeoutMusicAndChain()
    {
        audioMixer?.TransitionTo(fadeoutSnapshotName, musicFadeoutTime);
        yield return Wait.RealSeconds(musicFadeoutTime);
        StartNextMusic();
    }

    void StartNextMusic()
    {
        // The longest track tells: shorter ones have begun anew meanwhile.
        if (currentMusic is { tracks: [var left, ..] }) leftAt[left.id] = musicPlayers.Max(static player => player.Time);
        Release(currentMusic);
        (currentMusic, nextMusic) = (nextMusic, null);
        var tracks = currentMusic?.tracks ?? [];
        var from = tracks is [var first, ..] ? leftAt.GetValueOrDefault(first.id) : 0;
        while (musicPlayers.Count < tracks.Length)
        {
            var player = CreateSource($"musicPlayer {musicPlayers.Count}", MusicGroup(musicPlayers.Count), priority: 0);
            player.IsLooping = true;
            musicPlayers.Add(player);
        }
        for (var i = 0; i < musicPlayers.Count; i++)
        {
            var player = musicPlayers[i];
            player.Stop();
            player.Clip?.Dispose();
            player.Clip = i < tracks.Length ? SoundAssets.Find(tracks[i]) : null;
            player.Play(player.Clip is { } next ? from % next.Duration : 0);
        }
        if (currentMusic is null) return;
        currentMusicSnapshot = SnapshotOf(currentMusic);
        ApplyCurrentMusicSnapshot(0);
    }

    void UpdateCurrentMusicMixerGroups()
    {
        if (currentMusic is not null)
        {
            for (var i = 0; i < musicPlayers.Count; i++) musicPlayers[i].Group = MusicGroup(i);
            currentMusicSnapshot = SnapshotOf(currentMusic);
            ApplyCurrentMusicSnapshot(0);
        }
        jingleSource!.Group = jingleMixerGroup;
    }

    void ApplyCurrentMusicSnapshot(float transitionTime)
    {
        // A jingle and a fade-out have the mixer for themselves; their end applies what was asked for meanwhile.
        if (currentMusicSnapshot is null || jingleRunning || nextMusic is not null) return;
        if (audioMixer is null || audioMixer.TransitionTo(currentMusicSnapshot, transitionTime)) return;
        Log.Error($"The mixer has no snapshot {currentMusicSnapshot}: the usual one takes its place.");
        audioMixer.TransitionTo(currentMusicSnapshot = defaultSnapshotName, transitionTime);
    }

    string SnapshotOf(MusicConfig? music) => music is { snapshotConfigName: not "" and not null } ? music.snapshotConfigName : defaultSnapshotName;

    SoundGroup? MusicGroup(int track) => musicMixerGroups.Count == 0 ? null : musicMixerGroups[Math.Min(track, musicMixerGroups.Count - 1)];

    void Release(MusicConfig? music)
    {
        if (music is not { shouldReleaseOnSwitch: true } || musicLoads.Find(load => load.Result == music) is not { } load) return;
        musicLoads.Remove(load);
        load.Release();
    }
}
