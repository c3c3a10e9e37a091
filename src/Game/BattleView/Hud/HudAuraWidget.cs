namespace TinAndThread;

/// <summary>Shows the class blessings of a side.</summary>
public partial class HudAuraWidget : Component
{
    public enum State { BASIC, LOCKED, HIDDEN }
}
