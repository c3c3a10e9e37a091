/*
 * Spreads the parts of a visual over the depth layers of a unit or of a pair of places. Init lets
 * the base class begin, then InitLayers moves each list of parts into a holder under the node of
 * its layer. The holders lie outside this visual's own object, so movedLayersList keeps them, and
 * pace, visibility and removal must be passed on to them.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>A visual whose parts stand before and behind its target.</summary>
public partial class SkillFxBasic : SkillFx
{
    public List<SceneObject> middleFrontList = [], middleBackList = [], bottomFrontList = [], bottomBackList = [], topFrontList = [], topBackList = [];
    public List<SceneObject> skeletonBoneList = [];
    public string skeletonBoneName = "";
    public BattleAudio appearSound = new(), disappearSound = new();
    public float delayOfAppearSound, delayOfDisappearSound;

    /// <summary>Holders of the parts that stand at places of the unit.</summary>
    protected readonly List<SceneObject> movedLayersList = [];

    public override void Init(Unit skillSourceUnit, SlotSelecter? fxTarget, SkillResult? skillResult)
    {
        base.Init(skillSourceUnit, fxTarget, skillResult);
        // A unit that can't carry the visual has no parts moved to it; they stay within the
        // visual's own object.
        if (CanCarry(targetUnit)) InitLayers(targetUnit!);
        Play(appearSound, delayOfAppearSound);
    }

    public override void Init(Unit skillSourceUnit, Transform frontPosition, Transform backPosition, SkillResult? skillResult)
    {
        base.Init(skillSourceUnit, frontPosition, backPosition, skillResult);
        InitLayers(frontPosition, backPosition);
        Play(appearSound, delayOfAppearSound);
    }

    public void InitLayers(Unit unit) => InitLayers(unit.GetFxAttachNodes, unit.GetSkeleton());
    public void InitLayers(UnitVisualConfig look) => InitLayers(look.GetFxAttachNodes, look.skeleton);

    public void InitLayers(Transform frontPosition, Transform backPosition)
    {
        // The six layers come down to two depths here, and skeletonBoneList isn't moved, since
        // there is no body to follow.
        foreach (var layer in Enum.GetValues<FxLayerEnum>()) MoveLayers(PartsOf(layer), IsBehind(layer) ? backPosition : frontPosition);
    }

    public override void SetScaleTime(float speed)
    {
        base.SetScaleTime(speed);
        // The base class reaches only what still hangs under this object.
        foreach (var layer in movedLayersList) UpdateFxScaleTime(layer, speed);
    }

    public void SetActiveOnAllNodes(bool active)
    {
        foreach (var layer in movedLayersList) layer.IsActive = active;
        Object.IsActive = active;
    }

    internal static bool IsBehind(FxLayerEnum layer) => layer is FxLayerEnum.MiddleBack or FxLayerEnum.BottomBack or FxLayerEnum.TopBack;

    protected static void Play(BattleAudio sound, float delay)
    {
        // Without a clip there is nothing to play, as with sounds left at their default.
        if (sound.clip is not null) SoundManager.GetInstance()?.PlayBattleSound(sound, delay);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Destroying this object doesn't take the holders along, so they would stay on the unit.
        foreach (var layer in movedLayersList) layer.Destroy();
        movedLayersList.Clear();
    }

    void InitLayers(Func<FxLayerEnum, Transform> nodes, Figure? skeleton)
    {
        foreach (var layer in Enum.GetValues<FxLayerEnum>()) MoveLayers(PartsOf(layer), nodes(layer));
        // The holder hangs beside the visual, under the same parent, and a BoneFollower then moves
        // it. An empty list gives no holder and so no follower.
        if (skeletonBoneName != "" && Object.Parent is { } parent && MoveLayers(skeletonBoneList, parent.Transform) is { } holder) LinkToSkeletonBone(holder, skeleton, skeletonBoneName);
    }

    internal List<SceneObject> PartsOf(FxLayerEnum layer) => layer switch
    {
        FxLayerEnum.MiddleFront => middleFrontList,
        FxLayerEnum.MiddleBack => middleBackList,
        FxLayerEnum.BottomFront => bottomFrontList,
        FxLayerEnum.BottomBack => bottomBackList,
        FxLayerEnum.TopFront => topFrontList,
        _ => topBackList,
    };

    /// <summary>The parts keep their places within the visual, at the depth of the new parent.</summary>
    SceneObject? MoveLayers(List<SceneObject> layerList, Transform newParent)
    {
        // Empty layers get no holder.
        if (layerList.Count == 0) return null;
        // The holder copies the visual's position, rotation and scale: with the visual at scale 2,
        // a part at 10 still lies 20 from the holder's origin.
        var holder = new SceneObject(Object.Name, new Transform { Position = Transform.Position, Rotation = Transform.Rotation, Scale = Transform.Scale });
        newParent.Object.Add(holder);
        movedLayersList.Add(holder);
        foreach (var part in layerList) holder.Add(part);
        return holder;
    }
}
