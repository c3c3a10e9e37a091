using System.Numerics;

namespace Engine;

/// <summary>
/// Stretches an arm towards a place, whatever else its toy does. The shoulder comes along, so that the near hand gets past the body too.
/// Creatures without that arm stay as they are.
/// </summary>
public sealed class ArmReach
{
    /// <summary>How far a hand is from its shoulder, and how much longer a stretched arm is.</summary>
    const float Length = 46, Longer = 1.45f;

    readonly Figure figure;
    readonly string arm;
    readonly float shoulder;

    public ArmReach(Figure figure, string arm, float shoulder)
    {
        (this.figure, this.arm, this.shoulder) = (figure, arm, shoulder);
        figure.Posing += Pose;
    }

    /// <summary>In scene coordinates.</summary>
    public Vector2 Target { get; set; }

    /// <summary>1 for all the way, 0 for none.</summary>
    public float Weight { get; set; }

    /// <summary>Where the hand is now, in scene coordinates.</summary>
    public Vector2 Palm => figure.PlaceOf(arm) is { } place ? Vector2.Transform(new(0, Length), place) : figure.Anchor("tip");

    /// <summary>Where the hand is once the arm is stretched, in scene coordinates.</summary>
    public Vector2 Hand
    {
        get
        {
            if (figure.PlaceOf(arm) is not { } place) return figure.Anchor("tip");
            var size = figure.Placement.Size();
            var from = place.Translation + new Vector2(figure.Side * shoulder * (1 - Weight) * size, 0);
            return from + Vector2.Normalize(Target - from) * Length * Longer * size;
        }
    }

    void Pose(FigurePose pose)
    {
        if (Weight <= 0 || figure.PlaceOf(arm) is not { } place || !Matrix3x2.Invert(figure.Placement, out var toFigure)) return;
        var way = Vector2.TransformNormal(Target - place.Translation, toFigure);
        var slot = figure.Look.Rig.Find(arm);
        // An arm at 0 degrees hangs down.
        var turn = float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y));
        for (var part = slot; part >= 0; part = figure.Look.Rig.Parents[part]) turn -= figure.Look.Slots[part].Rotation + pose[part].Rotation;
        ref var own = ref pose[slot];
        own.Rotation += MathF.IEEERemainder(turn, 360) * Weight;
        own.ScaleY *= 1 + (Longer - 1) * Weight;
        own.X += shoulder * Weight;
    }
}
