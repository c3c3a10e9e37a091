namespace TinAndThread;

/// <summary>The toy that joins the player after a battle, seen from afar.</summary>
public sealed class FeaturedReward : Component
{
    const float Size = 82;

    /// <summary>None when no toy joins.</summary>
    public static FeaturedReward? Of(BattleData battle)
    {
        var toy = battle.GetFeaturedLoots(includeFirstLoot: true).Select(loot => loot.lootData.GetFeatureItem()).OfType<UnitItemData>().FirstOrDefault()?.playableUnitDataV2;
        if (toy is null) return null;
        var face = LoadedImage.Icon(Size, Size);
        face.LoadIcon(toy.MenuIcon, null, toy.menuIconOffset, toy.menuIconScale);
        return Ui.Medallion(Size, face.icon!).At(Align.TopRight, 34, -34).With(new FeaturedReward());
    }
}
