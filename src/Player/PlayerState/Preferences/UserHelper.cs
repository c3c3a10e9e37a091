using System.Reflection;
using System.Text;
using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>
/// The player's preferences, by name. Texts are stored scrambled, so that nobody edits a save by accident.
/// Every write is on disk when it returns, but for what belongs to the account's next save; what the disk refuses goes with the next one. Some keys begin with the account's id and so belong to one account.
/// </summary>
public static partial class UserHelper
{
    /// <summary>Of 16 letters and digits; a setting of the build.</summary>
    public static readonly string HASH_KEY = typeof(UserHelper).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .First(entry => entry.Key == "PreferencesKey").Value!;

    static Preferences Store => World.Current.Preferences;

    public static void SetUserKeyValue(string key, string text)
    {
        Store.Set(key, Scramble(text));
        Store.Flush();
    }

    public static void SetUserKeyValue(string key, int value)
    {
        Store.Set(key, value);
        Store.Flush();
    }

    /// <summary>Empty when missing or damaged.</summary>
    public static string GetUserKeyStringValue(string key) => Unscramble(Store.GetText(key));
    public static int GetUserKeyIntValue(string key, int defaultValue) => Store.GetInteger(key, defaultValue);
    public static bool UserKeyExists(string key) => Store.Has(key);
    public static void DeleteUserKey(string key) => Store.Delete(key);

    public static string XorString(string input, string xorKey) =>
        string.Create(input.Length, (input, xorKey), static (output, texts) =>
        {
            for (var i = 0; i < output.Length; i++) output[i] = (char)(texts.input[i] ^ texts.xorKey[i % texts.xorKey.Length]);
        });

    static string Scramble(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(XorString(text, HASH_KEY)));

    static string Unscramble(string stored)
    {
        var bytes = new byte[stored.Length];
        return Convert.TryFromBase64String(stored, bytes, out var length) ? XorString(Encoding.UTF8.GetString(bytes, 0, length), HASH_KEY) : "";
    }

    static string OfAccount(string key) => GetAccountId() + key;
    static bool GetFlag(string key, bool otherwise) => GetUserKeyIntValue(key, otherwise ? 1 : 0) == 1;
    static void SetFlag(string key, bool value) => SetUserKeyValue(key, value ? 1 : 0);

    /// <summary>None when there is nothing, or nothing readable.</summary>
    static T? GetJson<T>(string key) where T : class
    {
        try
        {
            return JsonConvert.DeserializeObject<T>(GetUserKeyStringValue(key));
        }
        catch (JsonException fault)
        {
            Log.Warning($"A damaged preference was dropped: {fault.Message}");
            return null;
        }
    }

    static void SetJson(string key, object value) => SetUserKeyValue(key, JsonConvert.SerializeObject(value));

    /// <summary>For what the next save of the account takes along.</summary>
    static void HoldJson(string key, object value) => Store.Set(key, Scramble(JsonConvert.SerializeObject(value)));
}
