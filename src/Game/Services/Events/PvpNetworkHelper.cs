namespace TinAndThread;

/// <summary>Finds opponents for the arena.</summary>
public static partial class PvpNetworkHelper
{
    public partial class Opponent
    {
        public string id = "";
    }
}
