using BattleLib;

namespace TinAndThread;

/// <summary>The visuals of skills by the names of their clips ("effects/rocket"), and which one suits a skill that names none.</summary>
public static class SkillVisuals
{
    const string Folder = "effects/";

    /// <summary>A blow of this much more than the attack is a heavy one.</summary>
    const float Heavy = 1.3f;

    public static void Provide(World world)
    {
        foreach (var clip in SkillClip.Names.Where(clip => MotionLibrary.Find(clip) is null))
            world.Assets.Add(new Template(Folder + clip, () => new SceneObject(clip, new SkillFxClip(clip))));
    }

    /// <summary>What is known of a skill is enough to show it.</summary>
    public static void Complete(SkillData skill)
    {
        if (skill.skillFxData.skillFxList.Count > 0 || skill.skillEffectDatas.Count == 0) return;
        skill.skillFxData.skillFxList.Add(new SkillFxWithTarget { target = SkillFxTarget.target, prefabRef = new(Folder + ClipFor(skill)) });
        skill.skillFxControlsHits = true;
    }

    static string ClipFor(SkillData skill)
    {
        var effects = skill.skillEffectDatas.ConvertAll(effect => effect.skillEffectData);
        var blow = effects.Find(effect => effect.type is SkillEffectType.Damage or SkillEffectType.Drain);
        if (blow is null) return Gift(effects);
        var isHeavy = blow.dynamicValue >= Heavy;
        if (skill.moveToTarget) return Has(SkillEffectType.Stun) ? "stun" : isHeavy ? "heavy" : "slash";
        if (Has(SkillEffectType.Freeze)) return "freeze";
        if (Has(SkillEffectType.Burn)) return "burn";
        if (Has(SkillEffectType.Poison)) return "poison";
        if (IsForMany(blow)) return isHeavy ? "chain" : "volley";
        return Has(SkillEffectType.Stun) || Has(SkillEffectType.Bomb) ? "rocket" : isHeavy ? "ray" : "shot";

        bool Has(SkillEffectType type) => effects.Exists(effect => effect.type == type);
    }

    static string Gift(List<SkillEffectData> effects)
    {
        var first = effects[0];
        return first.type switch
        {
            SkillEffectType.Heal or SkillEffectType.Regen or SkillEffectType.Resurrect => IsForMany(first) ? "heal-all" : "heal",
            SkillEffectType.Shield or SkillEffectType.Undying => "shield",
            SkillEffectType.Freeze => "freeze",
            SkillEffectType.Burn => "burn",
            _ when (first.category & SkillEffectCategory.Debuff) != 0 => "poison",
            _ => "buff",
        };
    }

    static bool IsForMany(SkillEffectData effect) =>
        effect.target is SkillEffectTarget.AllEnnemyTeam or SkillEffectTarget.AllEnnemiesExceptTarget or SkillEffectTarget.AllAllyTeam or SkillEffectTarget.OtherAllyExceptSender;
}
