namespace TinAndThread;

/// <summary>A game in a row of the portal.</summary>
public partial class PortalThumbnail : Component
{
    public enum LogoPlacement { Top, Middle, Bottom }
}
