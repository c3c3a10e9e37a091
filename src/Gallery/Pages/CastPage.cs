/*
 * Arranges a figure for each look file in five rows and pictures all of them in one motion after
 * another. Open fills the cast list that Play goes through, so Open has to run first. Play changes
 * the screen size for its pictures and restores it afterwards.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>Everybody side by side: how they stand, strike, suffer and fall.</summary>
public sealed class CastPage : GalleryPage
{
    const int Rows = 5;

    readonly List<Figure> cast = [];

    public override void Open()
    {
        World.Current.Scenes.Place(new SceneObject("Camera", new Transform { X = 960, Y = 540 }, new Camera { Background = new SKColor(0xff6e67a5) }));
        // Opening the page again would otherwise leave the figures of the last visit in the list.
        cast.Clear();
        var looks = Content.Current.Files("art/figures/looks", "*.json").Select(path => Path.GetFileNameWithoutExtension(path)).Order().ToArray();
        // Rounds up: 23 looks give (23 + 4) / 5 = 5 in a row.
        var perRow = (looks.Length + Rows - 1) / Rows;
        for (var i = 0; i < looks.Length; i++)
        {
            var figure = new Figure(looks[i]) { FacesLeft = i / perRow % 2 == 1 };
            // With 5 in a row, figure 7 is in column 2 of row 1, at 2.5 * 1920 / 5 = 960 and 2 *
            // 1060 / 5 = 424.
            var place = new Vector2((i % perRow + 0.5f) * 1920 / perRow, (i / perRow + 1) * 1060 / Rows);
            World.Current.Scenes.Place(new SceneObject(looks[i], new Transform { Position = place, Scale = new Vector2(0.42f / figure.Look.Size) }, figure));
            cast.Add(figure);
        }
    }

    public override void Play(GalleryVisit visit)
    {
        var screen = visit.Host.World.Screen;
        var (width, height) = (screen.Width, screen.Height);
        screen.Resize(1920, 1080);
        visit.Settle();
        foreach (var (motion, seconds) in new[] { ("windup", 0.2f), ("strike", 0.1f), ("shoot", 0.1f), ("cast", 0.3f), ("hurt-big", 0.3f), ("cheer", 0.25f), ("fall", 1.2f) })
        {
            foreach (var figure in cast)
            {
                figure.ResetMotion();
                figure.Play(motion);
            }
            visit.Host.RunSeconds(seconds);
            visit.Picture(motion);
        }
        screen.Resize(width, height);
        foreach (var figure in cast) figure.ResetMotion();
        visit.Settle();
    }
}
