/*
 * Finds the target slot of an AI action in two stages, both within SelectTarget. A derived class
 * supplies only ChooseDefaultTarget, which can ask GetValidPlayerBasedOnParentAction whose slots
 * to search; forced targets and the skill's TargetingRules are then applied here. The parent,
 * lines, side and leave to pick the dead are read from fields, so they must be set before the
 * choice. The result stays in selectedTarget for later questions.
 */
namespace BattleLib;

/// <summary>
/// Picks the slot that an action aims at: a first choice by kind, or the one that the caller proposes,
/// then the rules of targeting, which may lead on to the next slot that they allow.
/// </summary>
public abstract class UnitAITargetSelector
{
    public UnitSlot? selectedTarget;
    public UnitAIAction? parent;
    public bool allowDeadUnits;
    public UnitSlot? unitSlot;
    /// <summary>
    /// ActionDefault leaves the side to the parent action; another value overrules it.
    /// </summary>
    public UnitActionTargetSide defaultSideForAction = UnitActionTargetSide.ActionDefault;
    public LineTypeTarget lineType;

    public void SetParentUnitAIAction(UnitAIAction? action)
    {
        parent = action;
        unitSlot = action?.unitSlot;
    }

    public void SetUnit(UnitSlot? slot) => unitSlot = slot;
    public void SetLineType(LineTypeTarget lines) => lineType = lines;
    public void SetDefaultSideForAction(UnitActionTargetSide side) => defaultSideForAction = side;
    public void AllowDeadUnitSelection(bool allow) => allowDeadUnits = allow;
    public UnitSlot? GetLastSelectedTarget() => selectedTarget;

    /// <summary>The choice of the kind, before the rules of targeting.</summary>
    public UnitSlot? SelectDefaultTarget() => selectedTarget = ChooseDefaultTarget();

    protected abstract UnitSlot? ChooseDefaultTarget();

    /// <summary>
    /// The copy is shallow: it keeps pointing at the same parent and slot until it is given others,
    /// and only the last choice is forgotten.
    /// </summary>
    public UnitAITargetSelector Clone()
    {
        var copy = (UnitAITargetSelector)MemberwiseClone();
        copy.selectedTarget = null;
        return copy;
    }

    /// <summary>
    /// Gives null if the kind finds nothing, if there is no steered unit, or if the rules refuse
    /// each slot in turn.
    /// </summary>
    public UnitSlot? SelectTarget(UnitSlot? defaultUnitSlot)
    {
        // A proposal counts only on the side that the action aims at. For both sides that player
        // is drawn, so a proposal may be passed over by chance, and the kind's own choice may then
        // draw again.
        if (defaultUnitSlot is not null && defaultUnitSlot.player == GetValidPlayerBasedOnParentAction())
            selectedTarget = defaultUnitSlot;
        else
            SelectDefaultTarget();
        if (selectedTarget is null || unitSlot?.unit is not { } steered) return selectedTarget = null;
        // These two actions use no skill, so no skill's rules or forced targets apply.
        if (parent?.actionType is UnitAIActionType.SkipTurn or UnitAIActionType.MoveForward) return selectedTarget;

        // Without a parent, or without a skill type from it, the rules of the ultimate skill are
        // used.
        var rules = TargetingRules.Of(steered, parent?.GetSkillTypeFromActionType() ?? SkillType.Ultimate);
        // A forced target replaces the proposal as well as the kind's choice, but only where its
        // unit can be aimed at from this side. It still has to pass MayPick below.
        if (steered.GetForcedTargetForPlayerTeam(selectedTarget.player) is { } forced && forced != selectedTarget
            && forced.unit?.CanBeTargetForSkillsFromSide(rules.Side) == true)
            selectedTarget = forced;

        // An empty slot chosen up to here is returned as it is; the rule for empty slots is asked
        // only in NextAllowed.
        if (selectedTarget.unit is null || MayPick(selectedTarget, selectedTarget.unit, rules)) return selectedTarget;
        return selectedTarget = NextAllowed(selectedTarget, rules);
    }

    /// <summary>
    /// The steered unit's own slot goes by Self and the others by Others.
    /// </summary>
    bool MayPick(UnitSlot slot, Unit unit, TargetingRules rules) =>
        (slot == unitSlot ? rules.Self : rules.Others) && unit.CanBeTargetForSkillsFromSide(rules.Side);

    /// <summary>Walks on from the refused slot, once around its player's slots.</summary>
    UnitSlot? NextAllowed(UnitSlot refused, TargetingRules rules)
    {
        var slots = refused.player.GetUnitSlots(lineType, true);
        // Becomes the entry behind the refused one. Of four slots with entry 2 refused, the walk
        // goes 3, 0, 1, 2, so the refused slot comes last. If the line filter leaves it out of the
        // list, the walk starts at the front.
        var start = 0;
        for (var i = 0; i < slots.Count; i++)
            if (slots[i] == refused)
                start = i + 1;
        for (var i = 0; i < slots.Count; i++)
        {
            var slot = slots[(start + i) % slots.Count];
            // For an empty slot the skill's flag decides alone. A unit must be alive, unless the
            // dead are allowed, and pass MayPick too.
            var isAllowed = slot.unit is { } unit ? (allowDeadUnits || !unit.IsDead()) && MayPick(slot, unit, rules) : rules.EmptySlots;
            if (isAllowed) return slot;
        }
        return null;
    }

    /// <summary>The player from whose slots the kind chooses. For both sides it is drawn.</summary>
    public Player? GetValidPlayerBasedOnParentAction()
    {
        var side = defaultSideForAction;
        if (parent is not null)
        {
            if (side == UnitActionTargetSide.ActionDefault) side = parent.GetActionTargetSide();
            // Fills the field if nobody has set it, and callers rely on that when they read
            // unitSlot afterwards.
            unitSlot ??= parent.unitSlot;
        }
        if (unitSlot is null) return null;

        var player = unitSlot.player;
        // Both uses up a roll with each call, so one call more or less shifts the rolls that
        // follow.
        return side switch
        {
            UnitActionTargetSide.Opponent => player.GetOpponent(),
            UnitActionTargetSide.Self => player,
            UnitActionTargetSide.Both => player.battle.players[RandomHelper.GetNextDeterministic(player.battle.players.Count)],
            _ => null,
        };
    }

    /// <summary>Whom a unit may aim its skill at.</summary>
    readonly record struct TargetingRules(UnitActionTargetSide Side, bool Self, bool Others, bool EmptySlots)
    {
        public static TargetingRules Of(Unit unit, SkillType skillType)
        {
            // Without the skill nothing is allowed, so NextAllowed finds no slot.
            if (unit.GetSkillFromType(skillType) is not { } skill) return new(UnitActionTargetSide.Opponent, false, false, false);
            var side = skill.GetSkillTargetSideNoDefault();
            // The flags against the unit itself and against others bind only a skill for the own
            // side. For other sides both answers stay true, and the unit's own check of the side
            // decides.
            var isOwnSide = side == UnitActionTargetSide.Self;
            return new(side,
                !isOwnSide || !skill.IsFlagSet(Skill.SkillInfoFlags.CannotTargetSelf),
                !isOwnSide || !skill.IsFlagSet(Skill.SkillInfoFlags.CannotTargetOthers),
                skill.IsFlagSet(Skill.SkillInfoFlags.CanTargetEmptySlot));
        }
    }
}
