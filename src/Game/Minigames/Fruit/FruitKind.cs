namespace TinAndThread;

/// <summary>Each merges into the next; the last three merge with anything. Boards are stored with these numbers.</summary>
public enum FruitType
{
    Blackcurrant, Cherry, Lime, Banana, Persimmon, Tomato, Peach, Coconut, DragonFruit, Pineapple, Watermelon, RainbowColorBomb, RainbowVicinityBomb, RainbowPopCorn, None,
}

/// <summary>What goes off when a fruit merges. The first two are carried by fruits, also on stored boards; the others are what the rare fruits do.</summary>
public enum FruitPowerUp { None = 0, ColorBomb = 1, VicinityBomb = 2, RainbowColorBomb = 5, RainbowVicinityBomb = 6, RainbowPopCorn = 7 }

/// <summary>How a fruit appears: it lies there, drops out of something, or comes out of two others.</summary>
public enum FruitPopBehavior { None, Spawn, Merge }

/// <summary>What all fruits of one kind share.</summary>
/// <param name="Radius">In units of the jar.</param>
/// <param name="Score">Spoonfuls of jam when two of them merge.</param>
/// <param name="DrawWeight">How often it comes out of the tube.</param>
sealed record FruitKind(FruitType Type, float Radius, int Score, int DrawWeight, float DrawnRadius, string Picture, FruitPowerUp PowerUp = FruitPowerUp.None)
{
    public static readonly FruitKind[] All =
    [
        new(FruitType.Blackcurrant, 0.33f, 1, 30, 27, "blackcurrant"), new(FruitType.Cherry, 0.41f, 2, 27, 35, "cherry"), new(FruitType.Lime, 0.53f, 4, 22, 44, "lime"),
        new(FruitType.Banana, 0.63f, 7, 13, 52, "banana"), new(FruitType.Persimmon, 0.74f, 11, 8, 60, "persimmon"), new(FruitType.Tomato, 0.89f, 16, 0, 70, "tomato"),
        new(FruitType.Peach, 1.06f, 22, 0, 82, "peach"), new(FruitType.Coconut, 1.24f, 30, 0, 96, "coconut"), new(FruitType.DragonFruit, 1.44f, 40, 0, 112, "dragonfruit"),
        new(FruitType.Pineapple, 1.65f, 55, 0, 130, "pineapple"), new(FruitType.Watermelon, 1.90f, 100, 0, 150, "watermelon"),
        new(FruitType.RainbowColorBomb, 0.5f, 0, 1, 52, "rainbow", FruitPowerUp.RainbowColorBomb),
        new(FruitType.RainbowVicinityBomb, 0.5f, 0, 1, 52, "rainbow", FruitPowerUp.RainbowVicinityBomb),
        new(FruitType.RainbowPopCorn, 0.5f, 0, 1, 52, "rainbow", FruitPowerUp.RainbowPopCorn),
    ];

    public static readonly FruitKind[] Plain = [.. All.Where(static kind => !kind.IsRainbow)];

    public bool IsRainbow => PowerUp != FruitPowerUp.None;

    /// <summary>Units for each pixel of its drawing.</summary>
    public float Scale => Radius / DrawnRadius;

    public Picture Drawn(string mood) => Pictures.Get($"minigames/fruit/{Picture}-{(IsRainbow ? "happy" : mood)}");

    public static FruitKind Of(FruitType type) => All[(int)type];

    /// <summary>What two of them become; none after the largest.</summary>
    public FruitType Next => Type < FruitType.Watermelon ? Type + 1 : FruitType.None;
}
