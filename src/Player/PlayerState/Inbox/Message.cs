namespace TinAndThread;

/// <summary>A message in the player's inbox. Its fields are the cache file's format. Times in ticks.</summary>
public class Message
{
    public enum Type { TEXT, GIFT, GUILD }
    public enum State { ACTIVE, COLLECTED, DELETED, EXPIRED }

    public long id;

    /// <summary>Of the game data that it was made for.</summary>
    public int dataVersion;
    public Type type;
    public State state;
    public ILoca? titleLoca;
    public ILoca? contentLoca;
    public bool isRead;
    public long sentAt;

    /// <summary>0 is none.</summary>
    public long expiredAt;

    /// <summary>See <see cref="InboxNotificationData.sender"/>.</summary>
    public string sender = "";

    public string? TranslateTitle() => titleLoca?.Translate();
    public string? TranslateContent() => contentLoca?.Translate();
    public string TranslateSender() => sender == "" ? "" : TextProvider.GetText(TextKeys.KeyOf(sender));
    public bool ConsideredAsReadForNotifications() => isRead || state == State.COLLECTED;

    /// <summary>In milliseconds. What has no end of its own goes after some hours.</summary>
    public long GetRemainingTime()
    {
        var hours = GameDataManager.Current?.HourAutoExpire ?? 1;
        var end = expiredAt != 0 ? expiredAt : sentAt + hours * TimeSpan.TicksPerHour;
        return (end - TickSpan.Now) / TimeSpan.TicksPerMillisecond;
    }

    internal bool IsExpired => GetRemainingTime() < 1;
    internal bool IsUnread => !ConsideredAsReadForNotifications() && !IsExpired;

    /// <summary>Where a text comes from.</summary>
    public interface ILoca
    {
        string Translate();
    }

    public class Loca : ILoca
    {
        public string key = "";

        public virtual string Translate() => TextProvider.GetText(key);
    }

    /// <summary>A text with others in it.</summary>
    public sealed class LocaKeys : Loca
    {
        public List<Loca>? inputs;

        public override string Translate() => TextProvider.GetText(key, [.. inputs?.Select(input => input.Translate()) ?? []]);
    }

    /// <summary>A text that came with the message, in several languages.</summary>
    public sealed class CustomLoca : ILoca
    {
        public Dictionary<string, string> loca = [];

        public string Translate() =>
            loca.GetValueOrDefault(TextProvider.GetInstance()?.CurrentKey ?? "") ?? loca.GetValueOrDefault(TextProvider.GetInstance()?.ShippedLanguages.DefaultLang ?? "") ?? "";
    }
}

/// <summary>Brings rewards.</summary>
public sealed class GiftMessage : Message
{
    public List<Receivable>? receivables;
    public Compatibility? compatibility;

    public GiftMessage() => type = Type.GIFT;
}

/// <summary>The versions of the game that a gift is for.</summary>
public sealed class Compatibility
{
    public int minVersion;
    public int maxVersion = -1;
}

public class GuildMessage : Message
{
    public int guildId = -1;
    public string guildName = "";

    public GuildMessage() => type = Type.GUILD;
}

public sealed class GuildRoleMessage : GuildMessage
{
    public GuildInfo.Role role;
}

/// <summary>The oldest first.</summary>
public sealed class MessageComparer : IComparer<Message>
{
    public int Compare(Message? one, Message? two) => Nullable.Compare(one?.sentAt, two?.sentAt);
}
