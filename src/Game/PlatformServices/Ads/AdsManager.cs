namespace TinAndThread;

/// <summary>Shows ads through whichever service the game is built with.</summary>
public partial class AdsManager : Singleton<AdsManager>
{
    /// <summary>The game comes without an ad service.</summary>
    public static AdsMediator CurrentAdsMediator => AdsMediator.NONE;

    /// <summary>What each service calls a placement; empty without one.</summary>
    internal static string Choose(string ofEngine, string ofOthers) => CurrentAdsMediator switch
    {
        AdsMediator.ENGINE_ADS => ofEngine,
        AdsMediator.MEDIATED_ADS or AdsMediator.PUBLISHER_ADS => ofOthers,
        _ => "",
    };
}
