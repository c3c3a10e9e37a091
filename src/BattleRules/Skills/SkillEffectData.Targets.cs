/*
 * Turns the target kind of an effect into slots, as seen from the sender. Team kinds read them
 * through SlotsOf, which keeps to lineType; random kinds filter those same slots and let
 * SlotDraw.One pick. Where nothing fits, the result is an empty list and not null, so a caller can
 * loop over it directly.
 */
namespace BattleLib;

public sealed partial class SkillEffectData
{
    /// <summary>The slots that the effect reaches. A random kind draws one roll when it has candidates.</summary>
    public IReadOnlyList<UnitSlot> GetTarget(UnitSlot sender, UnitSlot? target)
    {
        var own = sender.player;
        // Also false without a target. AllEnnemyTeam then falls back to the opponent of the
        // sender, while AllEnnemiesExceptTarget reaches nobody.
        var isAimedAtOpponent = target is not null && target.player != own;
        // RandomAliveEnnemy draws on the side of the target, whichever that is.
        // FreeOrDeathAllyRandomSlot prefers an empty slot and draws among the dead only when none
        // is free.
        return this.target switch
        {
            SkillEffectTarget.Self => [sender],
            SkillEffectTarget.SelectedAlly => [target ?? sender],
            SkillEffectTarget.SelectedEnnemy => target is null ? [] : [target],
            SkillEffectTarget.AllAllyTeam => SlotsOf(own),
            SkillEffectTarget.OtherAllyExceptSender => Without(SlotsOf(own), sender),
            SkillEffectTarget.AllEnnemyTeam => SlotsOf(isAimedAtOpponent ? target!.player : own.GetOpponent()),
            SkillEffectTarget.AllEnnemiesExceptTarget => isAimedAtOpponent ? Without(SlotsOf(target!.player), target) : [],

            SkillEffectTarget.RandomAliveEnnemy => DrawAlive(target is null ? own.GetOpponent() : target.player),
            SkillEffectTarget.RandomAliveEnnemyExceptTarget => target is null ? []
                : DrawAlive(isAimedAtOpponent ? target.player : own.GetOpponent(), target),
            SkillEffectTarget.RandomAliveAlly => DrawAlive(own),
            SkillEffectTarget.RandomAliveAllyExceptSelf => DrawAlive(own, sender),
            SkillEffectTarget.RandomAliveAllyExceptTarget => DrawAlive(own, target),
            SkillEffectTarget.RandomAliveAllyExceptSelfAndTarget => DrawAlive(own, sender, target),

            SkillEffectTarget.FreeOrDeathAllyRandomSlot => Draw(own, static slot => slot.unit is null) is { Count: > 0 } free ? free : DrawDead(own),
            SkillEffectTarget.RandomDeadAlly => DrawDead(own),
            _ => [],
        };
    }

    IReadOnlyList<UnitSlot> SlotsOf(Player? player) => player?.GetUnitSlots(lineType, true) ?? [];

    /// <summary>
    /// Builds a new list, so the one that the player handed out stays unchanged.
    /// </summary>
    static IReadOnlyList<UnitSlot> Without(IReadOnlyList<UnitSlot> slots, UnitSlot? excluded)
    {
        var others = new List<UnitSlot>(slots.Count);
        for (var i = 0; i < slots.Count; i++)
            if (slots[i] != excluded)
                others.Add(slots[i]);
        return others;
    }

    /// <summary>
    /// A null exclusion removes no unit: RandomAliveAllyExceptTarget without a target draws among
    /// all living allies. An empty slot is no candidate, as null == false is false.
    /// </summary>
    IReadOnlyList<UnitSlot> DrawAlive(Player? player, UnitSlot? excluded = null, UnitSlot? alsoExcluded = null) =>
        Draw(player, slot => slot.unit?.IsDead() == false && slot != excluded && slot != alsoExcluded);

    IReadOnlyList<UnitSlot> DrawDead(Player player) => Draw(player, static slot => slot.unit?.IsDead() == true);

    IReadOnlyList<UnitSlot> Draw(Player? player, Predicate<UnitSlot> isCandidate) =>
        SlotDraw.One(SlotsOf(player), isCandidate) is { } drawn ? [drawn] : [];
}
