using BattleLib;

namespace TinAndThread;

public sealed class BattleScriptInstantActionAddUnit : BattleScriptAction
{
    int player;
    PlayableUnitConfig? unitConfig;
    UnitAIData? ai;

    public override void Init(BattleScriptActionData data) => (player, unitConfig, ai) = (data.player, data.unitConfig, data.ai);

    public override void Start()
    {
        if (unitConfig?.unitData is not null) ((BattleScriptRunnerInstant)battleScriptRunner).GetBattleRunnerInstant().AddUnit(player, unitConfig, ai);
    }
}

/// <summary>The rules play the skill, and nothing of it is seen.</summary>
public sealed class BattleScriptInstantActionLaunchSkill : BattleScriptAction
{
    BattleScriptActionData data = null!;
    Skill? skill;

    public override void Init(BattleScriptActionData data)
    {
        this.data = data;
        skill = SkillFactory.CreateSkill(data.skill, false);
        if (skill is not null) skill.skillType = data.skillType;
    }

    public override void Start()
    {
        if (skill is null) Log.Error("BattleScriptActionLaunchSkill: no skill set.");
        else if (SlotOf(data.sourcePlayer, data.sourceUnit)?.unit is { } source &&
                 (SlotOf(data.targetPlayer, data.targetUnit) is { unit: not null } aimed ? aimed : FirstAlive(data.targetPlayer)) is { } target)
            source.UseSkill(skill, target, out _, force: true, null, true, null);
    }

    UnitSlot? FirstAlive(int player) => SlotsOf(player).FirstOrDefault(static slot => slot.unit?.IsDead() == false);
    UnitSlot? SlotOf(int player, int unit) => SlotsOf(player).ElementAtOrDefault(unit);
    IReadOnlyList<UnitSlot> SlotsOf(int player) => ((BattleScriptRunnerInstant)battleScriptRunner).GetBattleRunnerInstant().GetPlayers().ElementAtOrDefault(player)?.GetUnitSlotList() ?? [];
}
