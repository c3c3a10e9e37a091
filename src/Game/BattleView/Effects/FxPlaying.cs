/*
 * Copies loaded visuals into the scene and starts them, for whole skills and for single effects. A
 * skill's entry plays at once or after its delay: AnchorsFor picks a place from the entry's
 * target, the template is copied there, and Init hands it the action. A visual started with a
 * skill result triggers the action's effects itself, so the returned flag tells whether one will
 * do so. Effect visuals give no such answer, but lasting ones are left out where CanStay refuses
 * them.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>Places the visuals that skills and effects name.</summary>
public static class FxPlaying
{
    /// <summary>Answers whether anything is or will be seen: only then will the effects be brought.</summary>
    public static bool PlayFx(this SkillFxData visuals, Unit sender, SlotSelecter? targetSelecter, SkillResult? skillResult)
    {
        var isSeen = false;
        // The |= doesn't short-circuit, so an entry without delay plays even when an earlier one
        // was already seen.
        foreach (var fx in visuals.skillFxList)
            if (fx.delay <= 0) isSeen |= fx.PlayFx(sender, targetSelecter, skillResult);
            else
            {
                // Counted as seen before it is known whether the entry will find its template and
                // place.
                isSeen = true;
                sender.ShowLater(fx.delay, () =>
                {
                    // If nothing could be shown after all, no visual is there to trigger the
                    // effects, so they are launched here.
                    if (!fx.PlayFx(sender, targetSelecter, skillResult) && skillResult is not null) sender.LaunchEffectsOnce(skillResult);
                });
            }
        return isSeen;
    }

    /// <summary>Answers whether there was something to show.</summary>
    public static bool PlayFx(this SkillFxWithTarget fx, Unit sourceUnit, SlotSelecter? targetSlotSelecter, SkillResult? skillResult = null)
    {
        // Nothing is copied while the template isn't loaded or when there is no place, as for
        // target_team without a team slot.
        if (fx.GetVisual() is not { } template || AnchorsFor(fx.target, sourceUnit, targetSlotSelecter) is not var (front, back)) return false;
        var visual = template.Copy(front.Object);
        // Must be set before Init, where a visual may read it to choose its figures. Null leaves
        // that choice to the action.
        visual.ShownOn = fx.target switch
        {
            SkillFxTarget.launcher => [sourceUnit],
            SkillFxTarget.launcher_team => StandingOn(sourceUnit.controller),
            SkillFxTarget.target_team => StandingOn(targetSlotSelecter?.controller),
            _ => null,
        };
        // A visual with two places gets no target unit; one with a single place is tied to a slot.
        if (back is not null) visual.Init(sourceUnit, front, back, skillResult);
        else visual.Init(sourceUnit, fx.target == SkillFxTarget.launcher ? sourceUnit.slotSelecter : targetSlotSelecter, skillResult);
        return true;
    }

    public static void PlayFx(this SkillEffectFxList visuals, SkillEffectResult skillEffectResult)
    {
        var sender = SlotSelecter.Of(skillEffectResult.source.senderSlot);
        var target = SlotSelecter.Of(skillEffectResult.source.targetSlot);
        foreach (var fx in visuals.fxList)
        {
            var slot = fx.target == SkillEffectFxTarget.launcher ? sender : target;
            if (slot is null || fx.GetVisual() is not { } template) continue;
            var bearer = slot.unitOnSpot.OrNull();
            // A passing visual may play over an empty slot; a lasting one needs a bearer that
            // CanStay accepts.
            if (template.skillEffectMode != SkillEffectFx.SkillEffectMode.OneShot && !CanStay(bearer, skillEffectResult.source)) continue;
            template.Copy((bearer?.GetFxAttachNodes(FxLayerEnum.MiddleFront) ?? slot.Transform).Object).Init(sender?.unitOnSpot.OrNull(), bearer, skillEffectResult);
        }
    }

    /// <summary>What stays until the effect ends would hang in the air for ever over one who has fallen meanwhile.</summary>
    static bool CanStay(Unit? bearer, SkillEffect effect) =>
        bearer is not null && (!bearer.IsVisuallyDead() || !bearer.IsDead() || effect.skillEffectData.KeepAfterDeath());

    public static SkillFx? GetVisual(this PreloadedTemplate<SkillFxComponentReference> fx) => fx.LoadedPrefab?.GetInChildren<SkillFx>(alsoInactive: true);
    public static SkillEffectFx? GetVisual(this PreloadedTemplate<SkillEffectFxComponentReference> fx) => fx.LoadedPrefab?.GetInChildren<SkillEffectFx>(alsoInactive: true);

    /// <summary>Where it stands; a place for what lies behind only where no unit carries it.</summary>
    static (Transform Front, Transform? Back)? AnchorsFor(SkillFxTarget target, Unit source, SlotSelecter? slot) => target switch
    {
        SkillFxTarget.launcher => (source.GetFxAttachNodes(FxLayerEnum.MiddleFront), null),
        SkillFxTarget.target => slot is null ? null : (SkillFx.CanCarry(slot.unitOnSpot) ? slot.unitOnSpot!.GetFxAttachNodes(FxLayerEnum.MiddleFront) : slot.Transform, null),
        SkillFxTarget.launcher_team => AnchorsOf(source.controller),
        SkillFxTarget.target_team => AnchorsOf(slot?.controller),
        _ => BattleRunner.instance is { } runner && runner.GetFrontFxTransform() is { } front ? (front, runner.GetBackFxTransform()) : null,
    };

    static IEnumerable<Unit>? StandingOn(Controller? side) => side?.GetUnits().Where(static unit => !unit.IsVisuallyDead());

    /// <summary>
    /// Null unless the side is a PlayerController with a team slot; PlayFx then answers false.
    /// </summary>
    static (Transform, Transform?)? AnchorsOf(Controller? side) => side is PlayerController { teamSlot: { } team } ? (team.GetFrontFxTransform(), team.GetBackFxTransform()) : null;
}
