/*
 * Selects which placement name AdsManager.Choose returns; NONE selects an empty one.
 */
namespace TinAndThread;

public enum AdsMediator { ENGINE_ADS, MEDIATED_ADS, PUBLISHER_ADS, NONE }
