namespace BattleLib;

/// <summary>Turns, actions and passive skills.</summary>
public partial class Unit
{
    public void StartTurn(out UnitEffect unitEffect)
    {
        hasPlayed = false;
        nbAllowedActionsThisTurn = 1;
        unitEffect = new(unitSlot!);
        foreach (var effect in CopyOfEffects())
            unitEffect.skillEffectResults.Add(effect.ApplyStartTurn(unitSlot!));
        DecreaseSkillsCD();
        unitAI?.StartTurn();
        forcedActionAI?.StartTurn();
    }

    /// <summary>Effects count down and expire here. A tick may use up others, such as a shield: each that stays is asked once all the same.</summary>
    public void EndTurn(out UnitEffect unitEffect)
    {
        unitEffect = new(unitSlot!);
        foreach (var effect in CopyOfEffects())
        {
            if (!attachedSkillEffects.Contains(effect)) continue;
            unitEffect.skillEffectResults.Add(effect.ApplyEndTurn(unitSlot!));
            if (effect.IsFinished()) RemoveSkillEffect(effect);
        }
    }

    public void AddAllowedActions(int actionCount)
    {
        nbAllowedActionsThisTurn += actionCount;
        hasPlayed = nbAllowedActionsThisTurn <= 0;
    }

    public void DoNothingThisTurn()
    {
        nbAllowedActionsThisTurn = 0;
        hasPlayed = true;
    }

    /// <summary>Spends one action without a skill.</summary>
    public void EndUnitAction()
    {
        if (--nbAllowedActionsThisTurn <= 0) hasPlayed = true;
    }

    public bool HasPlayed() => hasPlayed;

    public void DecreaseSkillsCD()
    {
        unitConfig.ForEachSkill(CountDown);
        if (unitConfig != baseUnitConfig) baseUnitConfig.ForEachSkill(CountDown);
        unitAI?.DecreaseSkillsCD();
        if (baseUnitAI != unitAI) baseUnitAI?.DecreaseSkillsCD();
        forcedActionAI?.DecreaseSkillsCD();
    }

    static readonly Action<Skill> CountDown = static skill => skill.decreaseCurrentCooldownValue(1);

    public Skill? GetSkillFromType(SkillType skillType) => skillType switch
    {
        SkillType.ActionA => At(unitConfig.actionSkills, 0),
        SkillType.ActionB => At(unitConfig.actionSkills, 1),
        SkillType.ActionC => At(unitConfig.actionSkills, 2),
        SkillType.ActionD => At(unitConfig.actionSkills, 3),
        SkillType.ActionE => At(unitConfig.actionSkills, 4),
        SkillType.Ultimate => unitConfig.ultimateSkill,
        SkillType.Passive1 => At(unitConfig.passiveSkills, 0),
        SkillType.Passive2 => At(unitConfig.passiveSkills, 1),
        SkillType.PassiveFamily => At(unitConfig.passiveSkills, 2),
        _ => null,
    };

    static Skill? At(List<Skill?> skills, int position) => position < skills.Count ? skills[position] : null;

    public List<Skill?> GetSkillsFromTypes(SkillType mask) => unitConfig.GetSkillsFromTypes(mask);
    public List<Skill?> GetAllActionSkills() => unitConfig.actionSkills;
    public Unit? GetLastUnitTargeted() => lastTarget;

    public bool CanUseSkill(SkillType skillType) =>
        GetSkillFromType(skillType) is { currentCooldownValue: <= 0 } && !IsSkillLocked(skillType);

    /// <summary>A chosen action. Answers the slot aimed at, or null when the skill was not used.</summary>
    public UnitSlot? UseSkill(SkillType skillType, UnitSlot target, out SkillResult? skillResult, bool force = false)
    {
        skillResult = null;
        if (hasPlayed && !force || GetSkillFromType(skillType) is not { } skill) return null;
        player.battle.StartAction();
        return UseSkill(skill, target, out skillResult, force, null, true, null);
    }

