using BattleLib;

namespace TinAndThread;

/// <summary>One playable unit: owned by the player, hired, or of a generated opponent.</summary>
public sealed partial class PlayableUnitConfig : AbstractUnitConfig
{
    public PlayableUnitData? unitData;

    /// <summary>The unit's own level; see <see cref="GetLevel"/>.</summary>
    public int level = 1;
    public int star = 1;

    /// <summary>The health that the unit starts a battle with, in percent.</summary>
    public float startingHpPercentage = 100;
    public CastleUnitType castleUnitType;
    public float minigameSpeed = 1;
    public float minigameUltraModifier = 1;

    /// <summary>The gear tier reached, and the slots filled in it.</summary>
    public int tier;
    public List<SlotType> equippedSlots = [];
    public int battleCount;

    /// <summary>What a guest can do; the player's own toys learn no such thing.</summary>
    public SkillData? guestUltimate;

    // The rest follows from the fields above.
    readonly List<int> actionsSkillLevel = [], passiveSkillLevel = [];
    int ultimateSkillLevel = 1, overallSkillLevel = 3;
    int atk, gearAtk, hp, gearHp, defense, critRate, critDamage, stamina, magazineSize;
    float reloadTime;
    UnitTypeFlags unitType;

    static readonly GameLocal<int> linkedLvl = new(() => -1);

    /// <summary>The level shared by all units in linked slots; -1 is none.</summary>
    public static int LinkedLvl { get => linkedLvl.Value; set => linkedLvl.Value = value; }

    /// <summary>The unit takes the shared level.</summary>
    public bool IsLinkedLvl { get; set; }

    /// <summary>Team editing marks units that the coming battle boosts or refuses.</summary>
    public bool Boosted { get; set; }
    public bool Locked { get; set; }

    public void Init(PlayableUnitData? data, int star, int lvl, int tier, List<SlotType> equippedSlots, int battleCount)
    {
        unitData = data;
        Store(star, lvl, tier, equippedSlots, battleCount);
        Init();
    }

    public void Init()
    {
        if (unitData is null) return;
        ComputeStatsValues();
        unitType = castleUnitType == CastleUnitType.MERCENARY ? UnitTypeFlags.MERCENARY : UnitTypeFlags.OWNED;
    }

    protected override void OnLoaded() => Init();

    public void InitMercenary(AccountCastlePlayerUnit castleUnit)
    {
        castleUnitType = castleUnit.unitType;
        startingHpPercentage = castleUnit.currentHp;
        (level, star) = (castleUnit.level, castleUnit.starLevel);
        unitData = GameDataManager.Current?.GetPlayableUnitDataList().GetValueOrDefault(castleUnit.id);
        Init();
    }

    public void UpdateStats(int star, int lvl, int tier, List<SlotType> equippedSlots, int battleCount)
    {
        Store(star, lvl, tier, equippedSlots, battleCount);
        ComputeStatsValues();
    }

    void Store(int star, int lvl, int tier, List<SlotType> equippedSlots, int battleCount) =>
        (this.star, level, this.tier, this.equippedSlots, this.battleCount) = (star, lvl, Math.Max(0, tier), equippedSlots, battleCount);

    public void ComputeStatsValues()
    {
        ComputeSkillLevels();
        UpdateStarLevel(star);
        ComputeGearStats();
    }

    public void ComputeSkillLevels()
    {
        actionsSkillLevel.Clear();
        passiveSkillLevel.Clear();
        if (unitData is null) return;
        actionsSkillLevel.AddRange(unitData.Actions.Select((skill, i) => SkillLevel(GameConstants.actionsSkillUpgrading[i], skill)));
        ultimateSkillLevel = SkillLevel(GameConstants.ultimateSkillUpgrading, unitData.skills.ultimateSkills);
        passiveSkillLevel.AddRange(unitData.Passives.Select((skill, i) => SkillLevel(GameConstants.passiveSkillUpgrading[i], skill)));
        overallSkillLevel = actionsSkillLevel.Sum() + ultimateSkillLevel + passiveSkillLevel.Sum();
    }

    int SkillLevel(IReadOnlyList<int> upgrading, MultiLevelSkill? skill) => UnitStatsHelpers.ComputeSkillLevel(GetLevel(), upgrading, skill?.skillList ?? []);

    /// <summary>Leaves skill levels and gear as they are.</summary>
    public void UpdateStarLevel(int newStar)
    {
        star = newStar;
        if (unitData is null) return;
        var at = GetLevel();
        atk = unitData.ComputeAttack(at, star);
        hp = unitData.ComputeHealth(at, star);
        defense = unitData.ComputeDefense(at, star);
        critRate = unitData.ComputeCritRate(at, star);
        critDamage = unitData.ComputeCritDamage(at, star);
        stamina = unitData.ComputeStamina(at, star);
        magazineSize = unitData.ComputeMagazineSize(at, star);
        reloadTime = unitData.ComputeReloadTime(at, star);
    }

    public void ComputeGearStats()
    {
        gearAtk = gearHp = 0;
        if (unitData?.gearSet is not { } set) return;
        for (var done = 0; done < Math.Min(tier, set.Count); done++)
        {
            var (attack, health) = set[done].ComputeStats();
            (gearAtk, gearHp) = (gearAtk + attack, gearHp + health);
        }
        if (GearTier is not { } current) return;
        foreach (var gear in equippedSlots.Select(slot => current[slot]?.gear).OfType<GearData>())
            (gearAtk, gearHp) = (gearAtk + gear.atkBonus, gearHp + gear.hpBonus);
    }

