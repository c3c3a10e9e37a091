namespace TinAndThread;

public sealed partial class EventShortcutData : IShortcutData
{
    public EventData eventData = null!;

    public override ShortcutEnum ShortcutType => ShortcutEnum.Event;
    public EventData Event => eventData;
}
