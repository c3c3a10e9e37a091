namespace TinAndThread;

/// <summary>One turn of one side.</summary>
public sealed class BattleTurnActionList(int player, float startTimestamp)
{
    public int player = player;
    public float startTimestamp = startTimestamp;
    public List<BattleTurnAction> actionList = [];

    public void AddAction(int unit, int action, int target, float timestamp) => actionList.Add(new(unit, action, target, timestamp));

    public ProtobufDataModel.BattleTurnActionList ToProto() =>
        new() { PlayerId = player, StartTimestamp = startTimestamp, ActionList = { actionList.Select(action => action.ToProto()) } };
}

/// <summary>What a unit did: the kind of skill it used, or one of the special codes.</summary>
public sealed class BattleTurnAction(int unit, int action, int target, float timestamp)
{
    public const int SPECIAL_ACION_CODE_USE_AI = -1;
    public const int SPECIAL_ACION_CODE_SET_AUTO_ULTI_UNIT = -10;
    public const int SPECIAL_ACION_CODE_SET_AUTO_TARGET_UNIT = -11;

    public float timestamp = timestamp;

    /// <summary>Numbers of places; 0 is none.</summary>
    public int unit = unit;
    public int action = action;
    public int target = target;

    public ProtobufDataModel.BattleTurnAction ToProto() => new() { Timestamp = timestamp, Unit = unit, Action = action, Target = target };
}

/// <summary>The hit points at the end of a turn, by the number of the place.</summary>
public sealed class BattleTurnInfo
{
    public Dictionary<int, float> unitHpAtEndTurn = [];

    public void SetCurrentUnitHP(int unitId, float hp) => unitHpAtEndTurn[unitId] = hp;
    public ProtobufDataModel.BattleTurnInfo ToProto() => new() { UnitHpAtEndTurn = { unitHpAtEndTurn } };
}

public sealed class BattleRecordEvent(float timestamp, int turn, string eventMessage)
{
    /// <summary>With the number of a blessing: it was granted then.</summary>
    public const string BLESSING = "blessing ";

    public float timestamp = timestamp;

    /// <summary>The turns that had begun by then.</summary>
    public int turn = turn;
    public string eventMessage = eventMessage;

    public ProtobufDataModel.BattleRecordEvent ToProto() => new() { Timestamp = timestamp, Turn = turn, EventMessage = eventMessage ?? "" };
}

/// <summary>Where and by whom the battle was played.</summary>
public sealed class BattleRecordGameInfo
{
    public string platform = "", gameVersion = "", branch = "", clientVersion = "", assetVersion = "", device = "", userId = "", localUserId = "", userFriendlyName = "";

    public ProtobufDataModel.BattleRecordGameInfo ToProto() => new()
    {
        Platform = platform ?? "", GameVersion = gameVersion ?? "", Branch = branch ?? "", ClientVersion = clientVersion ?? "", AssetVersion = assetVersion ?? "",
        Device = device ?? "", UserId = userId ?? "", LocalUserId = localUserId ?? "", UserFriendlyName = userFriendlyName ?? "",
    };
}
