using BattleLib;

namespace TinAndThread.Gallery;

/// <summary>Six toys and five foes, each with skills of its own kind.</summary>
static class FightTeams
{
    public static List<PlayableUnitConfig?> Toys(GameDataManager data)
    {
        var model = data.GetPlayableUnitDataList().Values.First(unit => unit.AssetName == "tin-soldier");
        return
        [
            Toy("tin-soldier", ClassEnum.Fire, Hit("cork", 1), Hit("match", 0.9f, SkillEffectType.Burn)),
            Toy("nut-knight", ClassEnum.Earth, Hit("poke", 1, isMelee: true), Hit("charge", 1.6f, isMelee: true)),
            Toy("rag-witch", ClassEnum.Darkness, Hit("needle", 1.4f), Hit("brew", 0.6f, SkillEffectType.Poison, target: SkillEffectTarget.AllEnnemyTeam)),
            Toy("volt-robot", ClassEnum.Electric, Hit("rocket", 1, SkillEffectType.Stun), Hit("spark", 1.3f, target: SkillEffectTarget.AllEnnemyTeam)),
            Toy("bear-medic", ClassEnum.Nature, Hit("honey", 0.8f, isMelee: true), Gift("honey-for-everyone", SkillEffectType.Heal, 0.8f)),
            Toy("crane-archer", ClassEnum.Wind, Hit("arrow", 0.7f, target: SkillEffectTarget.AllEnnemyTeam), Gift("wrap", SkillEffectType.Shield, 1)),
        ];

        PlayableUnitConfig Toy(string look, ClassEnum element, params SkillData[] skills)
        {
            skills[1].coolDown = 2;
            var unit = new PlayableUnitData
            {
                AssetName = look, nameLoca = look, prefabAssetReference = new(look), classMask = element, segments = model.segments, defaultAI = model.defaultAI,
                skills = new() { actionSkills = [.. skills.Select(skill => new MultiLevelSkill([skill]))] },
            };
            var toy = new PlayableUnitConfig();
            toy.Init(unit, 1, 10, 0, [], 0);
            return toy;
        }
    }

    public static BattleData.EnemyWave Foes(GameDataManager data)
    {
        var ai = data.GetPlayableUnitDataList().Values.First(unit => unit.defaultAI is not null).defaultAI;
        var king = Foe("can-king", ClassEnum.Earth, 900, Hit("lid-slam", 1.4f, isMelee: true));
        var royal = (MobUnitData)king.unitData!;
        (royal.ultimateSkill, royal.initialGaugeValue) = (Hit("royal-clatter", 1.5f, target: SkillEffectTarget.AllEnnemyTeam), GameConstants.ultimateSkillGaugeSize);
        king.ennemyType = EnemyTypeEnum.BOSS;
        var wave = new BattleData.EnemyWave
        {
            enemies =
            [
                Foe("dust-bunny", ClassEnum.Wind, 360, Hit("bite", 1, isMelee: true)), king, Foe("dust-bunny", ClassEnum.Wind, 360, Hit("bite", 1, isMelee: true)),
                Foe("moth", ClassEnum.Darkness, 300, Hit("dust", 1.1f)), null, Foe("moth", ClassEnum.Darkness, 300, Hit("dust", 1.1f)),
            ],
        };
        return wave;

        BattleData.Enemy Foe(string look, ClassEnum element, int hp, SkillData skill) => new()
        {
            hp = hp, attack = 46, level = 1, ai = ai,
            unitData = new MobUnitData { AssetName = look, nameLoca = look, prefabAssetReference = new(look), classMask = element, actionSkills = [skill, null] },
        };
    }

    static SkillData Hit(string name, float strength, SkillEffectType? also = null, bool isMelee = false, SkillEffectTarget target = SkillEffectTarget.SelectedEnnemy)
    {
        var skill = Skill(name, isMelee, new SkillEffectData { type = SkillEffectType.Damage, dynamicValue = strength, target = target, lineType = Everywhere });
        skill.targetSide = UnitActionTargetSide.Opponent;
        if (also is { } type)
            skill.skillEffectDatas.Add(new() { hitChance = 70, skillEffectData = new() { type = type, category = SkillEffectCategory.Debuff, duration = 1, dynamicValue = 0.3f } });
        return Shown(skill);
    }

    static SkillData Gift(string name, SkillEffectType type, float strength)
    {
        var skill = Skill(name, false, new SkillEffectData
        {
            type = type, dynamicValue = strength, target = SkillEffectTarget.AllAllyTeam, lineType = Everywhere, category = SkillEffectCategory.Buff, duration = type == SkillEffectType.Shield ? 2 : 0,
        });
        skill.targetSide = UnitActionTargetSide.Self;
        return Shown(skill);
    }

    const LineTypeTarget Everywhere = LineTypeTarget.FRONT | LineTypeTarget.BACK;

    static SkillData Skill(string name, bool isMelee, SkillEffectData effect) =>
        new() { AssetName = name, nameLoca = name, moveToTarget = isMelee, skillEffectDatas = [new() { hitChance = 100, skillEffectData = effect }] };

    static SkillData Shown(SkillData skill)
    {
        SkillVisuals.Complete(skill);
        foreach (var effect in skill.skillEffectDatas) StatusVisuals.Complete(effect.skillEffectData);
        return skill;
    }
}
