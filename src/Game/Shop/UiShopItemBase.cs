namespace TinAndThread;

/// <summary>The widget of an offer.</summary>
public partial class UiShopItemBase : Component;

public sealed record UiShopItemReference(string id) : ComponentReference<UiShopItemBase>(id);
