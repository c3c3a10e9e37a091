/*
 * Shows what is left of a shield as a fraction of its amount when OnShield last ran. OnShield
 * stores that amount, shows the bar and listens for new turns. OnShieldEnd clears it, stops
 * listening and hides the bar.
 */
namespace TinAndThread;

/// <summary>What is left of a shield, as long as there is one.</summary>
public sealed class HudShieldBar : HudLifeBar
{
    float maxShield;
    bool listens;

    /// <summary>0 while no shield is shown.</summary>
    public float MaxShield => maxShield;

    public HudShieldBar() => disableParentOnDeath = false;

    /// <summary>
    /// With 300 taken as the whole and 120 left this gives 0.4; a whole of zero skips the division.
    /// </summary>
    protected override float GetTargetAmount() => maxShield == 0 ? 0 : unit!.GetShield() / maxShield;
    protected override float GetMaxAmount() => maxShield;
    protected override bool IsVisible() => unit!.GetShield() > 0;

    public void OnShield()
    {
        Listen(true);
        maxShield = unit!.GetShield();
        UpdateLifeBarDelimiters();
        UpdateLifeBar();
        Object.IsActive = true;
    }

    public void OnShieldEnd()
    {
        maxShield = 0;
        Listen(false);
        Object.IsActive = false;
    }

    /// <summary>A shield may also run out by itself.</summary>
    public void OnNewTurn(PlayerController playerController)
    {
        if (!unit!.battleLibUnit.HasEffect(BattleLib.SkillEffectType.Shield)) OnShieldEnd();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Listen(false);
    }

    void Listen(bool now)
    {
        // The flag keeps repeated OnShield calls from adding the handler twice.
        if (now == listens || BattleRunner.instance is not { } runner) return;
        listens = now;
        if (now) runner.OnNewTurnEvent += OnNewTurn;
        else runner.OnNewTurnEvent -= OnNewTurn;
    }
}
