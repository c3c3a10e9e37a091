namespace TinAndThread;

public static class LocalNotificationIds
{
    public const int FREE_GACHA = 1, IDLE_FULL = 2, RESET_CASTLE = 3, MISSION = 4;

    /// <summary>The first reminder; the others follow.</summary>
    public const int NOT_CONNECTED_ID = 56;
}
