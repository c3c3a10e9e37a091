/*
 * Decides whether a mission's destination can be reached, and opens it. UIMission asks
 * FindObstacle when it refreshes a row and locks the button with the text it gets; with null the
 * button stays open and calls Go. Both share the table of screens and the search for a running
 * arena. Battles that must be won first go through NotWon, which yields a text or null, so that
 * further conditions can be chained with ??.
 */
using static TinAndThread.MissionGoScreenType;

namespace TinAndThread;

/// <summary>Leads the player to where a mission can be done.</summary>
public static class MissionWay
{
    /// <summary>
    /// A type without an entry counts as not open yet, except for WEBSITE, which is handled before
    /// the table is asked. Several types may share a screen, as both event types do.
    /// </summary>
    static readonly Dictionary<MissionGoScreenType, ScreenType> screens = new()
    {
        [HOMEPAGE] = ScreenType.HOME, [MIRROR] = ScreenType.MIRROR, [MAGIC_BEAN] = ScreenType.MAGIC_BEAN, [SHOP] = ScreenType.SHOP, [SETTINGS] = ScreenType.SETTINGS,
        [UNIT_LIST] = ScreenType.UNIT_LIST, [MINIGAME_LIST] = ScreenType.MINIGAME_LIST, [CASTLE] = ScreenType.CASTLE, [FACTION_TOWER] = ScreenType.FACTION_TOWER_HUB,
        [EVENT_MINING] = ScreenType.EVENTS, [EVENT_SPECIAL] = ScreenType.EVENTS, [GUILD] = ScreenType.GUILD_HALL, [CRUSH_MACHINE] = ScreenType.CRUSH_MACHINE, [PVP_ARENA] = ScreenType.PVP_MENU,
    };

    /// <summary>Why the way is still closed; none when it is open.</summary>
    public static string? FindObstacle(MissionData mission)
    {
        // A website has no screen in the table, so the next check would report it as not open yet.
        if (mission.goType == WEBSITE) return null;
        if (!screens.TryGetValue(mission.goType, out var screen) || !ScreenTemplates.IsBuilt(screen)) return TextProvider.GetText("NOT_OPEN_YET");
        // The first obstacle wins: for the mirror the battle is checked before the opening, and a
        // missing mirror config is no obstacle. What fails a guard, such as a shop mission with a
        // target, falls through to null.
        return mission.goType switch
        {
            SHOP when mission.GetShopGo() is null => TextProvider.GetText("MISSION_GO_ERROR_SHOP"),
            UNIT_LIST when mission.stepType == MissionObjectiveType.EQUIP_GEAR => FindGearObstacle(),
            MIRROR => NotWon(MenuLoader.MirrorUnlockId) ?? (GameDataManager.Current!.GetRegistryGameModeConfig().GetGameModeConfigData(BattleModeEnum.MIRROR) is { IsOpen: false } ? TextProvider.GetText("MIRROR_CLOSED") : null),
            MAGIC_BEAN => NotWon(MenuLoader.MagicBeanUnlockId),
            CASTLE => NotWon(MenuLoader.CastleUnlockId),
            PVP_ARENA => NotWon(MenuLoader.PvpUnlockId) ?? (FindArena() is null ? TextProvider.GetText("MISSION_GO_ERROR_PVP_NO_EVENT_RUNNING") : null),
            FACTION_TOWER => NotWon(GameDataManager.LockedFeature.Feature.FACTION_TOWER),
            EVENT_MINING => NotWon(GameDataManager.LockedFeature.Feature.EVENT_MINING),
            EVENT_SPECIAL => NotWon(GameDataManager.LockedFeature.Feature.EVENT_SPECIAL),
            GUILD => NotWon(GameDataManager.LockedFeature.Feature.GUILD),
            CRUSH_MACHINE => NotWon(GameDataManager.LockedFeature.Feature.CRUSH_MACHINE),
            _ => null,
        };
    }

