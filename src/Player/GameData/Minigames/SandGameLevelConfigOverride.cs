namespace TinAndThread;

public sealed class SandGameLevelConfigOverride : IMinigameConfigOverride
{
    public List<TextAsset> list = [];
}
