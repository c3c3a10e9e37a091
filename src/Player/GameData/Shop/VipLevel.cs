namespace TinAndThread;

public sealed class VipLevel
{
    public enum AdsBypass { IDLE, HERO_BOOST, HERO_POTION, SPECIAL_BOOST, SPECIAL_POTION }

    public sealed class VipBoost
    {
        public ItemData item = null!;
        public float value = 1;
    }

    public sealed class CurrencyVipBoost
    {
        public CurrencyEnum currency;
        public long value = 1;
    }

    public sealed class TriesBoost
    {
        public GameEventType eventType = GameEventType.MINING;
        public int value = 1;
    }

    public int goal;
    public PictureReference? icon;
    public Cost[] rewards = [];
    public VipBoost[] idleBoosts = [];

    /// <summary>Extra minutes of idle production.</summary>
    public int idleAfk = 6;
    public CurrencyVipBoost[] maxCurrency = [];
    public float castleSoulBoost;
    public VipBoost[] missionBoosts = [];
    public AdsBypass[] adBypass = [];
    public ShopData[] shopAdBypass = [];
    public float crushBoost;
    public List<TriesBoost> triesBoosts = [];
    public ShopData[] shopUnlock = [];

    /// <summary>The battle speed that the level unlocks; 0 is none.</summary>
    public int addMaxSpeed;
}
