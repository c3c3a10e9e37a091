namespace TinAndThread;

/// <summary>What may step in between the player and a menu that has just opened.</summary>
public enum ScreenInterruptionType
{
    TUTORIAL = 0,
    LEVEL_UP_POPUP = 1,
    SHOP_POPUP = 2,
    MINIGAME_POPUP = 3,
    POST_BATTLE_EVENT = 4,
    DAILY_LOGIN_POPUP = 5,
    DIALOG = 7,
    EVENT_DIFFICULTY = 8,
    NEW_UNIT = 9,
    DOOR = 10,
}
