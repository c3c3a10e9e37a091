namespace TinAndThread;

/// <summary>A tab of a shop menu.</summary>
public sealed class TabShopData : DataAsset
{
    public enum State { BASIC, LOCKED, HIDDEN }

    public string nameLoca = "";

    /// <summary>Hidden instead of locked while a condition is missing.</summary>
    public bool hide;
    public List<ShopSectionData> sections = [];
    public List<GlobalUnlockCondition> unlockConditions = [];
    public PictureReference? iconRef;

    public State GetState()
    {
        if (unlockConditions.Exists(condition => condition.ConditionIsLocked())) return hide ? State.HIDDEN : State.LOCKED;
        return sections.TrueForAll(section => section.IsEmpty()) ? State.LOCKED : State.BASIC;
    }

    /// <summary>These answer the first section that has what is asked for and is open.</summary>
    public ShopSectionData? IsShopDataAvailable(ShopData shopData) => Available(section => section.Contains(shopData));
    public ShopSectionData? IsShopDataAvailable(ShopData shopData, int sectionID) => Available(section => section.internalId == sectionID && section.Contains(shopData));
    public ShopSectionData? IsShopSectionAvailable(int sectionID) => Available(section => section.internalId == sectionID);

    ShopSectionData? Available(Predicate<ShopSectionData> isMeant) => GetState() == State.BASIC ? sections.Find(section => isMeant(section) && section.IsAvailable()) : null;

    public string NameLoca => nameLoca;
    public PictureReference? Icon => iconRef;
    public List<ShopSectionData> Sections => sections;

    protected override void OnLoaded() => TextKeys.Complete(this, ref nameLoca);
}
