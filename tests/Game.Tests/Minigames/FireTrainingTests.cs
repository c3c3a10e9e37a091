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

    /// <summary>One kind after the other, so many of each; the last has no end, and each new one is announced but the first.</summary>
    [Theory]
    [InlineData("3 2", "A A A B! B B B")]
    [InlineData("1 0 2 0", "A B! C! C D! D")]
    [InlineData("0 1 1", "B! C! C")]
    public void ABattleSaysWhatIsThrownIn(string counts, string expected)
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (list, names) = (new FireBallDropItemList(), "ABCD");
        list.ApplyOverride(new FireMinigameConfigOverride
        {
            list = [.. counts.Split(' ').Select((count, i) => new FireMinigameConfigOverride.FireMinigameConfigOverrideItem { item = new("minigames/fire/tin-can"), name = $"{names[i]}", count = int.Parse(count) })],
        });
        Assert.Equal(expected, string.Join(' ', expected.Split(' ').Select(_ => list.GetNextItem().Name + (list.IsFirstItem ? "!" : ""))));
    }

    [Fact]
    public void ABattleWithoutThingsThrowsInTheUsualOnes()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var list = new FireBallDropItemList();
        list.ApplyOverride(new FireMinigameConfigOverride { list = [new() { item = new("minigames/fire/nothing"), count = 3 }] });
        Assert.Equal(3, list.GetNextItem().score);
        Assert.Single(host.World.Log.Errors);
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
