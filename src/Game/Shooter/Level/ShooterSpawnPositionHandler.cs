using System.Numerics;

namespace TinAndThread;

/// <summary>Positions at one named place: drawn ones, or rings round its middle.</summary>
public sealed class ShooterSpawnPositionHandler
{
    readonly HashSet<int> selectedIndices = [];
    readonly List<Vector2> spawnPoints = [];
    int currentIndex;
    float currentTimer;

    public ShooterSpawnPositionHandler(Vector2 middle) => Middle = middle;

    public ShooterSpawnPositionHandler(IEnumerable<Vector2> positions)
    {
        spawnPoints.AddRange(positions);
        Middle = spawnPoints.FirstOrDefault();
    }

    public Vector2 Middle { get; }
    public IReadOnlyList<Vector2> Positions => spawnPoints;
    public float distanceBetweenPoints = 1.5f;
    public int desiredCount = 5;

    /// <summary>Degrees.</summary>
    public int startAngle;

    /// <summary>Calls nearer to one another get one position after the other.</summary>
    public float timeForResetSpawnPoints = 0.5f;

    /// <summary>The middle, then ring after ring.</summary>
    public void GenerateSpawnList()
    {
        if (distanceBetweenPoints <= 0)
        {
            Log.Error("Distance between points must be greater than 0");
            return;
        }
        spawnPoints.Clear();
        spawnPoints.Add(Middle);
        for (var radius = 0f; spawnPoints.Count < desiredCount; radius += distanceBetweenPoints)
        {
            var count = (int)MathF.Floor(radius * MathF.Tau / distanceBetweenPoints);
            for (var i = 0; i < count && spawnPoints.Count < desiredCount; i++)
            {
                var (sine, cosine) = MathF.SinCos(i * MathF.Tau / count + startAngle * MathF.PI / 180);
                spawnPoints.Add(Middle + radius * new Vector2(cosine, sine));
            }
        }
    }

    /// <summary>Different ones until they are forgotten; all in order when at least as many are asked for as there are.</summary>
    public void GetRandomTransforms(List<Vector2> list, int count, Random dice)
    {
        if (count >= spawnPoints.Count)
        {
            list.AddRange(spawnPoints);
            return;
        }
        while (list.Count < count && selectedIndices.Count < spawnPoints.Count)
            if (dice.Next(spawnPoints.Count) is var index && selectedIndices.Add(index)) list.Add(spawnPoints[index]);
    }

    public void ResetUsedTransformList() => selectedIndices.Clear();

    public Vector2? GetTransform(int index)
    {
        if (index >= 0 && index < spawnPoints.Count) return spawnPoints[index];
        Log.Error($"No more spawn point available: {index}");
        return null;
    }

    /// <param name="now">Seconds since the start of the level.</param>
    public Vector2? GetNextTransform(float now)
    {
        if (now - currentTimer >= timeForResetSpawnPoints || currentIndex == 0) (currentTimer, currentIndex) = (now, 0);
        return GetTransform(currentIndex++);
    }
}
