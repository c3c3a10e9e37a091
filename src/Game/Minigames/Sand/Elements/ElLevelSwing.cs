using SkiaSharp;

namespace TinAndThread;

/// <summary>A see-saw on a nail.</summary>
public sealed class ElLevelSwing : BaseElLevel
{
    const float Length = 2.2f, Thickness = 0.14f;

    public float AngularDrag;

    protected override void Build()
    {
        Stand(PhysicsKind.Free).AddBox(Length, Thickness, Hard);
        Body!.SpinDrag = AngularDrag;
        Table.Physics.Hinge(Table.Physics.Add(this, Position), Body, Position);
    }

    public override void Draw(SKCanvas canvas)
    {
        SandPaint.Board(canvas, Place, Angle, default, new(Length, Thickness), SandPaint.Swing);
        SandPaint.Nail(canvas, Place);
    }
}
