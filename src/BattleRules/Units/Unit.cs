namespace BattleLib;

/// <summary>A fighter: its configuration, its stats with the bonuses of the effects attached to it, its life and its turns.</summary>
public partial class Unit
{
    /// <summary>In the order in which they are consulted.</summary>
    public List<SkillEffect> attachedSkillEffects = [];

    /// <summary>The configuration in force; another than the base one while the unit is transformed.</summary>
    public UnitConfig unitConfig;
    public UnitConfig baseUnitConfig;
    public UnitSlot? unitSlot;

    /// <summary>The unit is dead at 0.</summary>
    public float currentHp;

    /// <summary>No action is left this turn.</summary>
    public bool hasPlayed;
    public Player player;

    /// <summary>The battle view's unit; the rules never read it.</summary>
    public object? clientRef;
    public UnitAI? baseUnitAI;
    public UnitAI? unitAI;

    /// <summary>Imposed by an effect.</summary>
    public UnitAI? forcedActionAI;
    public int forcedActionAITriggerProba;
    public int forcedActionAIRandVal;
    public SkillEffect? forcedActionAISource;

    /// <summary>Kinds of skill that the AI may not choose.</summary>
    public SkillType aiLockedSkills;
    public event Action? OnUnitDeathEvent;
    public event Action? OnUnitResurrectEvent;

    /// <summary>The bonuses of the attached effects.</summary>
    public UnitStats additionalStats = new();
    public UnitStats totalStats = new();
    public bool unitStatDirty;
    public int nbAllowedActionsThisTurn;
    public bool hasAssisted;

    /// <summary>Remaining cooldowns by skill model, kept while configurations and AIs change.</summary>
    public Dictionary<int, int> recordedSkillsCD = [];

    /// <summary>The unit in the slot that the last skill aimed at.</summary>
    public Unit? lastTarget;
    public bool isCheckForFinishedSkillsRunning;
    public bool requestCheckForFinishedSkillsRestart;

    /// <summary>Dead, the unit stays in its slot; otherwise it leaves the field after the action.</summary>
    public bool canBeSkeleton = true;
    public UnitTypeFlag typeFlags;
    public float ultimateSkillEnergy;
    public float ultimateSkillGaugeSize = 10;

    /// <summary>Factor on every gain of energy.</summary>
    public float ultimateEnergyMultiplier = 1;

    /// <summary>What a reset begins from; null for summons.</summary>
    internal InitialConfig? initialConfig;

    UnitStats nextAdditionalStats = new();
    bool areStatsBeingUpdated;

    /// <summary>Some effect adds its share only as long as something holds, and nobody tells this unit when that ends.</summary>
    bool areStatsConditional;

    public Unit(Player player, UnitConfig unitConfig)
    {
        this.player = player;
        this.unitConfig = baseUnitConfig = unitConfig;
        unitConfig.Reset();
        UpdateUnitStats();
        currentHp = totalStats.startingHp;
        typeFlags = unitConfig.typeFlags;
        ultimateSkillEnergy = unitConfig.initialGaugeValue;
    }

    /// <summary>Back to the base configuration at full starting hit points, without effects and without what the last battle left in its skills.</summary>
    public void Reset()
    {
        ResetToBaseConfig();
        if (initialConfig is null) return;
        var (freshConfig, freshAI) = initialConfig.CreateCopy();
        baseUnitConfig = unitConfig = freshConfig!;
        if (freshAI is not null)
        {
            nbAllowedActionsThisTurn = 0;
            baseUnitAI = null;
            SetAI(freshAI);
        }
        recordedSkillsCD.Clear();
    }

    /// <summary>Becomes another unit, as when a summon takes the place of a dead one.</summary>
    public void Reset(UnitConfig unitConfig)
    {
        initialConfig = null;
        baseUnitConfig = unitConfig;
        ResetToBaseConfig();
        baseUnitAI = null;
        typeFlags = unitConfig.typeFlags;
    }

