namespace TinAndThread;

/// <summary>An effect on the toy of a menu: its parts stand before and behind it.</summary>
public sealed class UnitDetailEffectFx : SkillFxBasic
{
    public Animator? animator;
    UnitVisualConfig? unitVisualConfig;

    public UnitVisualConfig? GetVisualConfig() => unitVisualConfig.OrNull();

    public void Init(UnitVisualConfig? fxTarget)
    {
        if (fxTarget is not null)
        {
            unitVisualConfig = fxTarget;
            InitLayers(fxTarget);
        }
        if (animator is null) return;
        animator.IsEnabled = true;
        animator.SetTrigger("Appear");
    }
}

/// <summary>Changes the toy that the effect on the same object is for.</summary>
public sealed class FxUnitVisualModifier : UnitVisualModifier
{
    protected override IUnitColor? GetUnit() => Get<UnitDetailEffectFx>()?.GetVisualConfig();
}
