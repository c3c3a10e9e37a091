namespace TinAndThread.Tests;

/// <summary>A game with the game data in place, for what looks records up.</summary>
public sealed class LoadedGame
{
    public World World { get; } = new();
    public GameDataManager Data { get; }

    public LoadedGame()
    {
        Data = GameContent.Load(World.Content);
        GameDataManager.Current = Data;
    }
}
