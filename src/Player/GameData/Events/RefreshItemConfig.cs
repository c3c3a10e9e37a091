namespace TinAndThread;

/// <summary>An item that refills by itself, or for a price that rises with each refill.</summary>
public sealed class RefreshItemConfig : RegistryDataObject
{
    public ItemData item = null!;

    /// <summary>The price of the first, the second and the next paid refills.</summary>
    public List<Cost.List> costs = [];

    /// <summary>The most that it refills to by itself.</summary>
    public int limit = 10;

    /// <summary>Minutes until paid refills cost the first price again.</summary>
    public int refresh = 10;
    public int incrementValue;

    // Texts that replace the usual ones of the refill popup.
    public string customPopupTitleLoca = "";
    public string customNextEnergyLoca = "";
    public string customFullEnergyLoca = "";
    public string customPaidRefillLoca = "";
    public string customUsePotionLoca = "";

    /// <summary>Without it no paid refill is offered.</summary>
    public PictureReference? buyIcon;

    public ItemData Item => item;
    public int Limit => limit;
    public long Refresh => refresh * 60_000L;
    public int IncrementValue => incrementValue;
    public string CustomPopupTitleLoca => customPopupTitleLoca;
    public string CustomNextEnergyLoca => customNextEnergyLoca;
    public string CustomFullEnergyLoca => customFullEnergyLoca;
    public string CustomPaidRefillLoca => customPaidRefillLoca;
    public string CustomUsePotionLoca => customUsePotionLoca;
    public PictureReference? BuyIcon => buyIcon;
    public List<Cost> GetCosts(int attempt) => costs.Count == 0 ? [] : costs[Math.Min(costs.Count - 1, attempt)].costs;
}
