namespace TinAndThread;

/// <summary>Something that the player can own, earn or spend.</summary>
public abstract class ItemData(ItemType type) : RegistryDataObject
{
    /// <summary>What an item can be turned into.</summary>
    public sealed class Conversion
    {
        public enum Type { CRUSH, ENERGY, NONE }

        public Type type = Type.NONE;
        public ItemData? item;
        public int amount;
        public string convertButtonLoca = "";

        public Type ConversionType => type;
        public ItemData? Item => item;
        public int Amount => amount;
        public string ConvertButtonLoca => convertButtonLoca;
    }

    public readonly ItemType itemType = type;

    /// <summary>Left out of reward lists and prices.</summary>
    public bool hide;

    /// <summary>Rewards of it are shown with an effect.</summary>
    public bool fx;
    public string nameLoca = "";
    public string descriptionLoca = "";

    /// <summary>The name of its picture inside texts.</summary>
    public string txtSprite = "";
    public PictureReference? iconRef;
    public Rarity rarity = TinAndThread.Rarity.RARE;
    public Conversion conversion = new();

    public virtual bool IsHidden => hide;
    public virtual Rarity Rarity => rarity;
    public virtual bool IconHasOutline() => false;

    /// <summary>How many the player holds.</summary>
    public virtual long GetQuantity() => UserInfo.Get()?.GetInventoryManager().GetQuantityOfItem(this) ?? 0;

    public bool IsCrushable => conversion is { type: Conversion.Type.CRUSH, amount: > 0, item: not null };

    public bool FX => fx;
    public string NameLoca => nameLoca;
    public string DescLoca => descriptionLoca;
    public string TxtSprite => txtSprite;
    public Conversion ConversionData => conversion;
    public PictureReference? GetIcon() => iconRef;
    public ItemType GetItemType() => itemType;

    protected override void OnLoaded()
    {
        TextKeys.Complete(this, ref nameLoca, ref descriptionLoca);
        RecordPictures.Complete(this, "items", ref iconRef);
    }
}
