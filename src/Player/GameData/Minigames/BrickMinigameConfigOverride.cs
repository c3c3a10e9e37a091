namespace TinAndThread;

public sealed class BrickMinigameConfigOverride : IMinigameConfigOverride
{
    public int buildingsResistanceLevel = 1;
    public List<BrickBuildingConfig>? buildingConfigs;
}
