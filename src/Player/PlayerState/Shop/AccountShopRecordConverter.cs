using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace TinAndThread;

/// <summary>The member "type" of a saved record tells its kind.</summary>
public sealed class AccountShopRecordConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => typeof(AccountShopBaseRecord).IsAssignableFrom(objectType);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value is AccountShopBaseRecord record) ToJson(record).WriteTo(writer);
        else writer.WriteNull();
    }

    static JObject ToJson(AccountShopBaseRecord record)
    {
        var json = new JObject { ["type"] = record.type, ["count"] = record.count, ["lastBuyTimestamp"] = record.lastBuyTimestamp };
        if (record is AccountShopRecord shop) json["adsRecord"] = shop.adsRecord is null ? JValue.CreateNull() : ToJson(shop.adsRecord);
        if (record is AccountShopAdsRecord ads) json["currentCount"] = ads.currentCount;
        if (record is AccountShopScheduledRecord scheduled)
        {
            json["countDuringScheduler"] = scheduled.countDuringScheduler;
            json["endTime"] = new DateTime(scheduled.endTimeTick, DateTimeKind.Utc);
            json["eventId"] = scheduled.eventId;
        }
        return json;
    }

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return existingValue;
        var json = JObject.Load(reader);
        AccountShopBaseRecord record = json.Int("type") switch
        {
            0 when objectType == typeof(AccountShopBaseRecord) => new AccountShopBaseRecord(),
            0 or (int)AccountShopBaseRecord.Type.SHOP => new AccountShopRecord(),
            (int)AccountShopBaseRecord.Type.SCHEDULED => new AccountShopScheduledRecord(),
            _ => new AccountShopAdsRecord(),
        };
        serializer.Populate(json.CreateReader(), record);
        if (record is AccountShopScheduledRecord scheduled)
            scheduled.endTimeTick = TimeSyncManager.ParseServerTimeString(json["endTime"]?.ToObject<DateTime?>()?.ToString("O"))
                .Ticks;
        return record;
    }
}
