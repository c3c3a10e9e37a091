namespace TinAndThread;

public sealed partial class EventShortcutData : IShortcutData
{
    public EventData eventData = null!;

    public override ShortcutPanel.ShortcutEnum ShortcutType => ShortcutPanel.ShortcutEnum.Event;
    public EventData Event => eventData;
}
