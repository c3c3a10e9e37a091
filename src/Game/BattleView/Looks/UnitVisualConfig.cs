/*
 * Holds the parts of a unit's look and answers where attackers, hits, texts and effects go, and
 * which sound or feedback suits a skill. Triggers go to the skeleton figure if there is one, else
 * to the animator. Init prepares a placed copy by dressing the figure, resetting colours and
 * clearing owner and side, so SetOwningUnit, SetCurrentPlayerUnit and SetTeamSide have to come
 * after it. SetTeamSide then mirrors the figure together with its places, and OnLateFrame keeps
 * attached nodes sorted round the running figure.
 */
using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>
/// The look of a unit, in battles and in menus: its figure, the places where others find it, what it plays when something
/// happens, its sounds and its colours.
/// </summary>
public sealed partial class UnitVisualConfig : Component, IUnitColor, IUnitFeedbacks
{
    public sealed class ActionAttackRangeConfig
    {
        /// <summary>
        /// A set of flags: the entry serves a skill as soon as the two share one bit, and the first
        /// such entry in the list wins.
        /// </summary>
        public SkillType skillTypes;
        public Transform? transform;
    }

    public sealed class PrepareSound
    {
        /// <summary>
        /// Matched by a shared bit as well, so one sound can serve several skill types. With two
        /// fitting entries the earlier one is taken.
        /// </summary>
        public SkillType skillType;
        public BattleAudio? prepareSound;
    }

    /// <summary>What is seen; hidden and shown as a whole.</summary>
    public SceneObject? unitGraphObject;

    /// <summary>None for a look that an animator alone moves.</summary>
    public Figure? skeleton;
    /// <summary>
    /// Filled from the skeleton in OnCreated unless it was set before. A look without a skeleton is
    /// mirrored by turning the sign of its ScaleX.
    /// </summary>
    public Transform? skeletonTransform;
    public SceneObject? shadow;

    /// <summary>Under who acts and who is aimed at.</summary>
    public List<Sprite> rings = [];

    /// <summary>Where attackers stand.</summary>
    public Transform? targetPoint;

    /// <summary>Where the target of this unit stands.</summary>
    public Transform? attackRange, ultimateRange;
    public List<ActionAttackRangeConfig> customAttackRange = [];
    /// <summary>
    /// A missing text or loot place falls back to the look's own transform, while a missing life
    /// bar or hit place is handed out as null, which callers have to expect.
    /// </summary>
    public Transform? lifeBarPosition, textPosition, hitFxPosition, lootTargetPosition;

    /// <summary>Hits are seen anywhere in it, round the place of hits.</summary>
    public SKRect hitFxBounds;
    public bool flipSpriteOnMovement;
    /// <summary>
    /// Triggers reach it when there is no skeleton; parameters and speed are passed to it in either
    /// case.
    /// </summary>
    public Animator? animator;
    public UnitAnimationEventListener? unitAnimationEventListener;

    /// <summary>Other clips for some of the animator's names.</summary>
    public Dictionary<string, Clip>? animationOverrides;
    public UnitStateFeedbacks? idleFb;
    public UnitActionFeedback? normalActionFb, ultActionFb;
    /// <summary>
    /// Each of these may be null, which means that there is nothing to play. The Play methods here
    /// then do nothing, except that the intro still reports its completion.
    /// </summary>
    public FeedbackPlayer? initFb, introFb, targetFb, untargetFb, selectedFb, unselectedFb, hitFb, hitUltFb, fullGaugeFeedback, gaugeUpdatedFeedback,
        dodgeFb, dyingFb, deathFb, resurrectFb, victoryFb, stopVictoryFb, startLootFeedback, stopLootFeedback;

    /// <summary>By <see cref="FxLayerEnum"/>.</summary>
    public Transform?[] fxAttachNodes = new Transform?[Enum.GetValues<FxLayerEnum>().Length];
    public List<SpriteResolver> spriteResolvers = [];
    public bool hasUltimateCameraAnimation = true;
    public float ultimateCameraZoom = 1.3f;
    public Transform? ultimateCameraFollowNode;

    /// <summary>The portrait before an ultimate.</summary>
    public FigureLook? ultimateGraph;
    /// <summary>
    /// Gets the class mask of the owner's unit data, or 0 when the owner or its data is missing.
    /// </summary>
    public ColorChangerMain? clrChanger;
    public BattleAudio? hurtSound, ultimateSound;
    public List<BattleAudio> actionSound = [];
    public List<PrepareSound> prepareSounds = [];

