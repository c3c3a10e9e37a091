/*
 * Turns the data of a VIP level into lines of text, in the order in which the popup lists them.
 * Perks held in lists give a line for each entry, single values only one when above zero.
 */
namespace TinAndThread;

/// <summary>What a level brings, in words.</summary>
static class VipPerks
{
    /// <summary>
    /// Only an unlocked shop travels with its line; VipPopup makes such a line touchable, and the
    /// others stay plain text.
    /// </summary>
    public static IEnumerable<(TextProvider.LocaInfo Text, ShopData? Shop)> Of(VipLevel level) =>
    [
        .. level.idleBoosts.Select(boost => Line("VIP_IDLE_BOOST", Name(boost.item), Percent(boost.value))),
        .. When(level.idleAfk > 0, Line("VIP_IDLE_AFK", $"{level.idleAfk / 60}")),
        .. level.maxCurrency.Select(boost => Line("VIP_MAX_CURRENCY_BOOST", Name(GameDataManager.Current!.GetCurrencyItemData(boost.currency)!), $"{boost.value}")),
        .. When(level.castleSoulBoost > 0, Line("VIP_CASTLE_BOOST", Percent(level.castleSoulBoost))),
        .. When(level.crushBoost > 0, Line("VIP_CONVERSION_BOOST", Percent(level.crushBoost))),
        .. level.missionBoosts.Select(boost => Line("VIP_MISSIONS_BOOST", Name(boost.item), Percent(boost.value))),
        .. level.adBypass.Select(ad => Line("VIP_AD_" + ad)),
        .. level.shopAdBypass.Select(shop => Line("VIP_AD_SHOP", TextProvider.GetText(shop.nameLoca))),
        .. level.triesBoosts.Select(boost => Line($"VIP_{boost.eventType}_TRY_BOOST", $"{boost.value}")),
        .. level.shopUnlock.Select(shop => (Line("VIP_SHOP_UNLOCK_BOOST", TextProvider.GetText(shop.nameLoca)).Text, (ShopData?)shop)),
        .. When(level.addMaxSpeed > 0, Line("VIP_SPEED_BOOST_" + level.addMaxSpeed)),
    ];

    static (TextProvider.LocaInfo Text, ShopData? Shop) Line(string key, params string[] inputs) => (new(key, [.. inputs]), null);
    /// <summary>
    /// The line is an argument, so it is built even when it is then dropped; building it must work
    /// for a zero value too.
    /// </summary>
    static (TextProvider.LocaInfo, ShopData?)[] When(bool isThere, (TextProvider.LocaInfo, ShopData?) line) => isThere ? [line] : [];
    static string Name(ItemData item) => TextProvider.GetText(item.nameLoca);
    /// <summary>
    /// Gives the number without a percent sign, with one decimal at most: 0.125 becomes 12.5 and
    /// 0.1 becomes 10.
    /// </summary>
    static string Percent(float share) => (share * 100).ToString("0.#", TextProvider.NumberFormat);
}
