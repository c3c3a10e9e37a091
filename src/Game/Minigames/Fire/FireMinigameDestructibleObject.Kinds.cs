/*
 * Holds the templates of the things to hit, each a scene object around one component filled with
 * its numbers. Enter later makes a body from radius and bounce, Impulse divides the push by
 * weight, and Step applies gravity. Left out, mostFall, runs and changesMind stay 0, which
 * switches them off.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>What flies by: the later it comes in a training, the harder it is to hit.</summary>
public sealed partial class FireMinigameDestructibleObject
{
    /// <summary>
    /// It starts downwards at 100 * 3.3 / 333, about 1 a second, and gravity needs some 0.7 seconds
    /// to reach the limit of 1.4.
    /// </summary>
    [Template("minigames/fire/soap-bubble")]
    static SceneObject SoapBubble() => new("soap-bubble", new FireMinigameDestructibleObject
    {
        picture = "soap-bubble", colours = [new(0xffd8f1ff), new(0xfff7b8dc), SKColors.White], score = 3,
        radius = 0.85f, weight = 333, initialForce = 3.3f, gravity = 0.6f, bounce = 0.9f, mostFall = 1.4f,
    });

    [Template("minigames/fire/rubber-ball")]
    static SceneObject RubberBall() => new("rubber-ball", new FireMinigameDestructibleObject
    {
        picture = "rubber-ball", colours = [new(0xffe8453c), SKColors.White], score = 4,
        radius = 0.65f, weight = 167, initialForce = 1.7f, gravity = 9, bounce = 0.88f,
    });

    [Template("minigames/fire/tin-can")]
    static SceneObject TinCan() => new("tin-can", new FireMinigameDestructibleObject
    {
        picture = "tin-can", colours = [new(0xffe8453c), new(0xffa9bcdd), new(0xffffd34d)], score = 5,
        radius = 0.6f, weight = 100, initialForce = 4, gravity = 9, bounce = 0.6f,
    });

    /// <summary>
    /// Close to the ground Step sets its sideways speed to 3.2 and keeps only the direction.
    /// </summary>
    [Template("minigames/fire/wind-up-mouse")]
    static SceneObject WindUpMouse() => new("wind-up-mouse", new FireMinigameDestructibleObject
    {
        picture = "wind-up-mouse", colours = [new(0xffa9b3d6), new(0xffffc53d), new(0xfff5a3b5)], score = 6,
        radius = 0.5f, weight = 100, initialForce = 6, gravity = 9, bounce = 0.2f, runs = 3.2f,
    });

    /// <summary>
    /// After 0.9 seconds Step swaps its speed for a random one, -4 to 4 sideways and -2.5 to 4.5
    /// upwards.
    /// </summary>
    [Template("minigames/fire/night-moth")]
    static SceneObject NightMoth() => new("night-moth", new FireMinigameDestructibleObject
    {
        picture = "night-moth", colours = [new(0xff8f7bd8), new(0xff5b4aa0), new(0xffffd34d)], score = 8,
        radius = 0.5f, weight = 100, initialForce = 4, gravity = 1.5f, bounce = 0.95f, changesMind = 0.9f,
    });
}
