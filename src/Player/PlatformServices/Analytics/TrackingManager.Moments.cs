/*
 * Gives the game fixed places to report logins, updates, purchases with gems and similar moments.
 * The bodies are empty, so a call does nothing beyond working out its arguments; code put into one
 * of them would run wherever that moment is already reported.
 */
namespace TinAndThread;

/// <summary>Moments that somebody may want to hear of. Nothing is sent for them today.</summary>
public static partial class TrackingManager
{
    public static void SendEvent(string eventName, params (string Key, string Value)[] infos) { }
    public static void RegistrationEvent(string loginType) { }
    public static void LoginEvent(string loginType) { }
    public static void Level5Event() { }
    public static void UseGemsEvent(VirtualCurrencyConfig virtualConfig) { }
    public static void AcceptAccessEvent(bool validation) { }
    public static void FirstMiniGameCompletedEvent() { }
    public static void AppCheckUpdate(float size) { }
    public static void AppSuccessUpdate() { }
    public static void AppStartLogin() { }
    public static void AppLogout() { }
    public static void RestartTracking() { }
    public static void FirstTimeOpenEvent() { }
    public static void TrackEngineAdWatched() { }
}
