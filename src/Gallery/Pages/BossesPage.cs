/*
 * Stands six bosses in a row and pictures them waiting and then in four motions. Open places
 * camera and figures; Play finds the figures again through the scenes, starts each motion on all
 * of them and takes a strip of it. The screen is made low and wide for the strips and gets its old
 * size back at the end.
 */
using System.Numerics;

namespace TinAndThread.Gallery;

/// <summary>The bosses as they wait and strike, each in its own way.</summary>
public sealed class BossesPage : GalleryPage
{
    static readonly string[] bosses = ["can-king", "baron-bookbite", "plughole-kraken", "toaster-dragon", "grim-jack", "moth-queen"];

    public override void Open()
    {
        var scenes = World.Current.Scenes;
        scenes.Place(new SceneObject("Camera", new Transform { X = 960, Y = 560 }, new Camera { LeastWidth = 1920, Height = 1, Background = new SkiaSharp.SKColor(0xff6e67a5) }));
        // The first stands at 190 and the sixth at 1740; a seventh would be at 2050.
        for (var i = 0; i < bosses.Length; i++)
            scenes.Place(new SceneObject(bosses[i], new Transform { Position = new Vector2(190 + i * 310, 760), Scale = new Vector2(0.4f) }, new Figure(bosses[i])));
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        var screen = visit.Host.World.Screen;
        var (width, height) = (screen.Width, screen.Height);
        screen.Resize(800, 240);
        visit.Strip("waiting", seconds: 3.4f, frames: 10);
        foreach (var motion in (string[])["windup", "strike", "cast", "hurt-big"])
        {
            foreach (var boss in World.Current.Scenes.All<Figure>()) boss.Play(motion);
            visit.Strip(motion, seconds: 0.6f, frames: 5);
        }
        screen.Resize(width, height);
    }
}
