namespace TinAndThread;

public sealed class PromoPopupList : DataAsset
{
    /// <summary>How many offers are presented in one go.</summary>
    public int limit = 1;
    public List<PromoPopupData> popups = [];

    public int Limit => limit;
    public List<PromoPopupData> Popups => popups;
}
