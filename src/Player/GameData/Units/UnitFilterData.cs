namespace TinAndThread;

/// <summary>How a class is shown. The list of them stands in the order of <see cref="ClassEnum"/>.</summary>
public sealed class ClassData : FilterData
{
    public ClassEnum unitClass;
    public string className = "";
    public string classDescription = "";

    public override Enum Filter => unitClass;
    public override string NameKey => className;
    public override string DescKey => classDescription;
}

public sealed class TraitData : FilterData
{
    public TraitEnum unitTrait;
    public string traitName = "";
    public string traitDescription = "";

    /// <summary>What toys of this trade are in the shooter mode.</summary>
    public ShooterCharacterData? shooterCharacter;

    public override Enum Filter => unitTrait;
    public override string NameKey => traitName;
    public override string DescKey => traitDescription;
}

public sealed class RarityData : FilterData
{
    public Rarity rarity;
    public string rarityName = "";
    public string rarityDescription = "";

    /// <summary>Units can have it.</summary>
    public bool unit;

    public override Enum Filter => rarity;
    public override string NameKey => rarityName;
    public override string DescKey => rarityDescription;
}