    /// <summary>
    /// The side for which the places are mirrored at present. Change it through SetTeamSide: a bare
    /// write leaves the places unturned, and the next call there may return early.
    /// </summary>
    public BattleSceneManager.TeamSide teamSide;
    public bool isCurrentPlayerUnit;
    /// <summary>
    /// Null until SetOwningUnit, and again after Init, so code that reads it has to cope with a
    /// look that nobody owns.
    /// </summary>
    public Unit? owner;

    /// <summary>
    /// Begins as true, so a look without an initial feedback is ready at once.
    /// </summary>
    bool initFBCompleted = true;

    public Transform transform => Transform;
    public bool FlipSpriteOnMovement => flipSpriteOnMovement;

    UnitStateFeedbacks? IUnitFeedbacks.IdleFb => idleFb;
    UnitActionFeedback? IUnitFeedbacks.NormalActionFb => normalActionFb;
    UnitActionFeedback? IUnitFeedbacks.UltActionFb => ultActionFb;
    FeedbackPlayer? IUnitFeedbacks.HitFb => hitFb;
    FeedbackPlayer? IUnitFeedbacks.HitUltFb => hitUltFb;
    FeedbackPlayer? IUnitFeedbacks.DodgeFb => dodgeFb;
    FeedbackPlayer? IUnitFeedbacks.ResurrectFb => resurrectFb;
    FeedbackPlayer? IUnitFeedbacks.DyingFb => dyingFb;
    FeedbackPlayer? IUnitFeedbacks.DeathFb => deathFb;

    /// <summary>For whoever has placed a copy: it begins with nothing left of another one's life.</summary>
    public void Init(string skin, bool needInitFb)
    {
        // An empty name, or one that the library doesn't have, leaves the present look as it is.
        if (skin != "" && skeleton is not null && FigureLibrary.Current.Has(skin)) skeleton.Look = FigureLibrary.Current.GetLook(skin);
        ResetColours();
        (isCurrentPlayerUnit, owner, teamSide) = (false, null, BattleSceneManager.TeamSide.Left);
        if (!needInitFb || initFb is null) return;
        // Both the flag and the handler come before Play. If the feedback completed within Play, a
        // later reset would leave IsReady false for good.
        initFBCompleted = false;
        initFb.Completed += () => initFBCompleted = true;
        initFb.Play();
    }

    public bool IsReady() => initFBCompleted;

    public void HideUnit() => SetVisible(false);
    public void ShowUnit() => SetVisible(true);
    public void SetOwningUnit(Unit? unit) => owner = unit;
    public void SetCurrentPlayerUnit(bool flag) => isCurrentPlayerUnit = flag;
    public void Select() { }
    public void UnSelect() { }

    /// <summary>Stands where the other one stood.</summary>
    internal void TakePlaceOf(UnitVisualConfig other, bool ignoreScale)
    {
        // The parent comes first, so that the copied position, rotation and scale apply within the
        // same parent. If the other look has none, this one stays where it hangs.
        if (other.Object.Parent is { } parent) parent.Add(Object);
        Transform.Position = other.Transform.Position;
        Transform.Rotation = other.Transform.Rotation;
        if (!ignoreScale) Transform.Scale = other.Transform.Scale;
    }

    public Transform GetTargetPoint() => targetPoint ?? Transform;
    public Transform? GetLifeBarPosition() => lifeBarPosition;
    public Transform GetTextPosition() => textPosition ?? Transform;
    public Transform? GetHitFxNode() => hitFxPosition;
    public Transform GetLootTargetPosition() => lootTargetPosition ?? Transform;
    /// <summary>
    /// The layer's number is the index. The array has one slot for each enum value, so the values
    /// must run from 0 without gaps.
    /// </summary>
    public Transform GetFxAttachNodes(FxLayerEnum layer) => fxAttachNodes[(int)layer] ?? Transform;
    /// <summary>
    /// Tries its own node first, then the middle front layer, and through that method the look's
    /// own transform, so the camera gets a node in any case.
    /// </summary>
    public Transform GetUltimateCameraFollowNode() => ultimateCameraFollowNode ?? GetFxAttachNodes(FxLayerEnum.MiddleFront);
    public bool HasUltimateCameraAnimation() => hasUltimateCameraAnimation;
    public float GetUltimateCameraZoom() => ultimateCameraZoom;
    public FigureLook? GetUltimateGraph() => ultimateGraph;
    public Figure? GetSkeleton() => skeleton;
    public SceneObject? GetUnitGraphObject() => unitGraphObject;
    public UnitAnimationEventListener? GetUnitAnimationEventListener() => unitAnimationEventListener;

