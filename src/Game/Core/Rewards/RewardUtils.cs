namespace TinAndThread;

public static class RewardUtils
{
    public static string GetIdleHoursKey(long quantity) => "IDLE_HOURS_INDICATOR_" + (quantity > 1 ? "PLURIAL" : "SINGLE");
}
