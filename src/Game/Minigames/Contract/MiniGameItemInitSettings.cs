namespace TinAndThread;

/// <summary>An item that a beaten enemy brings into a minigame: its colour in the palette, and its size factor.</summary>
public sealed record MiniGameItemInitSettings(int colorIdx, float size);
