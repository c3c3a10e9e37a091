using System.Text;
using Google.Protobuf;
using Newtonsoft.Json;

namespace TinAndThread;

public enum BattleRecordStatus { Started, Victory, Defeat, Forfeit }

/// <summary>The account of one battle: who fought, what everybody did and when, and how it ended.</summary>
public sealed class BattleRecord
{
    public List<BattleRecordPlayer> players = [];

    /// <summary>The blessings of the launch, a list for each side.</summary>
    public List<List<int>> blessingList = [];

    /// <summary>Both have an entry for each turn that was started.</summary>
    public List<BattleTurnActionList> actionList = [];
    public List<BattleTurnInfo> turnInfoList = [];
    public float startUltimateGauge = -1;
    public int battleId;
    public int battleToken;
    public float StartTime;
    public BattleRecordStatus battleStatus = BattleRecordStatus.Defeat;
    public List<BattleRecordEvent> battleRecordEvents = [];
    public BattleRecordGameInfo? gameInfo;
    bool versionWithoutHPRatio;

    public void Init(int battleId, int battleToken, float startUltimateGauge)
    {
        (this.battleId, this.startUltimateGauge) = (battleId, startUltimateGauge);
        Begin(battleToken);
    }

    /// <summary>The same sides fight again.</summary>
    public void Restart(int battleToken)
    {
        Begin(battleToken);
        actionList.Clear();
        turnInfoList.Clear();
        battleRecordEvents.Clear();
    }

    public void AddPlayer(BattleRecordPlayer player) => players.Add(player);

    public void StartTurn(int player, float timeStamp)
    {
        actionList.Add(new(player, timeStamp));
        turnInfoList.Add(new());
    }

    /// <summary>What is reported before the first turn is dropped.</summary>
    public void AddAction(int unit, int action, int target, float timeStamp) => actionList.LastOrDefault()?.AddAction(unit, action, target, timeStamp);
    public void SetCurrentUnitHP(int unitId, float hp) => turnInfoList.LastOrDefault()?.SetCurrentUnitHP(unitId, hp);

    public void AddEvent(string eventMessage, float timestamp) => battleRecordEvents.Add(new(timestamp, actionList.Count, eventMessage));
    public void SetVictory() => battleStatus = BattleRecordStatus.Victory;
    public void SetDefeat() => battleStatus = BattleRecordStatus.Defeat;
    public void SetVersionHpRatio(bool value) => versionWithoutHPRatio = value;
    public bool GetVersionHpRatio() => versionWithoutHPRatio;

    /// <summary>The binary form as text. Only a key encrypts it.</summary>
    public string ToProto(bool condensed, string encryptionKey)
    {
        var bytes = ToProto().ToByteArray();
        return encryptionKey == "" ? Convert.ToBase64String(bytes) : Encrypt(bytes, encryptionKey);
    }

    public string ToJson(bool condensed, string encryptionKey)
    {
        var text = JsonConvert.SerializeObject(this, condensed ? Formatting.None : Formatting.Indented, new JsonSerializerSettings { NullValueHandling = NullValueHandling.Ignore });
        return encryptionKey == "" ? text : Encrypt(Encoding.UTF8.GetBytes(text), encryptionKey);
    }

    public ProtobufDataModel.BattleRecord ToProto() => new()
    {
        Players = { players.Select(player => player.ToProto()) },
        BlessingList = { blessingList.Select(ids => new ProtobufDataModel.BlessingList { Ids = { ids } }) },
        ActionList = { actionList.Select(turn => turn.ToProto()) },
        TurnInfoList = { turnInfoList.Select(turn => turn.ToProto()) },
        StartUltimateGauge = startUltimateGauge,
        BattleId = battleId,
        BattleToken = battleToken,
        StartTime = StartTime,
        BattleStatus = (ProtobufDataModel.BattleRecordStatus)battleStatus,
        BattleRecordEvents = { battleRecordEvents.Select(entry => entry.ToProto()) },
        GameInfo = gameInfo?.ToProto(),
        VersionWithoutHPRatio = versionWithoutHPRatio,
    };

    static string Encrypt(byte[] bytes, string key) => Convert.ToBase64String(EncryptionUtils.AesEncrypt(bytes, Encoding.UTF8.GetBytes(key))!);

    void Begin(int battleToken) => (this.battleToken, battleStatus) = (battleToken, BattleRecordStatus.Started);
}
