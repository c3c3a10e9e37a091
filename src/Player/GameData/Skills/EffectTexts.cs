using BattleLib;

namespace TinAndThread;

/// <summary>
/// Words for the effects that bring none of their own. Each kind has a name and an explanation, one for help and one for harm;
/// some make a toy cry out when they land, or tell why something went wrong.
/// </summary>
static class EffectTexts
{
    /// <summary>Effects with so many turns last for the whole battle.</summary>
    public const int Forever = 99;

    static readonly HashSet<SkillEffectType> loud =
    [
        SkillEffectType.Stun, SkillEffectType.Freeze, SkillEffectType.Taunt, SkillEffectType.Fear, SkillEffectType.LockActions, SkillEffectType.Polymorph, SkillEffectType.ForcedAI,
        SkillEffectType.Steal, SkillEffectType.Energize,
    ];

    static readonly HashSet<SkillEffectType> excuses = [SkillEffectType.DodgeAll, SkillEffectType.Fear, SkillEffectType.ForcedAI, SkillEffectType.CategoryResistanceModifier, SkillEffectType.EffectTypeResistanceModifier];

    /// <summary>They work while the foes have their turn. The turn in which they come counts, so that two turns meet one of these.</summary>
    static readonly HashSet<SkillEffectType> defences =
    [
        SkillEffectType.Shield, SkillEffectType.ReceivedDamageModifier, SkillEffectType.Counter, SkillEffectType.CounterEffectType, SkillEffectType.ReactionOnCondition, SkillEffectType.DodgeAll,
        SkillEffectType.Undying, SkillEffectType.PreventTargeting,
    ];

    public static void Complete(SkillEffectData effect)
    {
        var kind = TextKeys.KeyOf(TextKeys.Hyphenate(effect.type.ToString()));
        if (effect.nameLoca == "") effect.nameLoca = ((effect.category & SkillEffectCategory.Debuff) != 0 ? "HARM_" : "EFFECT_") + kind;
        if (effect.descriptionLoca == "") effect.descriptionLoca = effect.nameLoca + "_DESC";
        if (effect.iconName == "" && effect.iconRef is { } icon) effect.iconName = icon.id;
        if (effect.textValue == "" && excuses.Contains(effect.type)) effect.textValue = "EXCUSE_" + kind;
        if (effect.ingameText != "" || !loud.Contains(effect.type) || effect.duration >= Forever) return;
        effect.ingameText = "CRY_" + kind;
        effect.ingameTextTarget = effect.type == SkillEffectType.Steal ? SkillEffectFxTarget.launcher : SkillEffectFxTarget.target;
    }

    /// <summary>How the card of a skill lists the effect: "25%: Dizzy for a turn".</summary>
    public static void Complete(SkillEffectDataWithChance entry)
    {
        if (entry.simplifiedDescription != "" || entry.skillEffectData is not { } effect) return;
        entry.simplifiedDescription = effect.duration switch
        {
            <= 0 or >= Forever => "SKILL_EFFECT_AT_ONCE",
            2 when defences.Contains(effect.type) && (effect.category & SkillEffectCategory.Buff) != 0 => "SKILL_EFFECT_TO_NEXT_TURN",
            _ => "SKILL_EFFECT_FOR_TURNS",
        } + (entry.hitChance < 100 ? "_MAYBE" : "");
    }
}
