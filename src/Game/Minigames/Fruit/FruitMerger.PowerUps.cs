using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>What goes off in the jar.</summary>
public sealed partial class FruitMerger
{
    const float VicinityBombRadius = 1.4f;
    const int PopCornCount = 5;

    /// <summary>So many of a hundred merges leave a bomb. With more of them even the careless play for ever, and large fruits never grow.</summary>
    const int PowerUpGenerationRateOnMerge = 5;

    /// <summary>False where nothing goes off, so that the two may become a larger one.</summary>
    bool SetOff(FruitPowerUp powerUp, FruitType type, Vector2 at)
    {
        switch (powerUp)
        {
            case FruitPowerUp.ColorBomb or FruitPowerUp.RainbowColorBomb: ColorBomb(type, at); return true;
            case FruitPowerUp.VicinityBomb or FruitPowerUp.RainbowVicinityBomb: VicinityBomb(at); return true;
            case FruitPowerUp.RainbowPopCorn: PopCorn(at); return true;
            default: return false;
        }
    }

    /// <summary>Every fruit of that kind goes.</summary>
    void ColorBomb(FruitType type, Vector2 at)
    {
        Shake(4);
        Freeze(0.05f);
        foreach (var fruit in Burst(fruit => fruit.Kind.Type == type)) beams.Add((at, fruit.Now, sinceBegin));
    }

    /// <summary>Everything round it goes.</summary>
    void VicinityBomb(Vector2 at)
    {
        Shake(8);
        Freeze(0.05f);
        Specks.Burst(at, 40, 5, 0.12f, 0.7f, 3, default, SandPaint.Grains);
        Specks.Puff(at, VicinityBombRadius * 0.7f, new SKColor(0xfffff3dc));
        PlaygroundSounds.Play("minigames/boom", 1.2f);
        Burst(fruit => (fruit.Now - at).Length() < VicinityBombRadius + fruit.Kind.Radius * 0.5f);
        foreach (var fruit in fruits)
            if (!fruit.IsGone && fruit.Now - at is var away && away.Length() < VicinityBombRadius * 2.5f) fruit.Body!.Speed += Vector2.Normalize(away + new Vector2(0, 0.5f)) * 2.5f;
    }

    List<Fruit> Burst(Predicate<Fruit> goes)
    {
        var gone = fruits.FindAll(fruit => !fruit.IsGone && goes(fruit));
        foreach (var fruit in gone)
        {
            IncrementScore(fruit.Kind.Score, fruit.Now);
            Specks.Puff(fruit.Now, fruit.Kind.Radius, SKColors.White);
            fruit.Remove();
        }
        return gone;
    }

    /// <summary>A handful of small ones jumps out.</summary>
    void PopCorn(Vector2 at)
    {
        PlaygroundSounds.Play("minigames/pop");
        for (var i = 0; i < PopCornCount; i++)
        {
            SpawnFruit((FruitType)i, new((RandomHelper.GetNextSingle() - 0.5f) * 2 * (HalfWidth - 0.8f), MathF.Min(Rim + 0.2f, at.Y + 0.8f + i * 0.5f)), FruitPopBehavior.Spawn);
            fruits[^1].Body!.Speed = new(0, 3);
        }
    }
}
