using System.Collections;
using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A marble or a fruit that a beaten foe has dropped. It bounces to the ground beside him, lies there, and later flies to the player.</summary>
public sealed class BattleFruitDrop : Renderer
{
    const float SpawnAnimDuration = 0.5f, HeightFactor = 170, MinDistance = 100, MaxDistance = 150, Radius = 20;

    /// <summary>It flies so far in so many seconds.</summary>
    const float DistanceRef = 1000, DurationRef = 0.5f;
    static readonly SKPaint shadow = new() { Color = new SKColor(0x55170f30), IsAntialias = true };

    readonly FruitAssetFactory? factory;
    readonly SceneObject? visual;
    float height;
    bool hasLanded;

    public BattleFruitDrop(MiniGameItemInitSettings settings) => minigameSettings = settings;

    /// <summary>The fruit looks as the factory makes it, and goes back there in the end.</summary>
    public BattleFruitDrop(FruitType type, FruitAssetFactory factory) => (FruitType, this.factory, visual) = (type, factory, factory.GetLootVisual(type));

    /// <summary>What it is in the game between the waves; none for a fruit.</summary>
    public readonly MiniGameItemInitSettings? minigameSettings;
    public FruitType FruitType { get; } = FruitType.None;

    /// <summary>Drawn with those who stand there.</summary>
    public override float Depth => -Transform.WorldPosition.Y;

    protected override void OnCreated()
    {
        if (visual is not null) Object.Add(visual);
    }

    public void DropOnField(Vector2 from)
    {
        Transform.WorldPosition = from;
        var side = RandomHelper.GetNext(2) * 2 - 1;
        var to = Transform.Position + new Vector2(side * float.Lerp(MinDistance, MaxDistance, RandomHelper.GetNextSingle()), 20 * RandomHelper.GetNextSingle());
        Transform.TweenPosition(to, SpawnAnimDuration);
        Tween.Start(SpawnAnimDuration, t =>
        {
            height = HeightFactor * (t < 0.65f ? Arc(t / 0.65f) : 0.25f * Arc((t - 0.65f) / 0.35f));
            hasLanded = t >= 1;
            if (visual is not null) visual.Transform.Y = -height - Radius;
        }).Of(Object);
    }

    /// <summary>Once it lies on the ground.</summary>
    public void MoveToTarget(Func<Vector2> target, Action<BattleFruitDrop> arrived) => StartRoutine(Fly(target, arrived));

    IEnumerator Fly(Func<Vector2> target, Action<BattleFruitDrop> arrived)
    {
        yield return Wait.Until(() => hasLanded);
        yield return Wait.Seconds(0.15f * RandomHelper.GetNextSingle());
        var from = Transform.WorldPosition;
        var isThere = false;
        Tween.Start((target() - from).Length() / DistanceRef * DurationRef, t => Transform.WorldPosition = Vector2.Lerp(from, target(), t) - new Vector2(0, 90 * MathF.Sin(t * MathF.PI)))
            .Ease(Easing.In).Of(Object).Then(() => isThere = true);
        yield return Wait.Until(() => isThere);
        PlaygroundSounds.Play("minigames/plink", 1.2f + 0.3f * RandomHelper.GetNextSingle(), 0.7f);
        arrived(this);
    }

    /// <summary>It has been taken, or nobody wants it any more.</summary>
    public void Release()
    {
        if (visual is not null) factory!.ReleaseVisualPrefab(visual);
        Object.Destroy();
    }

    public override void Draw(SKCanvas canvas)
    {
        if (height >= 0 && hasLanded is false) canvas.DrawOval(0, 0, Radius * 0.8f, Radius * 0.25f, shadow);
        if (minigameSettings is null) return;
        var picture = SandPaint.Marbles[minigameSettings.colorIdx];
        var size = Radius * (minigameSettings.size > 0 ? minigameSettings.size / ElLevelBalls.R : 1);
        picture.Draw(canvas, new SKRect(-size, -height - 2 * size, size, -height));
    }

    static float Arc(float t) => 4 * t * (1 - t);
}
