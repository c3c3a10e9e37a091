/*
 * Steps that bring in a unit, play an effect between two places or make a unit use a given skill.
 * They look units up in Start and not in Init, since the record holds only indexes and the places
 * are known once the battle runs. Each also passes the runner's preloading on to its unit, effect
 * or skill. Only the launched skill keeps the script waiting, until its unit has finished acting.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>Somebody joins a side.</summary>
public sealed class BattleScriptActionAddUnit : BattleScriptAction
{
    int player;
    PlayableUnitConfig? unitConfig;
    UnitAIData? ai;

    public override void Init(BattleScriptActionData data) => (player, unitConfig, ai) = (data.player, data.unitConfig, data.ai);

    public override void Start()
    {
        if (unitConfig?.unitData is null) Log.Error("BattleScriptActionAddUnit: no unit set.");
        else Battle?.AddUnit(player, unitConfig, ai);
    }

    public override void PreloadContent() => unitConfig?.PreloadSkillFxs();
    /// <summary>
    /// True as well when there is no unit to load for, as null != false. Otherwise a record without
    /// a unit would keep the whole battle's content from ever counting as preloaded.
    /// </summary>
    public override bool IsContentPreloaded() => unitConfig?.AreSkillFxsPreloaded() != false;
    public override void UnloadPreloadedContent() => unitConfig?.UnloadPreloadedFx();
}

public sealed class BattleScriptActionPlaySkillFx : BattleScriptAction
{
    BattleScriptActionData data = null!;

    public override void Init(BattleScriptActionData data) => this.data = data;

    public override void Start()
    {
        // The source must be a living object, but the target place may be null and is passed on as
        // it is.
        if (data.fx is null) Log.Error("BattleScriptActionPlaySkillFx: no fx set.");
        else if (PlaceOf(data.sourcePlayer, data.sourceUnit)?.unitOnSpot.OrNull() is { } source) data.fx.PlayFx(source, PlaceOf(data.targetPlayer, data.targetUnit), null);
    }

    public override void PreloadContent() => data.fx?.PreloadFx();
    public override bool IsContentPreloaded() => data.fx?.IsPreloaded != false;
    public override void UnloadPreloadedContent() => data.fx?.UnloadFx();
}

/// <summary>A unit uses a skill that need not be its own.</summary>
public sealed class BattleScriptActionLaunchSkill : BattleScriptAction
{
    BattleScriptActionData data = null!;
    Skill? skill;
    SlotSelecter? unitSlot;

    public override void Init(BattleScriptActionData data)
    {
        this.data = data;
        // Made once, from the record, and used again after a Restart. The type comes from the
        // action's record and not from the skill's own.
        skill = SkillFactory.CreateSkill(data.skill, false);
        if (skill is not null) skill.skillType = data.skillType;
    }

    public override void Start()
    {
        if (skill is null)
        {
            Log.Error("BattleScriptActionLaunchSkill: no skill set.");
            return;
        }
        // Kept in a field because Update follows this place to see when the action ends.
        unitSlot = PlaceOf(data.sourcePlayer, data.sourceUnit);
        if (unitSlot?.unitOnSpot.OrNull() is null && data.canBeLaunchByEverybody)
            unitSlot = Battle?.GetPlayers().ElementAtOrDefault(data.targetPlayer)?.GetUnitList().FirstOrDefault(static slot => slot.unitOnSpot.Exists());
        // With nobody to use the skill, isRunning stays false and the script moves on at once.
        if (unitSlot?.unitOnSpot.OrNull() is not { } unit) return;
        unit.UseScriptedSkill(skill, PlaceOf(data.targetPlayer, data.targetUnit), data.customAnimation);
        isRunning = true;
    }

    public override void Update(float time)
    {
        // Over when the unit has gone or is neither acting nor about to act. Testing actionRunning
        // alone would end the step while the action is still starting.
        if (unitSlot?.unitOnSpot.OrNull() is not { } unit || !unit.actionRunning && !unit.actionIsStart) isRunning = false;
    }

    public override void Restart()
    {
        base.Restart();
        unitSlot = null;
    }

    public override void PreloadContent() => data.skill?.PreloadFx();
    public override bool IsContentPreloaded() => data.skill?.IsFXPreloaded() != false;
    public override void UnloadPreloadedContent() => data.skill?.UnloadFx();
}
