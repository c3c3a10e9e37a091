using System.Numerics;

namespace TinAndThread;

/// <summary>What makes a battle worth the way, seen from afar: the toy that joins after it, or the pieces that every win there brings.</summary>
public sealed class FeaturedReward : Component
{
    const float Size = 82, OnFloor = 62, StampSize = 108, StampHeight = 156;

    Image? timer;

    /// <summary>There is more of it after the first win.</summary>
    public bool IsLasting { get; private init; }

    /// <summary>A clock says that there is nothing left of it today.</summary>
    public void RefreshTimer(bool isUsedUp) => NullCheck.SetActive(timer, isUsedUp);

    /// <summary>All that stands out on a floor of a climb, side by side.</summary>
    public static FeaturedReward? OfFloor(BattleData battle)
    {
        ItemData[] things = [.. battle.GetFeaturedLoots(includeFirstLoot: true).Select(static loot => loot.lootData.GetFeatureItem()).OfType<ItemData>().Where(static item => item.iconRef is not null)];
        if (things.Length == 0) return null;
        var row = Ui.Row(-10);
        foreach (var thing in things)
        {
            var icon = LoadedImage.Icon(OnFloor, OnFloor);
            icon.LoadIcon(thing.iconRef);
            row.Object.Add(Ui.Medallion(OnFloor, icon.icon!).Object);
        }
        return row.With(new FeaturedReward());
    }

    /// <summary>None when nothing stands out.</summary>
    public static FeaturedReward? Of(BattleData battle)
    {
        if (battle.GetFeaturedLoots(includeFirstLoot: false).Select(loot => loot.lootData).OfType<SimpleLootData>().FirstOrDefault()?.itemData is { } pieces)
        {
            var stamp = LoadedImage.Icon(StampSize, StampSize);
            stamp.LoadIcon(pieces.iconRef);
            var clock = Ui.Icon("mark-clock", 54).At(Align.BottomRight, 14, 10);
            stamp.Object.Add(clock.Object);
            // Over a lord hangs his crown, and later his lamp.
            var place = battle.nodeType == BattleNodeEnum.Type.CASTLE ? new Vector2(StampSize, -StampHeight + 24) : new Vector2(0, -StampHeight);
            return stamp.At(Align.Centre, place.X, place.Y).With(new FeaturedReward { IsLasting = true, timer = clock });
        }
        var toy = battle.GetFeaturedLoots(includeFirstLoot: true).Select(loot => loot.lootData.GetFeatureItem()).OfType<UnitItemData>().FirstOrDefault()?.playableUnitDataV2;
        if (toy is null) return null;
        var face = LoadedImage.Icon(Size, Size);
        face.LoadIcon(toy.MenuIcon, null, toy.menuIconOffset, toy.menuIconScale);
        return Ui.Medallion(Size, face.icon!).At(Align.TopRight, 34, -34).With(new FeaturedReward());
    }
}
