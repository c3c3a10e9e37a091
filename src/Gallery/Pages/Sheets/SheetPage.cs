using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>
/// Contact sheets drawn from the content, so that they never age: one family below the other. The wheel scrolls through them
/// in a window; the test leaves each as one picture.
/// </summary>
public abstract class SheetPage : GalleryPage
{
    /// <summary>From there on the wheel scrolls down.</summary>
    const float TopOfWindow = 540;

    static readonly SKColor ground = new(0xff6e67a5);

    protected abstract IEnumerable<Sheet> Sheets { get; }

    public override void Open()
    {
        var scenes = World.Current.Scenes;
        var y = 0f;
        foreach (var sheet in Sheets)
        {
            scenes.Place(new SceneObject(sheet.Name, new Transform { Y = y }, sheet));
            y += sheet.Height;
        }
        scenes.Place(new SceneObject("Camera", new Transform { X = Sheet.Width / 2, Y = TopOfWindow }, new Camera { LeastWidth = Sheet.Width, Height = 1, Background = ground }, new Wheel()));
    }

    public override void Play(GalleryVisit visit)
    {
        var screen = visit.Host.World.Screen;
        var (width, height) = (screen.Width, screen.Height);
        var camera = Camera.Main!.Transform;
        foreach (var sheet in visit.Host.World.Scenes.All<Sheet>())
        {
            screen.Resize((int)Sheet.Width, (int)sheet.Height);
            camera.Y = sheet.Transform.Y + (visit.IsTest ? sheet.Height / 2 : TopOfWindow);
            visit.Host.Run();
            visit.Picture(sheet.Name);
        }
        screen.Resize(width, height);
    }

    sealed class Wheel : Component
    {
        const float Step = 120;

        protected override void OnFrame() => Transform.Y -= World.Current.Input.Scroll.Y * Step;
    }
}
