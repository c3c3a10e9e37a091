namespace TinAndThread;

public partial class BrickBuilding : Component
{
    public int colorBrickCount = 1;
    public TraitEnum colors;
    public float buildingResistanceModifier = 1;

    public float GetResistanceModifier() => buildingResistanceModifier;
}
