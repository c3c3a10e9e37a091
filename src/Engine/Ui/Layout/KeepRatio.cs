/*
 * Derives one side of a rectangle from the other, or both from the parent's room. It does so when
 * enabled, when resized and in the height pass of the layout.
 */
using System.Numerics;

namespace Engine;

public enum RatioMode { HeightFollowsWidth, WidthFollowsHeight, FitInParent, CoverParent }

/// <summary>Keeps width and height of its own rectangle in one ratio.</summary>
public sealed class KeepRatio(float ratio = 1, RatioMode mode = RatioMode.HeightFollowsWidth) : UiBehaviour, ILayoutSelfController
{
    public float Ratio { get; set; } = ratio;
    public RatioMode Mode { get; set; } = mode;

    /// <summary>
    /// Nothing to do yet: the height may still change in this layout, so the fitting waits for the
    /// height pass.
    /// </summary>
    public void SetLayoutHorizontal() { }
    public void SetLayoutVertical() => Fit();

    protected override void OnEnabled() => Fit();
    protected internal override void OnResized() => Fit();

    void Fit()
    {
        if (!IsRunning) return;
        switch (Mode)
        {
            case RatioMode.HeightFollowsWidth: Rect.Height = Rect.Width / Ratio; break;
            case RatioMode.WidthFollowsHeight: Rect.Width = Rect.Height * Ratio; break;
            default:
                var room = Rect.ParentSize;
                var isWide = room.X > room.Y * Ratio;
                Rect.SetAnchors(new Vector2(0.5f), new Vector2(0.5f));
                // In a room of 200 by 100 with ratio 1, FitInParent takes the height and gives 100
                // by 100; CoverParent takes the width and gives 200 by 200.
                Rect.Size = isWide == (Mode == RatioMode.CoverParent)
                    ? new Vector2(room.X, room.X / Ratio)
                    : new Vector2(room.Y * Ratio, room.Y);
                break;
        }
    }
}
