using System.Globalization;

namespace TinAndThread;

public static partial class UserHelper
{
    public static int GetBattleSpeedSave() => GetUserKeyIntValue(BATTLE_SPEED_SAVE, 0);
    public static void SetBattleSpeedSave(int speed) => SetUserKeyValue(BATTLE_SPEED_SAVE, speed);

    /// <summary>Whether a battle goes on in the auto mode of the one before.</summary>
    public static bool GetAutoModeKeepForBattleSave() => GetFlag(BATTLE_AUTO_SAVE, true);
    public static void SetAutoModeKeepForBattleSave(bool keep) => SetFlag(BATTLE_AUTO_SAVE, keep);
    public static bool GetAutoModeKeepForBattleSave(BattleModeEnum mode) => GetFlag($"{BATTLE_AUTO_SAVE}_{mode}", false);
    public static void SetAutoModeKeepForBattleSave(BattleModeEnum mode, bool keep) => SetFlag($"{BATTLE_AUTO_SAVE}_{mode}", keep);

    /// <summary>Stored the other way round.</summary>
    public static bool GetBattleSaveScreen() => !GetFlag(BATTLE_SCREEN_SAVE, false);
    public static void SetBattleSaveScreen(bool value) => SetFlag(BATTLE_SCREEN_SAVE, !value);
    public static bool GetQuickSkillDescription() => GetFlag(BATTLE_QUICK_SKILL, true);
    public static void SetQuickSkillDescription(bool value) => SetFlag(BATTLE_QUICK_SKILL, value);
    public static bool GetArrowEfficiencyWidget() => GetFlag(BATTLE_EFFICIENCY_WIDGET, true);
    public static void SetArrowEfficiencyWidget(bool value) => SetFlag(BATTLE_EFFICIENCY_WIDGET, value);

    public static bool IsHighResolution(int defaultValue) => GetUserKeyIntValue(VIDEO_RESOLUTION_SAVE, defaultValue) == 1;
    public static void SetIsHighResolution(bool value) => SetFlag(VIDEO_RESOLUTION_SAVE, value);
    public static bool GetNotchDisplay(int defaultValue) => GetUserKeyIntValue(NOTCH_DISPLAY_SAVE, defaultValue) == 1;
    public static void SetNotchDisplay(bool value) => SetFlag(NOTCH_DISPLAY_SAVE, value);

    /// <summary>The chosen language, or else the device's.</summary>
    public static string GetLang() => GetUserKeyStringValue(LANG) is { Length: > 0 } chosen ? chosen : CultureInfo.CurrentUICulture.Name;
    public static void SetLang(string key) => SetUserKeyValue(LANG, key);

    public static bool IdleNotificationDefaultExists() => UserKeyExists(IDLE_NOTIFICATION_DEFAULT_VALUE);

    /// <summary>The only write that waits for the next flush.</summary>
    public static void SetIdleNotificationDefaultIsDisabled(bool disabled) => Store.Set(IDLE_NOTIFICATION_DEFAULT_VALUE, disabled ? 1 : 0);

    /// <summary>What the player says wins over the device's first answer.</summary>
    public static bool GetNotificationsEnabled() => !GetFlag(IDLE_NOTIFICATION_DEFAULT_VALUE, false);
    public static void SetNotificationsEnabled(bool value) => SetFlag(IDLE_NOTIFICATION_DEFAULT_VALUE, !value);
}
