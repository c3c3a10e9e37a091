using SkiaSharp;

namespace Engine;

/// <summary>The stretchable pieces of the house style, with their borders.</summary>
public static class Kit
{
    static readonly Edges wideBleed = new(20, 10, 20, 30), bleed = new(10, 5, 10, 15);

    /// <summary>Felt with stitches and brass corners. The stitches keep their length.</summary>
    public static readonly Piece Panel = new("ui/panel", 64, wideBleed, Step: 24, Hem: 25);
    public static readonly Piece Card = new("ui/card", (28, 28, 28, 36), wideBleed);

    /// <summary>Paper for what is said, with a stitched frame.</summary>
    public static readonly Piece Speech = new("ui/speech", (44, 44, 44, 52), wideBleed, Step: 25, Hem: 34);

    /// <summary>Brass, for names.</summary>
    public static readonly Piece Plate = new("ui/plate", (32, 30));
    public static readonly Piece FilterOn = new("ui/filter-on", (22, 20, 22, 24)), FilterOff = new("ui/filter-off", (22, 20, 22, 24));
    public static readonly Piece Pill = new("ui/pill", (40, 20, 40, 24), bleed);
    public static readonly Piece Chip = new("ui/chip", 22), DangerChip = new("ui/chip-danger", 22);
    public static readonly Piece Slot = new("ui/slot", 30);
    public static readonly Piece Field = new("ui/field", 36);
    public static readonly Piece FocusRing = new("ui/focus", 36, wideBleed);
    public static readonly Piece SideTabOn = new("ui/side-tab-on", (40, 32, 8, 40), (4, 4, 0, 10));
    public static readonly Piece SideTabOff = new("ui/side-tab-off", (40, 32, 8, 40), (4, 4, 0, 10));
    public static readonly Piece TabOn = new("ui/tab-on", (28, 28, 28, 4));
    public static readonly Piece TabOff = new("ui/tab-off", (28, 28, 28, 4));
    public static readonly Piece ScrollTrack = new("ui/scroll-track", (8, 9)), ScrollHandle = new("ui/scroll-handle", (6, 8));
    public static readonly Piece Track = new("ui/bar-track", (18, 14));
    public static readonly Piece ThinTrack = new("ui/bar-thin-track", (12, 9));

    /// <summary>Colour is one of orange, blue, red, green, plum.</summary>
    public static Piece Ribbon(string colour = "orange") => new("ui/ribbon-" + colour, (92, 44), bleed);
    public static Piece Bar(string colour) => new("ui/bar-" + colour, (18, 14));
    public static Piece ThinBar(string colour) => new("ui/bar-thin-" + colour, (12, 9));

    /// <summary>A coloured picture window inside a paper card: violet, teal, purple, blue, crimson, orange.</summary>
    public static Piece Window(string colour) => new("ui/window-" + colour, 16, 4);

    /// <summary>A small square for a face, an item or a foe: common, rare, epic, legendary, mythic, foe, paper.</summary>
    public static Piece Tile(string kind) => new("ui/tile-" + kind, 24, (0, 0, 0, 4));

    /// <summary>Stitched cloth round a sheet of paper; rarity is rare, epic or legendary.</summary>
    public static Piece Blessing(string rarity) => new("ui/blessing-" + rarity, 46, wideBleed, Step: 21, Hem: 22);

    /// <summary>A small piece of cloth: orange, red, blue, green, purple.</summary>
    public static Piece Tag(string colour) => new("ui/tag-" + colour, (16, 20), 5);

    /// <summary>Card of a hero; rarity is common, rare, epic, legendary or mythic.</summary>
    public static Piece Frame(string rarity) => new("ui/frame-" + rarity, 32, rarity is "legendary" or "mythic" ? new Edges(20, 50, 20, 30) : wideBleed);

    internal static readonly Piece SwitchOn = new("ui/switch-on", (32, 30)), SwitchOff = new("ui/switch-off", (32, 30));
}

/// <summary>The colours that screens are made of.</summary>
public static class Palette
{
    public static readonly SKColor
        Ink = new(0xff2a1f3d), Cream = new(0xfffff3dc), Paper = new(0xfffff3dc), Plum = new(0xff3a2a52), Felt = new(0xff33274d), DarkFelt = new(0xff241b38),
        Note = new(0xffd9cbef), Brass = new(0xffe0a93b), Stitch = new(0xffe3c79f), Veil = new(0xff1b1440), Gold = new(0xffffd65a),
        Green = new(0xff5cc24a), Blue = new(0xff3f8ef0), Orange = new(0xfff5a623), Red = new(0xffe5484d);
}
