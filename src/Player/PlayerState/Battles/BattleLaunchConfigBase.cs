namespace TinAndThread;

/// <summary>What every battle starts from.</summary>
public class BattleLaunchConfigBase
{
    public BattleData battle = null!;

    /// <summary>The player's teams, one for each wave.</summary>
    public IReadOnlyList<PlayableWaveReadOnly> playerWaveList = [];

    /// <summary>Seeds the battle, unless its record has a seed of its own.</summary>
    public int battleToken;

    /// <summary>Blessings for the player's side and for the enemy's.</summary>
    public List<List<BlessingData>>? blessingToAdds;

    public List<List<BlessingData>>? BlessingToAdds => blessingToAdds;
}
