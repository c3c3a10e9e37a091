using System.Globalization;
using System.Numerics;

namespace TinAndThread;

/// <summary>Explains the effects that a skill's text names. Each is a link with its number in the skill's list.</summary>
public abstract class SkillToolTipOpener : ClickToolTipOpener, IToolTipHandler
{
    public required AssetText detailText;
    public UIToolTip? toolTip;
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
}
