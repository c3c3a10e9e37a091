using System.Numerics;
using BattleLib;

namespace TinAndThread.Tests;

public class FruitJarTests
{
    /// <summary>Whoever drops them anywhere has a jar full of jam and an end within minutes.</summary>
    [Fact]
    public void TheJarItselfSaysWhenItIsOver()
    {
        List<(int Score, float Seconds)> games = [];
        for (var seed = 1; seed <= 6; seed++)
        {
            using var host = new HeadlessHost(GameWorld.Create());
            RandomHelper.SetSeed(seed);
            var random = new Random(seed);
            var game = Ui.Make(new FruitMerger(), []).Fill();
            host.World.Scenes.Place(Ui.Screen("Default", game));
            host.RunSeconds(1);
            var seconds = 1f;
            for (; !game.IsOver && seconds < 600; seconds += 1.2f)
            {
                host.Tap(game.ToWindow(new(random.NextSingle() * 5 - 2.5f, 3)));
                host.RunSeconds(1.15f);
            }
            games.Add((game.Score, seconds));
        }
        Assert.True(games.TrueForAll(static game => game is { Score: > 100, Seconds: < 400 }), string.Join(", ", games));
    }
}
