using BattleLib;
using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>
/// The visuals of skills by the names of their clips ("effects/rocket"). A skill says which it wants, or has it in the table of
/// looks by its name; for all others one is found that suits what they do.
/// </summary>
public static class SkillVisuals
{
    const string Folder = "effects/", Table = "art/effects/skills.json";

    /// <summary>A blow of this much more than the attack is a heavy one.</summary>
    const float Heavy = 1.3f;

    static readonly GameLocal<Dictionary<string, string>> looks = new(static () => JsonConvert.DeserializeObject<Dictionary<string, string>>(Content.Current.Text(Table))!);

    public static void Provide(World world)
    {
        foreach (var clip in SkillClip.Names.Where(clip => MotionLibrary.Find(clip) is null))
            world.Assets.Add(new Template(Folder + clip, () => new SceneObject(clip, new SkillFxClip(clip))));
    }

    /// <summary>What is known of a skill is enough to show it.</summary>
    public static void Complete(SkillData skill)
    {
        if (skill.skillFxData.skillFxList.Count > 0 || skill.skillEffectDatas.Count == 0) return;
        if (skill.visual == "") skill.visual = looks.Value.GetValueOrDefault(TextKeys.WithoutLevel(skill.AssetName)) ?? ClipFor(skill);
        skill.skillFxData.skillFxList.Add(new SkillFxWithTarget { target = SkillFxTarget.target, prefabRef = new(Folder + SkillLook.Parse(skill.visual).Clip) });
        skill.skillFxControlsHits = true;
    }

    /// <summary>That of its element.</summary>
    public static string? ColourOf(UnitData? unit) => unit is { classMask: not 0 } ? EffectArt.ColourNames.FirstOrDefault(name =>
        Enum.TryParse<ClassEnum>(name, ignoreCase: true, out var element) && (unit.classMask & element) != 0) : null;

    /// <summary>What the skills of a unit will show.</summary>
    /// <param name="sizes">Pixels for one unit of a figure, near and far.</param>
    public static IEnumerable<PictureToCome> PicturesOf(AbstractUnitConfig unit, params float[] sizes)
    {
        if (unit.GetUnitData() is not { prefabAssetReference.id: { } id } data || !FigureLibrary.Current.Has(id)) return [];
        var figure = FigureLibrary.Current.GetLook(id);
        var own = UnitLooks.ScaleOf(-figure.Box.Top * figure.Size);
        return from skill in unit.SkillsToSee
               where skill is { visual.Length: > 0 }
               let look = SkillLook.Parse(skill.visual)
               let clip = SkillClip.Get(look.Clip)
               from size in sizes
               from picture in clip.PicturesFor(figure, look.Colour ?? (clip.KeepsColour ? null : ColourOf(data)), look.Thing, size * own)
               select picture;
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
