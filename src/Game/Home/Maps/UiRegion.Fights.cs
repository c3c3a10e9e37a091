using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The toys who don't walk with the player fight near him, where all of them and their chest are seen.</summary>
public partial class UiRegion
{
    /// <summary>Of the view, covered by the screen's header, the button below it at the left, and those in its lower corners.</summary>
    const float Header = 150;
    static readonly Vector2 underHeader = new(345, 275), corner = new(134, 134);

    const float Margin = 30, Step = 30, Lowest = 1010, EnoughRoom = 40;
    const float NodeSize = 75, LordSize = 140, LightHeight = 190, TokenSize = 65, WayWidth = 5;

    IdleBattle? idleBattle;
    bool isHere;

    void AddIdleBattle(RegionData region)
    {
        if (IdleBattle.Make(region) is not { } battle) return;
        idleBattle = battle.At(Align.TopLeft);
        battle.Object.IsActive = false;
        Object.Add(battle.Object);
    }

    /// <param name="node">Where the player stands; none when that is in another region.</param>
    /// <param name="seen">What he sees from there, in the coordinates of this region.</param>
    public void FightNear(BattleNode? node, SKRect seen)
    {
        isHere = node is not null;
        if (idleBattle is null) return;
        if (node is not null)
        {
            var taken = TakenPlaces(node).ToList();
            float RoomAt(Vector2 place) => IsCovered(place, seen) ? float.MinValue : Math.Min(EnoughRoom, taken.Min(thing => DistanceTo(place, thing.Middle) - thing.Size));
            if (RoomAt(idleBattle.Rect.Position) < 0)
                idleBattle.GoTo((from y in Steps(Lowest - IdleBattle.Height, seen.Top + Header) from x in Steps(Size.X - IdleBattle.Width - Margin, Margin) select new Vector2(x, y)).MaxBy(RoomAt));
        }
        idleBattle.Object.IsActive = isHere;
    }

    static IEnumerable<float> Steps(float from, float to)
    {
        for (var at = from; at >= to; at -= Step) yield return at;
    }

    static bool IsCovered(Vector2 place, SKRect seen)
    {
        var isLow = place.Y + IdleBattle.Height > seen.Bottom - corner.Y;
        var (left, right) = (isLow ? corner.X : place.Y < seen.Top + underHeader.Y ? underHeader.X : Margin, isLow ? corner.X : Margin);
        return place.Y < seen.Top + Header || place.X < seen.Left + left || place.X + IdleBattle.Width > seen.Right - right;
    }

    /// <summary>All that nobody should stand before: the battles, the player's toy and the way.</summary>
    IEnumerable<(Vector2 Middle, float Size)> TakenPlaces(BattleNode here)
    {
        foreach (var node in BattleNodes)
        {
            yield return (node.Place, node.view is UiBattleNodeCastle ? LordSize : NodeSize);
            if (node.view is UiBattleNodeCastle) yield return (node.Place - new Vector2(0, LightHeight), NodeSize);
        }
        for (var high = TokenSize; high < 3 * TokenSize; high += TokenSize) yield return (here.Place + here.view.Crown - new Vector2(0, high), TokenSize);
        foreach (var (from, to) in battleNodes.Zip(battleNodes.Skip(1)))
            for (var gone = 0.25f; gone < 1; gone += 0.25f) yield return (Vector2.Lerp(from.Place, to.Place, gone), WayWidth);
    }

    /// <summary>From the edge of the fight, less than 0 inside of it.</summary>
    static float DistanceTo(Vector2 place, Vector2 point)
    {
        var half = new Vector2(IdleBattle.Width, IdleBattle.Height) / 2;
        var beyond = Vector2.Abs(point - place - half) - half;
        return Vector2.Max(beyond, default).Length() + Math.Min(0, Math.Max(beyond.X, beyond.Y));
    }
}
