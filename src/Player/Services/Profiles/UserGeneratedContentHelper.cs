using TinAndThread.UGC;

namespace TinAndThread;

/// <summary>The parts of the player's own profile that can change.</summary>
public enum UGCDataDirty { FriendlyName, AccountUid, PictureId, Level, UnitList, Progress }

/// <summary>Keeps the player's own profile up to date, part by part, and remembers those of others. Nothing is sent.</summary>
public static class UserGeneratedContentHelper
{
    public const string ugcFileName = "ugcdata.json";

    static readonly BattleModeEnum[] trackedModes = [BattleModeEnum.NORMAL, BattleModeEnum.MIRROR, BattleModeEnum.MAGIC_BEAN];
    static readonly GameLocal<State> state = new(() => new());

    sealed class State
    {
        public DateTime nextCheckUpdateTime = World.Current.Clock.LocalNow;
        public PlayerData? userData;
        public readonly HashSet<UGCDataDirty> dirties = [];
        public List<PlayerData> ugcDatas = [];
    }

    /// <summary>When the home page refreshes the profile again, by the clock on the wall.</summary>
    public static DateTime nextCheckUpdateTime { get => state.Value.nextCheckUpdateTime; set => state.Value.nextCheckUpdateTime = value; }

    /// <summary>The player's own; none until it is first refreshed.</summary>
    public static PlayerData? userData => state.Value.userData;

    /// <summary>Other players, as last seen.</summary>
    public static IReadOnlyList<PlayerData> ugcDatas => state.Value.ugcDatas;

    /// <summary>Takes what is saved of others, without what is too old.</summary>
    public static void Init()
    {
        if (PlayerDataConverter.ReadList(UserHelper.GetUGCData()) is not { Count: > 0 } saved) return;
        state.Value.ugcDatas = saved.FindAll(profile => !profile.IsExpired);
        SaveSavedPublicProfiles();
    }

    public static void SaveSavedPublicProfiles() => UserHelper.SetUGCData(PlayerDataConverter.WriteList(state.Value.ugcDatas));
    public static void Reset() => state.Value = new();

    public static void SetDirty(UGCDataDirty part)
    {
        if (userData is not null) state.Value.dirties.Add(part);
    }

    public static void UploadPublicProfile() => RefreshMine();

    public static void RefreshMine()
    {
        if (UserInfo.Get() is not { } player) return;
        if (userData is null)
        {
            state.Value.userData = new(player.GetName(), UserHelper.GetAccountUid(), UserHelper.GetUserId(), player.ProfilePicture, player.GetLevel(), null, null);
            state.Value.dirties.UnionWith([UGCDataDirty.UnitList, UGCDataDirty.Progress]);
        }
        foreach (var part in state.Value.dirties.Order()) Refresh(userData!, part, player);
        state.Value.dirties.Clear();
    }

    /// <summary>The player's own, and others as last seen; none for somebody who was never seen.</summary>
    public static void DownloadPublicProfile(string userId, Action<PlayerData?> callback)
    {
        if (userId == UserHelper.GetUserId()) RefreshMine();
        callback(userId == UserHelper.GetUserId() ? userData : GetSavedPublicProfile(userId));
    }

    public static PlayerData? GetSavedPublicProfile(string userId)
    {
        if (state.Value.ugcDatas.Find(profile => profile.accountUserid == userId) is not { } saved) return null;
        if (!saved.IsExpired) return saved;
        state.Value.ugcDatas.Remove(saved);
        return null;
    }

    static void Refresh(PlayerData mine, UGCDataDirty part, UserInfo player)
    {
        switch (part)
        {
            case UGCDataDirty.FriendlyName: mine.friendlyName = player.GetName(); break;
            case UGCDataDirty.PictureId: mine.pictureId = player.ProfilePicture; break;
            case UGCDataDirty.Level: mine.level = player.GetLevel(); break;
            case UGCDataDirty.UnitList:
                var units = player.GetUnitManager().GetUnitListCopy();
                units.Sort(new PlayableUnitConfig.UnitComparer(true, UnitSortingOrders.ORDER_BY_BATTLE_COUNT));
                mine.SetUnits(units);
                break;
            case UGCDataDirty.Progress:
                foreach (var mode in trackedModes)
                    if (GameDataManager.Current?.GetRegionList(mode) is { } regions)
                        mine.progress[(int)mode] = player.GetBattleHistoryManager().GetLastBeatenBattleId(regions);
                break;
        }
    }
}
