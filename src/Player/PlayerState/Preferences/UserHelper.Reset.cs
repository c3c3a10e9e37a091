using System.Collections;

namespace TinAndThread;

public static partial class UserHelper
{
    static readonly string[] firstRunKeys = [FTUE_FINISH_FLAG_PARAM, SESSION_PROVIDER_PARAM];

    static readonly string[] accountKeys =
    [
        DEVICE_ID_PARAM, ACCOUNT_ID_PARAM, ACCOUNT_UID_PARAM, OPEN_ID_PARAM, ACCOUNT_USER_ID, ACCOUNT_LOCAL_SAVE, PREVIOUS_ACCOUNT_LOCAL_SAVE, UGC_DATA,
        FIRST_DLC_COMPLETION, FIRST_INTERACTION, FIRST_DLC_LOAD, SHORTCUT_STATUS, GAME_RATED, FIRST_PURCHASE, FTUE_VALIDATE_PRIVACY,
    ];

    static readonly GameLocal<bool> deleteGameDataKeysRunning = new(() => false);

    /// <summary>Forgets the account. Settings stay, and so does what belongs to an account's id.</summary>
    public static void Reset(bool forceFTUEReset)
    {
        Log.Info("Reset player");
        if (forceFTUEReset || !GetSessionProvider().Equals("guest", StringComparison.OrdinalIgnoreCase)) Delete(firstRunKeys);
        Delete(accountKeys);
        if (!deleteGameDataKeysRunning.Value) User.GetInstance()?.StartRoutine(DeleteGameDataKeysWhenPossible());
        Store.Flush();
    }

    /// <summary>The first steps begin again.</summary>
    public static void FullGuestReset()
    {
        Delete(firstRunKeys);
        Store.Flush();
    }

    /// <summary>Which keys there are is only known from the game data.</summary>
    public static IEnumerator DeleteGameDataKeysWhenPossible()
    {
        deleteGameDataKeysRunning.Value = true;
        while (GameDataManager.Current is null) yield return null;
        var data = GameDataManager.Current;
        Delete(data.GetShopDataList().Values.Select(offer => offer.costConfig).OfType<ShopAdsConfig>()
            .Select(ad => $"{FIRST_ADSPLACEMENT_INTERACTION}_{ad.PlacementId}"));
        Delete(data.GetRegistryMinigameData().pairList.Select(pair => $"{MINIGAME_SEEN}{pair.id}"));
        Store.Flush();
        deleteGameDataKeysRunning.Value = false;
    }

    static void Delete(IEnumerable<string> keys)
    {
        foreach (var key in keys) DeleteUserKey(key);
    }
}
