/*
 * Tries out fruits without the jar's rules: a bowl that drops and merges them, a lamp that lights
 * up in answer, and loose drops that fly to a target. Open builds the bowl and links the lamp to
 * its feedback 0. Play lays out the drops, fills the bowl, then sends the drops off and waits
 * until all are destroyed.
 */
using System.Numerics;

namespace TinAndThread.Gallery;

/// <summary>Fruits outside of the jar: in a bowl where they merge without any rules, with a lamp that answers, and as what beaten foes leave.</summary>
public sealed class FruitBowlPage : GalleryPage
{
    const float Unit = 100, Width = 6;

    readonly FruitAssetFactory factory = new();
    FruitDropper bowl = null!;

    public override void Open()
    {
        Player.Begin();
        var scenes = World.Current.Scenes;
        scenes.Place(new SceneObject("Camera", new Transform { X = 960, Y = 540 }, new Camera { LeastWidth = 1920 }));
        scenes.Place(new SceneObject("Kitchen", new Transform { Z = 10 }, new Sprite("minigames/fruit/room")));
        var light = Ui.Glow(new(0x00ffd27a)).Size(1000, 1000).At(Align.Left, 20, 60);
        // The curve is 0 at the start, 1 halfway and 0 at the end, so the light swells and dies
        // away within 0.4 seconds.
        var lamp = light.With(new LightFeedback(light) { intensityOne = 0.6f, intensityCurve = static t => MathF.Sin(MathF.PI * t), duration = 0.4f });
        scenes.Place(Ui.Screen("Default", light));
        // The second number falls by one for each step up in the fruit's number.
        bowl = new FruitDropper(Width) { fruits = [.. factory.FruitAssetsConfigs.Where(static config => config.fruitType <= FruitType.Banana).Select(static config => new FruitDropper.FruitPrefab(config.gamePrefab, 4 - (int)config.fruitType))] };
        // The negative scale turns Y upwards: the bowl's point (2, 1) lies at (720, 840).
        scenes.Place(new SceneObject("Bowl", new Transform { X = 520, Y = 940, Scale = new Vector2(Unit, -Unit) }, bowl, new FeedbackPlayer(new() { { 0, () => lamp.Play() } })));
    }

    public override void Play(GalleryVisit visit)
    {
        var drops = Enum.GetValues<FruitType>().Where(static type => type != FruitType.None).Select(type => new BattleFruitDrop(type, factory)).ToList();
        for (var i = 0; i < drops.Count; i++)
        {
            World.Current.Scenes.Place(new SceneObject("Drop", drops[i]));
            // Four in a row, 200 apart: drop 5 goes to (1250, 500).
            drops[i].DropOnField(new(1050 + i % 4 * 200, 300 + i / 4 * 200));
        }
        for (var i = 0; i < 30; i++)
        {
            // Goes through -2, 0, 2, -1, 1 and starts over, which spreads the fruits the same way
            // on each run.
            bowl.spawnPoint.X = i * 7 % 5 - 2;
            bowl.DropFruit();
            visit.Host.RunSeconds(0.4f);
        }
        visit.Picture("merged");
        foreach (var drop in drops) drop.MoveToTarget(static () => new(1800, 60), static drop => drop.Release());
        visit.Host.RunSeconds(0.5f);
        visit.Picture("collected");
        visit.Host.Until(() => drops.TrueForAll(static drop => drop.IsDestroyed), "all drops have been taken", 200);
    }
}
