/*
 * Tweens a transform's position from where it stands at the call, ending with its object.
 */
using System.Numerics;

namespace Engine;

public static class TransformTweens
{
    public static Tween TweenPosition(this Transform transform, Vector2 to, float seconds) =>
        Tween.Value(transform.Position, to, seconds, value => transform.Position = value).Of(transform.Object);
}
