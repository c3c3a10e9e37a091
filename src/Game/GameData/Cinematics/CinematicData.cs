namespace TinAndThread;

/// <summary>Actions that play one after another over a scene with its music.</summary>
public sealed class CinematicData : DataAsset
{
    public SceneReference? sceneBackground;
    public MusicConfigAssetReference? musicConfig;
    public List<CinematicAction> cinematicActions = [];

    public List<CinematicAction> GetCinematicActions() => cinematicActions;
    public SceneReference? GetSceneReference() => sceneBackground;
    public MusicConfigAssetReference? GetMusicConfigReference() => musicConfig;
}
