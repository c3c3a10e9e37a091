namespace TinAndThread;

/// <summary>Shows one way to obtain an item.</summary>
public partial class ShortcutPanel : Component
{
    public enum ShortcutEnum { Achievement, Battle, Shop, Section, Event }
}
