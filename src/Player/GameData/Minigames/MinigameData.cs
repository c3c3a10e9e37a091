namespace TinAndThread;

/// <summary>A scene in which the player taps and drags things in the right order.</summary>
public sealed class MinigameData : RegistryDataObject
{
    public string minigameTitle = "";
    public SceneReference? sceneBackground;
    public PictureReference? minigameImageRepresentation;
    public MusicConfigAssetReference? musicConfigRef;
    public string minigameEndSentence = "";
    public MinigameUnlockCondition minigameUnlockCondition = new();
    public List<Loot> loots = [];
    public MinigameStructure structure = new();

    /// <summary>Set by whoever starts the minigame.</summary>
    public Action? OnComplete { get; set; }

    public string GetMinigameTitle() => minigameTitle;
    public SceneReference? GetSceneBackground() => sceneBackground;
    public PictureReference? GetMinigameUI() => minigameImageRepresentation;
    public MusicConfigAssetReference? GetMusicConfigAssetReference() => musicConfigRef;
    public string GetEndSentenceText() => minigameEndSentence;
    public MinigameUnlockCondition GetMinigameUnlockCondition() => minigameUnlockCondition;
    public List<Loot> GetLoots() => loots;
    public MinigameStructure GetMinigameSequence() => structure;

    protected override void OnLoaded()
    {
        TextKeys.Complete(this, ref minigameTitle);
        TextKeys.Complete(this, ref minigameEndSentence, "_END");
        musicConfigRef ??= new MusicConfigAssetReference("minigame");
        minigameImageRepresentation ??= new PictureReference($"minigames/list/{AssetName}");
    }
}
