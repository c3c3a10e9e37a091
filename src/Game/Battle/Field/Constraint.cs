using System.Numerics;

namespace TinAndThread;

/// <summary>What an object looks at, and how much against the others.</summary>
public readonly record struct ConstraintSource(SceneObject? Target, float Weight = 1);

/// <summary>Turns an object towards its targets. A screen sets its own and gives the earlier ones back when it closes.</summary>
public sealed class Constraint : Component
{
    readonly Stack<List<ConstraintSource>> constraintLists = [];
    List<ConstraintSource> sources = [];
    bool isActive;

    public IReadOnlyList<ConstraintSource> Sources => sources;

    public void StoreSources()
    {
        constraintLists.Push([.. sources]);
        EmptyCurrentList();
    }

    public void EmptyCurrentList() => sources = [];

    public void SetNewConstraints(IReadOnlyList<ConstraintSource>? newConstraints)
    {
        StoreSources();
        if (newConstraints is { Count: > 0 }) sources.AddRange(newConstraints);
        else Transform.Rotation = 0;
        isActive = true;
    }

    public void SetNewConstraints(ConstraintSource newConstraints)
    {
        if (newConstraints.Target is null) return;
        SetNewConstraints([newConstraints]);
    }

    public void RemoveCurrentConstraints()
    {
        EmptyCurrentList();
        if (!constraintLists.TryPeek(out var earlier)) isActive = false;
        else if (earlier.Count > 0) sources = constraintLists.Pop();
        else Transform.Rotation = 0;
    }

    protected override void OnLateFrame()
    {
        if (!isActive) return;
        var (sum, weight) = (Vector2.Zero, 0f);
        foreach (var source in sources)
        {
            if (!source.Target.Exists()) continue;
            sum += source.Target.Transform.WorldPosition * source.Weight;
            weight += source.Weight;
        }
        if (weight <= 0) return;
        var direction = sum / weight - Transform.WorldPosition;
        if (direction != default) Transform.Rotation = MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI;
    }
}
