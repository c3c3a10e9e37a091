namespace BattleLib;

/// <summary>
/// A unit as it was before its first battle. It keeps copies of its own, because a battle leaves cooldowns,
/// spent effects and added effects in what it plays with, and a restart must begin without them.
/// </summary>
public sealed class InitialConfig
{
    public readonly UnitConfig? unitConfig;
    public readonly UnitAI? unitAI;

    public InitialConfig(UnitConfig? unitConfig, UnitAI? unitAI) => (this.unitConfig, this.unitAI) = Copy(unitConfig, unitAI);

    public (UnitConfig? Config, UnitAI? AI) CreateCopy() => Copy(unitConfig, unitAI);

    static (UnitConfig?, UnitAI?) Copy(UnitConfig? unitConfig, UnitAI? unitAI)
    {
        var copier = new PristineCopier();
        return (copier.Copy(unitConfig), copier.Copy(unitAI));
    }
}
