namespace TinAndThread;

/// <summary>A tab of a shop menu.</summary>
public sealed partial class TabShopData : DataAsset
{
    public enum State { BASIC, LOCKED, HIDDEN }

    public string nameLoca = "";

    /// <summary>Hidden instead of locked while a condition is missing.</summary>
    public bool hide;
    public List<ShopSectionData> sections = [];
    public List<GlobalUnlockCondition> unlockConditions = [];
    public PictureReference? iconRef;

    public string NameLoca => nameLoca;
    public PictureReference? Icon => iconRef;
    public List<ShopSectionData> Sections => sections;

    protected override void OnLoaded() => TextKeys.Complete(this, ref nameLoca);
}
