/*
 * Gives the login calendar a component type and a typed reference that finds it by id.
 */
namespace TinAndThread;

/// <summary>Shows a login calendar.</summary>
public partial class DailyLoginPopup : Component;

public sealed record DailyLoginPopupAssetReference(string id) : ComponentReference<DailyLoginPopup>(id);
