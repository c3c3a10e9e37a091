using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>How far a unit is wound up for its ultimate. What it gains flies there first.</summary>
public sealed class HudUltimateSkillBar : UiBehaviour
{
    const float Smoothing = 0.35f, AsGoodAsFull = 0.98f;

    /// <summary>The hard one is what is seen; it follows the soft one.</summary>
    public Image progressMaskHard = null!, progressMaskSoft = null!;
    public Func<HudUltimateBarFillFx>? fillingFx;
    public SceneObject? fillingFxEndPosition;
    public FeedbackPlayer? fullGaugeFeedback, gaugeUpdatedFeedback;

    /// <summary>The faces: ready to use, filling, and without permission.</summary>
    public Button? useButton;
    public SceneObject? fillingButton, lockedButton;
    public MenuSound ultimateGaugeFullSound = new() { clip = new("battle/ready") }, ultimateGaugeGainSound = new() { clip = new("battle/spark") }, ultimateGaugeBigSound = new() { clip = new("battle/spark-big") };
    public bool canUseUltimate;

    float softBarVelocity, energy, finalEnergy;
    bool isFull, fullFxIsDisplayed, canActiveFx;
    BattleLib.Unit? battleUnit;
    Unit? unit;

    /// <summary>Meant for the view of the unit.</summary>
    public event Action? OnFullGaugeFeedback, OnGaugeUpdateFeedback;

    /// <summary>With all that is still on its way.</summary>
    public float GetEnergy() => finalEnergy;
    float GaugeSize => Math.Max(0.001f, battleUnit?.ultimateSkillGaugeSize ?? 1);

    public void Init(Unit unit, bool ultimateLifebarFxOnAwake)
    {
        Unbind();
        // What flies now was meant for the unit before.
        StopRoutines();
        (this.unit, battleUnit) = (unit, unit.battleLibUnit);
        Object.IsActive = battleUnit.GetSkillFromType(SkillType.Ultimate) is not null;
        if (!Object.IsActive) return;
        OnFullGaugeFeedback += unit.PlayFullGaugeFeedbacks;
        OnGaugeUpdateFeedback += unit.PlayGaugeUpdatedFeedbacks;
        (canActiveFx, softBarVelocity) = (ultimateLifebarFxOnAwake, 0);
        progressMaskHard.Fill = progressMaskSoft.Fill = 0;
        ResetEnergy();
        AddEnergy(battleUnit.ultimateSkillEnergy, null);
    }

    /// <param name="unit">Where it flies from; none changes the gauge at once.</param>
    public void AddEnergy(float energy, Unit? unit)
    {
        if (energy == 0) return;
        if (energy > 0 && unit.Exists() && fillingFx is not null && IsRunning)
        {
            var flight = fillingFx();
            Object.Parent!.Add(flight);
            flight.Init(unit.GetFxAttachNodes(FxLayerEnum.MiddleFront).WorldPosition, fillingFxEndPosition ?? Object);
            StartRoutine(AddEnergyAfter(energy, flight.GetDuration()));
            return;
        }
        this.energy = Math.Clamp(this.energy + energy, 0, GaugeSize);
        finalEnergy = Math.Clamp(finalEnergy + energy, 0, GaugeSize);
        RefreshEnergy();
    }

    /// <summary>All gains have been told. Who winds up faster than others has gained more than that.</summary>
    public void AgreeWithRules()
    {
        if (battleUnit is not null && MathF.Abs(battleUnit.ultimateSkillEnergy - finalEnergy) > 0.001f) AddEnergy(battleUnit.ultimateSkillEnergy - finalEnergy, null);
    }

    public void RefreshEnergy()
    {
        progressMaskSoft.Fill = Math.Clamp(energy / GaugeSize, 0, 1);
        isFull = GaugeSize <= energy;
        if (useButton is not null) useButton.Object.IsActive = useButton.IsInteractable = canUseUltimate && isFull;
        if (fillingButton is not null) fillingButton.IsActive = canUseUltimate && !isFull;
        if (lockedButton is not null) lockedButton.IsActive = !canUseUltimate;
        if (isFull || !canActiveFx) return;
        gaugeUpdatedFeedback?.Play();
        OnGaugeUpdateFeedback?.Invoke();
        fullFxIsDisplayed = false;
    }

    public void ResetEnergy() => SetEnergy(0);

    public void SetEnergy(float energy)
    {
        this.energy = finalEnergy = energy;
        RefreshEnergy();
    }

    public void SetCanUseUltimate(bool canUse)
    {
        canUseUltimate = canUse;
        RefreshEnergy();
    }

    public void SetActivityUltimateFx(bool activity) => canActiveFx = activity;

    protected override void OnFrame()
    {
        progressMaskHard.Fill = Damping.Move(progressMaskHard.Fill, progressMaskSoft.Fill, ref softBarVelocity, Smoothing, Clock.Delta);
        if (progressMaskHard.Fill < AsGoodAsFull || !isFull || fullFxIsDisplayed || !canActiveFx) return;
        fullFxIsDisplayed = true;
        fullGaugeFeedback?.Play();
        OnFullGaugeFeedback?.Invoke();
    }

    protected override void OnDestroyed() => Unbind();

    /// <summary>What was on its way when the gauge was hidden has arrived.</summary>
    protected override void OnDisabled() => energy = finalEnergy;

    protected override void OnEnabled()
    {
        if (battleUnit is not null) RefreshEnergy();
    }

    IEnumerator AddEnergyAfter(float amount, float delay)
    {
        finalEnergy = Math.Min(GaugeSize, finalEnergy + amount);
        yield return Wait.Seconds(delay);
        var wasFull = energy >= GaugeSize;
        // Some of it may have been drained while it flew.
        energy = Math.Min(finalEnergy, energy + amount);
        if (!wasFull) SoundManager.GetInstance()?.PlayMenuSound(energy >= GaugeSize ? ultimateGaugeFullSound : amount > 1 ? ultimateGaugeBigSound : ultimateGaugeGainSound);
        RefreshEnergy();
    }

    void Unbind()
    {
        if (unit is null) return;
        OnFullGaugeFeedback -= unit.PlayFullGaugeFeedbacks;
        OnGaugeUpdateFeedback -= unit.PlayGaugeUpdatedFeedbacks;
        unit = null;
    }
}
