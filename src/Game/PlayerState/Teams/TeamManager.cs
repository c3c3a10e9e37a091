namespace TinAndThread;

/// <summary>The teams that the player put together.</summary>
public sealed partial class TeamManager;
