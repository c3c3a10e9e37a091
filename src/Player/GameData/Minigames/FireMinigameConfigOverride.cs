namespace TinAndThread;

public sealed partial class FireMinigameConfigOverride : IMinigameConfigOverride
{
    public sealed partial class FireMinigameConfigOverrideItem
    {
        public FireMinigameDestructibleObjectAssetReference item = null!;
        public string name = "";
        public int score;
        public float defense;
        public int count;
    }

    public List<FireMinigameConfigOverrideItem> list = [];

    /// <summary>Replaces the minigame's own factor when it is above 0.</summary>
    public float staminaModifier;
}
