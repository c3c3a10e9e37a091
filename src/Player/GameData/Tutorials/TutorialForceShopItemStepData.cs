/*
 * Adds a shop to a forced action; it may be null.
 */
namespace TinAndThread;

public sealed partial class TutorialForceShopItemStepData : TutorialForceActionStepData
{
    public ShopData? shopData;
}
