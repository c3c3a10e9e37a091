using System.Globalization;

namespace TinAndThread;

/// <summary>Who wrote a letter, and when.</summary>
static class LetterTexts
{
    /// <summary>The stamp of somebody whom nobody has drawn shows the house's own sign.</summary>
    public static Picture? Face(Message message) => Pictures.Exists($"faces/{message.sender}") ? Pictures.Get($"faces/{message.sender}") : Pictures.Get("ui/icon-nav-home");

    public static string SentBy(Message message) => message.TranslateSender() is { Length: > 0 } sender ? TextProvider.GetText("INBOX_FROM", sender, Date(message)) : Date(message);

    public static string Date(Message message)
    {
        var sent = TimeSyncManager.MillisecondsToDateTime(TimeSyncManager.GetLocalTimeByOffset((message.sentAt - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond));
        return (TimeSyncManager.GetCurrentLocalTimeAsDateTime().Date - sent.Date).Days switch
        {
            0 => TextProvider.GetText("INBOX_TODAY"),
            1 => TextProvider.GetText("INBOX_YESTERDAY"),
            _ => sent.ToString("d MMMM", CultureInfo.GetCultureInfo(TextProvider.GetText("NUMBER_FORMAT"))),
        };
    }
}
