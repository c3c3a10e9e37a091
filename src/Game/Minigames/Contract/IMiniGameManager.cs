namespace TinAndThread;

/// <summary>
/// A game played in the middle of a battle. The battle gives it a callback and its own settings, lets it load, and starts a round between two
/// waves; it goes on when the game says that the round is over, and lets it prepare the next one.
/// </summary>
public interface IMiniGameManager
{
    /// <summary>Prepares the first round, also when the battle begins anew in the middle of one: nothing stays from before.</summary>
    void LoadLevel();

    /// <summary>Prepares another one after each round.</summary>
    void LoadNextRound();
    void SetGameplayEndedCallBack(Action callback);

    /// <summary>The camera that shows the battle: nobody needs it while the game covers everything.</summary>
    void SetupCamera(Camera camera);

    /// <summary>One more thing to play with; without a setting the game chooses it.</summary>
    void SpawnItem(MiniGameItemInitSettings? setting = null);
    void StartRound();

    /// <summary>The settings of this battle. Those of another game are ignored.</summary>
    void SetLevelsListOverride(IMinigameConfigOverride overrides);

    /// <summary>What a beaten foe drops; none where nothing drops.</summary>
    MiniGameItemInitSettings? PullDropSetting();

    /// <summary>False lets the battle wait.</summary>
    bool IsReadyToPlay();
}
