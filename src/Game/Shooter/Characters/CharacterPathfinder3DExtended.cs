using System.Numerics;

namespace TinAndThread;

/// <summary>Walks round boxes. Whoever stands for a while is something to walk round himself.</summary>
public sealed class CharacterPathfinder3DExtended(ShooterCharacter character)
{
    const float CarvingTime = 0.5f, CarvingMoveThreshold = 0.1f, Arrived = 0.12f, Stuck = 0.8f;

    List<Vector2>? corners;
    Vector2 lastPosition, steady;
    float standing, stuck;

    public Vector2? Destination { get; private set; }

    /// <summary>-1 when no way lies ahead.</summary>
    public int NextWaypointIndex { get; private set; } = -1;
    public bool IsCarving => standing >= CarvingTime;

    /// <summary>A factor on its speed, as for somebody who rolls.</summary>
    public float Haste { get; set; } = 1;

    public void SetNewDestination(Vector2 to)
    {
        if (Destination is { } known && Vector2.Distance(known, to) < CarvingMoveThreshold) return;
        if (Vector2.Distance(character.At, to) < CarvingMoveThreshold)
        {
            Stop();
            return;
        }
        Destination = to;
        DeterminePath();
    }

    public void Stop() => (Destination, corners, NextWaypointIndex) = (null, null, -1);

    /// <summary>Steps into a direction without any way in mind; as far as the boxes let it.</summary>
    public bool Walk(Vector2 direction, float time)
    {
        if (direction.LengthSquared() < 1e-4f) return false;
        var to = character.At + Vector2.Normalize(direction) * (character.Stats.WalkSpeed * Haste * time);
        var there = character.Level.Ground.Slide(character.Body, character.Level.Inside(to));
        character.Body.At = there;
        return Vector2.DistanceSquared(to, there) < 1e-5f;
    }

    public void Step(float time)
    {
        if (corners is not null) Follow(time);
        if (Vector2.Distance(character.At, lastPosition) > CarvingMoveThreshold) (standing, lastPosition) = (0, character.At);
        else standing += time;
    }

    void DeterminePath()
    {
        corners = character.Level.Ways.Find(character.At, Destination!.Value);
        if (corners is null) Stop();
        else (NextWaypointIndex, stuck, steady) = (0, 0, character.At);
    }

    void Follow(float time)
    {
        var to = corners![NextWaypointIndex] - character.At;
        var isLast = NextWaypointIndex == corners.Count - 1;
        if (to.Length() < (isLast ? Arrived : 0.25f))
        {
            if (isLast) Stop();
            else NextWaypointIndex++;
            return;
        }
        Walk(to, time);
        // Pushed aside or held up by others: think again, and at the very end be content with a place beside it.
        if ((stuck += time) < Stuck) return;
        var came = Vector2.Distance(character.At, steady);
        (stuck, steady) = (0, character.At);
        if (came > 0.25f) return;
        if (isLast && to.Length() < 0.9f) Stop();
        else DeterminePath();
    }
}
