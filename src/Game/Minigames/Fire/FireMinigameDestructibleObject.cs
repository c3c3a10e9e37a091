namespace TinAndThread;

public partial class FireMinigameDestructibleObject : Component;
