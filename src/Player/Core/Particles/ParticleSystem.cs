using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>One living particle.</summary>
public struct Particle
{
    public Vector2 Position, Velocity;
    public float Size, Rotation, Spin, Age, Lifetime;
    public uint Seed;

    /// <summary>From birth (0) to the end (1).</summary>
    public readonly float Progress => Age / Lifetime;
}

/// <summary>
/// Many small pictures that fly, turn and fade. Lengths are fractions of the rectangle that shows them, Y points down.
/// </summary>
public sealed class ParticleSystem
{
    /// <summary>No effect needs more, and no machine likes more.</summary>
    public const int LargestCount = 14_000;

    const float Pull = 30;

    Particle[] particles = [];
    float owed;

    /// <summary>Below content/art.</summary>
    public string Picture { get; set; } = "";

    /// <summary>Cells of the picture, when it holds a sequence.</summary>
    public int TilesX { get; set; } = 1;
    public int TilesY { get; set; } = 1;

    /// <summary>How often the sequence runs in a particle's life; 0 = each keeps a cell of its own.</summary>
    public float Cycles { get; set; } = 1;

    /// <summary>Born at the start.</summary>
    public int Burst { get; set; }

    /// <summary>Born each second while it emits.</summary>
    public float Rate { get; set; }

    /// <summary>Seconds for which it emits; endless without.</summary>
    public float? Duration { get; set; }
    public bool PlaysOnAwake { get; set; } = true;
    public int MaxParticles { get; set => field = Math.Clamp(value, 0, LargestCount); } = 1000;

    public MinMaxRange Lifetime { get; set; } = new(1f, 2f);
    public MinMaxRange Speed { get; set; } = new(0.2f, 0.6f);

    /// <summary>Degrees, clockwise from the right.</summary>
    public MinMaxRange Direction { get; set; } = new(0f, 360f);
    public MinMaxRange Size { get; set; } = new(0.03f, 0.06f);
    public MinMaxRange Rotation { get; set; } = new(0f, 360f);
    public MinMaxRange Spin { get; set; } = new(-90f, 90f);

    /// <summary>Half of the area in which particles are born.</summary>
    public Vector2 Spread { get; set; }
    public Vector2 Gravity { get; set; }

    /// <summary>Draws all particles to itself; at the end of their lives they are there.</summary>
    public Vector2? Goal { get; set; }
    public SKColor StartColour { get; set; } = SKColors.White;
    public SKColor EndColour { get; set; } = SKColors.White.WithAlpha(0);

    public bool IsEmitting { get; private set; }
    public float Time { get; private set; }
    public ReadOnlySpan<Particle> Living => particles.AsSpan(0, Count);
    public int Count { get; private set; }

    public void Play()
    {
        (Time, owed, IsEmitting) = (0, 0, true);
        Emit(Burst);
    }

    /// <summary>No more are born; those that live go on unless they are cleared.</summary>
    public void Stop(bool clears)
    {
        IsEmitting = false;
        if (clears) Count = 0;
    }

    public void Step(float seconds)
    {
        Age(seconds);
        if (!IsEmitting) return;
        owed += Rate * Math.Min(seconds, Duration - Time ?? seconds);
        Time += seconds;
        if (Time >= Duration) IsEmitting = false;
        Emit((int)owed);
        owed -= (int)owed;
    }

    /// <summary>The cell that a particle shows now.</summary>
    public int FrameOf(in Particle particle)
    {
        var frames = TilesX * TilesY;
        if (Cycles == 0) return (int)(particle.Seed % (uint)frames);
        return (int)(particle.Progress * Cycles % 1 * frames) % frames;
    }

    public SKColor ColourOf(in Particle particle) => Colours.Mix(StartColour, EndColour, particle.Progress);

    void Emit(int count)
    {
        if (particles.Length < MaxParticles) Array.Resize(ref particles, MaxParticles);
        for (; count > 0 && Count < MaxParticles; count--) particles[Count++] = Born();
    }

    Particle Born()
    {
        var (sin, cos) = MathF.SinCos(Direction.GetRandomFloat() * MathF.PI / 180);
        return new Particle
        {
            Position = Spread * new Vector2(RandomHelper.GetNextSingle() * 2 - 1, RandomHelper.GetNextSingle() * 2 - 1),
            Velocity = new Vector2(cos, sin) * Speed.GetRandomFloat(),
            Size = Size.GetRandomFloat(),
            Rotation = Rotation.GetRandomFloat(),
            Spin = Spin.GetRandomFloat(),
            Lifetime = Math.Max(0.01f, Lifetime.GetRandomFloat()),
            Seed = (uint)RandomHelper.GetNext(),
        };
    }

    void Age(float seconds)
    {
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                // The last one fills the gap, and is looked at next.
                particles[i--] = particles[--Count];
                continue;
            }
            particle.Velocity += Gravity * seconds;
            particle.Position += particle.Velocity * seconds;
            if (Goal is { } goal) particle.Position += (goal - particle.Position) * (1 - MathF.Exp(-Pull * MathF.Pow(particle.Progress, 3) * seconds));
            particle.Rotation += particle.Spin * seconds;
        }
    }
}
