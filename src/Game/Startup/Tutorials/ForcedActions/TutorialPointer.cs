using System.Numerics;

namespace TinAndThread;

/// <summary>The arrow that bounces over what the player shall press.</summary>
public static class TutorialPointer
{
    const float Size = 96, Reach = 18;

    /// <summary>It stands over what it points at.</summary>
    public static SceneObject Make()
    {
        var picture = Ui.Picture("ui/pointer", Size, Size);
        var pointer = Ui.Layers(picture).Size(Size, Size).Floating(0.5f, 1);
        Tween.Value(0, -Reach, 0.45f, y => picture.Rect.Shift = new Vector2(0, y)).Ease(Easing.InOut).Loop(yoyo: true).Unscaled().Of(pointer);
        return pointer;
    }
}
