using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>The text form of an <see cref="Account"/>.</summary>
public static class AccountJson
{
    /// <summary>The first converter that accepts a type has it.</summary>
    static readonly JsonSerializerSettings settings = new()
    {
        NullValueHandling = NullValueHandling.Ignore,
        CheckAdditionalContent = false,
        Converters = [new AccountShopRecordConverter(), new AccountPlayerUnitConverter(), new BattleHistorySummaryConverter()],
    };

    public static string Write(Account account) => JsonConvert.SerializeObject(account, settings);

    public static T Copy<T>(T part) => JsonConvert.DeserializeObject<T>(JsonConvert.SerializeObject(part, settings), settings)!;

    /// <summary>None for a text that is no account, or one without a player.</summary>
    public static Account? Read(string json)
    {
        try
        {
            return JsonConvert.DeserializeObject<Account>(json, settings) is { player: not null } account ? account : null;
        }
        catch (Exception fault) when (fault is JsonException or FormatException or OverflowException or InvalidCastException or ArgumentException)
        {
            Log.Error($"The account can't be read: {fault.Message}");
            return null;
        }
    }
}
