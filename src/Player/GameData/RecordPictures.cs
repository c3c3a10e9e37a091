using BattleLib;

namespace TinAndThread;

/// <summary>Records that name no picture of their own take it from their name: the skill "cork-shot" wears "skills/cork-shot", and so do all its levels.</summary>
static class RecordPictures
{
    public static void Complete(DataAsset record, string folder, ref PictureReference? picture)
    {
        if (picture is null && record.AssetName != "") picture = new($"{folder}/{TextKeys.WithoutLevel(record.AssetName)}");
    }

    /// <summary>The sign over a life bar, for what comes and goes; blessings have a place of their own.</summary>
    public static PictureReference? OfStatus(SkillEffectData effect)
    {
        if (effect.duration is <= 0 or >= EffectTexts.Forever || (effect.category & SkillEffectCategory.Blessing) != 0) return null;
        var side = (effect.category & SkillEffectCategory.Debuff) != 0 ? "harm" : "help";
        return new($"states/{side}/{TextKeys.Hyphenate(effect.type.ToString())}");
    }

    public static PictureReference OfMission(MissionObjectiveType kind) => new($"missions/{kind.ToString().ToLowerInvariant().Replace('_', '-')}");
}
