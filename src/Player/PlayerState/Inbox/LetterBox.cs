using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>
/// The letters that were written to the player, as the account keeps them: a gift is given in the same save that marks it as collected.
/// The <see cref="Inbox"/> shows them.
/// </summary>
public sealed class LetterBox
{
    public List<Letter> letters = [];

    /// <summary>The names of those that come once.</summary>
    public HashSet<string> written = [];
    public long lastId;

    /// <summary>When the player was last here, in ticks.</summary>
    public long lastVisit;

    public Letter Add(InboxNotificationData message, IEnumerable<Loot> loots, string[] inputs, long sentAt)
    {
        var letter = new Letter
        {
            id = ++lastId, sender = message.sender, title = message.title, content = message.content, inputs = [.. inputs],
            gifts = [.. loots.Select(GiftOf)], sentAt = sentAt, expiredAt = sentAt + message.expirationDays * TimeSpan.TicksPerDay,
            writtenAt = TickSpan.Now,
        };
        letters.Add(letter);
        return letter;
    }

    /// <summary>The letter shows what is in it, so nothing may be left to chance.</summary>
    static Receivable GiftOf(Loot loot) => loot.lootData is SimpleLootData { itemData: var item, quantity: var quantity }
        ? new() { type = (int)item.itemType, instanceId = item.internalId, quantity = quantity, source = (int)ReceivableSourceEnum.GIFT }
        : throw new ArgumentException($"A letter can't bring {loot}");
}

/// <summary>Its fields are saved. Times in ticks.</summary>
public sealed class Letter
{
    public long id;
    public string sender = "";
    public string title = "";
    public string content = "";
    public List<string> inputs = [];
    public List<Receivable> gifts = [];

    /// <summary>It may lie in the future: a letter takes its time.</summary>
    public long sentAt;
    public long expiredAt;
    public bool isCollected;

    /// <summary>Older saves don't tell: then it waits for nothing.</summary>
    public long writtenAt = long.MaxValue;

    /// <summary>It has taken its time. What was written on a wrong date, which is still to come, doesn't wait for that date.</summary>
    [JsonIgnore] public bool HasCome => sentAt <= TickSpan.Now || writtenAt > TickSpan.Now + DateLeap.Least;

    public Message ToMessage()
    {
        var message = gifts.Count > 0 ? new GiftMessage { receivables = gifts.ConvertAll(gift => new Receivable(gift)) } : new Message();
        (message.id, message.sender, message.sentAt, message.expiredAt) = (id, sender, sentAt, expiredAt);
        (message.titleLoca, message.contentLoca) = (Text(title), Text(content));
        return message;
    }

    Message.LocaKeys Text(string key) => new() { key = key, inputs = inputs.ConvertAll(input => new Message.Loca { key = input }) };
}
