namespace TinAndThread;

/// <summary>A star with a look for each rank, of which one is shown.</summary>
public sealed class UIStarImage : Component
{
    const int None = -1;

    /// <summary>By rank.</summary>
    public List<SceneObject> stars = [];
    int lastRank = None;

    /// <param name="starRank">-1 shows none.</param>
    public void SetStatus(int starRank)
    {
        if (lastRank != None) stars[lastRank].IsActive = false;
        if (starRank != None) stars[starRank].IsActive = true;
        lastRank = starRank;
    }
}
