/*
 * Compares the remaining turns with the last shown number each frame and writes the text only on a
 * change.
 */
namespace TinAndThread;

/// <summary>Shows how many turns the effect of its visual still lasts.</summary>
public sealed class SkillEffectFxDisplayTurnCount : Component
{
    const int Most = 99;

    public TextSprite? textField;

    SkillEffectFx? skillEffectFx;
    int turnCount;

    protected override void OnCreated() => skillEffectFx = Get<SkillEffectFx>();

    protected override void OnFrame()
    {
        if (textField is null || skillEffectFx?.GetSkillEffectResult()?.source.remainingTurn is not { } left || left == turnCount) return;
        turnCount = left;
        // 99 is still shown; from 100 on the field is hidden until the count falls again.
        textField.Object.IsActive = left <= Most;
        textField.Text = left.ToString();
    }
}
