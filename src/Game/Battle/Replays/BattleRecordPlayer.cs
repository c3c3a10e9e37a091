using BattleLib;

namespace TinAndThread;

public enum BattleRecordPlayerType { Human, Bot }

/// <summary>One side.</summary>
public sealed class BattleRecordPlayer(BattleRecordPlayerType playerType)
{
    public BattleRecordPlayerType playerType = playerType;

    /// <summary>By place, empty ones included.</summary>
    public List<BattleRecordUnit> unitList = [];

    /// <summary>Who came later.</summary>
    public List<BattleRecordUnit> additionalUnitList = [];

    /// <summary>The teams of all waves.</summary>
    public List<BattleRecordPlayerTeamUnit>? humanPlayerTeam;

    public void AddUnit(BattleRecordUnit unit) => unitList.Add(unit);
    public void AddAdditionalUnit(BattleRecordUnit unit) => additionalUnitList.Add(unit);
    public void SetPlayerTeamUnitList(List<BattleRecordPlayerTeamUnit> units) => humanPlayerTeam = units;

    public ProtobufDataModel.BattleRecordPlayer ToProto() => new()
    {
        PlayerType = (ProtobufDataModel.BattleRecordPlayerType)playerType,
        UnitList = { unitList.Select(unit => unit.ToProto()) },
        AdditionalUnitList = { additionalUnitList.Select(unit => unit.ToProto()) },
        HumanPlayerTeam = { (humanPlayerTeam ?? []).Select(unit => unit.ToProto()) },
    };
}

/// <summary>One unit as it came to the field.</summary>
public sealed class BattleRecordUnit
{
    public int uniqueId;

    /// <summary>-1 is an empty place.</summary>
    public int unitDataId;
    public UnitStats stats = new();
    public List<int> actionSkills = [];
    public int ultimateSkill;

    /// <summary>The first, the second and the family passive; 0 where there is none.</summary>
    public List<int> passiveSkills = [];
    public uint classMask;
    public uint traitMask;
    public int ai;
    public bool isOwned;

    public BattleRecordUnit() { }

    public BattleRecordUnit(int uniqueId, int unitDataId, BattleLib.Unit? unit)
    {
        (this.uniqueId, this.unitDataId) = (uniqueId, unitDataId);
        if (unit is null) return;
        stats = unit.unitConfig.baseStats.Clone();
        actionSkills = [.. unit.unitConfig.actionSkills.OfType<Skill>().Select(skill => skill.skillId)];
        ultimateSkill = IdOf(SkillType.Ultimate);
        passiveSkills = [IdOf(SkillType.Passive1), IdOf(SkillType.Passive2), IdOf(SkillType.PassiveFamily)];
        (classMask, traitMask) = (unit.baseUnitConfig.classMask, unit.baseUnitConfig.traitMask);
        isOwned = (unit.typeFlags & UnitTypeFlag.OWNED) != 0;

        int IdOf(SkillType type) => unit.GetSkillFromType(type)?.skillId ?? 0;
    }

    public ProtobufDataModel.BattleRecordUnit ToProto()
    {
        var message = new ProtobufDataModel.BattleRecordUnit { UniqueId = uniqueId, UnitDataId = unitDataId };
        if (unitDataId < 1) return message;
        message.Stats = new() { Hp = stats.hp, Attack = stats.attack, StartingHp = stats.startingHp };
        message.ActionSkills.Add(actionSkills);
        message.UltimateSkill = ultimateSkill;
        message.PassiveSkills.Add(passiveSkills);
        (message.ClassMask, message.RaceMask, message.Ai, message.IsOwned) = (classMask, traitMask, ai, isOwned);
        return message;
    }
}

/// <summary>One place of a planned team.</summary>
public sealed class BattleRecordPlayerTeamUnit(int unitId = 0, int level = 0, int starLevel = 0, float startingHpPercentage = 0, UnitTypeFlags unitTypeFlags = UnitTypeFlags.OWNED, int teamId = 0)
{
    public int unitId = unitId;
    public int level = level;
    public int starLevel = starLevel;
    public float startingHpPercentage = startingHpPercentage;
    public UnitTypeFlags unitTypeFlags = unitTypeFlags;

    /// <summary>The wave.</summary>
    public int teamId = teamId;

    public ProtobufDataModel.BattleRecordPlayerTeamUnit ToProto() => new()
    {
        UnitId = unitId, Level = level, StarLevel = starLevel, StartingHpPercentage = startingHpPercentage, UnitTypeFlags = (ProtobufDataModel.UnitTypeFlags)unitTypeFlags,
    };
}
