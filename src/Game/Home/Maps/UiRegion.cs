using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The view of a region on a map: its ground, the way through it and the battles on that way.</summary>
public partial class UiRegion : Component
{
    public static readonly Vector2 Size = new(2400, 1080);
    const float SideDistance = 190;

    /// <summary>So much beyond the view is covered by the screen's panel.</summary>
    const float UnderPanel = 400;

    /// <summary>How much farther than the land its near edge goes.</summary>
    const float Ahead = 0.25f;

    /// <summary>Pictures that are kept only while the region is on its map.</summary>
    public string[] usedAtlases = [];
    protected List<BattleNode> battleNodes = [];
    readonly List<BattleNode> sideNodes = [];
    Image? ground, way, edge;

    public RectTransform Rect => (RectTransform)Transform;
    public RegionData? RegionData { get; private set; }

    /// <summary>Those on the way and those beside it.</summary>
    public IEnumerable<BattleNode> BattleNodes => battleNodes.Concat(sideNodes);

    /// <summary>Where on the map it begins.</summary>
    public Vector2 Start { get => Rect.Position; set => Rect.Position = value; }

    protected static BattleHistoryManager? History => UserInfo.Get()?.GetBattleHistoryManager();

    protected override void OnCreated()
    {
        foreach (var atlas in usedAtlases) DLCManager.GetInstance()?.RetainAtlas(atlas);
    }

    protected override void OnDestroyed()
    {
        foreach (var atlas in usedAtlases) DLCManager.GetInstance()?.ReleaseAtlas(atlas);
        if (edge.Exists()) edge.Object.Destroy();
    }

    /// <summary>What stands before everybody in its battles passes by before the map too.</summary>
    /// <param name="edges">Holds those of all regions. It goes farther than the land, so each needs more room there.</param>
    public virtual void AddDepth(MapDepth depth, SceneObject edges)
    {
        if (edge is null) return;
        edges.Add(edge.At(Align.TopLeft, Start.X * (1 + Ahead), Size.Y - edge.Rect.Height).Object);
        depth.Add(edges, new(Ahead, 0));
    }

    public virtual void Init(RegionData region, Action<BattleNode> tapped)
    {
        RegionData = region;
        foreach (var (place, battle) in places.Zip(region.GetBattleDatas().OfType<BattleData>()))
        {
            var node = MakeNode(battle.nodeType, place);
            battleNodes.Add(node);
            Object.Add(node.Object);
            if (node.view is UiBattleNodeCastle lord) Object.Add(lord.Light.Object, at: Object.Children.ToList().IndexOf(battleNodes[0].Object));
            node.SetBattleData(battle);
            node.Tapped += tapped;
        }
        foreach (var battle in region.sideBattles) AddSideNode(battle, tapped);
        if (region.mode == BattleModeEnum.NORMAL && battleNodes.Count > 0 && IsReached(battleNodes[0])) AddIdleBattle(region);
        UpdateBattleProgress();
    }

    public bool CanStartBattle(BattleData battle) => History?.IsUnlocked(battle) == true;

    public virtual BattleNode? GetBattleNode(int battleId) => BattleNodes.FirstOrDefault(node => node.GetBattleData()?.internalId == battleId);

    /// <summary>The node's middle on the map.</summary>
    public Vector2 PlaceOf(BattleNode node) => Start + node.Place;

    /// <summary>A part of the map, in the coordinates of this region.</summary>
    public SKRect Part(SKRect ofMap) => SKRect.Create(ofMap.Left - Start.X, ofMap.Top - Start.Y, ofMap.Width, ofMap.Height);

    /// <summary>Where the player's toy stands before that battle.</summary>
    public Vector2 CrownOf(BattleNode node) => PlaceOf(node) + node.view.Crown;

    public virtual void UpdateBattleProgress()
    {
        foreach (var node in BattleNodes) node.Select(false);
        ShowWay(battleNodes.FindLast(IsReached) is not { } last ? 0 : last == battleNodes[^1] && History!.IsBattleFinished(last.GetBattleData()!) ? Size.X : last.Place.X);
    }

