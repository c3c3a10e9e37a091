namespace BattleLib;

/// <summary>What a unit is made of.</summary>
public sealed class UnitConfig
{
    /// <summary>Without effects.</summary>
    public UnitStats baseStats = new();
    public Skill? ultimateSkill;

    /// <summary>First passive, second passive, family passive.</summary>
    public List<Skill?> passiveSkills = [];

    /// <summary>The passives grouped by the side that they aim at.</summary>
    public Dictionary<UnitActionTargetSide, List<Skill>> sortedPassiveSkills = [];

    /// <summary>The actions A to E; the list may stop early.</summary>
    public List<Skill?> actionSkills = [];
    public uint traitMask;
    public uint classMask;

    /// <summary>Name key. A blessing for one unit goes by it.</summary>
    public string nameReference = "";
    public UnitTypeFlag typeFlags;

    /// <summary>Ultimate energy that the unit starts with.</summary>
    public float initialGaugeValue;

    /// <summary>Marks the skills as not yet used, the ultimate apart.</summary>
    public void Reset()
    {
        foreach (var skill in passiveSkills)
            if (skill is not null)
                skill.firstUsage = false;
        foreach (var skill in actionSkills)
            if (skill is not null)
                skill.firstUsage = false;
    }

    /// <summary>A copy for a summoned or transformed unit, which starts with an empty gauge. Its skills share their effects with these.</summary>
    public UnitConfig Clone()
    {
        var copy = new UnitConfig
        {
            baseStats = baseStats.Clone(),
            ultimateSkill = ultimateSkill?.Clone(),
            passiveSkills = passiveSkills.ConvertAll(static skill => skill?.Clone()),
            actionSkills = actionSkills.ConvertAll(static skill => skill?.Clone()),
            traitMask = traitMask,
            classMask = classMask,
            nameReference = nameReference,
            typeFlags = typeFlags,
        };
        copy.SortPassiveSkills();
        return copy;
    }

    public void SortPassiveSkills() => sortedPassiveSkills = PassiveOrder.GroupBySide(passiveSkills, static skill => skill);

    /// <summary>The skills of every kind in the mask.</summary>
    public List<Skill?> GetSkillsFromTypes(SkillType mask)
    {
        var skills = new List<Skill?>();
        AddPosition(SkillType.ActionA, actionSkills, 0);
        AddPosition(SkillType.ActionB, actionSkills, 1);
        if ((mask & SkillType.Ultimate) != 0) skills.Add(ultimateSkill);
        AddPosition(SkillType.Passive1, passiveSkills, 0);
        AddPosition(SkillType.Passive2, passiveSkills, 1);
        AddPosition(SkillType.PassiveFamily, passiveSkills, 2);
        AddPosition(SkillType.ActionC, actionSkills, 2);
        AddPosition(SkillType.ActionD, actionSkills, 3);
        AddPosition(SkillType.ActionE, actionSkills, 4);
        return skills;

        void AddPosition(SkillType type, List<Skill?> from, int position)
        {
            if ((mask & type) != 0 && position < from.Count) skills.Add(from[position]);
        }
    }

    /// <summary>Runs over every skill: actions, ultimate, passives.</summary>
    internal void ForEachSkill(Action<Skill> action)
    {
        foreach (var skill in actionSkills)
            if (skill is not null)
                action(skill);
        if (ultimateSkill is not null) action(ultimateSkill);
        foreach (var skill in passiveSkills)
            if (skill is not null)
                action(skill);
    }
}
