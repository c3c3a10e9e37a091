using System.Numerics;

namespace Engine;

public static class TransformTweens
{
    public static Tween TweenPosition(this Transform transform, Vector2 to, float seconds) =>
        Tween.Value(transform.Position, to, seconds, value => transform.Position = value).Of(transform.Object);

    public static Tween TweenScale(this Transform transform, Vector2 to, float seconds) =>
        Tween.Value(transform.Scale, to, seconds, value => transform.Scale = value).Of(transform.Object);

    public static Tween TweenRotation(this Transform transform, float to, float seconds) =>
        Tween.Value(transform.Rotation, to, seconds, value => transform.Rotation = value).Of(transform.Object);
}
