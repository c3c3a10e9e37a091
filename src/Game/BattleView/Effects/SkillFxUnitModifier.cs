namespace TinAndThread;

/// <summary>Changes the look of a visual's target while the visual is there.</summary>
public sealed class SkillFxUnitModifier : UnitVisualModifier
{
    protected override IUnitColor? GetUnit() => Get<SkillFx>()?.GetTargetUnit();
}
