namespace TinAndThread;

/// <summary>Something that can explain itself in a tooltip.</summary>
public interface IToolTipHandler
{
    PictureReference? Icon { get; }

    /// <summary>Used where there is no reference.</summary>
    Picture? IconSprite { get; }
    string? NameKey { get; }
    string? DescKey { get; }

    /// <summary>None on an interface, which lies on the window itself.</summary>
    Camera? RefCamera { get; }
    Transform? IconTransform { get; }

    /// <summary>A tooltip may open now.</summary>
    bool ToolTipCondition { get; }
    UIToolTip? ToolTip { get; }
    bool HasOutline { get; }
    Rarity Rarity { get; }
}
