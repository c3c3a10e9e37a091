using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace TinAndThread;

/// <summary>Follows a battle and fills its record. It stays in memory unless the player wants to keep it.</summary>
public sealed class BattleRecorder(BattleRunner battle)
{
    /// <summary>Slots and views get a number when they first appear in a record.</summary>
    readonly ConditionalWeakTable<Component, object> numbers = [];
    readonly Dictionary<PlayerController, BattleRecordPlayer> battleRecordPlayers = [];
    readonly BattleRecord battleRecord = new();
    string filmName = NewName();
    float startTime = -1;
    int lastNumber;
    bool saveRequested;

    public BattleRecord Record => battleRecord;

    public void Init(BattleLaunchConfig battleConfig)
    {
        var data = battleConfig.battle;
        battleRecord.Init(data.internalId, battleConfig.battleToken, data.initialUltimateGaugeValue);
        battleRecord.gameInfo = DescribeGame();
        battleRecord.StartTime = GetStartTime();
        battleRecord.blessingList.AddRange(battleConfig.blessingToAdds?.Select(side => side.ConvertAll(blessing => blessing.internalId)) ?? []);
    }

    public void AddHumanPlayer(PlayerController player, IReadOnlyList<PlayableWaveReadOnly> waveTeam)
    {
        var side = AddPlayer(player, BattleRecordPlayerType.Human);
        side.SetPlayerTeamUnitList([.. waveTeam.SelectMany((wave, i) => wave.units.Select(unit => unit is null ? new BattleRecordPlayerTeamUnit()
            : new(unit.unitData?.internalId ?? 0, unit.GetLevel(), unit.GetStar(), unit.startingHpPercentage, unit.GetUnitTypeFlags(), i)))]);
    }

    public void AddBotPlayer(PlayerController player, IReadOnlyList<BattleData.EnemyWave> enemiesWaves, bool savePlayableUnits)
    {
        var side = AddPlayer(player, BattleRecordPlayerType.Bot);
        if (savePlayableUnits)
            side.SetPlayerTeamUnitList([.. enemiesWaves.SelectMany((wave, i) => wave.enemies.Select(enemy => enemy is not { unitData: { } unit, unitDataType: UnitDataType.PLAYABLE }
                ? new BattleRecordPlayerTeamUnit() : new(unit.internalId, enemy.level, enemy.starLevel, enemy.startingHpPercentage, UnitTypeFlags.OWNED, i)))]);
    }

    public void AddAdditionalUnit(PlayerController player, Unit unit) =>
        battleRecordPlayers.GetValueOrDefault(player)?.AddAdditionalUnit(new(NumberOf(unit), unit.unitConfig?.GetUnitData()?.internalId ?? 0, unit.battleLibUnit));

    public void StartTurn(int player)
    {
        StoreUnitsHps();
        battleRecord.StartTurn(player, GetCurrentTime());
        // Whom auto battle attacks may have been said when there was no turn yet to note it in.
        if (battleRecord.actionList.Count == 1 && battle.GetAutoTarget() is { } target) AddAction(target, BattleTurnAction.SPECIAL_ACION_CODE_SET_AUTO_TARGET_UNIT, null);
    }

    public void AddAction(SlotSelecter? unit, int action, SlotSelecter? target) => battleRecord.AddAction(NumberOf(unit), action, NumberOf(target), GetCurrentTime());

    public void AddEvent(string eventMessage)
    {
        battleRecord.AddEvent(eventMessage, GetCurrentTime());
        RequestSaveAtEnd();
    }

    /// <summary>Without it nobody could repeat the rest of the battle. It is no reason to keep the film.</summary>
    public void AddBlessing(BlessingData blessing) => battleRecord.AddEvent($"{BattleRecordEvent.BLESSING}{blessing.internalId}", GetCurrentTime());

    public void RequestSaveAtEnd() => saveRequested = true;

    /// <summary>Keeps what there is, and once more the whole battle when it is over.</summary>
    public bool RequestSaveImmediately()
    {
        RequestSaveAtEnd();
        return SaveLocally();
    }

    public void SetVictory()
    {
        StoreUnitsHps();
        battleRecord.SetVictory();
        SaveIfNeeded();
    }

    public void SetDefeat()
    {
        StoreUnitsHps();
        battleRecord.SetDefeat();
        SaveIfNeeded();
    }

    /// <summary>Another try is another film.</summary>
    public void Restart(int battleToken)
    {
        (filmName, saveRequested) = (NewName(), false);
        battleRecord.StartTime = GetStartTime();
        battleRecord.Restart(battleToken);
    }

    /// <summary>The record as text, not encrypted.</summary>
    public string GetSave() => battleRecord.ToProto(condensed: false, "");

    public float GetStartTime() => startTime < 0 ? startTime = Now : startTime;
    public float GetCurrentTime() => Now - GetStartTime();

    /// <summary>The number of a place or a view in this record; 0 for none.</summary>
    public int NumberOf(Component? thing) => thing is null ? 0 : (int)numbers.GetValue(thing, _ => ++lastNumber);

    static string NewName() => World.Current.Clock.LocalNow.ToString("yyyy-MM-dd HH-mm-ss", CultureInfo.InvariantCulture);
    static float Now => (float)World.Current.Clock.Time;

    void SaveIfNeeded()
    {
        if (saveRequested) SaveLocally();
        saveRequested = false;
    }

    /// <summary>One file for each battle, beside the saved game.</summary>
    bool SaveLocally()
    {
        if (World.Current.Preferences.Folder is not { } folder) return false;
        try
        {
            SafeFile.Write(Path.Combine(folder, "films", $"{filmName}.film"), Encoding.ASCII.GetBytes(GetSave()));
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error(fault, "The film can't be saved");
            return false;
        }
    }

    BattleRecordPlayer AddPlayer(PlayerController player, BattleRecordPlayerType type)
    {
        var side = new BattleRecordPlayer(type);
        foreach (var slot in player.GetUnitList())
        {
            var unit = slot.unitOnSpot.OrNull();
            side.AddUnit(new(NumberOf(slot), unit?.unitConfig?.GetUnitData()?.internalId ?? -1, unit?.battleLibUnit));
        }
        battleRecord.AddPlayer(side);
        return battleRecordPlayers[player] = side;
    }

    void StoreUnitsHps()
    {
        foreach (var slot in battle.GetPlayers().SelectMany(side => side.GetUnitList()))
            if (slot.unitOnSpot.OrNull() is { } unit) battleRecord.SetCurrentUnitHP(NumberOf(slot), unit.battleLibUnit.currentHp);
    }

    static BattleRecordGameInfo DescribeGame()
    {
        var info = new BattleRecordGameInfo
        {
            platform = Versioning.GetPlatform(), gameVersion = Versioning.GetGameVersion(), branch = Versioning.GetBuildBranch(), clientVersion = Versioning.GetBuildCommitHash(),
            assetVersion = DLCManager.GetInstance()?.currentTag ?? "", device = Environment.OSVersion.Platform.ToString(),
        };
        if (User.GetInstance() is not { } user) return info;
        info.userId = user.GetGameAccountId().ToString();
        info.localUserId = UserHelper.GetUserId();
        info.userFriendlyName = user.GetUserInfo().GetAccountId();
        return info;
    }
}
