namespace TinAndThread;

/// <summary>A battle's own settings for the minigame played during it. Each minigame has its own kind and ignores the others.</summary>
public interface IMinigameConfigOverride;
