using BattleLib;

namespace TinAndThread;

/// <summary>
/// Names the visuals of skills and effects. A skill says which it wants, or has it in the table of looks by its name; for all
/// others one is found that suits what they do.
/// </summary>
public static class RecordVisuals
{
    /// <summary>The templates of both kinds lie in these folders.</summary>
    public const string SkillFolder = "effects/", StatusFolder = "on-figures/";

    /// <summary>The unit looks like the one that the effect makes of it.</summary>
    public const string Changed = "changed";

    const string Table = "art/effects/skills.json";

    /// <summary>A blow of this much more than the attack is a heavy one.</summary>
    const float Heavy = 1.3f;

    static readonly GameLocal<Dictionary<string, string>> looks = new(static () => Content.Current.Json<Dictionary<string, string>>(Table));

    static readonly Dictionary<SkillEffectType, string> names = new()
    {
        [SkillEffectType.Freeze] = "freeze", [SkillEffectType.Shield] = "shield", [SkillEffectType.Stun] = "stun", [SkillEffectType.Burn] = "burn", [SkillEffectType.Poison] = "poison",
        [SkillEffectType.Polymorph] = Changed,
        [SkillEffectType.LockActions] = "bound", [SkillEffectType.Fear] = "fear", [SkillEffectType.Bomb] = "bomb", [SkillEffectType.Regen] = "regeneration", [SkillEffectType.Taunt] = "taunt",
        [SkillEffectType.Undying] = "undying", [SkillEffectType.PreventTargeting] = "hidden", [SkillEffectType.DodgeAll] = "hidden",
    };

    /// <summary>What is known of a skill is enough to show it.</summary>
    public static void Complete(SkillData skill)
    {
        if (skill.skillFxData.skillFxList.Count > 0 || skill.skillEffectDatas.Count == 0) return;
        if (skill.visual == "") skill.visual = looks.Value.GetValueOrDefault(TextKeys.WithoutLevel(skill.AssetName)) ?? ClipFor(skill);
        skill.skillFxData.skillFxList.Add(new SkillFxWithTarget { target = SkillFxTarget.target, prefabRef = new(SkillFolder + skill.visual.Split(' ')[0]) });
        skill.skillFxControlsHits = true;
    }

    /// <summary>What does not show on the body shows the icon that it has over the life bar, when it comes.</summary>
    public static void Complete(SkillEffectData effect)
    {
        if (effect.skillFx.fxList.Count > 0 || effect.duration <= 0) return;
        if ((names.GetValueOrDefault(effect.type) ?? effect.iconRef?.id) is { } name)
            effect.skillFx.fxList.Add(new SkillEffectFxWithTarget { target = SkillEffectFxTarget.target, prefabRef = new(StatusFolder + name) });
    }

    static string ClipFor(SkillData skill)
    {
        var effects = skill.skillEffectDatas.ConvertAll(effect => effect.skillEffectData);
        var blow = effects.Find(effect => effect.type is SkillEffectType.Damage or SkillEffectType.Drain);
        if (blow is null) return IsHarm(effects[0], skill) ? Curse(effects[0]) : Gift(effects[0]);
        var isHeavy = blow.dynamicValue >= Heavy;
        var isRepeated = effects.Count(effect => effect.type == SkillEffectType.Damage) > 1;
        if (skill.moveToTarget) return Has(SkillEffectType.Stun) ? "stun" : IsForMany(blow) ? "quake" : isHeavy ? "heavy" : isRepeated ? "flurry" : "slash";
        if (Has(SkillEffectType.Freeze)) return "freeze";
        if (Has(SkillEffectType.Burn)) return "burn";
        if (Has(SkillEffectType.Poison)) return "poison";
        if (blow.type == SkillEffectType.Drain) return "drain";
        if (IsForMany(blow)) return isHeavy ? "blast" : "volley";
        return Has(SkillEffectType.Stun) ? "rocket" : isHeavy ? "ray" : isRepeated ? "barrage" : "shot";

        bool Has(SkillEffectType type) => effects.Exists(effect => effect.type == type);
    }

    static string Curse(SkillEffectData effect) => effect.type switch
    {
        SkillEffectType.Freeze => "freeze",
        SkillEffectType.Burn => "burn",
        SkillEffectType.Poison => "poison",
        SkillEffectType.Bomb => "bomb",
        SkillEffectType.Fear => "fear",
        SkillEffectType.Polymorph => "transform",
        SkillEffectType.Taunt => "taunt",
        SkillEffectType.Stun or SkillEffectType.LockActions => "bind",
        SkillEffectType.Steal => "steal coin",
        SkillEffectType.DispelCategory or SkillEffectType.DispelType => "wipe",
        _ => "curse",
    };

    static string Gift(SkillEffectData effect) => effect.type switch
    {
        SkillEffectType.Heal or SkillEffectType.Regen => IsForMany(effect) ? "heal-all" : "heal",
        SkillEffectType.Resurrect or SkillEffectType.Undying => "revive",
        SkillEffectType.Shield => IsForMany(effect) ? "shield-all" : "shield",
        SkillEffectType.DispelCategory or SkillEffectType.DispelType => "cleanse",
        SkillEffectType.Energize or SkillEffectType.GaugeModifier or SkillEffectType.GaugeBuff or SkillEffectType.UltraGaugeModifier => "energize",
        SkillEffectType.Counter or SkillEffectType.CounterEffectType or SkillEffectType.ReactionOnCondition => "guard",
        SkillEffectType.PreventTargeting or SkillEffectType.DodgeAll => "hide",
        SkillEffectType.Invocation => "summon",
        _ => effect.target == SkillEffectTarget.Self ? "buff" : "buff-all",
    };

    static bool IsHarm(SkillEffectData effect, SkillData skill) =>
        (effect.category & SkillEffectCategory.Debuff) != 0 || (effect.category & SkillEffectCategory.Buff) == 0 && skill.targetSide == UnitActionTargetSide.Opponent;

    static bool IsForMany(SkillEffectData effect) =>
        effect.target is SkillEffectTarget.AllEnnemyTeam or SkillEffectTarget.AllEnnemiesExceptTarget or SkillEffectTarget.AllAllyTeam or SkillEffectTarget.OtherAllyExceptSender;
}
