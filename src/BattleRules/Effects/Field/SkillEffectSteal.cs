namespace BattleLib;

/// <summary>Takes effects from the target; the sender gets fresh ones of its own strength and of full length.</summary>
public sealed class SkillEffectSteal(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectInstant(data, sender, target, false, origin, false)
{
    public SkillEffectCategory effectCategory = (SkillEffectCategory)(int)data.secondaryValue;

    /// <summary>What came of attaching the stolen effects to the sender.</summary>
    public List<SkillEffectResult> effects = [];

    public List<SkillEffectResult> GetSkillEffects() => effects;

    public override SkillEffectResult Apply(UnitSlot target)
    {
        var result = new SkillEffectResult(this);
        if (target == senderSlot) return result;

        var victim = target.unit!;
        var candidates = victim.GetSkillEffects().FindAll(CanSteal);
        for (var left = (int)skillEffectData.hardValue; left > 0 && candidates.Count > 0; left--)
        {
            var pick = RandomHelper.GetNextDeterministic(candidates.Count);
            var stolen = candidates[pick];
            result.removedSkillEffects.Add(stolen);
            GiveToSender(stolen.skillEffectData);
            victim.RemoveSkillEffect(stolen);
            candidates.RemoveAt(pick);
        }
        return result;
    }

    /// <summary>Blessings can be stolen too, unless they say otherwise.</summary>
    bool CanSteal(SkillEffect effect) =>
        (effect.skillEffectData.category & effectCategory) != 0 && (effect.skillEffectData.flags & SkillEffectFlags.CannotSteal) == 0;

    void GiveToSender(SkillEffectData data)
    {
        if (SkillEffectBuilder.Build(data, senderSlot, senderSlot, null) is { } copy && senderSlot.unit!.AttachSkillEffect(copy) is { } attached)
            effects.Add(attached);
    }
}
