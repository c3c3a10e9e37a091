namespace Engine;

/// <summary>How far one slot is from its rest.</summary>
public struct SlotPose()
{
    /// <summary>Shows the part that the look has there.</summary>
    public const int OwnPart = -1;
    public const int NoPart = -2;

    public float X, Y, Rotation, ScaleX = 1, ScaleY = 1;

    /// <summary>A number in <see cref="FigureLook.Sprites"/>, or one of the constants.</summary>
    public int Sprite = OwnPart;

    /// <summary>Its place in the draw order, when the pose changes it.</summary>
    public int? Order;

    /// <summary>On top of this one, as far as the weight says.</summary>
    public void Add(in SlotPose more, float weight)
    {
        X += more.X * weight;
        Y += more.Y * weight;
        Rotation += more.Rotation * weight;
        ScaleX *= 1 + (more.ScaleX - 1) * weight;
        ScaleY *= 1 + (more.ScaleY - 1) * weight;
    }

    public static SlotPose Blend(in SlotPose from, in SlotPose to, float t) => new()
    {
        X = from.X + (to.X - from.X) * t,
        Y = from.Y + (to.Y - from.Y) * t,
        Rotation = from.Rotation + (to.Rotation - from.Rotation) * t,
        ScaleX = from.ScaleX + (to.ScaleX - from.ScaleX) * t,
        ScaleY = from.ScaleY + (to.ScaleY - from.ScaleY) * t,
        Sprite = t > 0 ? to.Sprite : from.Sprite,
        Order = t > 0 ? to.Order : from.Order,
    };
}

/// <summary>One posture of a look: a value for every slot of its rig.</summary>
public sealed class FigurePose
{
    readonly SlotPose[] slots;

    public FigurePose(int slotCount)
    {
        slots = new SlotPose[slotCount];
        Array.Fill(slots, new SlotPose());
    }

    public ref SlotPose this[int slot] => ref slots[slot];

    public void CopyFrom(FigurePose other) => other.slots.CopyTo(slots, 0);

    /// <summary>Becomes a mixture; either source may be this pose itself.</summary>
    public void Blend(FigurePose from, FigurePose to, float t)
    {
        for (var i = 0; i < slots.Length; i++) slots[i] = SlotPose.Blend(from.slots[i], to.slots[i], t);
    }
}
