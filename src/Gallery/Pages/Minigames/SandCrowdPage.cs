using System.Numerics;

namespace TinAndThread.Gallery;

/// <summary>Two hundred marbles on one table, and for each that falls into the cup another comes in: the most that a slow machine has to bear.</summary>
public sealed class SandCrowdPage : GalleryPage
{
    const int Marbles = 200, InARow = 32;

    public override void Open()
    {
        Player.Begin();
        var game = new Template<SandGameManager>("sand", SandGameManager.Template).Place();
        game.LoadLevel(SandGameManager.AllLevels[5]);
        game.StartRound();
        for (var i = 0; i < Marbles; i++) game.Table.Add(new GameBall(new((i % InARow - InARow / 2) * 0.21f, 0.2f + i / InARow * 0.22f), ElLevelBalls.DrawRadius()));
        game.Table.Cut(new(0, 0.4f), new(0, -1), 0.8f);
        game.Table.Cut(new(0.8f, -1.7f), new(2.1f, -2), 0.5f);
        game.Table.Cut(new(2.4f, -3.2f), new(0, -5.2f), 0.5f);
        game.Table.Scored += _ => game.SpawnItem();
    }
}
