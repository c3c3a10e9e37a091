namespace Engine;

/// <summary>Makes its own rectangle as large as what stands in it.</summary>
public sealed class FitToContent(bool across = true, bool down = true) : UiBehaviour, ILayoutSelfController
{
    public bool Across { get; set; } = across;
    public bool Down { get; set; } = down;

    public void SetLayoutHorizontal()
    {
        if (Across) Rect.Width = Layout.PreferredSize(Rect, 0);
    }

    public void SetLayoutVertical()
    {
        if (Down) Rect.Height = Layout.PreferredSize(Rect, 1);
    }

    protected override void OnEnabled() => Layout.Mark(Rect);
}
