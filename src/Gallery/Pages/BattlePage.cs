/*
 * Lays out a still battle: camera, ground, then the figures of two tables. Each row holds a look,
 * a position and one scale for both axes; Stand turns it into a scene object and Place hands that
 * to the current world. The sides differ in the way they face, since foes look left towards the
 * toys.
 */
using System.Numerics;

namespace TinAndThread.Gallery;

/// <summary>Six toys and five foes on the rug meadows.</summary>
public sealed class BattlePage : GalleryPage
{
    static readonly (string Look, float X, float Y, float Scale)[] team =
    [
        ("bear-medic", 452, 652, 0.66f), ("nut-knight", 694, 652, 0.66f), ("crane-archer", 196, 750, 0.72f),
        ("rag-witch", 588, 776, 0.70f), ("volt-robot", 346, 872, 0.76f), ("tin-soldier", 846, 858, 0.82f),
    ];
    /// <summary>
    /// The smallest X here is 1120 and the largest of the toys 846, which keeps the sides apart.
    /// </summary>
    static readonly (string Look, float X, float Y, float Scale)[] foes =
    [
        ("moth", 1626, 630, 0.80f), ("can-king", 1336, 752, 0.58f), ("dust-bunny", 1120, 868, 0.98f),
        ("moth", 1764, 776, 0.86f), ("dust-bunny", 1572, 884, 1.02f),
    ];

    public override void Open()
    {
        Place(new SceneObject("Camera", new Transform { X = 960, Y = 540 }, new Camera()));
        Place(new SceneObject("Ground", new Transform { X = -240 }, new ParallaxGround("meadows") { CentreX = 790 }));
        foreach (var toy in team) Place(Stand(toy, facesLeft: false));
        foreach (var foe in foes) Place(Stand(foe, facesLeft: true));
    }

    static SceneObject Stand((string Look, float X, float Y, float Scale) toy, bool facesLeft) =>
        new(toy.Look, new Transform { Position = new Vector2(toy.X, toy.Y), Scale = new Vector2(toy.Scale) }, new Figure(toy.Look) { FacesLeft = facesLeft });

    static void Place(SceneObject thing) => World.Current.Scenes.Place(thing);
}