    /// <summary>
    /// The ultimate range counts for exactly Ultimate, not for a combination of flags. Otherwise
    /// the first custom entry sharing a bit decides; if there is none, or its transform is null,
    /// attackRange is the answer, which may be null too.
    /// </summary>
    public Transform? GetAttackRangeForSkillType(SkillType skillType) =>
        skillType == SkillType.Ultimate && ultimateRange is { } own ? own
        : customAttackRange.Find(range => (range.skillTypes & skillType) != 0)?.transform ?? attackRange;

    /// <summary>A place for the next hit, in the scene.</summary>
    public Vector2 ComputeHitFxPosition()
    {
        // Without a place for hits the result is the scene's origin, not the unit's position.
        if (hitFxPosition is null) return default;
        // The bounds are measured from hitFxPosition, hence ToWorld afterwards. With Left -20,
        // Right 40 and a random 0.25, X becomes -20 + 0.25 * 60 = -5.
        var point = new Vector2(Between(hitFxBounds.Left, hitFxBounds.Right), Between(hitFxBounds.Top, hitFxBounds.Bottom));
        return hitFxPosition.ToWorld(point);

        static float Between(float least, float most) => least + (float)RandomHelper.GetNextDouble() * (most - least);
    }

    public static bool IsUltimateSkill(SkillType skillType) => Unit.IsUltimateSkill(skillType);
    public BattleAudio? GetHurtSound() => hurtSound;
    public BattleAudio? GetUltimateSound() => ultimateSound;
    public BattleAudio? GetActionSound(int id) => id < actionSound.Count ? actionSound[id] : null;
    public BattleAudio? GetPrepareSound(SkillType skillType) => prepareSounds.Find(sound => (sound.skillType & skillType) != 0)?.prepareSound;

    public UnitStateFeedbacks? GetIdleFeedback() => idleFb;
    /// <summary>
    /// Without a skill type the hit counts as an ordinary one.
    /// </summary>
    public FeedbackPlayer? GetHitFeedback(SkillType? skillType = null) => skillType is { } type && IsUltimateSkill(type) ? hitUltFb : hitFb;
    public FeedbackPlayer? GetHitUltimateFeedback() => hitUltFb;
    public FeedbackPlayer? GetTargetFeedback() => targetFb;
    public FeedbackPlayer? GetUntargetFeedback() => untargetFb;
    public FeedbackPlayer? GetSelectedFeedback() => selectedFb;
    public FeedbackPlayer? GetUnselectedFeedback() => unselectedFb;
    public FeedbackPlayer? GetDodgeFeedback() => dodgeFb;
    public FeedbackPlayer? GetDyingFeedback() => dyingFb;
    public FeedbackPlayer? GetDeathFeedback() => deathFb;
    public FeedbackPlayer? GetResurrectFeedback() => resurrectFb;
    public UnitActionFeedback? GetUnitClassicActionFeedback() => normalActionFb;
    public UnitActionFeedback? GetUnitUltActionFeedback() => ultActionFb;
    public UnitActionFeedback? GetUnitActionFeedback(SkillType skillType) => IsUltimateSkill(skillType) ? ultActionFb : normalActionFb;
    public UnitStateFeedbacks? GetMoveTargetFeedback(SkillType skillType) => GetUnitActionFeedback(skillType)?.moveTargetFeedback;
    public UnitStateFeedbacks? GetMoveBackFeedback(SkillType skillType) => GetUnitActionFeedback(skillType)?.moveBackFeedback;
    public FeedbackPlayer? GetPrepareSequenceFeedback(SkillType skillType) => GetUnitActionFeedback(skillType)?.prepareSequenceFeedback;
    public FeedbackPlayer? GetEndSequenceFeedback(SkillType skillType) => GetUnitActionFeedback(skillType)?.endSequenceFeedback;

    public UnitStateFeedbacks? GetActionFeedback(SkillType skillType, bool melee) =>
        melee ? GetUnitActionFeedback(skillType)?.meleeActionFeedback : GetUnitActionFeedback(skillType)?.distanceActionFeedback;

