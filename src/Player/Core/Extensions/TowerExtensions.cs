namespace TinAndThread;

public static class TowerExtensions
{
    /// <summary>The trait whose sign stands for a tower: the same for all of them.</summary>
    public static TraitEnum ToUnitTrait(this TowerEventData.TowerType _) => TraitEnum.Gunship_Main;
}
