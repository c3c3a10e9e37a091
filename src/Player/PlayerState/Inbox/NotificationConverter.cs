using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace TinAndThread;

/// <summary>Reads messages as the message service delivers them. One that can't be read is none.</summary>
public sealed class NotificationConverter : JsonConverter
{
    static readonly string[] ofRole = ["GUILD_PROMOTED_TITLE", "GUILD_DEMOTED_TITLE"];
    static readonly string[] ofGuild = ["GUILD_ACCEPTED_TITLE", "GUILD_REJECTED_TITLE", "GUILD_KICKED_TITLE"];

    public override bool CanWrite => false;
    public override bool CanConvert(Type objectType) => typeof(Message).IsAssignableFrom(objectType);
    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException("Messages are only received.");

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        var json = JToken.Load(reader);
        try
        {
            return json.String("kind") switch
            {
                GameConstants.tutorialHeroEventKind or "LEADERBOARD_REWARD" => ReadGift(json, isOfEvent: true),
                "Gift" => ReadGift(json, isOfEvent: false),
                "GUILD" => ReadGuild(json),
                _ => WithTexts(Read<Message>(json), json),
            };
        }
        catch (Exception fault) when (fault is JsonException or FormatException or InvalidCastException or OverflowException or ArgumentException)
        {
            Log.Error($"Error parsing message {fault.Message}");
            return null;
        }
    }

    static T Read<T>(JToken json) where T : Message, new() => new()
    {
        id = json.Long("id"), sentAt = Ticks(json, "scheduledTime"), expiredAt = Ticks(json, "expirationTime"),
    };

    /// <summary>The reader has made dates of texts that look like one.</summary>
    static long Ticks(JToken json, string key) => json[key] switch
    {
        JValue { Value: DateTime date } => (date.Kind == DateTimeKind.Local ? date.ToUniversalTime() : date).Ticks,
        JValue { Value: string text } => TimeSyncManager.ParseServerTimeString(text).Ticks,
        _ => 0,
    };

    static Message WithTexts(Message message, JToken json)
    {
        message.titleLoca = ReadText(json.String("title"));
        message.contentLoca = ReadText(json.String("content"));
        return message;
    }

    /// <summary>Either a text for each language, or a key.</summary>
    static Message.ILoca? ReadText(string text)
    {
        if (text == "") return null;
        try
        {
            if (text.StartsWith('{') && JsonConvert.DeserializeObject<Dictionary<string, string>>(text) is { Count: > 0 } texts) return new Message.CustomLoca { loca = texts };
        }
        catch (JsonException)
        {
            // A key may look like anything.
        }
        return new Message.LocaKeys { key = text };
    }

    static GiftMessage ReadGift(JToken json, bool isOfEvent)
    {
        var gift = Read<GiftMessage>(json);
        WithTexts(gift, json);
        try
        {
            var payload = JsonConvert.DeserializeObject<GiftPayload>(json.String("payload"), new JsonSerializerSettings { NullValueHandling = NullValueHandling.Ignore }) ?? new();
            gift.receivables = payload.receivables;
            if (isOfEvent) WriteEventTexts(gift, json, payload);
        }
        catch (JsonException fault)
        {
            Log.Error($"Error parsing message payload {fault.Message}");
        }
        return gift;
    }

    static void WriteEventTexts(GiftMessage gift, JToken json, GiftPayload payload)
    {
        if (payload.eventId != 0 && GameDataManager.Current?.GetRegistryEventData().GetRegistryPairWithId(payload.eventId)?.dataObject is EventData eventData)
        {
            var name = new Message.LocaKeys { key = eventData.EventName };
            if (json.String("title") is { Length: > 0 } title) gift.titleLoca = new Message.LocaKeys { key = title, inputs = [name] };
            if (json.String("content") is not { Length: > 0 } content) return;
            var rank = payload.GetRankText() ?? (json.String("kind") == GameConstants.tutorialHeroEventKind ? $"{(eventData as HeroEventData)?.GetFakeRank() ?? 100}" : null);
            gift.contentLoca = new Message.LocaKeys { key = content, inputs = rank is null ? [name] : [name, new() { key = rank }] };
        }
        else
        {
            gift.contentLoca = new Message.LocaKeys
            {
                key = "LEADERBOARD_REWARD_GENERIC_DESC",
                inputs = payload.LastRank is { } rank ? [new() { key = $"{rank}" }] : null,
            };
        }
    }

    /// <summary>News of the player's guild make what is known of it old.</summary>
    static GuildMessage ReadGuild(JToken json)
    {
        var message = Read<GuildMessage>(json);
        var payload = JObject.Parse(json.String("payload"));
        (message.guildName, message.guildId) = (payload.String("name"), payload.Int("id"));
        User.GetInstance()?.GetInbox().GuildRefreshNeeded();
        var title = json.String("title");
        if (title == "") return message;
        message.titleLoca = new Message.LocaKeys { key = title };
        var guild = new Message.Loca { key = message.guildName };
        message.contentLoca = new Message.LocaKeys
        {
            key = json.String("content"),
            inputs = ofRole.Contains(title) ? [new Message.LocaKeys { key = GuildInfo.roleLoca[Enum.Parse<GuildInfo.Role>(payload.String("role"))] }, guild]
                : ofGuild.Contains(title) ? [guild]
                : null,
        };
        return message;
    }

    sealed record GiftPayload(
        int eventId = 0, List<Receivable>? receivables = null, List<int>? rankRange = null, int top = 0, RankingRewardObjectiveType topType = default)
    {
        public int? LastRank => rankRange is { Count: > 1 } ? rankRange[1] : null;

        public string? GetRankText() => top >= 1
            ? topType == RankingRewardObjectiveType.RANKING_RELATIVE ? TextProvider.GetText("UNIT_PERCENT", $"{top}") : $"{top}"
            : LastRank?.ToString();
    }
}
