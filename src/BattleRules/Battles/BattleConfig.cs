namespace BattleLib;

/// <summary>The settings that a battle is initialised with.</summary>
public sealed class BattleConfig
{
    public float[][]? elementalModifierGrid;
    public int[]? effectsPriority;

    /// <summary>0 lets the battle's token seed the generator.</summary>
    public int fixedRandomSeedValue;
    public float ultimateEnergyOnDeath;
    public float ultimateEnergyOnHit;
    public BattleEffectOpposer[]? incompatibleEffects;

    /// <summary>Bit set of game modes.</summary>
    public uint gameMode;
}
