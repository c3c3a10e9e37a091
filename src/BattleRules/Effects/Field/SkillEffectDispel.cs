/*
 * Removes randomly picked effects from the target and lists them in the result. CanDispel decides
 * which ones qualify: they must share a category bit with effectCategory and allow dispelling, and
 * subclasses can narrow this further.
 */
namespace BattleLib;

/// <summary>Base of the effects that take others off their target, chosen by chance.</summary>
public abstract class SkillEffectDispel(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    public SkillEffectCategory effectCategory = (SkillEffectCategory)(int)data.hardValue;

    protected virtual bool CanDispel(SkillEffectData attached) => (attached.category & effectCategory) != 0 && !attached.CannotDispel();

    public override SkillEffectResult Apply(UnitSlot target)
    {
        var result = Report(Rounding.Up(finalValue));
        var unit = target.unit!;
        var candidates = unit.GetSkillEffects().FindAll(effect => CanDispel(effect.skillEffectData));
        // With dynamicValue 3 and two candidates the loop runs twice; at zero or below it removes
        // nothing.
        for (var left = Math.Min((int)skillEffectData.dynamicValue, candidates.Count); left > 0; left--)
        {
            var pick = RandomHelper.GetNextDeterministic(candidates.Count);
            result.removedSkillEffects.Add(candidates[pick]);
            unit.RemoveSkillEffect(candidates[pick]);
            // FindAll made a separate list, so the pick must leave it too, or it could be drawn
            // again.
            candidates.RemoveAt(pick);
        }
        return result;
    }

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) => null;
}
