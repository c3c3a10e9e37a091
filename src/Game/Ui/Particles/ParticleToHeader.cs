using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>What flies when an item is earned.</summary>
public sealed class ParticleToHeader
{
    const float Area = 400;

    public int itemId;
    public Template<UIParticleRect>[] particlesToSpawn = [];

    /// <summary>A handful of its icons.</summary>
    public static ParticleToHeader Of(ItemData item, int count = 10) => new() { itemId = item.internalId, particlesToSpawn = [new(() => Burst(item.iconRef?.id ?? "ui/star-full", count))] };

    /// <summary>From where the item was shown to its counter. Hours of work fly as what they have brought.</summary>
    public static void Send(ItemData item, Component from, int count = 10)
    {
        if (Header.GetInstance() is not { } header) return;
        if (item is IdleHoursItem { resources: { } produced }) item = produced;
        ParticleMenuCreator.CreateParticle(Of(item, count).particlesToSpawn, item.internalId, header.Object, from.Transform is RectTransform rect ? rect.ToWorld(rect.Size / 2) : from.Transform.WorldPosition);
    }

    static UIParticleRect Burst(string picture, int count)
    {
        var system = new ParticleSystem
        {
            Picture = picture, Burst = count, Duration = 0.1f, PlaysOnAwake = false, Cycles = 0, Lifetime = new(0.7f, 1.1f), Speed = new(0.4f, 1.1f),
            Size = new(0.1f, 0.14f), Spin = new(-60f, 60f), Rotation = new(-20f, 20f), EndColour = SKColors.White,
        };
        return Ui.Make(new UIParticleRect(system), [], new LayoutElement { IsIgnored = true }).Size(Area, Area);
    }
}

/// <summary>Sends the rewards of a screen to the header.</summary>
public sealed class ParticlesSpawner : Component
{
    public ParticleToHeader[] toSpawn = [];
    Action<int, Vector2>? onSpawn;

    public void Init(Action<int, Vector2>? onSpawn) => this.onSpawn = onSpawn;

    /// <param name="position">In the window.</param>
    public void SpawnParticles(int itemId, Vector2 position)
    {
        if (toSpawn.FirstOrDefault(entry => entry.itemId == itemId) is { } entry && Header.GetInstance() is { } header)
            ParticleMenuCreator.CreateParticle(entry.particlesToSpawn, itemId, header.Object, position);
        onSpawn?.Invoke(itemId, position);
    }
}
