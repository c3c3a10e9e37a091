namespace TinAndThread;

/// <summary>Runs a battle of any kind. The screens over a battle talk to it through this.</summary>
public abstract class AbstractBattleRunner : Component, ISceneStage<BattleLaunchConfig>, IBackTarget
{
    /// <summary>So often a unit may act in one turn, whatever its skills grant it.</summary>
    public const int MostActionsInARow = 20;

    public void Launch(BattleLaunchConfig content) => LoadBattle(content);
    public abstract void OnReturnButton();

    public abstract void LoadBattle(BattleLaunchConfig battleConfig);
    public abstract void ForfeitBattle();

    /// <summary>The battle is over in some way: no pause and no retry any more.</summary>
    public abstract bool IsEndRegistered();
    public abstract void RetryBattle();

    /// <summary>Begins the same battle anew, also after its end.</summary>
    public abstract void StartBattle(Action failed);

    /// <summary>Films are made of turns; where there are none, nothing can be saved.</summary>
    public virtual bool MakesFilms => true;

    /// <summary>Notes an event in the record and asks for it to be saved, now or at the end. False when the disk refuses it now.</summary>
    public abstract bool SaveReplay(string message, bool immediate);
}