    /// <summary>A battle that is started from there returns by the home page.</summary>
    public static void Go(MissionData mission)
    {
        var scenes = SceneFieldManager.GetInstance()!;
        // Removes what an earlier way has set, so that only the ways through OpenAboveHome have a
        // replacer afterwards.
        scenes.ClearNavigationReplacer();
        switch (mission.goType)
        {
            // Has to stand before the plain home case, which would take these missions too.
            case HOMEPAGE when IsOnStoryMap(mission): OpenAboveHome(scenes, ScreenType.STORY_MAP); return;
            case HOMEPAGE: scenes.ForceBackMenu(ScreenType.HOME, needTransition: true); return;
            case UNIT_LIST: MenuLoader.GetInstance()!.OpenMenu(UnitList.Whole()); return;
            case SHOP: MenuLoader.GetInstance()!.OpenMenu(new MenuShopLayerData(mission.GetShopGo(), mission.GetShopSectionGo())); return;
            case PVP_ARENA:
                // Searched again, because the event may have ended since the row was refreshed;
                // then the tap does nothing.
                if (FindArena() is { } arena) EventManager.GetInstance()!.Go(arena);
                return;
            case WEBSITE: return;
            case SETTINGS or MINIGAME_LIST: MenuLoader.BasicMenuOpen(screens[mission.goType]); return;
            // The lookup needs an entry in the table. FindObstacle has made sure of it for a row
            // whose button leads here.
            default: OpenAboveHome(scenes, screens[mission.goType]); return;
        }
    }

    static void OpenAboveHome(SceneFieldManager scenes, ScreenType screen)
    {
        // Starts a new list with the missions menu, then adds home. Both are in place before the
        // screen opens, and after Go has cleared the former ones.
        scenes.ReplacerNavigationScreen = [new(SceneType.MENU, ScreenType.MISSIONS)];
        scenes.AddNavigationReplacer(new(SceneType.MENU, ScreenType.HOME));
        MenuLoader.BasicMenuOpen(screen);
    }

    /// <summary>Home is the way to many things, and leads elsewhere when the story is over; its battles stand on the map.</summary>
    static bool IsOnStoryMap(MissionData mission) => mission.stepType switch
    {
        MissionObjectiveType.COMPLETE_BATTLE_WITH_ID => GameDataManager.Current!.GetBattleDataList().GetValueOrDefault(mission.stepParams[0])?.mode == BattleModeEnum.NORMAL,
        MissionObjectiveType.CLEAR_BATTLE_IN_MODE or MissionObjectiveType.GET_STARS_IN_MODE => mission.stepParams[0] == (int)BattleModeEnum.NORMAL,
        _ => false,
    };

    /// <summary>
    /// Null when there is no event manager or no available PvP event; FindObstacle turns that into
    /// a text.
    /// </summary>
    static EventData? FindArena() =>
        EventManager.GetInstance() is { } events ? EventManager.GetFirstAvailableEventData(events.GetCategory(GameEventType.PVP)).Event : null;

    static string? NotWon(GameDataManager.LockedFeature.Feature feature) => NotWon(GameDataManager.Current!.GetUnlockId(feature));

    /// <summary>
    /// Null means no obstacle: the battle is finished, or its id is not in the battle list.
    /// Otherwise the text names the battle to win.
    /// </summary>
    static string? NotWon(int battleId) =>
        GameDataManager.Current!.GetBattleDataList().GetValueOrDefault(battleId) is { } battle && !UserInfo.Get()!.GetBattleHistoryManager().IsBattleFinished(battleId)
            ? TextProvider.GetText("MISSION_GO_ERROR_BATTLE", battle.GetNodeText()) : null;

    /// <summary>
    /// The battle comes first, then one fitting unit is enough. If the level were 10, a unit at 10
    /// would do, and one at 9 only if it has used gear.
    /// </summary>
    static string? FindGearObstacle() => NotWon(GameConstants.gearsBattleId)
        ?? (UserInfo.Get()!.GetUnitManager().GetUnitList().Any(unit => unit.HasUsedGear || unit.GetLevel() >= GameConstants.gearsUnitLevel)
            ? null : TextProvider.GetText("MISSION_GO_ERROR_GEARS_UNIT", $"{GameConstants.gearsUnitLevel}"));
}
