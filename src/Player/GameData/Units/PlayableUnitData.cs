using BattleLib;

namespace TinAndThread;

/// <summary>A unit that the player can own, level up, raise in stars and equip.</summary>
public sealed partial class PlayableUnitData : UnitData
{
    public int initialStarLevel = 1;
    public Rarity rarity;
    public GearSetData? gearSet;
    public PictureReference? unitDetailBackground;

    /// <summary>A pattern that drifts over the background of its page; it should go on at its edges.</summary>
    public PictureReference? unitMaterialBackground;

    /// <summary>Ways to obtain the unit.</summary>
    public List<IShortcutData> shortcuts = [];
    public List<int> battleShortcutIds = [];
    public PlayableUnitSkillList skills = new();
    public Segments segments = new();
    public int fireRate;

    /// <summary>How many shards a copy becomes when the unit is already owned.</summary>
    public int numShardsReplacement = 1;
    public bool hideInUnitList;
    public int skillBudget = 2;
    public float powerReference = 1;
    public BlessingWeightList? blessings;
    public ShooterCharacterAssetReference? battlePrefab;
    public ShooterWeaponAssetReference? gunshipWeaponPrefabReference;

    /// <summary>What this toy does that others don't, in one line.</summary>
    public string GiftKey => TextKeys.KeyOf(AssetName) + "_GIFT";

    /// <summary>Its face in a round window. The bare face is a square cut out of the toy, for places that clip it themselves.</summary>
    public PictureReference Medallion => new($"frames/medallion/{Look}");

    public int NumShardsReplacement => numShardsReplacement;

    /// <summary>The item that the unit is put together from.</summary>
    public ShardItemData? ShardItem => GameDataManager.Current?.GetItemDataList().Values.OfType<ShardItemData>()
        .FirstOrDefault(item => item.itemType == ItemType.SHARD && item.GetPlayableUnitData() == this);
    public PictureReference? UnitDetailBackground => unitDetailBackground;
    public PictureReference? UnitMaterialBackground => unitMaterialBackground;
    public Rarity Rarity => rarity;
    public List<IShortcutData> Shortcuts => shortcuts;
    public List<int> BattleShortcutIds => battleShortcutIds;
    public GearSetData? GearSet => gearSet;
    public IReadOnlyList<MultiLevelSkill> Actions => skills.actionSkills;
    public IReadOnlyList<MultiLevelSkill> Passives => skills.passiveSkills;
    public int GetSkillBudget() => skillBudget;
    public int GetInitialStarLevel() => initialStarLevel;
    public bool GetHideInUnitList() => hideInUnitList;
    public BlessingWeightList? GetBlessings() => blessings;
    public int GetFireRate() => fireRate;
    public float GetPowerReference() => powerReference;
    public PlayableUnitSkillList GetSkills() => skills;

    public int ComputeHealth(int level, int star) => segments.GetHP(star, level, GameConstants.maxLevelPerStarLevel, nameLoca);
    public int ComputeAttack(int level, int star) => segments.GetAtk(star, level, GameConstants.maxLevelPerStarLevel, nameLoca);
    public int ComputeDefense(int level, int star) => segments.GetDefense(star, level, GameConstants.maxLevelPerStarLevel, nameLoca);
    public int ComputeCritRate(int level, int star) => segments.GetCritRate(star, level, GameConstants.maxLevelPerStarLevel, nameLoca);
    public int ComputeCritDamage(int level, int star) => segments.GetCritDamage(star, level, GameConstants.maxLevelPerStarLevel, nameLoca);
    public int ComputeStamina(int level, int star) => segments.GetStamina(star, level, GameConstants.maxLevelPerStarLevel, nameLoca);
    public int ComputeMagazineSize(int level, int star) => segments.GetMagazineSize(star, level, GameConstants.maxLevelPerStarLevel, nameLoca);
    public float ComputeReloadTime(int level, int star) => segments.GetReloadTime(star, level, GameConstants.maxLevelPerStarLevel, nameLoca);

    public SkillData? GetSkill(SkillType type, int skillLevel)
    {
        if (type == SkillType.Ultimate) return GetLastUltimateSkill(skillLevel);
        if (type.ActionIndex() is >= 0 and var action) return GetLastActionSkill(action, skillLevel);
        return type.PassiveIndex() is >= 0 and var passive ? GetLastPassiveSkill(passive, skillLevel) : null;
    }

    /// <summary>These answer the highest defined level when asked for a higher one; the others then answer nothing.</summary>
    public SkillData? GetLastActionSkill(int index, int level) => skills.actionSkills.ElementAtOrDefault(index)?.GetLast(level);
    public SkillData? GetLastUltimateSkill(int level) => skills.ultimateSkills?.GetLast(level);
    public SkillData? GetLastPassiveSkill(int index, int level) => skills.passiveSkills.ElementAtOrDefault(index)?.GetLast(level);
    public SkillData? GetActionSkill(int index, int level) => skills.actionSkills.ElementAtOrDefault(index)?.Get(level);
    public SkillData? GetUltimateSkill(int level) => skills.ultimateSkills?.Get(level);
    public SkillData? GetPassiveSkill(int index, int level) => skills.passiveSkills.ElementAtOrDefault(index)?.Get(level);

    public int GetActionSkillCount() => skills.actionSkills.Count;
    public int GetPassiveSkillCount() => skills.passiveSkills.Count;
    public IReadOnlyList<SkillData> GetActionSkills(int index) => skills.actionSkills[index].skillList;
    public IReadOnlyList<SkillData> GetUltimateSkills() => skills.ultimateSkills?.skillList ?? [];
    public IReadOnlyList<SkillData> GetPassiveSkills(int index) => skills.passiveSkills[index].skillList;

    /// <summary>A kind of skill from level to level; none for a kind that the unit never has.</summary>
    public IReadOnlyList<SkillData> LevelsOf(SkillType type) =>
        (type == SkillType.Ultimate ? skills.ultimateSkills
            : type.ActionIndex() is >= 0 and var action ? skills.actionSkills.ElementAtOrDefault(action)
            : skills.passiveSkills.ElementAtOrDefault(type.PassiveIndex()))?.skillList ?? [];

    /// <summary>Those that some level brings.</summary>
    public IEnumerable<SkillType> SkillsToLearn => SkillSlots.Actions.Append(SkillType.Ultimate).Concat(SkillSlots.Passives)
        .Where(kind => LevelsOf(kind).Count > 0 && UnitStatsHelpers.GetSkillUnlockLevel(kind) <= GameConstants.maxUnitLevel);

    /// <summary>Counted from 1; 0 when the skill is none of the unit's passives.</summary>
    public int GetPassiveIndex(SkillData skill) => skills.passiveSkills.FindIndex(passive => passive.skillList.Exists(level => ReferenceEquals(level, skill))) + 1;

    /// <summary>The unit still needs this gear, in its tier or a later one.</summary>
    public bool ContainsGearInSet(GearSetData.SlotConfig slotConfig)
    {
        if (gearSet is null || slotConfig.gear is not { } gear) return false;
        var owned = UserInfo.Get()?.GetUnitManager().GetUnitConfig(this);
        return Enumerable.Range(0, gearSet.Count).Skip(owned?.tier ?? 0).Any(tier => gearSet[tier].Contains(gear)) && owned?.GetEquipped(gear) != true;
    }

    public static int GetPassiveIndex(SkillType type) => type switch { SkillType.Passive1 => 1, SkillType.Passive2 => 2, _ => 0 };
}
