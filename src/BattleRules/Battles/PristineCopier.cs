namespace BattleLib;

/// <summary>Copies units with all that a battle may change in them. What was shared within them is shared in the copy too.</summary>
sealed class PristineCopier
{
    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    public UnitConfig? Copy(UnitConfig? config)
    {
        if (config is null) return null;
        if (copies.TryGetValue(config, out var known)) return (UnitConfig)known;
        var copy = new UnitConfig
        {
            baseStats = config.baseStats.Clone(),
            traitMask = config.traitMask,
            classMask = config.classMask,
            nameReference = config.nameReference,
            typeFlags = config.typeFlags,
            initialGaugeValue = config.initialGaugeValue,
        };
        copies[config] = copy;
        copy.ultimateSkill = Copy(config.ultimateSkill);
        copy.actionSkills = config.actionSkills.ConvertAll(Copy);
        copy.passiveSkills = config.passiveSkills.ConvertAll(Copy);
        copy.SortPassiveSkills();
        return copy;
    }

    public UnitAI? Copy(UnitAI? ai)
    {
        if (ai is null) return null;
        if (copies.TryGetValue(ai, out var known)) return (UnitAI)known;
        var copy = ai.Clone(skill => Copy(skill)!);
        copies[ai] = copy;
        return copy;
    }

    Skill? Copy(Skill? skill)
    {
        if (skill is null) return null;
        if (copies.TryGetValue(skill, out var known)) return (Skill)known;
        var copy = skill.ShallowCopy();
        copies[skill] = copy;
        copy.skillEffectDatas = skill.skillEffectDatas.ConvertAll(Copy);
        return copy;
    }

    SkillEffectData Copy(SkillEffectData data)
    {
        if (copies.TryGetValue(data, out var known)) return (SkillEffectData)known;
        var copy = data.ShallowCopy();
        copies[data] = copy;
        copy.linkedSkill = Copy(data.linkedSkill);
        copy.linkedUnitConfig = Copy(data.linkedUnitConfig);
        copy.linkedUnitAI = Copy(data.linkedUnitAI);
        return copy;
    }
}
