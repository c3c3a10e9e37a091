namespace TinAndThread;

/// <summary>What differs between the game modes of a battle.</summary>
public class BattleModeConfig : DataAsset
{
    public BattleModeEnum mode;

    public BattleModeEnum Mode => mode;
}

/// <summary>A mode with instant fights and no daily limit.</summary>
public class InstantModeConfig : BattleModeConfig
{
    public const int NoLimit = 99999;

    /// <summary>How many instant fights may be started at once.</summary>
    public List<int> numInstantFightPossible = [1, 2, 3];

    public virtual int NumPlaysPerDay => NoLimit;
    public virtual int NumInstantsPerDay => NoLimit;
}

public sealed class FarmingModeConfig : InstantModeConfig;

public sealed class MirrorModeConfig : InstantModeConfig
{
    /// <summary>0 for as many as the player likes.</summary>
    public int numPlaysPerDay;
    public int numInstantsPerDay;

    public override int NumPlaysPerDay => numPlaysPerDay > 0 ? numPlaysPerDay : NoLimit;
    public override int NumInstantsPerDay => numInstantsPerDay;
}
