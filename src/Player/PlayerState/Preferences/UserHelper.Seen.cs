using System.Globalization;
using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>What the player has already seen, done or answered.</summary>
public static partial class UserHelper
{
    public static bool GetMinigameSeen(int id) => GetFlag($"{MINIGAME_SEEN}{id}", false);
    public static void SetMinigameSeen(int id, bool seen) => SetFlag($"{MINIGAME_SEEN}{id}", seen);

    public static int GetShortcutStatut() => GetUserKeyIntValue(SHORTCUT_STATUS, 0);
    public static void SetShortcutStatus(int status) => SetUserKeyValue(SHORTCUT_STATUS, status);

    /// <summary>The version of the game in which the player was asked for a rating.</summary>
    public static string GetGameRated() => GetUserKeyStringValue(GAME_RATED);
    public static void SetGameRated() => SetUserKeyValue(GAME_RATED, Versioning.GetGameVersion());

    public static bool GetFirstInteraction() => GetFlag(FIRST_INTERACTION, false);
    public static void SetFirstInteraction(bool done) => SetFlag(FIRST_INTERACTION, done);
    public static bool GetFirstDLCCompletion() => GetFlag(FIRST_DLC_COMPLETION, false);
    public static void SetFirstDLCCompletion(bool done) => SetFlag(FIRST_DLC_COMPLETION, done);
    public static bool GetFirstDLCLoad() => GetFlag(FIRST_DLC_LOAD, false);
    public static void SetFirstDLCLoad(bool done) => SetFlag(FIRST_DLC_LOAD, done);
    public static bool GetFirstAdsPlacementInteraction(string placementId) => GetFlag($"{FIRST_ADSPLACEMENT_INTERACTION}_{placementId}", false);
    public static void SetFirstAdsPlacementInteraction(string placementId, bool done) => SetFlag($"{FIRST_ADSPLACEMENT_INTERACTION}_{placementId}", done);

    /// <summary>Stored is what the player switched off.</summary>
    public static bool IsCrushConfirmPopupEnabled() => GetUserKeyIntValue(OfAccount(CRUSH_CONFIRM_POPUP), 0) == 0;
    public static void SetCrushConfirmPopupEnabled(bool disabled) => SetFlag(OfAccount(CRUSH_CONFIRM_POPUP), disabled);

    /// <summary>The battles whose unlocking was shown.</summary>
    public static int[] GetBattleIDAnim() =>
        GetUserKeyStringValue(OfAccount(BATTLE_ID_ANIM)) is "" or "{}" ? [] : GetJson<int[]>(OfAccount(BATTLE_ID_ANIM)) ?? [];
    public static void SetBattleIDAnim(int[] ids) => SetJson(OfAccount(BATTLE_ID_ANIM), ids);

    /// <summary>When each promotion was last seen, in server milliseconds.</summary>
    public static Dictionary<string, long> GetShopPopupSave() => GetJson<Dictionary<string, long>>(OfAccount(SHOP_POPUP_SAVE)) ?? [];
    public static void SetShopPopupSave(Dictionary<string, long> seen) => SetJson(OfAccount(SHOP_POPUP_SAVE), seen);

    /// <summary>The offers that were seen; those that come back by their number.</summary>
    public static List<ShopItemSave> GetUnlockItemSave() => GetJson<List<ShopItemSave>>(OfAccount(UNLOCK_ITEM_SAVE)) ?? [];
    public static void SetUnlockItemSave(List<ShopItemSave> seen) => SetJson(OfAccount(UNLOCK_ITEM_SAVE), seen);
    public static Dictionary<int, ShopItemSave> GetScheduledItemSave() => GetJson<Dictionary<int, ShopItemSave>>(OfAccount(SCHEDULED_ITEM_SAVE)) ?? [];
    public static void SetScheduledItemSave(Dictionary<int, ShopItemSave> seen) => SetJson(OfAccount(SCHEDULED_ITEM_SAVE), seen);

    /// <summary>Who has joined and was not welcomed yet. It is written with the next save of the account, which holds the toy.</summary>
    public static int[] GetToysToWelcome() => GetJson<int[]>(OfAccount(TOYS_TO_WELCOME)) ?? [];
    public static void AwaitWelcome(int toy) => HoldJson(OfAccount(TOYS_TO_WELCOME), GetToysToWelcome().Append(toy));

    public static void EndWelcome(params IEnumerable<int> toys)
    {
        var waiting = GetToysToWelcome();
        if (waiting.Except(toys).ToArray() is var left && left.Length < waiting.Length) SetJson(OfAccount(TOYS_TO_WELCOME), left);
    }

    /// <summary>The player's level before those that he has reached and not celebrated yet; 0 for none.</summary>
    public static int GetLevelToCelebrate() => GetUserKeyIntValue(OfAccount(LEVEL_TO_CELEBRATE), 0);
    public static void SetLevelToCelebrate(int before) => SetUserKeyValue(OfAccount(LEVEL_TO_CELEBRATE), before);

    /// <summary>The most marbles that were ever in the cup of a sand table.</summary>
    public static int GetSandBest(string level) => SandBests.GetValueOrDefault(level);
    public static void SetSandBest(string level, int marbles) => SetJson(OfAccount(SAND_BEST), new Dictionary<string, int>(SandBests) { [level] = marbles });
    public static bool HasDugSand => SandBests.Count > 0;
    static Dictionary<string, int> SandBests => GetJson<Dictionary<string, int>>(OfAccount(SAND_BEST)) ?? [];

    /// <summary>A JSON text that its owner writes and reads.</summary>
    public static string GetUGCData() => GetUserKeyStringValue(UGC_DATA);
    public static void SetUGCData(string json) => SetUserKeyValue(UGC_DATA, json);

    /// <summary>The guild that the player founded on this device. It is written with the next save of the account, which holds its price.</summary>
    public static GuildInfo? GetGuild() => GetJson<GuildInfo>(OfAccount(GUILD));

    public static void SetGuild(GuildInfo? guild)
    {
        if (guild is null) Store.Delete(OfAccount(GUILD));
        else HoldJson(OfAccount(GUILD), guild);
    }

    /// <summary>How the guild did on boards that have closed, the latest last.</summary>
    public static List<LeaderboardHistoryData> GetGuildResults() => GetJson<List<LeaderboardHistoryData>>(OfAccount(GUILD_RESULTS)) ?? [];
    public static void SetGuildResults(List<LeaderboardHistoryData> results) => HoldJson(OfAccount(GUILD_RESULTS), results);

    /// <summary>When the player last looked at the guild's chat; now, before the first time.</summary>
    public static DateTime GetChatBadge() => GetUserKeyStringValue(CHAT_BADGE) is { Length: > 0 } text
        ? TimeSyncManager.ParseServerTimeString(text)
        : TimeSyncManager.GetCurrentServerTimeAsUTCDateTime();
    public static void SetChatBadge(DateTime seen) => SetUserKeyValue(CHAT_BADGE, seen.ToString(CultureInfo.InvariantCulture));
}
