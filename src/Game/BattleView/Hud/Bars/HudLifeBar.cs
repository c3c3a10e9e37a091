/*
 * Shows a unit's hit points as two fills over each other. Init binds the bar to a unit, sets both
 * fills at once and, if asked, subscribes to the unit's events. Damage drops the hard fill
 * immediately, while the soft one waits for the last hit and then glides after it in OnFrame. Both
 * aim at targetAmount, so whatever changes the life has to refresh that first. Effects that change
 * the maximum also redraw the segment marks, and shield events are passed on to the shield bar.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>Hit points in two fills: one drops with each hit, the paler one follows when the blows are over.</summary>
public class HudLifeBar : UiBehaviour
{
    /// <summary>
    /// In shares of the full bar: a gliding fill closer than this jumps the rest of the way.
    /// </summary>
    const float Reached = 0.1f;

    /// <summary>Whoever still stands has something to see in his bar.</summary>
    const float LastSliver = 0.09f;

    public Image hardMask = null!, softMask = null!;

    /// <summary>Marks stand in the node, one between two segments.</summary>
    public SceneObject? delimiterNode;
    public Func<SceneObject>? delimiterModel;

    /// <summary>The whole unit bar goes when the unit is dead.</summary>
    public bool disableParentOnDeath = true;

    /// <summary>Its colour changes with the life that is left.</summary>
    public bool tellsNeed;
    public HudShieldBar? shieldBar;
    public Label? lifeValue;
    public HudLifeBarConfig config = new();
    protected Unit? unit;
    /// <summary>
    /// The velocities belong to the damping and carry over from frame to frame; targetAmount is the
    /// share both fills aim at.
    /// </summary>
    float softVelocity, hardVelocity, targetAmount;
    string shownColour = LifeColour.Of(1);
    /// <summary>
    /// The two update flags mean that a fill is still gliding; isSubscribed guards against adding
    /// the handlers twice.
    /// </summary>
    bool updateSoftMask, updateHardMask, isSubscribed;

    /// <summary>
    /// A unit with 10 of 1000 points would get 0.01 and is lifted to 0.09; only a dead one gets 0.
    /// </summary>
    protected virtual float GetTargetAmount() => IsVisible() ? Math.Max(LastSliver, unit!.GetVisibleHP() / GetMaxAmount()) : 0;
    /// <summary>
    /// At least 1, since GetTargetAmount divides by it.
    /// </summary>
    protected virtual float GetMaxAmount() => Math.Max(1, unit!.battleLibUnit.GetTotalStats().hp);
    protected virtual bool IsVisible() => unit!.GetVisibleHP() > 0;

    public void Init(Unit unit, HudLifeBarConfig config, bool useCallbacks)
    {
        // Before the field is replaced, because Unsubscribe takes the handlers off the unit the
        // field still names.
        if (this.unit != unit) Unsubscribe();
        (this.unit, this.config) = (unit, config);
        if (useCallbacks && !isSubscribed) Subscribe(unit);
        (updateSoftMask, updateHardMask, softVelocity, hardVelocity) = (false, false, 0, 0);
        // A new unit's bar stands at its value at once; with the flags cleared above, nothing
        // glides over from the last one.
        hardMask.Fill = softMask.Fill = targetAmount = GetTargetAmount();
        UpdateLifeBarDelimiters();
        if (disableParentOnDeath && Object.Parent is { } bar) bar.IsActive = IsVisible();
        if (shieldBar is not null)
        {
            shieldBar.Init(unit, config, false);
            // Who joins in the middle of it all may have got one before it had a bar.
            if (unit.GetShield() > 0) shieldBar.OnShield();
            else shieldBar.OnShieldEnd();
        }
        UpdateLifeText();
    }

    public void UpdateLifeBar()
    {
        // The hard fill jumps, and the soft one is set gliding without waiting for a last hit.
        hardMask.Fill = targetAmount = GetTargetAmount();
        updateSoftMask = true;
        UpdateLifeText();
    }

    /// <summary>No more hits will come.</summary>
    public void ForceLastHit() => updateSoftMask = true;

    public void UpdateLifeText()
    {
        if (lifeValue is not null && unit is not null) lifeValue.Text = TextProvider.BigNumbers((long)unit.GetVisibleHP());
    }

    public void UpdateLifeBarDelimiters()
    {
        if (delimiterNode is null || delimiterModel is null) return;
        // A copy of the list, because DestroyNow takes marks out of it during the loop.
        foreach (var mark in delimiterNode.Children.ToArray()) mark.DestroyNow();
        // Rounded up and capped: 950 points at 200 a segment are (950 + 199) / 200 = 5 segments.
        var count = CountSegments(GetMaxAmount(), config);
        // From 1, as marks stand only between segments: four segments have marks at 0.25, 0.5 and
        // 0.75.
        for (var i = 1; i < count; i++)
        {
            var mark = delimiterNode.Add(delimiterModel());
            ((RectTransform)mark.Transform).SetAnchors(new((float)i / count, 0), new((float)i / count, 1));
        }
    }

    /// <summary>The last segment may be a short one.</summary>
    public static int CountSegments(float amount, HudLifeBarConfig config) =>
        Math.Min(((int)amount + config.hpPerSegment - 1) / config.hpPerSegment, config.maxSegmentCount);

    public void OnDamageReceived(Unit unit, UnitDamageInfo damageInfo, bool absorbed, float absorbedValue)
    {
        if (unit != this.unit) return;
        hardMask.Fill = targetAmount = GetTargetAmount();
        // Until the last hit the soft fill stays put, so the loss of the whole series can be seen
        // at once.
        if (damageInfo.isLastHit) updateSoftMask = true;
        // While some shield is left its bar takes the hit; once none is left, a bar that had one
        // is closed.
        if (shieldBar is not null && unit.GetShield() > 0) shieldBar.OnDamageReceived(unit, damageInfo, absorbed, absorbedValue);
        else if (shieldBar is { MaxShield: > 0 }) shieldBar.OnShieldEnd();
        UpdateLifeText();
    }

    public void OnHealReceived(Unit unit, UnitDamageInfo damageInfo)
    {
        if (unit != this.unit) return;
        hardMask.Fill = targetAmount = GetTargetAmount();
        (updateSoftMask, updateHardMask) = (true, true);
        // A unit healed from 0 gets back the bar that was hidden at its death.
        if (disableParentOnDeath && IsVisible() && Object.Parent is { } bar) bar.IsActive = true;
        UpdateLifeText();
    }

    protected override void OnFrame()
    {
        if (!unit.Exists()) return;
        // Remembered so that the end of the glide can be told from a bar that was at rest all
        // along.
        var wasMoving = updateSoftMask;
        UpdateMask(ref updateSoftMask, softMask, ref softVelocity, config.softDamageGaugeSpeed);
        // The bar stays until the loss has been seen.
        if (wasMoving && !updateSoftMask && disableParentOnDeath && !IsVisible() && Object.Parent is { } bar) bar.IsActive = false;
        UpdateMask(ref updateHardMask, hardMask, ref hardVelocity, config.hardDamageGaugeSpeed);
        // The piece is changed only when the colour differs from the one shown, not in each frame.
        if (tellsNeed && shownColour != LifeColour.Of(targetAmount)) hardMask.Piece = softMask.Piece = Kit.ThinBar(shownColour = LifeColour.Of(targetAmount));
    }

    protected override void OnDestroyed() => Unsubscribe();

    void UpdateMask(ref bool update, Image mask, ref float velocity, float speed)
    {
        if (!update) return;
        mask.Fill = Damping.Move(mask.Fill, targetAmount, ref velocity, speed, Clock.Delta);
        // On the way from 0.8 to 0.5 the glide ends below 0.6: the fill is set to the exact
        // target, the velocity cleared and the flag dropped.
        if (MathF.Abs(mask.Fill - targetAmount) >= Reached) return;
        (mask.Fill, velocity, update) = (targetAmount, 0, false);
    }

    void OnNewSkill(Unit unit, SkillEffect skillEffect) => OnEffect(unit, skillEffect, hasEnded: false);
    void OnSkillEnd(Unit unit, SkillEffect skillEffect) => OnEffect(unit, skillEffect, hasEnded: true);

    void OnEffect(Unit unit, SkillEffect skillEffect, bool hasEnded)
    {
        if (unit != this.unit) return;
        switch (skillEffect.skillEffectData.type)
        {
            // Has to stand before the plain Shield case, which would otherwise take the ending
            // too.
            case SkillEffectType.Shield when hasEnded:
                // Another shield may still hold when one ends; then the bar is only refreshed.
                if (unit.GetShield() > 0) shieldBar?.UpdateLifeBar();
                else shieldBar?.OnShieldEnd();
                break;
            case SkillEffectType.Shield:
                shieldBar?.OnShield();
                break;
            case var type when Unit.ChangesHitPoints(type):
                // The maximum may have changed, so the marks are set anew along with the fill.
                UpdateLifeBarDelimiters();
                UpdateLifeBar();
                break;
        }
    }

    /// <summary>
    /// Its four handlers have to match those in Unsubscribe, or the unit would go on calling a bar
    /// that has left it.
    /// </summary>
    void Subscribe(Unit to)
    {
        isSubscribed = true;
        to.OnDamageReceivedEvent += OnDamageReceived;
        to.OnHealReceivedEvent += OnHealReceived;
        to.OnSkillEffectReceivedEvent += OnNewSkill;
        to.OnSkillEffectEndEvent += OnSkillEnd;
    }

    void Unsubscribe()
    {
        // Also called on destruction, when the bar may never have subscribed or had a unit.
        if (!isSubscribed || unit is null) return;
        isSubscribed = false;
        unit.OnDamageReceivedEvent -= OnDamageReceived;
        unit.OnHealReceivedEvent -= OnHealReceived;
        unit.OnSkillEffectReceivedEvent -= OnNewSkill;
        unit.OnSkillEffectEndEvent -= OnSkillEnd;
    }
}
