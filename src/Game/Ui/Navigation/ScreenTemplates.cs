namespace TinAndThread;

/// <summary>
/// Which screen types are menus and which are popups, and what builds them: the templates "menus/TYPE" and "popups/TYPE".
/// One that has none yet shows its name and the way back, so that every way through the game can be walked.
/// </summary>
public static class ScreenTemplates
{
    static readonly HashSet<ScreenType> rebuiltMenus =
    [
        ScreenType.HOME, ScreenType.UNIT_LIST, ScreenType.UNIT_DETAIL, ScreenType.SETTINGS, ScreenType.SHOP, ScreenType.CONCIERGE, ScreenType.INBOX,
        ScreenType.MIRROR, ScreenType.MAGIC_BEAN, ScreenType.ITEM_OPENING, ScreenType.MINIGAME_LIST, ScreenType.NEW_UNIT, ScreenType.MISSIONS,
        ScreenType.MULTIPLE_GACHA_OPENING, ScreenType.CASTLE, ScreenType.WORLD_MAP, ScreenType.FIND_SHARD, ScreenType.RULES_REWARDS_MENU,
        ScreenType.EVENTS, ScreenType.HERO_EVENT, ScreenType.SEASON_PASS, ScreenType.GEAR_OVERVIEW, ScreenType.FIND_GEAR, ScreenType.MINING,
        ScreenType.LINKED_LVL, ScreenType.SPECIAL_EVENT, ScreenType.EVENT_DIFFICULTY, ScreenType.GUILD_HALL, ScreenType.EVENT_PASS,
        ScreenType.LEADERBOARD_HISTORY, ScreenType.FACTION_TOWER, ScreenType.FACTION_TOWER_HUB, ScreenType.CUSTOM_PACK, ScreenType.PVP_MENU,
        ScreenType.PVP_DEFENSE, ScreenType.PVP_OPPONENTS, ScreenType.STORY_MAP, ScreenType.CHAPTER_MENU, ScreenType.HANGAR_MENU,
        ScreenType.GUNS_CUSTOM_UNILT_LIST,
    ];

    /// <summary>Menus that a change of scene leaves behind.</summary>
    static readonly HashSet<ScreenType> passingMenus =
    [
        ScreenType.EDIT_TEAM, ScreenType.EDIT_TEAM_CASTLE, ScreenType.GACHA_RATES_DETAILS, ScreenType.CRUSH_MACHINE, ScreenType.PORTAL_PRODUCT_PAGE,
        ScreenType.PORTAL_MENU, ScreenType.PORTAL_SETTINGS, ScreenType.PVP_EVENTPASS, ScreenType.PVP_GOALS,
    ];

    static readonly HashSet<ScreenType> popups =
    [
        ScreenType.BATTLE_RESULT, ScreenType.GENERIC_ERROR_POPUP, ScreenType.IDLE_POPUP, ScreenType.SHOP_CONFIRMATION_POPUP, ScreenType.SHOP_RESULT_POPUP,
        ScreenType.LEVEL_UP_POPUP, ScreenType.BATTLE_PAUSE_POPUP, ScreenType.SKILL_CARD_POPUP, ScreenType.SKILL_LIST_POPUP, ScreenType.SKILL_UP_POPUP,
        ScreenType.MORE_DETAILS_POPUP, ScreenType.INBOX_MESSAGE_POPUP, ScreenType.TERM_POPUP, ScreenType.MINIGAME_UNLOCK, ScreenType.RATING_POPUP,
        ScreenType.RATING_UPDATE_POPUP, ScreenType.INSTANT_FIGHT_POPUP, ScreenType.INSTANT_FIGHT_RESULT_POPUP, ScreenType.DAILY_LOGIN_POPUP,
        ScreenType.CASTLE_BATTLE_POPUP, ScreenType.CASTLE_DETAIL_POPUP, ScreenType.CASTLE_CHOOSE_BLESSING_POPUP, ScreenType.CASTLE_BLESSING_LIST_POPUP,
        ScreenType.CASTLE_POTION_POPUP, ScreenType.PROFILE_POPUP, ScreenType.PROFILE_RENAME_POPUP, ScreenType.PROFILE_PICTURE_POPUP, ScreenType.PROMO_POPUP,
        ScreenType.UNLOCK_POPUP, ScreenType.VIP_POPUP, ScreenType.HERO_EVENT_ENDING, ScreenType.SCORE_DETAIL, ScreenType.SEASON_PASS_PURCHASE,
        ScreenType.CRUSH_MACHINE_CONFIRM_POPUP, ScreenType.MINING_INSTANT_FIGHT_POPUP, ScreenType.UNIT_SELECTION, ScreenType.CONFIRM_POPUP,
        ScreenType.DIVINE_AURA_POPUP, ScreenType.EVENT_POTION_POPUP, ScreenType.GUILD_PROFILE_POPUP, ScreenType.GUILD_CREATION_POPUP,
        ScreenType.GUILD_MANAGE_POPUP, ScreenType.GUILD_SEARCH_POPUP, ScreenType.GUILD_RENAME_POPUP, ScreenType.GUILD_ICON_POPUP,
        ScreenType.GUILD_ANNOUNCEMENT_POPUP, ScreenType.GUILD_SETTINGS_POPUP, ScreenType.WORLD_MAP_POPUP, ScreenType.GUILD_APPLICATIONS_POPUP,
        ScreenType.GUILD_MAIL_POPUP, ScreenType.LEADERBOARD_CONTRIBUTION_POPUP, ScreenType.IMAGE_VIEWER, ScreenType.LANGUAGE_POPUP,
        ScreenType.HERO_EVENT_BOOST_POPUP, ScreenType.CONFIRM_TEXT_POPUP, ScreenType.INFOS_POPUP, ScreenType.REDEEM_CODE_POPUP,
        ScreenType.RULES_REWARDS_POPUP, ScreenType.INTRO_REGION_POPUP, ScreenType.BATTLE_REVIVE_POPUP,
    ];

    /// <summary>Screens that look like another one and differ in their arguments.</summary>
    static readonly Dictionary<ScreenType, ScreenType> sharedWith = new()
    {
        [ScreenType.EDIT_TEAM_CASTLE] = ScreenType.EDIT_TEAM,
        [ScreenType.FIND_GEAR] = ScreenType.FIND_SHARD,
        [ScreenType.INSTANT_FIGHT_RESULT_POPUP] = ScreenType.SHOP_RESULT_POPUP,
    };

    public static IEnumerable<ScreenType> Menus => rebuiltMenus.Concat(passingMenus);
    public static IEnumerable<ScreenType> Popups => popups;

    public static bool IsRebuilt(ScreenType type) => rebuiltMenus.Contains(type);

    public static Template? FindMenu(ScreenType type) =>
        rebuiltMenus.Contains(type) || passingMenus.Contains(type) ? Find("menus/", type, GeneralMenu.Template) : null;

    public static Template? FindPopup(ScreenType type) => popups.Contains(type) ? Find("popups/", type, GeneralPopup.Template) : null;

    /// <summary>False for a menu that shows only its name so far.</summary>
    public static bool IsBuilt(ScreenType menu) => World.Current.Assets.GetTemplate(IdOf("menus/", menu)) is not null;

    static Template Find(string folder, ScreenType type, Func<SceneObject> general) =>
        World.Current.Assets.GetTemplate(IdOf(folder, type)) ?? new Template(IdOf(folder, type), general);

    static string IdOf(string folder, ScreenType type) => folder + sharedWith.GetValueOrDefault(type, type);
}
