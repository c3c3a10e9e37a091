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

    /// <summary>Letters are written while an account loads, too: one that can't be written costs neither the others nor the account.</summary>
    public void Add(InboxNotificationData message, IReadOnlyList<Loot> loots, string[] inputs, long sentAt)
    {
        try
        {
            var stays = message.expirationDays > 0 ? message.expirationDays * TimeSpan.TicksPerDay : GameDataManager.Current!.HourAutoExpire * TimeSpan.TicksPerHour;
            letters.Add(new()
            {
                id = ++lastId, sender = message.sender, title = message.title, content = message.content, inputs = [.. inputs],
                gifts = Pack(loots), sentAt = sentAt, expiredAt = sentAt + stays, writtenAt = TickSpan.Now,
            });
        }
        catch (Exception fault)
        {
            Log.Error(fault, $"The letter {message.title} can't be written");
        }
    }

    /// <summary>The letter shows what is in it, so chance decides before it is sealed.</summary>
    static List<Receivable> Pack(IReadOnlyList<Loot> loots) => OfflineHelper.RollLoots(loots, isFirstTime: false, ratio: 1)
        .ConvertAll(static gift => new Receivable { type = (int)gift.item.itemType, instanceId = gift.item.internalId, quantity = gift.quantity, source = (int)ReceivableSourceEnum.GIFT });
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
