namespace Engine;

/// <summary>What a button's colour says.</summary>
public static class Look
{
    /// <summary>Go on: one on a screen.</summary>
    public static readonly ButtonLook Go = Make("green");
    /// <summary>The second choice.</summary>
    public static readonly ButtonLook Second = Make("blue");
    /// <summary>Collect, claim.</summary>
    public static readonly ButtonLook Reward = Make("orange");
    /// <summary>Delete, leave, warn.</summary>
    public static readonly ButtonLook Danger = Make("red");
    /// <summary>Ways to other pages.</summary>
    public static readonly ButtonLook Way = Make("plum");

    /// <summary>Not yet: a tap says why.</summary>
    public static readonly ButtonLook Resting = new(Face("grey"), Face("grey"), Face("grey"));

    static ButtonLook Make(string colour) => new(Face(colour), Face(colour + "-pressed"), Face("grey"))
    {
        Round = new ButtonLook(Round(colour), Round(colour + "-pressed"), Round("grey")),
    };

    static Piece Face(string name) => new("ui/button-" + name, (32, 28, 32, 32), (10, 5, 10, 15));
    static Piece Round(string name) => new("ui/button-round-" + name, 0, (10, 5, 10, 15));
}
