namespace TinAndThread;

public partial class FireMinigameDestructibleObject : Component;

public sealed record FireMinigameDestructibleObjectAssetReference(string id) : ComponentReference<FireMinigameDestructibleObject>(id);
