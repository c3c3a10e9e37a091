namespace TinAndThread.Tests;

public class FireTrainingTests
{
    /// <summary>Who taps on what he sees hits some; who throws at nothing hits nothing, and both come to an end.</summary>
    [Fact]
    public void AimingIsBetterThanHurrying()
    {
        var (aimed, wild) = (Enumerable.Range(1, 4).Average(seed => Play(seed, 0.66f, aims: true)), Enumerable.Range(1, 4).Average(seed => Play(seed, 0.2f, aims: false)));
        Assert.True(aimed > 25 && aimed > wild * 1.2, $"{aimed}, {wild}");
    }

    static int Play(int seed, float pause, bool aims)
    {
        using var host = new HeadlessHost(GameWorld.Create());
        BattleLib.RandomHelper.SetSeed(seed);
        var random = new Random(seed);
        var game = new Template<FireMinigameManager>("fire", FireMinigameManager.Template).Place();
        var isOver = false;
        game.SetGameplayEndedCallBack(() => isOver = true);
        game.StartRound();
        for (var i = 0; i < 400 && !isOver; i++)
        {
            if (game.IsPlaying && game.Target is { } target) host.Tap(aims ? target : new(random.Next(600, 1200), random.Next(60, 500)));
            host.RunSeconds(pause);
        }
        Assert.Empty(host.World.Log.Errors);
        Assert.True(isOver);
        return game.Score;
    }
}
