using BattleLib;

namespace TinAndThread;

/// <summary>
/// Makes an ultimate a moment of its own: all but those involved darkens and slows down, the portrait slides in, the camera
/// closes in; then the unit acts, and everything comes back.
/// </summary>
public sealed partial class UltimateSkillCinematicController : Component
{
    public enum AnimStep { FADE_OUT, ACTION, FADE_IN }

    /// <summary>Brings things before the veil, whatever their height in the picture.</summary>
    public const float Z_SHIFT = -10000;

    const float SlowestTime = 0.1f;

    public CutInVeil? image;
    public CutInPortrait? portraitAnimationGraphic;
    public Template<SkillEffectFx>? auraFx;
    public float fadeOutTime = 2, fadeInTime = 2, cameraZoomInTime = 1, cameraZoomOutTime = 0.25f;
    public BattleAudio ultimateUseSound = new();

    readonly List<SlotSelecter> targets = [];
    readonly List<IUltimateSkillCinematicListener> ultimateSkillCinematicListeners = [];
    SlotSelecter? launcher;
    SkillEffectFx? auraEffectFx;
    AnimStep animStep;
    bool running;
    float timer;

    /// <summary>A cut-in is under way.</summary>
    public bool IsPlaying => running;

    /// <summary>It runs for the unit on this place, and its way back has not begun.</summary>
    public bool IsOf(SlotSelecter? slot) => running && launcher == slot && animStep == AnimStep.ACTION;

    public void AddUltimateSkillCinematicListener(IUltimateSkillCinematicListener listener) => ultimateSkillCinematicListeners.Add(listener);
    public void RemoveUltimateSkillCinematicListener(IUltimateSkillCinematicListener listener) => ultimateSkillCinematicListeners.Remove(listener);

    public void StartAnimation(SlotSelecter launcher, SlotSelecter? target, SkillResult? result)
    {
        this.launcher = launcher;
        ShiftUnitPositionIfNeeded(launcher);
        ShiftUnitPositionIfNeeded(target);
        ShiftTouched(result);
        BattleRunner.instance?.ShiftFXNodes(Z_SHIFT);
        if (IsOfPlayer) portraitAnimationGraphic?.SlideIn(Unit?.GetUltimateGraph());
        Unit?.PlayUltimateFeedback();
        StartAura();
        (timer, running, animStep) = (0, true, AnimStep.FADE_OUT);
        if (PlayerView is { } camera) camera.StartFocus(Unit!.GetUltimateCameraFollowNode().Object, Unit.GetUltimateCameraZoom(), cameraZoomInTime);
        if (ultimateUseSound.clip is not null) SoundManager.GetInstance()?.PlayBattleSound(ultimateUseSound);
        Tell(listener => listener.OnUltimateSkillCinematicStart(fadeOutTime));
    }

    public void ShiftUnitPositionIfNeeded(SlotSelecter? position)
    {
        if (position is null || targets.Contains(position)) return;
        targets.Add(position);
        position.ShiftZValue(Z_SHIFT);
    }

    /// <summary>The action is over: everything comes back.</summary>
    public void StartFadeInStep()
    {
        if (!running || animStep == AnimStep.FADE_IN) return;
        (animStep, timer) = (AnimStep.FADE_IN, 0);
        PlayerView?.EndFocus(cameraZoomOutTime);
        BattleRunner.instance?.StopUltimateFeedback();
        Tell(listener => listener.OnUltimateSkillCinematicEndAnimationStart(fadeInTime));
    }

    /// <summary>Puts everything back at once, the time included.</summary>
    public void ForceStop()
    {
        if (!running) return;
        SetPace(1);
        BattleRunner.instance?.StopUltimateFeedback();
        End();
    }

    protected override void OnFrame()
    {
        if (!running || BattleRunner.instance is not { } runner || runner.GetTimeScale() <= 0) return;
        if (animStep == AnimStep.ACTION)
        {
            // Who has left the field or lies there acts no more.
            if (Unit is null or { CurrentState: Unit.State.Dead }) StartFadeInStep();
            return;
        }
        timer += Clock.UnscaledDelta * runner.GetBattleTimeScale();
        if (animStep == AnimStep.FADE_OUT) FadeOut();
        else FadeIn();
    }

    Unit? Unit => launcher?.unitOnSpot.OrNull();
    bool IsOfPlayer => launcher?.controller is { } side && side.IsPlayer() && side.IsHuman();
    PlayerCamera? PlayerView => IsOfPlayer && Unit?.HasUltimateCameraAnimation() == true ? (launcher!.controller as IHudControllerInterface)?.GetPlayerCamera() : null;

    void FadeOut()
    {
        var share = fadeOutTime > 0 ? Math.Min(1, timer / fadeOutTime) : 1;
        SetVeil(share);
        SetPace(share >= 1 ? 1 : Math.Max(SlowestTime, 1 - 2 * share));
        if (share < 1) return;
        animStep = AnimStep.ACTION;
        Unit?.StartAction();
    }

    void FadeIn()
    {
        var share = fadeInTime > 0 ? Math.Min(1, timer / fadeInTime) : 1;
        SetVeil(1 - share);
        if (share < 1) return;
        End();
        Tell(listener => listener.OnUltimateSkillCinematicEnd());
    }

    void End()
    {
        foreach (var position in targets)
            if (position.Exists()) position.ShiftZValue(-Z_SHIFT);
        targets.Clear();
        BattleRunner.instance?.ShiftFXNodes(-Z_SHIFT);
        SetVeil(0);
        portraitAnimationGraphic?.Hide();
        (running, auraEffectFx) = (false, null);
    }

    void SetVeil(float opacity)
    {
        if (image is not null) image.Opacity = opacity;
    }

    /// <summary>The battle slows down, but not the one who makes it so.</summary>
    void SetPace(float pace)
    {
        BattleRunner.instance?.SetTimeScale(pace);
        Unit?.SendSpeedParameterToAnimator(1 / pace);
        auraEffectFx.OrNull()?.SetScaleTime(1 / pace);
    }

    void ShiftTouched(SkillResult? result)
    {
        foreach (var effect in result?.unitEffects ?? []) ShiftUnitPositionIfNeeded(SlotSelecter.Of(effect.unitSlot));
        foreach (var linked in result?.linkedSkillResults ?? [])
        {
            ShiftUnitPositionIfNeeded(SlotSelecter.Of(linked.unitSlot));
            foreach (var effect in linked.skillResult?.unitEffects ?? []) ShiftUnitPositionIfNeeded(SlotSelecter.Of(effect.unitSlot));
        }
    }

    void StartAura()
    {
        if (auraFx is null || Unit is not { } unit) return;
        auraEffectFx = auraFx.Place(unit.GetFxAttachNodes(FxLayerEnum.MiddleFront).Object);
        auraEffectFx.Init(unit, unit, null);
    }

    void Tell(Action<IUltimateSkillCinematicListener> call)
    {
        foreach (var listener in ultimateSkillCinematicListeners.ToArray()) call(listener);
    }
}
