namespace TinAndThread;

/// <summary>The widget of a section of the shop.</summary>
public partial class UiShopSection : Component;

public sealed record UiShopSectionReference(string id) : ComponentReference<UiShopSection>(id);
