using System.Numerics;

namespace TinAndThread;

/// <summary>One short scene of a stage: who moves when. Each part begins where its thing then is.</summary>
sealed class Act
{
    public Timeline Timeline { get; } = [];

    public Act Move(UiBehaviour thing, float at, float seconds, float x, float y, float hop = 0, Easing ease = Easing.InOut) =>
        Change(at, seconds, ease, () => thing.Rect.Position, (from, t) => thing.Rect.Position = Vector2.Lerp(from, new(x, y), t) - new Vector2(0, hop * 4 * t * (1 - t)));

    /// <summary>On to the side to which the player has pulled it, so far from where it was.</summary>
    public Act Aside(UiBehaviour thing, float at, float seconds, float from, float distance) =>
        Change(at, seconds, Easing.InOut, () => thing.Rect.Position, (pulled, t) => thing.Rect.Position = Vector2.Lerp(pulled, pulled with { X = from + (pulled.X > from ? distance : -distance) }, t));

    public Act Turn(UiBehaviour thing, float at, float seconds, float degrees, Easing ease = Easing.InOut) =>
        Change(at, seconds, ease, () => thing.Rect.Rotation, (from, t) => thing.Rect.Rotation = from + (degrees - from) * t);

    public Act Grow(UiBehaviour thing, float at, float seconds, float size, Easing ease = Easing.BackOut) =>
        Change(at, seconds, ease, () => thing.Rect.Scale.X, (from, t) => thing.Rect.Scale = new Vector2(MathF.Max(0, from + (size - from) * t)));

    /// <summary>Trembles, laughs or chews.</summary>
    public Act Shake(UiBehaviour thing, float at, float seconds, float degrees = 5, float rounds = 6) =>
        Change(at, seconds, Easing.Linear, () => thing.Rect.Rotation, (from, t) => thing.Rect.Rotation = from + degrees * MathF.Sin(t * MathF.Tau * rounds) * (1 - t));

    /// <summary>Flat, and up again.</summary>
    public Act Squash(UiBehaviour thing, float at, float strength = 0.12f, float rounds = 1, float seconds = 0.3f)
    {
        Timeline.Add(at, seconds, t =>
        {
            var by = strength * MathF.Abs(MathF.Sin(t * MathF.PI * rounds)) * (t < 1 ? 1 : 0);
            thing.Rect.Scale = new Vector2(1 + by, 1 - by);
        });
        return this;
    }

    public Act Show(UiBehaviour thing, float at, bool isThere = true)
    {
        Timeline.Add(at, () => thing.Object.IsActive = isThere);
        return this;
    }

    public Act Fade(UiBehaviour thing, float at, float seconds, float opacity) =>
        Change(at, seconds, Easing.Linear, () => thing.Group().Opacity, (from, t) => thing.Group().Opacity = from + (opacity - from) * t);

    public Act Play(FigureView toy, float at, string motion)
    {
        Timeline.Add(at, () => toy.Figure.Play(motion));
        return this;
    }

    public Act Face(FigureView toy, float at, string mood)
    {
        Timeline.Add(at, () => toy.Figure.Mood = mood);
        return this;
    }

    public Act Sound(float at, string clip, float pitch = 1)
    {
        Timeline.Add(at, () => PlaygroundSounds.Play(clip, pitch));
        return this;
    }

    public Act Sparkle(AdventureStage stage, float at, float x, float y)
    {
        Timeline.Add(at, () => stage.Sparkle(x, y));
        return this;
    }

    /// <summary>A dragged thing has found its place.</summary>
    public Act Stay(UiBehaviour thing, float at)
    {
        Timeline.Add(at, () => thing.Get<MinigameDragDropUI>()?.StayHere());
        return this;
    }

    public Act Until(float seconds)
    {
        Timeline.Duration = MathF.Max(Timeline.Duration, seconds);
        return this;
    }

    Act Change<T>(float at, float seconds, Easing ease, Func<T> read, Action<T, float> apply)
    {
        T from = default!;
        var hasBegun = false;
        Timeline.Add(at, seconds, t =>
        {
            if (!hasBegun) from = read();
            hasBegun = t < 1;
            apply(from, ease.At(t));
        });
        return this;
    }
}
