namespace TinAndThread;

/// <summary>A message that calls the player back at a certain time.</summary>
public interface ILocalNotification
{
    /// <summary>A later one with the same number takes its place.</summary>
    int? Id { get; set; }
    string Title { get; set; }
    string Text { get; set; }
    DateTime FireTime { get; set; }
    string ChannelId { get; set; }
}

public sealed class DesktopLocalNotification : ILocalNotification
{
    public int? Id { get; set; }
    public string Title { get; set; } = "";
    public string Text { get; set; } = "";
    public DateTime FireTime { get; set; }
    public string ChannelId { get; set; } = "";
}
