/*
 * Carries a public profile with its units in two forms: plain records that are saved, and configs
 * for display that are built from them on demand. GetUnitList builds and keeps the configs, and
 * SetUnits replaces the records and drops the kept configs. The version and the expiry time
 * together decide whether a profile should be refreshed.
 */
using Newtonsoft.Json;

namespace TinAndThread.UGC;

/// <summary>What other players may see of one: name, picture, level, units and progress.</summary>
public sealed class PlayerData : IPlayerData
{
    public const int actualVersion = 2;

    public string friendlyName = "Name";
    public string accountUid = "ID";
    public string accountUserid = "ID";
    public int pictureId = 1;
    public int level;

    /// <summary>The year 1 is unknown.</summary>
    public DateTime lastOnline;

    /// <summary>The units by their numbers alone, as older versions read them.</summary>
    public List<int> unitList = [];
    public List<Unit> units = [];

    /// <summary>By <see cref="BattleModeEnum"/>: the last battle won.</summary>
    public int[] progress = new int[Enum.GetValues<BattleModeEnum>().Length];
    /// <summary>
    /// Private, so it is saved only because of the attribute. The empty constructor leaves it at 0,
    /// which makes ShouldRefresh true.
    /// </summary>
    [JsonProperty] int version;

    /// <summary>When it is too old to be shown, in ticks.</summary>
    [JsonProperty] public long ttl;
    List<PlayableUnitConfig>? unitConfigList;

    public PlayerData() { }

    /// <summary>
    /// Fills the display list only: the saved unit lists stay empty and the user id stays "ID".
    /// </summary>
    public PlayerData(string friendlyName, string uid, int picture, int lvl, int[] progress, List<PlayableUnitConfig> units) : this(friendlyName, uid, "ID", picture, lvl, null, progress) =>
        unitConfigList = units;

    /// <summary>
    /// Null units or progress keep the defaults. Lists and arrays that are passed in are held, not
    /// copied.
    /// </summary>
    public PlayerData(string friendlyName, string uid, string userID, int picture, int lvl, List<Unit>? units, int[]? progress)
    {
        (this.friendlyName, accountUid, accountUserid, pictureId, level, version) = (friendlyName, uid, userID, picture, lvl, actualVersion);
        if (units is not null) (this.units, unitList) = (units, units.ConvertAll(unit => unit.id));
        if (progress is not null) this.progress = progress;
    }

    public string UserId => accountUserid;
    public bool CanHaveGuild => true;
    [JsonIgnore] public bool IsExpired => ttl < TickSpan.Now;

    public string GetFriendlyName() => friendlyName;
    public string GetAccountUid() => accountUid;
    public int GetPictureId() => pictureId;
    public int GetLevel() => level;
    public int[] GetProgress() => progress;
    public bool ShouldRefresh() => version < actualVersion || IsExpired;

    /// <summary>
    /// Units that the game data lacks are left out. The result is kept, so later edits to the
    /// records do not show until SetUnits clears it.
    /// </summary>
    public List<PlayableUnitConfig> GetUnitList() =>
        unitConfigList ??= [.. units.Select(unit => unit.CreateConfig(GameDataManager.Current?.GetPlayableUnitDataList())).OfType<PlayableUnitConfig>()];

    public void SetUnits(List<PlayableUnitConfig> configs)
    {
        units = configs.ConvertAll(config => new Unit(config));
        (unitList, unitConfigList) = (units.ConvertAll(unit => unit.id), null);
    }

    public override string ToString() => $"FriendlyName ={friendlyName}\nAccountUid = {accountUid}\nPictureId = {pictureId}\nLevel = {level}";
}
