/*
 * Adds up the numbers written into one label and picks a font for the sum. Init must come first:
 * it stores whose stats the sum is measured against and remembers the label's own style. Each
 * SetValue then rewrites the text and runs FindFont, whose index SetTextMeshFontIndex turns into a
 * style. SetText skips the sum and takes its index from the caller.
 */
using System.Globalization;

namespace TinAndThread;

/// <summary>One kind of text in a group. Numbers written into it add up.</summary>
public sealed class HudUnitText : Component
{
    public Label textMesh = null!;

    /// <summary>The first is the plain look; the others begin at an amount.</summary>
    public List<HudUnitTextDamageFont> fontAssets = [];
    BattleLib.Unit? unitSender, unitTarget;
    TextStyle? defaultStyle;
    int totalValue;
    bool piercingDamage;

    public void Init(BattleLib.Unit? sender, BattleLib.Unit? target = null)
    {
        (unitSender, unitTarget, totalValue) = (sender, target, 0);
        // Kept from the first Init only, since by a later one the label may already wear a font's
        // style.
        defaultStyle ??= textMesh.Style;
        textMesh.Text = "";
    }

    public void SetPiercingDamage(bool piercingDamage) => this.piercingDamage = piercingDamage;

    public void SetValue(int value)
    {
        totalValue += value;
        // Only a plus has to be added: 30 gives "+30", -30 brings its own minus, and 0 stays bare.
        textMesh.Text = (totalValue > 0 ? "+" : "") + totalValue.ToString(CultureInfo.InvariantCulture);
        SelectTextMeshFont();
    }

    public void SetText(string text, int fontIndex)
    {
        textMesh.Text = text;
        SetTextMeshFontIndex(fontIndex);
    }

    /// <summary>The last step that the amount has reached.</summary>
    public int FindFont()
    {
        var wanted = piercingDamage ? HudUnitTextDamageFont.DamageDifferentType.PIERCING : HudUnitTextDamageFont.DamageDifferentType.NONE;
        var (attack, life) = (unitSender?.GetBaseStats().attack ?? 0, unitTarget?.GetTotalStats().hp ?? float.MaxValue);
        // Cast before Abs, which would throw for the lowest int.
        var amount = Math.Abs((float)totalValue);
        // Both thresholds must be reached: at 150 percent of an attack of 40 the step begins at
        // 60, so hits of 30 and 35 reach it together. Without a target, any lifePercent above 0 is
        // out of reach. No match gives -1, raised to 0, the plain look.
        return Math.Max(0, fontAssets.FindLastIndex(font =>
            font != fontAssets[0] && font.damageDifferentType == wanted && font.attackPercent / 100 * attack <= amount && font.lifePercent / 100 * life <= amount));
    }

    void SelectTextMeshFont() => SetTextMeshFontIndex(FindFont());

    void SetTextMeshFontIndex(int fontIndex)
    {
        if (fontAssets.Count == 0 || defaultStyle is null) return;
        // An index past the end takes the last font; a negative one would throw.
        var font = fontAssets[Math.Min(fontIndex, fontAssets.Count - 1)];
        var style = font.fontAsset ?? defaultStyle;
        textMesh.Style = (font.fontSize > 0 ? style.Sized(font.fontSize) : style) with
        {
            Weight = font.fontParamters.HasFlag(HudUnitTextDamageFont.FontParamters.Bold) ? Fonts.ExtraBold : Fonts.Bold,
            IsItalic = font.fontParamters.HasFlag(HudUnitTextDamageFont.FontParamters.Italic),
        };
    }
}
