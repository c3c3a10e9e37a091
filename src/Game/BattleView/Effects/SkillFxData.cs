/*
 * Plays the visuals of a skill at the places its data names. SkillFxData holds the list and runs
 * through it: a visual without delay is played at once, one with a delay by a timer on the sender.
 * Each SkillFxWithTarget finds its anchors, copies its loaded template there and starts the copy
 * with Init. The bool handed back tells the caller whether a visual takes over bringing the
 * effects, so it has to stay true to what is shown.
 */
using BattleLib;

namespace TinAndThread;

public enum SkillFxTarget { launcher, target, launcher_team, target_team, world }

/// <summary>One visual of a skill: which, where, and how long after the skill begins.</summary>
public sealed partial class SkillFxWithTarget : PreloadedTemplate<SkillFx>
{
    public SkillFxTarget target;
    public SkillFxComponentReference prefabRef = null!;
    public float delay;

    protected override void Load(AddressableAssetManager assets, AddressableAssetInstantiateCallback<SkillFx> callback) => assets.PreloadSkillFxAsync(prefabRef, callback);
    protected override void Release(AddressableAssetManager assets) => assets.ReleaseSkillFx(prefabRef);

    /// <summary>Answers whether there was something to show.</summary>
    public bool PlayFx(Unit sourceUnit, SlotSelecter? targetSlotSelecter, SkillResult? skillResult = null)
    {
        // Without a loaded template or a place to stand nothing is copied, and the false lets the
        // caller go on without a visual.
        if (LoadedPrefab is not { } template || AnchorsFor(sourceUnit, targetSlotSelecter) is not var (front, back)) return false;
        var visual = template.Copy(front.Object);
        // A place behind exists only for a team or the whole field; then Init gets both places and
        // no slot. Otherwise it gets a slot, which is the source's own when the launcher is the
        // target.
        if (back is not null) visual.Init(sourceUnit, front, back, skillResult);
        else visual.Init(sourceUnit, target == SkillFxTarget.launcher ? sourceUnit.slotSelecter : targetSlotSelecter, skillResult);
        return true;
    }

    /// <summary>Where it stands; a place for what lies behind only where no unit carries it.</summary>
    (Transform Front, Transform? Back)? AnchorsFor(Unit source, SlotSelecter? slot) => target switch
    {
        SkillFxTarget.launcher => (source.GetFxAttachNodes(FxLayerEnum.MiddleFront), null),
        SkillFxTarget.target => slot is null ? null : (SkillFx.CanCarry(slot.unitOnSpot) ? slot.unitOnSpot!.GetFxAttachNodes(FxLayerEnum.MiddleFront) : slot.Transform, null),
        SkillFxTarget.launcher_team => AnchorsOf(source.controller),
        SkillFxTarget.target_team => AnchorsOf(slot?.controller),
        _ => BattleRunner.instance is { } runner && runner.GetFrontFxTransform() is { } front ? (front, runner.GetBackFxTransform()) : null,
    };

    /// <summary>
    /// A side that is no PlayerController, or has no teamSlot, gives null, which PlayFx turns into
    /// false.
    /// </summary>
    static (Transform, Transform?)? AnchorsOf(Controller? side) => side is PlayerController { teamSlot: { } team } ? (team.GetFrontFxTransform(), team.GetBackFxTransform()) : null;
}

/// <summary>The visuals of one skill.</summary>
public sealed partial class SkillFxData
{
    public List<SkillFxWithTarget> skillFxList = [];

    public void PreloadFx() => skillFxList.ForEach(fx => fx.PreloadFx());
    public void UnloadFx() => skillFxList.ForEach(fx => fx.UnloadFx());
    /// <summary>
    /// True for an empty list too, so a skill without visuals never holds up whoever waits for
    /// this.
    /// </summary>
    public bool isFXPreloaded() => skillFxList.TrueForAll(fx => fx.IsPreloaded);

    /// <summary>Answers whether anything is or will be seen: only then will the effects be brought.</summary>
    public bool PlayFx(Unit sender, SlotSelecter? targetSelecter, SkillResult? skillResult)
    {
        var isSeen = false;
        // The |= does not cut short: a visual is still played after an earlier one has answered
        // true.
        foreach (var fx in skillFxList)
            if (fx.delay <= 0) isSeen |= fx.PlayFx(sender, targetSelecter, skillResult);
            else
            {
                // Promised before it is known whether the late visual finds its place; the
                // callback below makes up for it if it does not.
                isSeen = true;
                sender.After(fx.delay, () =>
                {
                    // The caller has already been told true and leaves the effects to the visuals.
                    // If this one has nothing to show after its delay, the effects are launched
                    // here, or they might not come at all.
                    if (!fx.PlayFx(sender, targetSelecter, skillResult) && skillResult is not null) sender.LaunchEffectsOnce(skillResult);
                });
            }
        return isSeen;
    }
}
