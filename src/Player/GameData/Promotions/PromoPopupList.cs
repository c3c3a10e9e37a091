namespace TinAndThread;

public sealed class PromoPopupList : DataAsset
{
    /// <summary>How many offers are presented in one go.</summary>
    public int limit = 1;
    public List<PromoPopupData> popups = [];

    /// <summary>From one greeting to the next.</summary>
    public int restMinutes;
}
