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
        // Whoever has fallen lies there until the end. A guest who is left alone pulls like the last of the others.
        if (level.Players.Where(static toy => !toy.IsDead).MinBy(static toy => toy.IsGuest) is { } toy) (game.Toy, game.VehiclePower) = (toy.Look, toy.Stats.UnitConfig?.GetAttack() ?? game.VehiclePower);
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
