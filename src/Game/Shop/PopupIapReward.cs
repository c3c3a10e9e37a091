namespace TinAndThread;

/// <summary>Shows what a number of purchases earns.</summary>
public partial class PopupIapReward : Component;