    /// <summary>The battle to fight next; in a region that is done, the last one.</summary>
    public virtual BattleNode? GetCurrentBattleNode() =>
        battleNodes.Find(node => IsReached(node) && !History!.IsBattleFinished(node.GetBattleData()!)) ?? battleNodes.FindLast(IsReached);

    /// <summary>The player looks at this part of it, in its own coordinates. Battles outside of that would peep out beside the panels of the screen.</summary>
    public virtual void Look(SKRect seen)
    {
        foreach (var node in BattleNodes) node.Object.IsActive = node.Place.X + UiBattleNodeCastle.Wings > seen.Left && node.Place.X - UiBattleNodeCastle.Wings < seen.Right;
        if (idleBattle is not { Rect: var field } || !isHere) return;
        idleBattle.Object.IsActive = field.Position.X + field.Width > seen.Left && field.Position.X < seen.Right;
        idleBattle.ShowUpTo(seen.Right + UnderPanel - field.Position.X);
    }

    /// <summary>Nothing follows on the map: what lies behind the panels at its end looks like this region.</summary>
    public void EndHere() => Mirror(1);

    /// <summary>Nothing lies before it: what is seen when the player pulls the map past its beginning looks like this region, too.</summary>
    public void BeginHere() => Mirror(-1);

    /// <summary>The way is gone from the left edge up to there.</summary>
    public void ShowWay(float until)
    {
        if (way is not null) way.Fill = Math.Clamp(until / Size.X, 0, 1);
    }

    /// <summary>Paints its pictures for this size beside the game, so that no frame waits for them.</summary>
    public void Prepare(float zoom, Action ready)
    {
        var pixels = Size * zoom * Canvas.PixelsPerUnit;
        Picture[] pictures = [.. Object.All<Image>(alsoInactive: true).Where(image => image.Rect.Size == Size).Select(image => image.Picture).OfType<Picture>().Distinct()];
        var (near, length) = (edge?.Picture, (edge?.Rect.Size ?? default) * zoom * Canvas.PixelsPerUnit);
        World.Current.Assets.DoBeside(() =>
        {
            foreach (var picture in pictures) Paint(picture, pixels);
            if (near is not null) Paint(near, length);
        }, ready);

        static void Paint(Picture picture, Vector2 size) => picture.Raster((int)MathF.Round(size.X), (int)MathF.Round(size.Y));
    }

    protected bool IsReached(BattleNode node) => node.GetBattleData() is { } battle && CanStartBattle(battle);

    /// <summary>Lords are large.</summary>
    static float RoomBetween(BattleNode node, Vector2 place) => Vector2.Distance(node.Place, place) - (node.view is UiBattleNodeCastle ? UiBattleNodeCastle.Wings / 2 : 0);

    /// <summary>A short path leads there from the battle that opens it, to where most room is.</summary>
    void AddSideNode(BattleData battle, Action<BattleNode> tapped)
    {
        if (battle.unlockConditions is not [{ battleId: var opener }, ..] || GetBattleNode(opener) is not { } from) return;
        History?.RegisterRegion(battle.regionDataId);
        History?.CheckUnlockedBattles(battle.regionDataId, registerNewUnlocks: false);
        var place = Enumerable.Range(0, 12).Select(i => MathF.SinCos(i * MathF.Tau / 12)).Select(turn => from.Place + new Vector2(turn.Cos, turn.Sin) * SideDistance)
            .Where(static place => place.Y is > 380 and < 880 && place.X is > 90 and < 2310).MaxBy(place => BattleNodes.Min(node => RoomBetween(node, place)));
        var path = Ui.Make(new SidePath { From = from.Place, To = place }, []).Size(Size.X, Size.Y).At(Align.TopLeft);
        Object.Add(path.Object, at: Object.Children.ToList().IndexOf(battleNodes[0].Object));
        var node = UiBattleNodeSide.Make(place, battle.levelStructure is null ? "currency-dust" : "aim-auto");
        sideNodes.Add(node);
        Object.Add(node.Object);
        node.SetBattleData(battle);
        node.Tapped += tapped;
    }
}
