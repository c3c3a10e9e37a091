/*
 * Carries collected blocks from a queue to the chest. Advance lets them onto the belt one at a
 * time, and each falls to the belt, rides right and hops; Sent is called when the hop ends.
 * IsEmpty covers both queue and riders, so it turns true only after the last block has left the
 * belt.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The belt below the shelf: what was collected rides on it, one after the other, and hops into the chest.</summary>
sealed class BrickTreadmill
{
    const float minimalTime = 0.05f, Speed = 6, Top = -1.32f, End = 4.9f, HopTime = 0.35f, MostHigh = 0.5f;
    static readonly Vector2 start = new(-1.45f, -0.75f);
    public static readonly Vector2 Chest = new(6.43f, -2.24f);

    static readonly Picture open = Pictures.Get("world/chest-common-open"), front = Pictures.Get("world/chest-common-front");

    readonly List<Rider> riders = [];
    readonly Queue<BrickBlock> queue = [];
    float timer, hop;

    sealed class Rider(BrickBlock brick)
    {
        public BrickBlock Brick => brick;
        public Vector2 Place;
        public float Fall, Hop;
    }

    /// <summary>It lies in the chest.</summary>
    public Action<BrickBlock>? Sent { get; set; }
    public bool IsEmpty => riders.Count == 0 && queue.Count == 0;

    public void AddBrick(BrickBlock brick) => queue.Enqueue(brick);

    public void Clear()
    {
        riders.Clear();
        queue.Clear();
    }

    public void Advance(float seconds)
    {
        hop = MathF.Max(0, hop - seconds * 5);
        // The timer runs on below zero while nobody waits, so a block that comes later starts at
        // once; in a crowd they keep at least minimalTime apart.
        if ((timer -= seconds) < 0 && queue.TryDequeue(out var next))
        {
            timer = minimalTime;
            riders.Add(new Rider(next) { Place = start });
        }
        // Backwards, because riders are removed on the way.
        for (var i = riders.Count - 1; i >= 0; i--)
        {
            var rider = riders[i];
            // Place is the middle of the block, so half its drawn height is added: a block of 1 by
            // 1 is drawn at 0.5 and rests at -1.07.
            var floor = Top + SizeOf(rider.Brick) * rider.Brick.Size.Y / 2;
            if (rider.Hop > 0 || rider.Place.X >= End)
            {
                if ((rider.Hop += seconds / HopTime) < 1) continue;
                // Removed before Sent is called, so whoever listens finds IsEmpty already true
                // after the last one.
                riders.RemoveAt(i);
                hop = 1;
                Sent?.Invoke(rider.Brick);
            }
            else if (rider.Place.Y > floor) rider.Place.Y = MathF.Max(floor, rider.Place.Y - (rider.Fall += 30 * seconds) * seconds);
            else rider.Place.X += Speed * seconds;
        }
    }

    public void Draw(SKCanvas canvas)
    {
        // The chest gets wider and flatter when a block lands, and is back in shape after 0.2
        // seconds.
        var size = new Vector2(0.0081f * (1 + 0.07f * hop), 0.0081f * (1 - 0.1f * hop));
        canvas.DrawPicture(open, Chest, size);
        foreach (var rider in riders)
        {
            var at = rider.Hop <= 0 ? rider.Place : Vector2.Lerp(rider.Place, Chest + new Vector2(0, 0.7f), rider.Hop) + new Vector2(0, 1.1f * MathF.Sin(rider.Hop * MathF.PI));
            BrickPaint.Block(canvas, rider.Brick, at, rider.Hop * 200, new Vector2(SizeOf(rider.Brick)), 0);
        }
        // The front comes last, so that blocks sink behind it into the chest.
        canvas.DrawPicture(front, Chest, size);
    }

    /// <summary>
    /// Shrinks large blocks and never enlarges small ones: 2 by 0.5 counts as 1.4 and is drawn at
    /// about 0.36.
    /// </summary>
    static float SizeOf(BrickBlock brick) => MathF.Min(1, MostHigh / MathF.Max(brick.Size.Y, brick.Size.X * 0.7f));
}
