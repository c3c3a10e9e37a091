using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>
/// A bowl into which fruits of chance fall. What lies in it merges without any rules of a game. It is measured in units with y upwards: its object
/// says how large they are.
/// </summary>
public sealed class FruitDropper(float width) : Component
{
    const float Gravity = 14, Height = 20;

    public readonly record struct FruitPrefab(Template template, float weight);

    public List<FruitPrefab> fruits = [];
    public Vector2 spawnPoint = new(0, 6);

    public PhysicsWorld Bowl { get; } = new(Gravity);

    protected override void OnCreated()
    {
        var glass = new Surface(0.2f, 0.05f);
        Bowl.Add(this, default).AddBox(width + 2, 1, glass, new(0, -0.5f))
            .AddBox(1, Height, glass, new(-(width + 1) / 2, Height / 2)).AddBox(1, Height, glass, new((width + 1) / 2, Height / 2));
        if (fruits.Sum(static fruit => fruit.weight) == 0) Log.Warning("Total weight is zero. Please check fruit weights.");
    }

    protected override void OnFrame() => Bowl.Advance(Clock.Delta);

    /// <summary>One of the fruits, the heavier ones more often.</summary>
    public void DropFruit()
    {
        var (wanted, passed) = (RandomHelper.GetNextSingle() * fruits.Sum(static fruit => fruit.weight), 0f);
        foreach (var (template, weight) in fruits)
            if (wanted <= (passed += weight))
            {
                Put(template, spawnPoint);
                return;
            }
    }

    internal void Put(Template template, Vector2 place)
    {
        var fruit = template.Build();
        fruit.Transform.Position = place;
        Object.Add(fruit);
    }
}