    /// <summary>The way of every use of a skill. A forced use, such as that of a passive, costs no action.</summary>
    public UnitSlot? UseSkill(Skill skill, UnitSlot target, out SkillResult? skillResult, bool force, IReadOnlyList<UnitSlot>? forcedTarget,
        bool allowPostActions, UnitSlot? baseSender)
    {
        skillResult = null;
        if (hasPlayed && !force || skill.currentCooldownValue > 0) return null;
        if (!force) EndUnitAction();
        lastTarget = target.unit;

        var spentEnergy = 0f;
        if (skill.skillType == SkillType.Ultimate) (spentEnergy, ultimateSkillEnergy) = (ultimateSkillEnergy, 0);

        skillResult = skill.CalculateEffect(unitSlot!, target, force, forcedTarget, false, allowPostActions, baseSender);
        if (skillResult.status == SkillResultStatus.Success)
        {
            skill.StartCooldown();
            AddUltimateSkillEnergy(skillResult.energyUnitOnAction);
            skillResult.energyUnitOnAction -= spentEnergy;
        }
        else if (spentEnergy > 0)
        {
            AddUltimateSkillEnergy(spentEnergy);
        }

        skillResult.ResetLinkedAssists();
        hasAssisted = false;
        if (forcedActionAI is not null) forcedActionAIRandVal = RandomHelper.GetNextDeterministic(100);
        if (allowPostActions) player.battle.VerifyDeathOfNoSkeletonUnits();
        return target;
    }

    /// <summary>A passive or the skill of a blessing takes effect once, unless the change of waves asks for it again.</summary>
    public static bool MayUseAgain(Skill skill, bool playerIsComing, bool opponentIsComing) =>
        !skill.IsPassive() && skill.parentBlessing is null
        || !skill.firstUsage
        || skill.reapplyOnNewOpponentWave && opponentIsComing
        || skill.restartOnRespawn && playerIsComing;

    public UnitSlot? UsePassiveSkill(Skill skill, UnitSlot target, out SkillResult? skillResult, bool playerIsComing, bool opponentIsComing, bool force,
        IReadOnlyList<UnitSlot>? forcedTarget, bool allowPostActions, UnitSlot? baseSender)
    {
        skillResult = null;
        return MayUseAgain(skill, playerIsComing, opponentIsComing)
            ? UseSkill(skill, target, out skillResult, force, forcedTarget, allowPostActions, baseSender)
            : null;
    }

    public List<SkillResult> ApplyPassives(UnitActionTargetSide targetSide)
    {
        var results = new List<SkillResult>();
        foreach (var skill in PassivesOf(targetSide))
        {
            UseSkill(skill, unitSlot!, out var result, true, null, true, null);
            if (result is not null) results.Add(result);
        }
        return results;
    }

    public List<SkillResult> ApplyPassivesNewWave(UnitActionTargetSide targetSide, bool playerIsComing, bool opponentIsComing) =>
        ApplyGatedPassives(targetSide, playerIsComing, opponentIsComing, null);

    /// <summary>Reaches the slots given only, with passives that were not used yet.</summary>
    public void ApplyPassivesOnSpecificUnits(out List<SkillResult> skillResults, List<UnitSlot> unitSlots, UnitActionTargetSide targetSide) =>
        skillResults = ApplyGatedPassives(targetSide, false, false, unitSlots);

    List<SkillResult> ApplyGatedPassives(UnitActionTargetSide targetSide, bool playerIsComing, bool opponentIsComing, List<UnitSlot>? forcedTargets)
    {
        var results = new List<SkillResult>();
        foreach (var skill in PassivesOf(targetSide))
        {
            UsePassiveSkill(skill, unitSlot!, out var result, playerIsComing, opponentIsComing, true, forcedTargets, true, null);
            if (result is not null) results.Add(result);
        }
        return results;
    }

    List<Skill> PassivesOf(UnitActionTargetSide side) => unitConfig.sortedPassiveSkills.GetValueOrDefault(side) ?? [];

    /// <summary>Attacks at the side of an ally: costs no action, starts no cooldown and gives no energy.</summary>
    public void LaunchAssist(UnitSlot asistee, UnitSlot target, SkillEffectAssist skillEffectAssist, out SkillResult? skillResult)
    {
        skillResult = null;
        hasAssisted = true;
        if (IsSkillLocked(SkillType.ActionA)) return;

        var data = skillEffectAssist.skillEffectData;
        var modifier = new SkillEffectAssistAttackModifier(data, asistee, unitSlot!, null);
        AttachSkillEffect(modifier);
        UpdateUnitStats();
        if (GetSkillFromType(SkillType.ActionA) is { } skill)
        {
            skillResult = skill.CalculateEffect(unitSlot!, target, false, null, !data.boolValue, true, null);
            skillResult.energyUnitOnAction = 0;
        }
        RemoveSkillEffect(modifier);
    }

    public bool HasAssisted() => hasAssisted;
    public void SetAsAssistSource() => hasAssisted = true;
    public void ResetAssist() => hasAssisted = false;
}
