using System.Numerics;

namespace TinAndThread;

/// <summary>Finds ways round boxes, and round whoever has been standing for a while.</summary>
public sealed class GroundWays
{
    const float Cell = 0.4f, Room = 0.32f, RoundSomebody = 3;

    readonly ShooterGround ground;
    readonly Vector2 corner;
    readonly int wide, deep;
    readonly bool[] isBlocked;
    readonly float[] costs, crowded;
    readonly int[] cameFrom, seen;
    readonly PriorityQueue<int, float> next = new();
    int search;

    /// <param name="corner">The smallest x and z of the level.</param>
    public GroundWays(ShooterGround ground, Vector2 corner, Vector2 size)
    {
        (this.ground, this.corner) = (ground, corner);
        (wide, deep) = ((int)MathF.Ceiling(size.X / Cell), (int)MathF.Ceiling(size.Y / Cell));
        isBlocked = new bool[wide * deep];
        costs = new float[wide * deep];
        crowded = new float[wide * deep];
        cameFrom = new int[wide * deep];
        seen = new int[wide * deep];
        var boxes = ground.Shapes.OfType<GroundBox>().ToArray();
        for (var cell = 0; cell < isBlocked.Length; cell++) isBlocked[cell] = Array.Exists(boxes, box => box.DistanceTo(Middle(cell)) < Room);
    }

    /// <summary>Whoever stands still is an obstacle to the others.</summary>
    public void Mark(IEnumerable<Vector2> standing)
    {
        Array.Clear(crowded);
        foreach (var at in standing)
            if (CellAt(at) is var cell && cell >= 0) crowded[cell] = RoundSomebody;
    }

    /// <summary>The corners of the way, its end last; nothing when no way leads there.</summary>
    public List<Vector2>? Find(Vector2 from, Vector2 to)
    {
        if (IsClear(from, to)) return [to];
        var (start, end) = (NearestFree(CellAt(from)), NearestFree(CellAt(to)));
        if (start < 0 || end < 0) return null;
        search++;
        next.Clear();
        Reach(start, -1, 0, end);
        while (next.TryDequeue(out var cell, out _))
        {
            if (cell == end) return Corners(from, to, end);
            for (var side = 0; side < 8; side++) Step(cell, side, end);
        }
        return null;
    }

    /// <summary>Where one can stand: right there, or beside the box that is in the way.</summary>
    public Vector2 Standing(Vector2 at) =>
        isBlocked[CellAt(at)] ? Enumerable.Range(0, isBlocked.Length).Where(cell => !isBlocked[cell]).Select(Middle).MinBy(free => Vector2.DistanceSquared(free, at)) : at;

    /// <summary>Nobody bumps into a box on the straight line.</summary>
    public bool IsClear(Vector2 from, Vector2 to) =>
        ground.Cast(new Vector3(from.X, 0.3f, from.Y), new Vector3(to.X, 0.3f, to.Y), GroundLayers.Obstacle, 0.27f) is null;

    static readonly (int X, int Z, float Cost)[] sides = [(1, 0, 1), (-1, 0, 1), (0, 1, 1), (0, -1, 1), (1, 1, 1.41f), (1, -1, 1.41f), (-1, 1, 1.41f), (-1, -1, 1.41f)];

    void Step(int cell, int side, int end)
    {
        var (dx, dz, cost) = sides[side];
        int x = cell % wide + dx, z = cell / wide + dz;
        if (x < 0 || z < 0 || x >= wide || z >= deep) return;
        var there = z * wide + x;
        // Nobody cuts the corner of a box.
        if (isBlocked[there] || (dx != 0 && dz != 0 && (isBlocked[there - dx] || isBlocked[there - dz * wide]))) return;
        Reach(there, cell, costs[cell] + cost + crowded[there], end);
    }

    void Reach(int cell, int from, float cost, int end)
    {
        if (seen[cell] == search && costs[cell] <= cost) return;
        (seen[cell], costs[cell], cameFrom[cell]) = (search, cost, from);
        next.Enqueue(cell, cost + Vector2.Distance(Middle(cell), Middle(end)) / Cell);
    }

    /// <summary>Only those corners stay that one can't walk past.</summary>
    List<Vector2> Corners(Vector2 from, Vector2 to, int end)
    {
        var cells = new List<Vector2> { to };
        for (var cell = end; cell >= 0; cell = cameFrom[cell]) cells.Add(Middle(cell));
        cells.Reverse();
        var corners = new List<Vector2>();
        for (var at = 0; at < cells.Count;)
        {
            var far = Math.Min(cells.Count - 1, at + 12);
            while (far > at && !IsClear(from, cells[far])) far--;
            corners.Add(from = cells[far]);
            at = far + 1;
        }
        return corners;
    }

    int NearestFree(int cell)
    {
        if (cell < 0 || !isBlocked[cell]) return cell;
        for (var around = 1; around < 6; around++)
            for (var dz = -around; dz <= around; dz++)
                for (var dx = -around; dx <= around; dx++)
                {
                    int x = cell % wide + dx, z = cell / wide + dz;
                    if (x >= 0 && z >= 0 && x < wide && z < deep && !isBlocked[z * wide + x]) return z * wide + x;
                }
        return -1;
    }

    int CellAt(Vector2 at)
    {
        var (x, z) = ((int)((at.X - corner.X) / Cell), (int)((at.Y - corner.Y) / Cell));
        return Math.Clamp(z, 0, deep - 1) * wide + Math.Clamp(x, 0, wide - 1);
    }

    Vector2 Middle(int cell) => corner + new Vector2(cell % wide + 0.5f, cell / wide + 0.5f) * Cell;
}
