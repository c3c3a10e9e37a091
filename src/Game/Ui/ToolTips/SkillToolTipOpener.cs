using System.Globalization;
using System.Numerics;
using System.Text;

namespace TinAndThread;

/// <summary>Explains the effects that a skill's text names. Each is a link with its number in the skill's list.</summary>
public abstract class SkillToolTipOpener : ClickToolTipOpener, IToolTipHandler
{
    public required AssetText detailText;
    public UIToolTip? toolTip;
    public bool usePluralSystem = true;
    PictureReference? icon;
    string nameKey = "", descKey = "";
    protected IReadOnlyList<SkillEffectDataWithChance?>? skillEffects;

    public PictureReference? Icon => icon;
    public Picture? IconSprite => null;
    public string NameKey => nameKey;
    public string DescKey => descKey;
    public abstract Camera? RefCamera { get; }
    public Transform IconTransform => detailText.Transform;
    public bool ToolTipCondition => true;
    public UIToolTip? ToolTip => toolTip;
    public bool HasOutline => false;
    public Rarity Rarity => Rarity.COMMON;

    public override void OnPointerClick(Vector2 pressPosition)
    {
        if (!int.TryParse(detailText.FindIntersectingLink(pressPosition), NumberStyles.None, CultureInfo.InvariantCulture, out var index)) return;
        if (skillEffects?.ElementAtOrDefault(index)?.skillEffectData is not { } effect) return;
        (icon, nameKey, descKey) = (effect.iconRef, effect.nameLoca, effect.descriptionLoca);
        base.OnPointerClick(pressPosition);
    }

    /// <summary>What each effect does, its name being the link that explains it.</summary>
    protected string EffectTexts()
    {
        var text = new StringBuilder();
        // What two friends do alike is told once.
        var told = new HashSet<(string, string, float, int)>();
        for (var i = 0; i < skillEffects?.Count; i++)
        {
            if (skillEffects[i] is not { skillEffectData: { } effect, simplifiedDescription.Length: > 0 } entry) continue;
            if (!told.Add((entry.simplifiedDescription, effect.nameLoca, entry.hitChance, effect.duration))) continue;
            if (text.Length > 0) text.Append(TextProvider.GetText("SKILL_EFFECT_CONCATENATION"));
            var icon = effect.iconRef is null ? "" : $" <sprite name={effect.iconName}>";
            var key = entry.simplifiedDescription + (usePluralSystem && effect.duration > 1 ? "_PLURAL" : "");
            text.Append(TextProvider.GetText(key, $"<link={i}><b>{TextProvider.GetText(effect.nameLoca)}</b>{icon}</link>", $"{entry.hitChance}", $"{effect.duration}"));
        }
        return text.ToString();
    }
}
