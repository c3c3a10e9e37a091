/*
 * Shows a text at a place, shrinks it from 1.4 to full size, moves it up by 60 and fades it out.
 * The clip and the rise both last 0.72 seconds.
 */
using System.Numerics;

namespace TinAndThread.Gallery;

/// <summary>A number that pops up, rises and fades.</summary>
static class Number
{
    static readonly Clip motion = new("number", 0.72f)
    {
        Values =
        [
            new ValueTrack("sx", (0, 1.4f), (0.12f, 1, Easing.QuadOut)),
            new ValueTrack("sy", (0, 1.4f), (0.12f, 1, Easing.QuadOut)),
        ],
    };

    public static void Show(string text, Vector2 at)
    {
        var sprite = new TextSprite(text, Style.Reward.Sized(64) with { Colour = Palette.Gold }) { Order = 20 };
        var number = new SceneObject(text, new Transform { Position = at }, sprite, new Animator(new AnimatorState("Pop", motion)));
        World.Current.Scenes.Place(number);
        number.Transform.TweenPosition(at - new Vector2(0, 60), 0.72f);
        // 0.52 of delay and 0.2 of fading end together with the rise, and only then is the object
        // destroyed.
        Tween.Value(1, 0, 0.2f, opacity => sprite.Opacity = opacity).Delay(0.52f).Of(number).Then(number.Destroy);
    }
}
