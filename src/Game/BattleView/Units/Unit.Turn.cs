using BattleLib;

namespace TinAndThread;

/// <summary>The unit's turn begins.</summary>
public sealed partial class Unit
{
    static readonly SkillType[] actions = [SkillType.ActionA, SkillType.ActionB, SkillType.ActionC, SkillType.ActionD, SkillType.ActionE];

    /// <summary>The turn of its side begins.</summary>
    public void PlayerTurnStart()
    {
        if (IsDead() || HasPlayed() || actionRunning || actionIsStart) return;
        SendTriggerToAnimator("Activate");
        SendFloatParameterToAnimator("Idles", 1);
    }

    /// <summary>The turn of its side is over, also for who had no time to act in it.</summary>
    public void PlayerTurnEnd() => Rest();

    public void UnitTurnStart()
    {
        OnUnitTurnStartEvent?.Invoke(this);
        if (CheckIfNoActionPossible())
        {
            battleLibUnit.DoNothingThisTurn();
            StartRoutine(EndTurnWhenPossible(1));
        }
        CheckIncapacitatedAnimState();
    }

    public void UnitTurnSkip()
    {
        UnSelect();
        OnUnitTurnSkipEvent?.Invoke(this);
    }

    public bool CheckIfNoActionPossible()
    {
        foreach (var action in actions)
            if (battleLibUnit.CanUseSkill(action) && SkillHasValidTarget(action)) return false;
        return !CanUseUltimate() || controller is PlayerController && !IsUltimateSkillReady() || !SkillHasValidTarget(SkillType.Ultimate);
    }

    public bool SkillHasValidTarget(SkillType skillType)
    {
        if (battleLibUnit.GetSkillFromType(skillType) is not { } skill) return false;
        var side = skill.targetSide != UnitActionTargetSide.ActionDefault ? skill.targetSide
            : skillType == SkillType.ActionB ? UnitActionTargetSide.Self : UnitActionTargetSide.Opponent;
        return side != UnitActionTargetSide.Self && SkillHasValidTargetForPlayer(skillType, skill, battleLibUnit.player.GetOpponent())
            || side != UnitActionTargetSide.Opponent && SkillHasValidTargetForPlayer(skillType, skill, battleLibUnit.player);
    }

    public bool SkillHasValidTargetForPlayer(SkillType skillType, Skill skill, Player? player)
    {
        if (player is null) return false;
        var forced = battleLibUnit.GetForcedTargetForPlayerTeam(player);
        return player.GetUnitSlots(LineTypeTarget.FRONT | LineTypeTarget.BACK, true).Any(slot => IsValidTarget(skill, slot, slot == forced));
    }

    public bool CanUseUltimate() => battleLibUnit.CanUseSkill(SkillType.Ultimate);
    public bool HasUltimate() => battleLibUnit.GetSkillFromType(SkillType.Ultimate) is not null;
    public bool IsUltimateSkillReady() => battleLibUnit.IsUltimateSkillReady();
    public bool HasForcedAI() => battleLibUnit.HasForcedAI();
    public bool IsForcedAITriggered() => battleLibUnit.IsForcedAITriggered();
    public bool CanBeTargetForSkillsFromSide(UnitActionTargetSide targetSide) => battleLibUnit.CanBeTargetForSkillsFromSide(targetSide);
    public void SetNextForcedSkillType(SkillType skillType) => forceNextSkillType = skillType;

    /// <summary>Whether every skill that the unit has is locked.</summary>
    public void CheckIncapacitatedAnimState()
    {
        incapacitatedStatus = (!HasUltimate() || battleLibUnit.IsSkillLocked(SkillType.Ultimate))
            && actions.Take(battleLibUnit.GetAllActionSkills().Count).All(battleLibUnit.IsSkillLocked);
        SendBoolParameterToAnimator("Incapacitated", incapacitatedStatus);
    }

    bool IsValidTarget(Skill skill, UnitSlot slot, bool isForced)
    {
        bool Has(Skill.SkillInfoFlags flag) => (skill.flags & flag) != 0;
        if (slot.unit is not { } other) return Has(Skill.SkillInfoFlags.CanTargetEmptySlot);
        if (Has(other == battleLibUnit ? Skill.SkillInfoFlags.CannotTargetSelf : Skill.SkillInfoFlags.CannotTargetOthers)) return false;
        if (!isForced && !other.CanBeTargetForSkillsFromSide(skill.GetSkillTargetSideNoDefault())) return false;
        return other.IsDead() ? Has(Skill.SkillInfoFlags.CanTargetDeadUnits) : !Has(Skill.SkillInfoFlags.CannotTargetAliveUnit);
    }
}