    void ResetToBaseConfig()
    {
        ChangeUnitConfig(null);
        baseUnitConfig.Reset();
        UpdateUnitStats();
        canBeSkeleton = true;
        currentHp = totalStats.startingHp;
        for (var i = attachedSkillEffects.Count - 1; i >= 0; i--)
            if (i < attachedSkillEffects.Count)
                RemoveSkillEffect(attachedSkillEffects[i]);
        if (unitAI != baseUnitAI) SetAI(null);
        recordedSkillsCD.Clear();
    }

    /// <summary>Transforms the unit, or with null brings it back. Skills that both forms have by model keep their cooldowns.</summary>
    public void ChangeUnitConfig(UnitConfig? newConfig)
    {
        newConfig ??= baseUnitConfig;
        unitConfig.ForEachSkill(RecordCooldown);
        unitConfig = newConfig;
        foreach (var effect in attachedSkillEffects)
            effect.OnUnitBaseStatChanged();
        if (unitConfig != baseUnitConfig) unitConfig.ForEachSkill(RecallCooldown);
        unitStatDirty = true;
    }

    void RecordCooldown(Skill skill) => recordedSkillsCD[skill.modelRefId] = skill.currentCooldownValue;

    void RecallCooldown(Skill skill)
    {
        if (recordedSkillsCD.TryGetValue(skill.modelRefId, out var remaining))
            skill.currentCooldownValue = remaining;
    }

    public UnitConfig GetUnitConfig() => unitConfig;
    public UnitConfig GetBaseUnitConfig() => baseUnitConfig;
    public uint GetClassMask() => unitConfig.classMask;
    public uint GetTraitMask() => unitConfig.traitMask;
    public string GetNameReference() => unitConfig.nameReference;
    public string GetBaseNameReference() => baseUnitConfig.nameReference;
    public bool IsOwned() => (typeFlags & UnitTypeFlag.OWNED) != 0;
    public bool IsSummon() => (typeFlags & UnitTypeFlag.SUMMON) != 0;
    public bool IsMercenary() => (typeFlags & UnitTypeFlag.MERCENARY) != 0;

    public void SetIsSummoned(bool isSummoned) =>
        typeFlags = isSummoned ? typeFlags | UnitTypeFlag.SUMMON : typeFlags & ~UnitTypeFlag.SUMMON;

    public int TeamPos => player.teamPos;
    public Player GetPlayer() => player;
    public void SetClientRef(object? reference) => clientRef = reference;
    public object? GetClientReference() => clientRef;
    public void SetUnitSlot(UnitSlot? slot) => unitSlot = slot;
    public void SetBeSkeleton(bool can) => canBeSkeleton = can;
    public bool CanBeSkeleton() => canBeSkeleton;
    public float GetElementalModifier(Unit target) => player.battle.GetElementalModifier(this, target);

    public UnitStats GetBaseStats() => unitConfig.baseStats;

    public UnitStats GetAdditionalStats()
    {
        BringStatsUpToDate();
        return additionalStats;
    }

    public UnitStats GetTotalStats()
    {
        BringStatsUpToDate();
        return totalStats;
    }

    /// <summary>The battle view reads stats whenever it likes. That must not decide what the next blow finds.</summary>
    void BringStatsUpToDate()
    {
        if (unitStatDirty || areStatsConditional) UpdateUnitStats();
    }

    public void SetAdditionalStatsUpdated() => unitStatDirty = true;

    /// <summary>An effect may ask for the stats while it adds its share, as a hit-point condition does. It sees those from before.</summary>
    public void UpdateUnitStats()
    {
        if (areStatsBeingUpdated) return;
        areStatsBeingUpdated = true;
        nextAdditionalStats.Clear();
        areStatsConditional = false;
        foreach (var effect in attachedSkillEffects)
        {
            effect.CalulateStats(nextAdditionalStats, unitConfig.baseStats);
            areStatsConditional |= effect.AreStatsConditional;
        }
        (additionalStats, nextAdditionalStats) = (nextAdditionalStats, additionalStats);
        totalStats = unitConfig.baseStats + additionalStats;
        unitStatDirty = false;
        areStatsBeingUpdated = false;
    }
}
