/*
 * Builds a plank from nine glued bodies, the two end ones fixed and the rest free. A broken joint
 * or a near blast only sets IsBreak; Advance then plays the break once and removes the plank after
 * BrokenTime. Body stays unset, so the pieces are moved, drawn and removed through their own list.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A plank of nine pieces, its ends nailed to the wall. It carries a crowd of small ones and breaks under a heavy fall.</summary>
public sealed class ElLevelRectangleBreaking : BaseElLevel
{
    const int Pieces = 9;
    const float Thickness = 0.14f, ForceFactor = 100, BrokenTime = 5;

    public float Width, BreakForce;

    readonly List<PhysicsBody> pieces = [];
    bool wasHeard;
    float broken;

    /// <summary>Its pieces will soon be gone.</summary>
    public bool IsBreak { get; private set; }

    float Length => Width / Pieces;

    protected override void Build()
    {
        for (var i = 0; i < Pieces; i++)
        {
            // Centres lie evenly round the middle: a Width of 1.8 gives pieces of 0.2 from -0.8 to
            // 0.8.
            var along = (i - (Pieces - 1) / 2f) * Length;
            var piece = Table.Physics.Add(this, At(new(along, 0)), i is 0 or Pieces - 1 ? PhysicsKind.Fixed : PhysicsKind.Free, Rotate);
            piece.AddBox(Length, Thickness, Hard);
            // Glued where the two pieces meet, half a length before this one's centre.
            if (i > 0) Table.Physics.Glue(pieces[^1], piece, At(new(along - Length / 2, 0)), BreakForce * ForceFactor, () => IsBreak = true);
            pieces.Add(piece);
        }
    }

    public override void Advance(float seconds)
    {
        if (!IsBreak) return;
        // IsBreak stays set, so this flag keeps crack, shake and splinters to one time.
        if (!wasHeard)
        {
            wasHeard = true;
            PlaygroundSounds.Play("minigames/crack");
            Table.Shake(4);
            Table.Specks.Burst(Position, 12, 2.4f, 0.05f, 0.6f, 9, default, SandPaint.Splinters);
        }
        if ((broken += seconds) >= BrokenTime) Remove();
    }

    public override void Remove()
    {
        base.Remove();
        // The base removes only Body, so the pieces need removing here.
        foreach (var piece in pieces) piece.Remove();
    }

    public override void Draw(SKCanvas canvas)
    {
        // Full size for the first 2.5 s after the break, then shrinking to nothing at 5.
        var size = Math.Clamp(2 - broken / BrokenTime * 2, 0, 1);
        foreach (var piece in pieces) SandPaint.Board(canvas, piece.Place, piece.Degrees, default, new Vector2(Length, Thickness) * size, SandPaint.Plank);
        if (IsBreak) return;
        SandPaint.Nail(canvas, pieces[0].Place);
        SandPaint.Nail(canvas, pieces[^1].Place);
    }

    public override void Blast(Vector2 from, float radius)
    {
        if ((Position - from).Length() < radius) IsBreak = true;
        foreach (var piece in pieces) Throw(piece, from, radius);
    }
}
