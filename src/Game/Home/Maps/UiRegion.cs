using System.Numerics;

namespace TinAndThread;

/// <summary>The view of a region on a map: its ground, the way through it and the battles on that way.</summary>
public partial class UiRegion : Component
{
    public static readonly Vector2 Size = new(2400, 1080);

    List<BattleNode> battleNodes = [];
    Image? way;
    PlayerToken? playerToken;

    public RectTransform Rect => (RectTransform)Transform;
    public RegionData? RegionData { get; private set; }
    public IReadOnlyList<BattleNode> BattleNodes => battleNodes;
    static BattleHistoryManager? History => UserInfo.Get()?.GetBattleHistoryManager();

    public void Init(RegionData region, Action<BattleNode> tapped)
    {
        RegionData = region;
        foreach (var (node, battle) in battleNodes.Zip(region.GetBattleDatas().OfType<BattleData>()))
        {
            node.SetBattleData(battle);
            node.Tapped += tapped;
        }
        if ((playerToken = PlayerToken.Make()) is not null) Object.Add(playerToken.Object);
        UpdateBattleProgress();
    }

    public bool CanStartBattle(BattleData battle) => History?.IsUnlocked(battle) == true;

    public BattleNode? GetBattleNode(int battleId) => battleNodes.Find(node => node.GetBattleData()?.internalId == battleId);

    public void UpdateBattleProgress()
    {
        foreach (var node in battleNodes) node.Select(false);
        ShowWay(battleNodes.FindLast(IsReached) is not { } last ? 0 : last == battleNodes[^1] ? Size.X : last.Place.X);
    }

    /// <summary>The battle to fight next; in a region that is done, the last one.</summary>
    public BattleNode? GetCurrentBattleNode() =>
        battleNodes.Find(node => IsReached(node) && !History!.IsBattleFinished(node.GetBattleData()!)) ?? battleNodes.FindLast(IsReached);

    /// <summary>Battles behind the panel beside the map would peep out at its other side.</summary>
    public void HideBeyond(float edge)
    {
        foreach (var node in battleNodes) node.Object.IsActive = node.Place.X - UiBattleNodeCastle.Wings < edge;
    }

    /// <summary>The player's toy stands on it.</summary>
    public void SelectBattleNode(BattleNode node, bool atOnce)
    {
        if (atOnce) playerToken?.StandOn(node.Place + node.view.Crown);
        else playerToken?.JumpTo(node.Place + node.view.Crown);
    }

    /// <summary>As it was before that battle was won.</summary>
    public void ShowBefore(BattleNode won, BattleNode? next)
    {
        won.view.SetStateLockedForBeatenAnim();
        if (next is null) return;
        next.view.SetStateLocked();
        ShowWay(won.Place.X);
    }

    /// <summary>The way is gone from the left edge up to there.</summary>
    public void ShowWay(float until)
    {
        if (way is not null) way.Fill = until / Size.X;
    }

    /// <summary>The toy walks from one battle to the next, and the way behind it is gone.</summary>
    public void Walk(BattleNode from, BattleNode to, float done)
    {
        playerToken?.Walk(from.Place + from.view.Crown, to.Place + to.view.Crown, done);
        ShowWay(float.Lerp(from.Place.X, to.Place.X, done));
    }

    bool IsReached(BattleNode node) => node.GetBattleData() is { } battle && CanStartBattle(battle);
}
