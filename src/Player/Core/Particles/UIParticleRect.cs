using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Particles on an interface: they lie between other parts and are cut off with them. Time goes on for them while the game stands still.</summary>
public sealed class UIParticleRect(ParticleSystem system) : Graphic
{
    const int Detail = 128;

    readonly SKPaint paint = new() { IsAntialias = true };
    SKRect[] cells = [];
    SKRotationScaleMatrix[] places = [];
    SKColor[] colours = [];

    public enum Axis { HORIZONTAL, VERTICAL, BOTH }

    public ParticleSystem System => system;

    /// <summary>Enlarges the whole effect.</summary>
    public Vector2 particleRatio = Vector2.One;

    /// <summary>The side of the rectangle that lengths are fractions of.</summary>
    public Axis axis = Axis.HORIZONTAL;

    /// <summary>A point of the window to which all particles fly.</summary>
    public Func<Vector2?>? Target { get; set; }

    public void StartParticleEmission() => system.Play();
    public void StopParticleEmission() => system.Stop(clears: true);

    /// <summary>Those that live go on.</summary>
    public void PauseParticleEmission() => system.Stop(clears: false);

    protected override void OnStarted()
    {
        if (system.PlaysOnAwake) system.Play();
    }

    protected override void OnLateFrame()
    {
        system.Goal = Target?.Invoke() is { } goal ? (Rect.ToLocal(goal) - Rect.Size / 2) / Scale : null;
        system.Step(Clock.UnscaledDelta);
    }

    Vector2 Scale => particleRatio * axis switch
    {
        Axis.HORIZONTAL => new Vector2(Rect.Width),
        Axis.VERTICAL => new Vector2(Rect.Height),
        _ => Rect.Size,
    };

    protected override void Draw(SKCanvas canvas)
    {
        if (system.Count == 0 || Pictures.Find(system.Picture) is not { } picture) return;
        var sheet = picture.Raster(Detail * system.TilesX, (int)(Detail * system.TilesX * picture.Size.Height / picture.Size.Width));
        Fill(sheet);
        canvas.DrawAtlas(sheet, cells, places, colours, SKBlendMode.Modulate, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    void Fill(SKImage sheet)
    {
        var living = system.Living;
        if (cells.Length < living.Length)
        {
            var length = Math.Max(64, (int)BitOperations.RoundUpToPowerOf2((uint)living.Length));
            (cells, places, colours) = (new SKRect[length], new SKRotationScaleMatrix[length], new SKColor[length]);
        }
        var scale = Scale;
        float width = (float)sheet.Width / system.TilesX, height = (float)sheet.Height / system.TilesY;
        for (var i = 0; i < living.Length; i++)
        {
            var frame = system.FrameOf(living[i]);
            var centre = Rect.Size / 2 + living[i].Position * scale;
            cells[i] = SKRect.Create(frame % system.TilesX * width, frame / system.TilesX * height, width, height);
            places[i] = SKRotationScaleMatrix.CreateDegrees(living[i].Size * scale.X / width, living[i].Rotation, centre.X, centre.Y, width / 2, height / 2);
            colours[i] = system.ColourOf(living[i]);
        }
        // What is left over from a fuller frame is drawn without any size.
        places.AsSpan(living.Length).Clear();
    }
}
