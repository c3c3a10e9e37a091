/*
 * Plays three buildings in a row, each loaded and started by the callback that ends the one
 * before, and then reports the total.
 */
namespace TinAndThread;

/// <summary>All buildings, one after the other, without a battle round them.</summary>
static class BrickPullingStage
{
    const int Buildings = 3;

    [Template("scenes/minigames/brick-pulling")]
    static SceneObject Make()
    {
        var (stage, pulled) = (BrickGameManager.Template(), 0);
        var game = stage.Get<BrickGameManager>()!;
        game.SetGameplayEndedCallBack(() =>
        {
            if (++pulled >= Buildings)
            {
                MinigameManager.GetInstance()?.Complete(game.TotalScore);
                return;
            }
            game.LoadNextRound();
            game.StartRound();
        });
        MinigameManager.GetInstance()?.Counts(() => game.TotalScore, () =>
        {
            // Counts all buildings as done, so that the callback completes the game instead of
            // loading another, even when a running try ends later.
            pulled = Buildings;
            game.End();
        });
        stage.Add(new RoundStarter(game));
        return stage;
    }
}