    public int GetLevel() => IsLinkedLvl && LinkedLvl > 0 ? LinkedLvl : level;
    public int RealLevel => level;
    public void SetLevel(int newLevel) => level = newLevel;
    public void IncreaseLevel() => UpdateLevel(level + 1);
    public void DecreaseLevel() => UpdateLevel(level - 1);

    public void UpdateLevel(int newLevel)
    {
        level = newLevel;
        ComputeStatsValues();
    }

    public int GetStar() => star;
    public void SetStar(int newStar) => star = newStar;
    public void IncreaseStarLevel() => UpdateStarLevel(star + 1);
    public void DecreaseStarLevel() => UpdateStarLevel(star - 1);

    public int Tier { get => tier; set => tier = value; }
    public List<SlotType> EquippedSlots { get => equippedSlots; set => equippedSlots = value; }
    public bool HasUsedGear => tier >= 1 || equippedSlots.Count > 0;

    /// <summary>What the unit can wear now.</summary>
    public GearSetData.TierConfig? GearTier => unitData?.gearSet is { } set && tier < set.Count ? set[tier] : null;

    /// <summary>There is a tier after this one, and the unit has grown enough for it.</summary>
    public bool CanReachNextTier => unitData?.gearSet is { } set && tier < set.Count - 1 && GetLevel() >= GameConstants.gearsUnitLevel;
    public bool IsTierFull => GearTier is { } current && current.slots.All(slot => slot.Value.gear is null || equippedSlots.Contains(slot.Key));

    public bool GetEquipped(GearData gear) => equippedSlots.Contains(gear.slotType) && GearTier?.Contains(gear) == true;

    public void ResetBattleSpecificConfig()
    {
        Boosted = Locked = false;
        startingHpPercentage = 100;
    }

    public void BattleStarted() => battleCount++;
    public float GetStartingHpPercentage() => startingHpPercentage;
    public void SetStartingHpPercentage(float percentage) => startingHpPercentage = percentage;
    public CastleUnitType GetCastleUnitType() => castleUnitType;
    public UnitTypeFlags GetUnitTypeFlags() => unitType;
    public void SetUnitTypeFlags(UnitTypeFlags flags) => unitType = flags;
    public override bool IsOwned() => (unitType & UnitTypeFlags.OWNED) != 0;
    public override bool IsMercenary() => (unitType & UnitTypeFlags.MERCENARY) != 0;

    public IReadOnlyList<int> ActionLevels => actionsSkillLevel;
    public IReadOnlyList<int> PassiveLevels => passiveSkillLevel;
    public int GetActionSkillLevel(int index) => index < actionsSkillLevel.Count ? actionsSkillLevel[index] : -1;
    public int GetPassiveSkillLevel(int index) => index < passiveSkillLevel.Count ? passiveSkillLevel[index] : -1;
    public int GetUltimateSkillLevel() => ultimateSkillLevel;

    public int GetSkillLevel(SkillType type)
    {
        if (type == SkillType.Ultimate) return guestUltimate is null ? ultimateSkillLevel : 1;
        if (type.ActionIndex() is >= 0 and var action) return GetActionSkillLevel(action);
        return type.PassiveIndex() is >= 0 and var passive ? GetPassiveSkillLevel(passive) : -1;
    }

    public override SkillData? GetSkillData(SkillType type) => type == SkillType.Ultimate && guestUltimate is not null ? guestUltimate : GetSkillLevel(type) is var reached and > 0 ? unitData?.GetSkill(type, reached) : null;

    /// <summary>With gear: foes that are measured by a team's power have to meet what the power says.</summary>
    public override UnitStats GetBattleLibBaseStats() => new(
        GetHealth(), GetAttack(), UnitStatsHelpers.StartingHp(GetHealth(), startingHpPercentage), critRate, critDamage, stamina, minigameSpeed, minigameUltraModifier);

    public override IEnumerable<SkillData?> SkillsToSee => unitData is null ? [] :
    [
        .. actionsSkillLevel.Select((reached, i) => unitData.GetActionSkill(i, reached)),
        GetSkillData(SkillType.Ultimate),
        .. passiveSkillLevel.Select((reached, i) => unitData.GetPassiveSkill(i, reached)),
    ];

    public override UnitData? GetUnitData() => unitData;
    public override int GetOverallSkillLevel() => overallSkillLevel;
    public override int GetSkillBudget() => unitData?.skillBudget ?? 0;
    public override int GetAttack() => atk + gearAtk;
    public override int GetHealth() => hp + gearHp;
    public override int GetDefense() => defense;
    public override int GetCritRate() => critRate;
    public override int GetCritDamage() => critDamage;
    public override int GetStamina() => stamina;
    public override float GetReloadTime() => reloadTime;
    public override int GetMagazineSize() => magazineSize;
    public override int GetBaseMagazineSize() => unitData?.ComputeMagazineSize(1, 1) ?? 0;
    public override float GetPowerReference() => unitData?.powerReference ?? 1;
    public int GetFireRate() => unitData?.fireRate ?? 0;
    public override UnitAIData? GetUnitAIData() => unitData?.defaultAI;
    public override UnitAI? CreateUnitAI() => unitData?.defaultAI is { } record ? UnitAIFactory.CreateUnitAI(record) : null;
}

public static class PlayableUnitConfigExtensions
{
    public static long GetPower(this IEnumerable<PlayableUnitConfig> units) => units.Sum(unit => (long)unit.GetPower());
}
