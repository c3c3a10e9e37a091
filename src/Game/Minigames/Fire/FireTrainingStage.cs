/*
 * Builds the fire minigame from its template and ties its score and its end to the
 * MinigameManager, where there is one, before a RoundStarter joins the scene.
 */
namespace TinAndThread;

/// <summary>The training on its own, without a battle round it.</summary>
static class FireTrainingStage
{
    [Template("scenes/minigames/fire-training")]
    static SceneObject Make()
    {
        var stage = FireMinigameManager.Template();
        var game = stage.Get<FireMinigameManager>()!;
        game.SetGameplayEndedCallBack(() => MinigameManager.GetInstance()?.Complete(game.Score));
        MinigameManager.GetInstance()?.Counts(() => game.Score, game.End);
        stage.Add(new RoundStarter(game));
        return stage;
    }
}
