namespace TinAndThread;

/// <summary>A counter that draws the particles of its items to itself.</summary>
public sealed class ParticleForceFieldProvider : UiBehaviour
{
    public List<int> itemDataIds = [];
    readonly List<CurrencyEnum> currencyEnumList = [];
    bool initialized;

    public bool HandleItem(int itemId) => itemDataIds.Contains(itemId);

    public bool HandleCurrency(CurrencyEnum currency)
    {
        Init();
        return currencyEnumList.Contains(currency);
    }

    public void SetDataId(ItemData itemData)
    {
        itemDataIds = [itemData.internalId];
        initialized = false;
    }

    /// <summary>The burst flies here and nowhere else: to the icon at the beginning, so that the number can be read.</summary>
    public void SetAsTarget(UIParticleRect particles) => particles.Target = () => IsDestroyed ? null : Rect.ToWorld(new(MathF.Min(Rect.Width, Rect.Height) / 2, Rect.Height / 2));

    public void Init()
    {
        if (initialized || GameDataManager.Current is not { } data) return;
        currencyEnumList.Clear();
        foreach (var id in itemDataIds)
            if (data.GetItemData(id) is CurrencyItemData { itemType: ItemType.CURRENCY } money) currencyEnumList.Add(money.currencyType);
        initialized = true;
    }

    protected override void OnEnabled()
    {
        Init();
        ParticleMenuCreator.GetInstance()?.particleForceFieldProviders.Add(this);
    }

    protected override void OnDisabled() => ParticleMenuCreator.GetInstance()?.particleForceFieldProviders.Remove(this);
}
