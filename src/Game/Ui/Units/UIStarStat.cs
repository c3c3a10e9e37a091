namespace TinAndThread;

/// <summary>Shows the stars of a unit.</summary>
public abstract class UIStarStat : Component
{
    public virtual void Init() { }
    public abstract void SetStarLevel(int starLevel);
}
