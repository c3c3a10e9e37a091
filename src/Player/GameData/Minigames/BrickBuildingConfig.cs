namespace TinAndThread;

public enum BrickActionType { None, Explosion, Fire, Earthquake }

/// <summary>One building of the brick game and what its bricks carry.</summary>
public sealed class BrickBuildingConfig
{
    /// <summary>Such as "levels/bricks/tower.json".</summary>
    public TextAsset building = null!;
    public int colorBrickCount;
    public TraitEnum colors;
    public int actionableBrickCount;
    public List<BrickActionType> actions = [];
}
