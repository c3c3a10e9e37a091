using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Makes a look for battles out of every figure of the content.</summary>
public static class UnitLooks
{
    const string StandInFigure = "dust-bunny";
    const float HeroHeight = 300;

    /// <summary>A look is asked for by the name of its figure.</summary>
    public static void Provide(World world)
    {
        foreach (var id in FigureLibrary.Current.LookIds) world.Assets.Add(new Template(id, () => Build(id)));
    }

    /// <summary>For a unit whose own look cannot be had.</summary>
    public static Template<UnitVisualConfig> StandIn() => Of(StandInFigure);
    public static Template<UnitVisualConfig> Of(string figure) => new(figure, () => Build(figure));

    static SceneObject Build(string id)
    {
        var figure = new Figure(id);
        var (box, size) = (figure.Look.Box, figure.Look.Size);
        var (height, reach) = (-box.Top * size, figure.Look.Rig.Name == "toy" ? 105 * size : box.Width / 2 * size);
        var listener = new UnitAnimationEventListener();
        var look = new UnitVisualConfig
        {
            skeleton = figure,
            unitAnimationEventListener = listener,
            ultimateGraph = figure.Look,
            hitFxBounds = new SKRect(-reach * 0.4f, -height * 0.15f, reach * 0.4f, height * 0.15f),
        };
        var root = new SceneObject(id, new Transform { Scale = new Vector2(ScaleOf(height)) }, look, listener);
        look.unitGraphObject = root.Add(new SceneObject("Figure", figure));
        look.targetPoint = Place("Target", reach, 0);
        look.attackRange = Place("Reach", 100 * size, 0);
        look.lifeBarPosition = Place("LifeBar", 0, -height * 0.92f - 14);
        look.textPosition = Place("Text", 0, -height * 0.8f);
        look.hitFxPosition = Place("Hits", 0, -height * 0.45f);
        foreach (var layer in Enum.GetValues<FxLayerEnum>())
            look.fxAttachNodes[(int)layer] = Place(layer.ToString(), 0, ((int)layer / 2) switch { 0 => -height * 0.45f, 1 => 0, _ => -height });
        UnitLookFeedbacks.Add(look, root, reach);
        return root;

        Transform Place(string name, float x, float y) => root.Add(new SceneObject(name, new Transform { Position = new Vector2(x, y) })).Transform;
    }

    /// <summary>Small foes stand clearly taller and kings a little lower than they are drawn, so that all are well seen.</summary>
    internal static float ScaleOf(float height) => MathF.Pow(HeroHeight / height, height < HeroHeight ? 0.45f : 0.17f);
}
