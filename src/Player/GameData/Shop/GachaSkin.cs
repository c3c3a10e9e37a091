namespace TinAndThread;

/// <summary>How the opening of a gacha is decorated. Whatever is missing keeps its default look.</summary>
public sealed class GachaSkin
{
    public GachaChestReference? gachaChest;
    public ComponentReference? bg;
    public ComponentReference? fg;

    public GachaChestReference? GachaChest => gachaChest;
    public ComponentReference? BG => bg;
    public ComponentReference? FG => fg;
}
