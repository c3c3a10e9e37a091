using System.Collections;

namespace TinAndThread;

/// <summary>Between two steps one of the squad pulls blocks down, and each one in the chest is dust for the choice.</summary>
public sealed class ShooterBricks(ShooterLevelManager level) : Component
{
    const float Breath = 0.9f;
    const int DustOfABrick = 2;

    static readonly AdsConfig interstitialAd = new() { placementId = "shooter-interstitial" };

    readonly List<int> wavesWithInterstitial = [.. level.Structure.wavesWithInterstitial];

    public static SceneObject Make(ShooterLevelManager level, BrickMinigameConfigOverride overrides, Action pause)
    {
        var (made, bricks) = (BrickGameManager.Template(), new ShooterBricks(level));
        var game = made.Get<BrickGameManager>()!;
        game.Pausing = pause;
        bricks.SetUp(game, overrides);
        return new SceneObject("Bricks", bricks) { made };
    }

    void SetUp(BrickGameManager game, BrickMinigameConfigOverride overrides)
    {
        game.BrickSent = () => level.Coins += DustOfABrick;
        game.SetLevelsListOverride(overrides);
        game.LoadLevel();
        game.SetGameplayEndedCallBack(() =>
        {
            MinigameInterstitials.ShowDue(interstitialAd, wavesWithInterstitial, level.CurrentStepIndex);
            game.LoadNextRound();
            level.OnMiniGameEnded();
        });
        level.GameWanted = () => After(Breath, () => StartRoutine(PullBlocks(game)));
        level.News.Ended += _ => Leave(game);
    }

    IEnumerator PullBlocks(BrickGameManager game)
    {
        // Whoever has fallen lies there until the end.
        if (level.Players.Find(static toy => toy is { IsDead: false, IsGuest: false }) is { Stats.UnitConfig: { } puller } toy) (game.Toy, game.VehiclePower) = (toy.Look, puller.GetAttack());
        yield return TutorialManager.GetInstance()?.Tell("first-visit-brick-pulling");
        game.StartRound();
    }

    /// <summary>Given up before the round, or in the middle of it: nothing of it may come or stay in front of the result.</summary>
    void Leave(BrickGameManager game)
    {
        StopRoutines();
        if (game.IsOn) game.LoadNextRound();
    }
}
