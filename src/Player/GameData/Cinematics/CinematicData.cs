namespace TinAndThread;

/// <summary>Actions that play one after another over a scene with its music.</summary>
public sealed class CinematicData : DataAsset
{
    /// <summary>Such as "grounds/kitchen/dawn". Films bring grounds of their own.</summary>
    public SceneReference? sceneBackground;
    public MusicConfigAssetReference? musicConfig;
    public List<CinematicAction> cinematicActions = [];

    public List<CinematicAction> GetCinematicActions() => cinematicActions;
    public SceneReference? GetSceneReference() => sceneBackground;
    public MusicConfigAssetReference? GetMusicConfigReference() => musicConfig;

    /// <summary>Loads the sounds and videos that it plays.</summary>
    public void Load()
    {
        foreach (var action in cinematicActions)
            if (action.cinematicType == CinematicActionType.SOUND) action.soundToPlay?.Load();
            else if (action.cinematicType == CinematicActionType.VIDEO) action.videoref?.Load();
    }

    public void Release()
    {
        foreach (var action in cinematicActions)
            if (action.cinematicType == CinematicActionType.SOUND) action.soundToPlay?.Release();
            else if (action.cinematicType == CinematicActionType.VIDEO) action.videoref?.Release();
    }
}
