/*
 * Ties one floating bar to one unit. Init has to come first: it stores the unit, registers the bar
 * with it and passes the unit on to the life bar and to whichever optional parts exist. While
 * followUnit is set, OnLateFrame moves the bar to the unit's life bar position. Through
 * IUnitFeedbacks the bar offers its own feedback players for the unit's events.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>Everything that floats over one unit. It takes part in what happens to the unit.</summary>
public sealed partial class HudUnitBar : UiBehaviour, IUnitFeedbacks
{
    public HudLifeBar hudLifeBar = null!;
    public HudUltimateSkillBar? hudUltimateSkillBar;
    public HudSkillIconList? skillIconList;
    public HudClassIconList? classIconList;
    public Label? unitName;
    public HudUnitDisplay? unitDisplay;

    public UnitStateFeedbacks? idleFb;
    public UnitActionFeedback? normalActionFb, ultActionFb;
    public FeedbackPlayer? selectedFb, unselectedFb, hitFb, hitUltFb, dodgeFb, resurrectFb, dyingFb, deathFb, victoryFb, stopVictoryFb;

    Unit unit = null!;
    Hud? hud;
    bool followUnit;

    /// <summary>
    /// A feedback that was not assigned is offered as null; AddFeedbacks sets only the two for hits
    /// among these.
    /// </summary>
    UnitStateFeedbacks? IUnitFeedbacks.IdleFb => idleFb;
    UnitActionFeedback? IUnitFeedbacks.NormalActionFb => normalActionFb;
    UnitActionFeedback? IUnitFeedbacks.UltActionFb => ultActionFb;
    FeedbackPlayer? IUnitFeedbacks.HitFb => hitFb;
    FeedbackPlayer? IUnitFeedbacks.HitUltFb => hitUltFb;
    FeedbackPlayer? IUnitFeedbacks.DodgeFb => dodgeFb;
    FeedbackPlayer? IUnitFeedbacks.ResurrectFb => resurrectFb;
    FeedbackPlayer? IUnitFeedbacks.DyingFb => dyingFb;
    FeedbackPlayer? IUnitFeedbacks.DeathFb => deathFb;

    public void Init(Hud? hud, Unit unit, HudLifeBarConfig config, bool follow, bool ultimateLifebarFxOnAwake)
    {
        (this.hud, this.unit) = (hud, unit);
        // HudPanelLifeBar reaches the shield bar's MaxShield through this reference.
        unit.HUDUnitBar = this;
        hudLifeBar.Init(unit, config, useCallbacks: true);
        hudUltimateSkillBar?.Init(unit, ultimateLifebarFxOnAwake);
        skillIconList?.Init(unit);
        classIconList?.Init(unit);
        unitDisplay?.Init(unit);
        // An empty titleLoca adds neither title nor space, so the name has no trailing blank.
        if (unitName is not null && unit.GetUnitConfig()?.GetUnitData() is { } data)
            unitName.Text = data.GetNameLoca().ToUpperInvariant() + (data.titleLoca == "" ? "" : " " + TextProvider.GetText(data.titleLoca));
        SetFollowUnit(follow);
        // Places the bar at once instead of leaving it elsewhere until the first late frame.
        if (follow) FollowUnit();
    }

    public void SetFollowUnit(bool follow) => followUnit = follow;

    public void FollowUnit()
    {
        // Without a life bar position the bar stays where it was.
        if (unit.GetLifeBarPosition() is { } place) Rect.Follow(hud?.Camera, place.WorldPosition);
    }

    public void UpdateLifebar() => hudLifeBar.UpdateLifeBar();
    public void ForceLastHit() => hudLifeBar.ForceLastHit();
    public void SetActivityUltimateFx(bool activity) => hudUltimateSkillBar?.SetActivityUltimateFx(activity);
    public HudUltimateSkillBar? GetUltimateSkillBar() => hudUltimateSkillBar;
    public void PlayVictoryFeedback() => victoryFb?.Play();
    public void StopVictoryFeedback() => stopVictoryFb?.Play();

    /// <summary>Who fell in the middle of his turn comes back without it.</summary>
    protected override void OnDisabled() => (Rect.Scale, Rect.Shift) = (Vector2.One, default);

    protected override void OnLateFrame()
    {
        // The unit may be destroyed before its bar, hence the check for existence.
        if (followUnit && unit.Exists()) FollowUnit();
    }
}
