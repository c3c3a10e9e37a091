namespace TinAndThread;

/// <summary>Boosts that a back end would give for a watched ad. The game is alone, so neither action is called.</summary>
public sealed class AdsNetworkHelper : Component
{
    public static void RequestBoost(int adId, Action<AdsBoostResponse> succeded, Action failed) { }
    public static void RequestHeroPotion(int adId, int castleId, Action<AdsBoostResponse> succeded, Action failed) { }

    public class AdsBoostRequest : BaseRequest
    {
        public int adsId = -1;
    }

    public sealed class AdsPotionRequest : AdsBoostRequest
    {
        public int castleId = -1;
    }

    public sealed class AdsBoostResponse : BaseLootResponse
    {
        public PlayerBoost? boost;
    }
}
