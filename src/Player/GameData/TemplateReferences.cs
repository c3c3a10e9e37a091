/*
 * Gives each kind of template its own type over a plain id, so that the compiler rejects a chest
 * id where a shop item is expected. Being records of different types, two references with the same
 * id but different types are not equal.
 */
namespace TinAndThread;

// Ids of templates that records name. What they look like is the business of the screens.
public sealed record CastleFloorAssetReference(string id) : AssetReference(id);
public sealed record DailyLoginPopupAssetReference(string id) : AssetReference(id);
public sealed record FireMinigameDestructibleObjectAssetReference(string id) : AssetReference(id);
public sealed record GachaChestReference(string id) : AssetReference(id);
public sealed record PopupIapRewardReference(string id) : AssetReference(id);
public sealed record ShooterCharacterAssetReference(string id) : AssetReference(id);
public sealed record ShooterWeaponAssetReference(string id) : AssetReference(id);
/// <summary>
/// Type argument of SkillEffectFxWithTarget's base; whole skills use the next one.
/// </summary>
public sealed record SkillEffectFxComponentReference(string id) : AssetReference(id);
public sealed record SkillFxComponentReference(string id) : AssetReference(id);
public sealed record UIRegionAssetReference(string id) : AssetReference(id);
public sealed record UiShopItemReference(string id) : AssetReference(id);
public sealed record UiShopSectionReference(string id) : AssetReference(id);
/// <summary>
/// StaticGameConfigData holds one for the shared look of units.
/// </summary>
public sealed record UnitVisualConfigAssetReference(string id) : AssetReference(id);
