using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>The plainest picture: proves that a host draws at all.</summary>
public sealed class ShapesPage : GalleryPage
{
    public override void Open() => World.Current.Scenes.Place(new SceneObject("Moon", new Moon()));

    sealed class Moon : Component
    {
        protected override void OnCreated() => World.Current.Drawing(50, Draw);

        void Draw(SKCanvas canvas)
        {
            if (!this.Exists()) return;
            using var paint = new SKPaint { Color = new SKColor(0xfff7e7a6), IsAntialias = true };
            canvas.DrawCircle(World.Current.Screen.Width / 2f, World.Current.Screen.Height / 2f, 120 + 10 * MathF.Sin((float)Clock.Time), paint);
        }
    }
}
