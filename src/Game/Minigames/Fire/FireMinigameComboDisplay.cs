/*
 * Keeps the count of hits in a row and shows it on one label. IncreaseCombo adds a hit,
 * CancelCombos answers a miss, and DisableCombos stops the counting until Reset allows it again.
 * The pop and the fall share the tween in motion, so the older one is killed before the newer
 * moves the label.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>The row of hits. It grows with each, and a throw that goes by lets it fall off the screen without a sound.</summary>
sealed class FireMinigameComboDisplay(Label valueText)
{
    const int maxVal = 10;
    const float PopTime = 0.22f, FallTime = 0.4f;

    Tween? motion;
    bool isComboActive = true;

    public int CurrentCombo { get; private set; }

    public void Reset()
    {
        isComboActive = true;
        CurrentCombo = 0;
        Hide();
    }

    public void IncreaseCombo()
    {
        if (!isComboActive) return;
        CurrentCombo = Math.Min(maxVal, CurrentCombo + 1);
        if (CurrentCombo < 2) return;
        // Runs from 0 at two hits to 1 at ten; six hits give 0.5 and so a size of 1.175.
        var heat = (CurrentCombo - 2f) / (maxVal - 2);
        valueText.Colour = Colours.Mix(Palette.Gold, new(0xffff6a3c), heat);
        Pop(CurrentCombo < maxVal ? $"× {CurrentCombo}" : TextProvider.GetText("TXT_MINIGAME_COMBO_MAX"), 1 + 0.35f * heat);
    }

    public void CancelCombos()
    {
        if (!isComboActive || CurrentCombo == 0) return;
        // Zeroed before the fall begins, so a throw made during it already counts as the first of
        // a new row.
        CurrentCombo = 0;
        motion?.Kill();
        motion = Tween.Start(FallTime, t => valueText.Rect.Shift = new Vector2(0, 800 * t * t)).Unscaled().Of(valueText.Object).Then(Hide);
    }

    /// <summary>In the great fire nothing is counted.</summary>
    public void DisableCombos()
    {
        isComboActive = false;
        motion?.Kill();
        Hide();
    }

    void Pop(string text, float size)
    {
        motion?.Kill();
        (valueText.Text, valueText.Rect.Shift) = (text, default);
        motion = Tween.Start(PopTime, t => valueText.Rect.Scale = new Vector2(size * (1.5f - 0.5f * Easing.BackOut.At(t)))).Unscaled().Of(valueText.Object);
    }

    void Hide() => (valueText.Text, valueText.Rect.Shift) = ("", default);
}
