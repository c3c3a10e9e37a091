using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A way that leads upwards, floor by floor. It ends a little above the player: what lies higher is not built yet.</summary>
public abstract class ClimbRegion : UiRegion
{
    /// <summary>Floors above the one to fight on.</summary>
    const int Preview = 3;

    /// <summary>Here the way goes up.</summary>
    public const float Middle = 940;

    /// <summary>From one floor to the next, below the first and above the last.</summary>
    readonly record struct Measures(float Pitch, float Foot, float Head);

    Measures measures;

    protected float Pitch => measures.Pitch;
    protected float Foot => measures.Foot;
    protected float Height { get; private set; }
    protected int Shown { get; private set; }

    /// <summary>Made anew for each region of its kind.</summary>
    public static void ProvideClimbs(World world)
    {
        foreach (var tower in new[] { "tins", "blocks", "tales", "cards", "reels" })
            world.Assets.Add(new Template($"climbs/tower-{tower}", () => Make(new TowerRegion(tower))));
        world.Assets.Add(new Template("climbs/magic-bean", () => Make(new BeanRegion())));

        static SceneObject Make(ClimbRegion region) => Ui.Make(region, []).Size(Size.X, Size.Y).At(Align.TopLeft).Object;
    }

    /// <summary>What of it can be seen now.</summary>
    public static float HeightOf(RegionData region)
    {
        var measures = MeasuresOf(region);
        return MathF.Max(Size.Y, measures.Foot + measures.Pitch * ShownOf(region) + measures.Head);
    }

    static Measures MeasuresOf(RegionData region) => region.mode == BattleModeEnum.MAGIC_BEAN ? new(150, 250, 250) : new(200, 190, 250);
    static int ShownOf(RegionData region) => Math.Min(region.GetBattleIds().Count, (History?.GetLastBeatenBattleIndex(region) ?? 0) + 1 + Preview);

    public override void Init(RegionData region, Action<BattleNode> tapped)
    {
        (measures, Shown, Height) = (MeasuresOf(region), ShownOf(region), HeightOf(region));
        this.Height(Height);
        BuildBehind();
        base.Init(region, tapped);
        foreach (var (floor, battle) in region.GetBattleDatas().OfType<BattleData>().Take(Shown).Index())
        {
            var node = ClimbNode.Make(BuildFloor(floor, new Vector2(Middle, Height - Foot - Pitch * (floor + 0.5f))));
            battleNodes.Add(node);
            Object.Add(node.Object);
            node.SetBattleData(battle);
            node.Tapped += tapped;
        }
        BuildBefore(Shown == region.GetBattleIds().Count);
        UpdateBattleProgress();
    }

    /// <summary>Bookcases stand far behind, on both sides. They go down half as fast. A tower with a place of its own has none.</summary>
    public override void AddDepth(MapDepth depth, SceneObject edges)
    {
        if (GameDataManager.Current!.GetRegistryEventData().Records.OfType<TowerEventData>().Any(tower => tower.Region == RegionData && tower.BG is not null)) return;
        const float behind = -0.5f, width = 480, height = 540;
        var far = Ui.Layers().At(Align.TopLeft);
        var highest = (Height - Size.Y) * -behind - height;
        for (var y = Height - height; y > highest; y -= height)
            foreach (var x in (ReadOnlySpan<float>)[Middle - 1000, Middle + 500]) far.Object.Add(Ui.Picture("world/bookcase", width, height + 1).At(Align.TopLeft, x, y));
        Object.Add(far.Object, at: 0);
        depth.Add(far.Object, new(0, behind));
    }

    protected virtual void BuildBehind() { }
    protected abstract ClimbNode.Build BuildFloor(int floor, Vector2 place);
    protected virtual void BuildBefore(bool isWhole) { }

    public override void UpdateBattleProgress()
    {
        foreach (var node in battleNodes) node.Select(false);
    }

    /// <summary>Nobody lives where nobody looks.</summary>
    public override void Look(SKRect seen)
    {
        foreach (var node in battleNodes) node.Object.IsActive = node.Place.Y + Pitch > seen.Top && node.Place.Y - Pitch < seen.Bottom;
    }
}
