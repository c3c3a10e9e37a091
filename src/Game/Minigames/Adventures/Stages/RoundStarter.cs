namespace TinAndThread;

/// <summary>Games that are also played in battles begin on their own once everything stands.</summary>
sealed class RoundStarter(IMiniGameManager game) : Component
{
    protected override void OnStarted()
    {
        game.LoadLevel();
        game.StartRound();
    }
}
