using System.Numerics;

namespace TinAndThread;

/// <summary>What makes a battle worth the way, seen from afar: the toy that joins after it, or the pieces that every win there brings.</summary>
public sealed class FeaturedReward : Component
{
    const float Size = 82, OnFloor = 62, StampSize = 108, StampHeight = 156;

    Image[] timers = [];

    /// <summary>There is more of it after the first win.</summary>
    public bool IsLasting { get; private init; }

    /// <summary>A clock says that there is nothing left of it today.</summary>
    public void RefreshTimer(bool isUsedUp)
    {
        foreach (var timer in timers) timer.Object.IsActive = isUsedUp;
    }

    /// <summary>All that stands out on a floor of a climb, side by side.</summary>
    public static FeaturedReward? OfFloor(BattleData battle)
    {
        ItemData[] things = [.. battle.GetFeaturedLoots(includeFirstLoot: true).Select(static loot => loot.lootData.GetFeatureItem()).OfType<ItemData>().Where(static item => item.iconRef is not null)];
        if (things.Length == 0) return null;
        var row = Ui.Row(-10);
        foreach (var thing in things)
        {
            var icon = IconOf(thing, OnFloor);
            // A whole toy brings its round frame along.
            row.Object.Add(thing is UnitItemData ? icon.Object : Ui.Medallion(OnFloor, icon).Object);
        }
        return row.With(new FeaturedReward());
    }

    /// <summary>One over the other, if there are several; none when nothing stands out.</summary>
    public static FeaturedReward? Of(BattleData battle)
    {
        ItemData[] pieces = [.. battle.GetFeaturedLoots(includeFirstLoot: false).Select(static loot => loot.lootData.GetFeatureItem()).OfType<ItemData>()];
        if (pieces.Length > 0)
        {
            Image[] clocks = [.. pieces.Select(static _ => Ui.Icon("mark-clock", 54).At(Align.BottomRight, 14, 10))];
            // Over a lord hangs his crown, and later his lamp.
            var place = battle.nodeType == BattleNodeEnum.Type.CASTLE ? new Vector2(StampSize, -StampHeight + 24) : new Vector2(0, -StampHeight);
            return Pile(pieces.Select((item, i) => Stamp(item, clocks[i])), StampSize).At(Align.Centre, place.X, place.Y).With(new FeaturedReward { IsLasting = true, timers = clocks });
        }
        UnitItemData[] toys = [.. battle.GetFeaturedLoots(includeFirstLoot: true).Select(static loot => loot.lootData.GetFeatureItem()).OfType<UnitItemData>()];
        return toys.Length == 0 ? null : Pile(toys.Select(static toy => IconOf(toy, Size)), Size).At(Align.TopRight, 34, -34).With(new FeaturedReward());
    }

    static T Pile<T>(IEnumerable<T> things, float step) where T : Component
    {
        T[] all = [.. things];
        for (var i = 1; i < all.Length; i++) all[0].Object.Add(all[i].At(Align.Centre, 0, -step * i).Object);
        return all[0];
    }

    static Image Stamp(ItemData item, Image clock)
    {
        var stamp = IconOf(item, StampSize);
        stamp.Object.Add(clock.Object);
        return stamp;
    }

    static Image IconOf(ItemData item, float size)
    {
        var icon = LoadedImage.Icon(size, size);
        icon.LoadIcon(item.iconRef);
        return icon.icon!;
    }
}
