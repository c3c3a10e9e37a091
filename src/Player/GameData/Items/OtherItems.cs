namespace TinAndThread;

public sealed class EmptyItemData() : ItemData(ItemType.EMPTY)
{
    public override bool IsHidden => true;
}

/// <summary>Unlocks an offer.</summary>
public sealed class ShopItemData() : ItemData(ItemType.SHOP)
{
    public ShopData shopData = null!;

    public ShopData GetShopData() => shopData;
}

public sealed class FeatureUnlockItemData() : ItemData(ItemType.FEATURE_UNLOCK)
{
    public FeatureEnum featureType;

    public FeatureEnum GetFeatureType() => featureType;
}

public sealed class MinigameItemData() : ItemData(ItemType.MINIGAME);

/// <summary>Fills the chest of a mission list.</summary>
public sealed class MissionChestItemData() : ItemData(ItemType.MISSIONCHEST);

/// <summary>Opens something for a while.</summary>
public sealed class UnlockedItem() : ItemData(ItemType.UNLOCK)
{
    public int durationInMin;

    public override bool IsHidden => true;
    public int DurationInMin => durationInMin;
}

/// <summary>Hours of the idle production of another item.</summary>
public sealed class IdleHoursItem : ItemData
{
    public ItemData resources = null!;

    public IdleHoursItem() : base(ItemType.IDLE_HOURS) => fx = true;

    public ItemData Resources => resources;
}

public sealed class ModeLootData() : ItemData(ItemType.MODE);
