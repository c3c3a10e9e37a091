namespace TinAndThread;

public static partial class PvpNetworkHelper
{
    /// <summary>Whose team is fought in the arena.</summary>
    public partial class Opponent
    {
        public AccountPlayerUnit[] team = [];

        /// <summary>The place that a victory takes over.</summary>
        public int rank = -1;
        public bool bot;
    }
}
