/*
 * Draws one sprite of a skill as one or more copies that start one after another. SkillPlay calls
 * Draw each frame with the skill's own time, so a hit that holds this time still freezes the
 * copies too. Draw picks the copies that are alive; DrawCopy reads their tracks, adds PlaceOf and
 * Spread, and joins all of it into one matrix. Between frames only the ends of each copy's path
 * are kept, and Shift moves them along with the stage.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>An effect's sprite while it is on the stage, with all its copies.</summary>
sealed class FlyingSprite
{
    readonly EffectSprite sprite;
    readonly Figure actor;
    readonly Figure? before;
    readonly float start;
    readonly int seed;
    readonly Picture[] pictures;
    /// <summary>
    /// From and To mean nothing until IsBorn; PlaceOf fills them when the copy is first drawn.
    /// </summary>
    readonly (bool IsBorn, Vector2 From, Vector2 To)[] copies;

    /// <param name="before">The target from which a chain comes; none = from the actor's weapon.</param>
    public FlyingSprite(EffectSprite sprite, float start, Figure actor, Figure target, Figure? before, string colour, string thing, int seed)
    {
        (this.sprite, this.start, this.actor, this.before, this.seed) = (sprite, start, actor, before, seed);
        copies = new (bool, Vector2, Vector2)[sprite.Count];
        pictures = [.. Enumerable.Range(0, sprite.Count).Select(i => sprite.PictureOf(i, colour, thing))];
        Owner = sprite.Place == EffectPlace.Actor ? actor : target;
    }

    /// <summary>The figure that it belongs to, for sprites behind one.</summary>
    public Figure Owner { get; }
    public EffectDepth Depth => sprite.Depth;
    /// <summary>
    /// The last copy starts latest: 3 copies of length 0.5 with a lag of 0.1 end 0.7 after the
    /// start. SkillPlay stays until the latest of these ends.
    /// </summary>
    public float End => start + sprite.Length + (sprite.Count - 1) * sprite.Lag;

    /// <summary>What it flies over has moved.</summary>
    public void Shift(Vector2 way)
    {
        foreach (ref var copy in copies.AsSpan()) (copy.From, copy.To) = (copy.From + way, copy.To + way);
    }

    /// <summary>The canvas has the coordinates of the scene.</summary>
    public void Draw(SKCanvas canvas, float now, SKPaint paint)
    {
        for (var i = 0; i < copies.Length; i++)
        {
            var time = now - start - i * sprite.Lag;
            if (time >= 0 && time < sprite.Length) DrawCopy(canvas, i, time, paint);
        }
    }

    void DrawCopy(SKCanvas canvas, int copy, float time, SKPaint paint)
    {
        var actorSize = actor.UnitSize * sprite.SizeFor(actor.Look);
        var unit = sprite.FitsTarget ? Owner.UnitSize : actorSize;
        var size = unit * Track("s", time, 1) * (copies.Length > 1 && sprite.Varies ? Between(copy, 0, 0.72f, 1.15f) : 1);
        var opacity = Track("a", time, 1);
        // Leaving before PlaceOf also delays the birth: the ends are taken in the first frame in
        // which the copy can be seen.
        if (size <= 0 || opacity <= 0) return;

        var (place, turn) = PlaceOf(copy, time);
        var move = new Vector2(Track("x", time, 0), Track("y", time, 0)) + Spread(copy, time, ref turn);
        turn += Track("r", time, 0);
        if (copies.Length > 1) turn += Between(copy, 1, -1, 1) * sprite.Turn;
        var scale = new Vector2(Track("sx", time, 1), Track("sy", time, 1));
        // Stretches the picture between both ends. The division cancels the actor's size in the
        // unit: ends 300 apart with "way" at 0.5 give 1.5, times "s" and the copy's variation.
        if (sprite.Place == EffectPlace.Span) scale.X = Vector2.Distance(copies[copy].From, copies[copy].To) / 100 * Track("way", time, 0) / actorSize;
        if (sprite.FitsTarget) scale *= FigureAnchors.FitOf(Owner.Look);

        // The leftmost step works first. The turn comes before the mirroring, so angles are
        // measured as if the actor faced the side of 1.
        var own = Matrix3x2.CreateScale(size * scale)
            * Matrix3x2.CreateTranslation(sprite.Offset * unit)
            * Matrix3x2.CreateRotation(turn * MathF.PI / 180)
            * Matrix3x2.CreateScale(actor.Side, 1)
            * Matrix3x2.CreateTranslation(place.X + actor.Side * move.X * unit, place.Y + move.Y * unit);
        paint.Color = SKColors.White.WithAlpha((byte)(255 * Math.Min(1, opacity)));
        var view = canvas.TotalMatrix;
        canvas.SetMatrix((own * view.ToNumerics()).ToSkia());
        // The size leaves out the track "s", so it stays the same while the sprite grows, and
        // agrees with what PicturesFor has painted ahead.
        pictures[copy].DrawMoving(canvas, unit * sprite.Peak * view.ToNumerics().Size(), paint);
        canvas.SetMatrix(view);
    }

    /// <summary>Where the copy starts from, in the scene, and how its path turns it.</summary>
    (Vector2 Place, float Turn) PlaceOf(int copy, float time)
    {
        ref var ends = ref copies[copy];
        // Without Follows the ends stay where they were at birth, even if the figures move on.
        if (!ends.IsBorn || sprite.Follows) ends = (true, Origin(), Owner.Anchor(sprite.Anchor));
        if (sprite.Place is EffectPlace.Actor or EffectPlace.Target) return (ends.To, 0);
        var hasWay = sprite.Has("way");
        // Without a "way" track the copies stand along the path: three of them at 0.2, 0.53 and
        // 0.87.
        var way = hasWay ? Track("way", time, 0) : (copy + 0.6f) / copies.Length;
        var ahead = OnPath(ends.From, ends.To, way + 0.02f) - OnPath(ends.From, ends.To, way - 0.02f);
        var angle = MathF.Atan2(ahead.Y, ahead.X * actor.Side) * 180 / MathF.PI;
        return sprite.Place == EffectPlace.Span ? (ends.From, angle) : (OnPath(ends.From, ends.To, way), hasWay ? angle : 0);
    }

    Vector2 Origin() => sprite.Place is EffectPlace.Path or EffectPlace.Span ? before?.Anchor("body") ?? actor.Anchor("tip") : default;

    Vector2 OnPath(Vector2 from, Vector2 to, float way)
    {
        var point = Vector2.Lerp(from, to, way);
        // The bend is 0 at both ends and exactly Arc in the middle; minus is up on the canvas.
        return point with { Y = point.Y - sprite.Arc * 4 * way * (1 - way) };
    }

    /// <summary>How far this copy is from the others.</summary>
    Vector2 Spread(int copy, float time, ref float turn)
    {
        var move = Vector2.Zero;
        if (sprite.Fan is { } fan)
        {
            var step = (fan.Y - fan.X) / copies.Length;
            // Each copy keeps to its own part of the fan: with 0 to 360 degrees and 4 copies, copy
            // 1 lies between 108 and 162.
            var angle = fan.X + step * (copy + 0.5f + Between(copy, 2, -0.3f, 0.3f));
            var (sine, cosine) = MathF.SinCos(angle * MathF.PI / 180);
            var distance = Track("out", time, 0) * Between(copy, 3, 0.75f, 1.2f);
            move += new Vector2(distance * cosine, distance * sine * sprite.Flat);
            if (sprite.AimsOutward) turn += angle;
        }
        if (sprite.Area is { } area)
            move += new Vector2(area.X * ((copy * 0.618f + 0.31f) % 1 * 2 - 1), area.Y * Between(copy, 4, -1, 1));
        if (sprite.Sides is { } sides)
            move.X += (sides.X + (sides.Y - sides.X) * (copy * 0.382f % 1)) * (copy % 2 == 1 ? 1 : -1);
        return move;
    }

    float Track(string name, float time, float otherwise) => sprite.At(name, time, otherwise);

    /// <summary>Chance that stays the same from frame to frame.</summary>
    float Between(int copy, int use, float least, float most)
    {
        // Each purpose needs its own number for use, or its values would rise and fall together
        // with another's.
        var bits = (uint)(seed * 97 + copy * 7 + use * 131 + 1) * 2654435761u;
        bits ^= bits >> 15;
        bits *= 2246822519u;
        bits ^= bits >> 13;
        return least + (most - least) * (bits / (float)uint.MaxValue);
    }
}
