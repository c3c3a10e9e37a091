using BattleLib;
using static BattleLib.Skill;

namespace TinAndThread;

/// <summary>Says over a place of the field what the chosen skill would do there.</summary>
public sealed class HudActionIcon : UiBehaviour
{
    public enum ActionIcon { Disavantage, Neutral, Advantage, Forbidden, Forced_Disavantage, Forced_Neutral, Forced_Advantage }

    /// <summary>So high over the place that a life bar below it stays free, and the effects over the bar.</summary>
    const float AboveBar = 30, AboveEffects = 76;
    const float Size = 58, Weaker = 0.99f, Stronger = 1.01f, AppearTime = 0.18f;

    static readonly string[] icons = ["disadvantage", "neutral", "advantage", "forbidden", "forced-disadvantage", "forced-neutral", "forced-advantage"];

    Image image = null!;
    Hud? hud;
    SlotSelecter? slotSelecter;
    ActionIcon? shown;

    /// <summary>None while it is hidden.</summary>
    public ActionIcon? Shown => shown;

    public static HudActionIcon Make() => Ui.For<HudActionIcon>(icon => icon.image = Ui.Make(new Image(), []).Size(Size, Size).Floating(0.5f, 1));

    public void Init(Hud? hud, SlotSelecter slotSelecter)
    {
        (this.hud, this.slotSelecter) = (hud, slotSelecter);
        HideActionIcon();
    }

    /// <summary>The side that the skill cannot reach shows nothing.</summary>
    public void SetCurrentSelectedUnit(Unit? unit, SkillType selectedAction, UnitActionTargetSide targetSide)
    {
        var isOwnSide = unit is not null && slotSelecter?.GetController() == unit.GetController();
        if (targetSide == UnitActionTargetSide.ActionDefault) Log.Error("SetCurrentSelectedUnit: target side 'Default' is not supported");
        if (targetSide == UnitActionTargetSide.Both || targetSide == (isOwnSide ? UnitActionTargetSide.Self : UnitActionTargetSide.Opponent)) SetCurrentSelectedUnit(unit, selectedAction);
        else HideActionIcon();
    }

    /// <summary>None hides it.</summary>
    public void SetCurrentSelectedUnit(Unit? unit, SkillType selectedAction)
    {
        if (Choose(unit, selectedAction, slotSelecter) is { } icon) SetActionIcon(icon);
        else HideActionIcon();
    }

    public static ActionIcon? Choose(Unit? unit, SkillType type, SlotSelecter? slot)
    {
        if (unit is null || unit.IsDead() || slot is null || unit.battleLibUnit.GetSkillFromType(type) is not { } skill) return null;
        if (slot.unitOnSpot.OrNull() is not { } target) return Has(skill, SkillInfoFlags.CanTargetEmptySlot) ? ActionIcon.Neutral : null;

        var (actor, receiver) = (unit.battleLibUnit, target.battleLibUnit);
        var forced = actor.GetForcedTargetForPlayerTeam(receiver.player);
        if (forced is not null && forced.unit != receiver) return ActionIcon.Forbidden;
        if (target.IsDead() && !Has(skill, SkillInfoFlags.CanTargetDeadUnits)) return null;
        if (IsForbidden(unit, type, skill, target)) return ActionIcon.Forbidden;
        if (target.GetTeamSide() == BattleSceneManager.TeamSide.Left) return ActionIcon.Neutral;

        var icon = !skill.IsInfluencedByElements() || !UserHelper.GetArrowEfficiencyWidget() ? ActionIcon.Neutral : actor.GetElementalModifier(receiver) switch
        {
            <= Weaker => ActionIcon.Disavantage,
            >= Stronger => ActionIcon.Advantage,
            _ => ActionIcon.Neutral,
        };
        return forced is null ? icon : icon + (ActionIcon.Forced_Disavantage - ActionIcon.Disavantage);
    }

    public void HideActionIcon()
    {
        shown = null;
        image.IsEnabled = false;
    }

    protected override void OnLateFrame()
    {
        if (shown is not null) Follow();
    }

    static bool IsForbidden(Unit unit, SkillType type, Skill skill, Unit target) =>
        !unit.battleLibUnit.CanUseSkill(type)
        || !target.CanBeTargetForSkillsFromSide(skill.GetSkillTargetSideNoDefault())
        || !target.IsDead() && Has(skill, SkillInfoFlags.CannotTargetAliveUnit)
        || Has(skill, target == unit ? SkillInfoFlags.CannotTargetSelf : SkillInfoFlags.CannotTargetOthers);

    static bool Has(Skill skill, SkillInfoFlags flag) => (skill.flags & flag) != 0;

    void SetActionIcon(ActionIcon icon)
    {
        if (shown == icon) return;
        shown = icon;
        image.Picture = Pictures.Get($"ui/icon-aim-{icons[(int)icon]}");
        image.IsEnabled = true;
        Follow();
        Tween.Value(0.3f, 1, AppearTime, size => Rect.Scale = new(size)).Ease(Easing.BackOut).Unscaled().Of(Object);
    }

    void Follow()
    {
        if (!slotSelecter.Exists()) return;
        var place = slotSelecter.unitOnSpot.OrNull()?.GetFxAttachNodes(FxLayerEnum.TopFront).WorldPosition
            ?? slotSelecter.Transform.WorldPosition + new System.Numerics.Vector2(slotSelecter.offsetPosition.X, slotSelecter.offsetPosition.Y);
        Rect.Follow(hud?.Camera, place);
        var hasEffects = slotSelecter.unitOnSpot.OrNull() is { } unit && hud?.GetBar(unit)?.skillIconList?.SkillIcons.Count > 0;
        Rect.Shift = new System.Numerics.Vector2(0, hasEffects ? -AboveEffects : -AboveBar);
    }
}
