namespace Engine;

/// <summary>What motions change on a figure: its pose, and on top of it values for the whole and for single slots.</summary>
sealed class FigureState : IAnimated
{
    // The channels of the whole figure; those of the slots follow in groups of five.
    public const int Way = 0, X = 1, Y = 2, Rotation = 3, ScaleX = 4, ScaleY = 5, Opacity = 6, Flash = 7, Tint = 8, Whole = 9;
    const int PerSlot = 5;
    static readonly string[] whole = ["way", "x", "y", "r", "sx", "sy", "a", "flash", "tint"];
    static readonly string[] perSlot = ["x", "y", "r", "sx", "sy"];

    readonly FigureLook look;
    readonly float[] values;
    readonly FigurePose before;
    readonly Dictionary<string, int> channels = [];

    public FigureState(FigureLook look)
    {
        this.look = look;
        values = new float[Whole + look.Slots.Length * PerSlot];
        Pose = new FigurePose(look.Slots.Length);
        before = new FigurePose(look.Slots.Length);
        Reset();
    }

    public FigurePose Pose { get; }

    /// <summary>Sprites that a motion puts in place of those of the pose.</summary>
    public int Eyes { get; private set; } = SlotPose.OwnPart;
    public int Mouth { get; private set; } = SlotPose.OwnPart;

    public float this[int channel] { get => values[channel]; set => values[channel] = value; }

    public void Reset()
    {
        Pose.CopyFrom(look.GetPose("idle"));
        Settle();
    }

    /// <summary>Back to rest, the pose apart: the next motion leads on from it.</summary>
    public void Settle()
    {
        (Eyes, Mouth) = (SlotPose.OwnPart, SlotPose.OwnPart);
        for (var i = 0; i < values.Length; i++) values[i] = IsFactor(i) ? 1 : 0;
    }

    /// <summary>Adds what this state changes in one slot.</summary>
    public void AddTo(ref SlotPose pose, int slot)
    {
        var at = Whole + slot * PerSlot;
        pose.X += values[at];
        pose.Y += values[at + 1];
        pose.Rotation += values[at + 2];
        pose.ScaleX *= values[at + 3];
        pose.ScaleY *= values[at + 4];
    }

    public int FindChannel(string name)
    {
        if (channels.TryGetValue(name, out var known)) return known;
        return channels[name] = Find(name);
    }

    int Find(string name)
    {
        var dot = name.IndexOf('.');
        if (dot < 0) return Array.IndexOf(whole, name);
        var (slot, value) = (look.Rig.Find(name[..dot]), Array.IndexOf(perSlot, name[(dot + 1)..]));
        return slot < 0 || value < 0 ? IAnimated.None : Whole + slot * PerSlot + value;
    }

    public void BeginWords() => before.CopyFrom(Pose);

    public void ShowWord(string channel, string? from, string? to, float progress)
    {
        switch (channel)
        {
            case "pose" when to is not null: Pose.Blend(from is null ? before : look.GetPose(from), look.GetPose(to), progress); break;
            case "eyes" when from is not null: Eyes = look.FindFace(look.Rig.Eyes, from); break;
            case "mouth" when from is not null: Mouth = look.FindFace(look.Rig.Mouth, from); break;
        }
    }

    internal static bool IsFactor(int channel) => channel < Whole ? channel is ScaleX or ScaleY or Opacity : (channel - Whole) % PerSlot >= 3;
}