    public void PlayIntroFeedback(Action? onComplete)
    {
        // Without an intro the callback runs at once, before this method returns, so whoever waits
        // for it still goes on.
        if (introFb is null) onComplete?.Invoke();
        else FeedbackRound.Play([introFb], onComplete);
    }

    public void PlayVictoryFeedback() => victoryFb?.Play();
    public void StopVictoryFeedback() => stopVictoryFb?.Play();
    public void PlayFullGaugeFeedbacks() => fullGaugeFeedback?.Play();
    public void PlayGaugeUpdatedFeedbacks() => gaugeUpdatedFeedback?.Play();
    public void PlayStartLootFeedbacks() => startLootFeedback?.Play();
    public void PlayStopLootFeedbacks() => stopLootFeedback?.Play();
    public void UltimateStart() => owner.OrNull()?.PlayUltimateFeedback();
    public void UltimateStop() => owner.OrNull()?.StopUltimateFeedback();

    /// <summary>In the colour of the unit's class.</summary>
    public void ChangeColorUltimateFx() => clrChanger?.SetColorOfChangers(owner?.unitConfig?.GetUnitData()?.classMask ?? 0);

    /// <summary>Looks the other way, with all its places.</summary>
    public void SetTeamSide(BattleSceneManager.TeamSide side)
    {
        // The mirroring below turns signs relative to the present state, so a second pass for the
        // same side would undo the first.
        if (side == teamSide) return;
        teamSide = side;
        if (skeleton is not null) skeleton.FacesLeft = side == BattleSceneManager.TeamSide.Right;
        else if (skeletonTransform is not null) skeletonTransform.ScaleX = -skeletonTransform.ScaleX;
        // One transform may fill several slots, for instance as target point and effect node.
        // Distinct keeps it from being turned twice, which would put it back on its old side.
        foreach (var place in Places.Distinct()) place.X = -place.X;
        // Left and right swap as they change sign, so that Left stays the smaller one: -10 to 30
        // becomes -30 to 10.
        hitFxBounds = new SKRect(-hitFxBounds.Right, hitFxBounds.Top, -hitFxBounds.Left, hitFxBounds.Bottom);
        if (shadow is not null) shadow.Transform.ScaleX = -shadow.Transform.ScaleX;
    }

    /// <summary>A mirrored figure keeps a proper area for taps by itself.</summary>
    public void FixNegativeBBox() { }

    /// <summary>
    /// Empty slots are dropped by OfType. A new kind of place has to be added here, or it stays
    /// behind when the unit changes sides.
    /// </summary>
    IEnumerable<Transform> Places => new[]
    {
        skeletonTransform, targetPoint, attackRange, ultimateRange, textPosition, lifeBarPosition, shadow?.Transform, ultimateCameraFollowNode, hitFxPosition,
    }.Concat(customAttackRange.Select(range => range.transform)).Concat(fxAttachNodes).OfType<Transform>();

    /// <summary>
    /// Showing the unit doesn't light its rings again; they stay off until something else enables
    /// them.
    /// </summary>
    void SetVisible(bool isVisible)
    {
        if (unitGraphObject is not null) unitGraphObject.IsActive = isVisible;
        if (shadow is not null) shadow.IsActive = isVisible;
        // Whoever unmarks the unit meanwhile reaches its other look.
        if (!isVisible) foreach (var ring in rings) ring.IsEnabled = false;
    }

    /// <summary>What hangs on the look is drawn right before or behind it, wherever it walks.</summary>
    protected override void OnLateFrame()
    {
        if (skeleton is null || !skeleton.IsRunning) return;
        // Even layers land half a step below the figure's depth and odd ones half a step above, so
        // the order of FxLayerEnum decides which side of the figure a node is on.
        for (var layer = 0; layer < fxAttachNodes.Length; layer++) Layer(fxAttachNodes[layer], layer % 2 == 0 ? -0.5f : 0.5f);
        Layer(hitFxPosition, -0.5f);

        void Layer(Transform? node, float behind)
        {
            // Adds the difference between the wanted and the present world depth. With Depth 10,
            // behind 0.5 and WorldZ 8, Z grows by 2.5 and the node ends at 10.5, whatever depth
            // its parents add.
            if (node is not null) node.Z += skeleton.Depth + behind - node.WorldZ;
        }
    }
}
