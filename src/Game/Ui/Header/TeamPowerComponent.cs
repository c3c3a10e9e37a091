/*
 * Compares the power of two teams in one pill. SetAllyPower and SetEnemyPower may come in either
 * order: each stores its value and calls Compare, which picks the caption and the background.
 * SetOutlook puts its own verdict over that, so it belongs after them, since a later Compare
 * chooses the background again. OnDisabled takes the foes away until SetEnemyPower brings them
 * back.
 */
namespace TinAndThread;

/// <summary>The power of the player's team against that of its foes, with a warning when the foes are stronger.</summary>
public sealed class TeamPowerComponent : Component
{
    public Image? image;
    public Piece? normalBackground, warningBackground;
    public SceneObject? enemyNormalText, enemyWarningText;
    public required Label allyPower, enemyPower;
    public required SceneObject allyContainer, enemyContainer;
    /// <summary>
    /// Holds both captions of the foes, so that SetOutlook reaches the visible one whichever
    /// Compare has chosen.
    /// </summary>
    Label[] captions = [];
    Label together = null!;
    int allyValue, enemyValue;

    public static TeamPowerComponent Pill()
    {
        var together = Ui.Text("", Style.Note.Sized(22));
        Label ally = Ui.Text("", Style.Label.Sized(36) with { Colour = new(0xff9be27a) }), enemy = Ui.Text("", Style.Label.Sized(36) with { Colour = new(0xfff59a8a) });
        Label foes = Ui.Text("HEADER_FOES", Style.Note), danger = Ui.Text("HEADER_FOES_STRONGER", Style.Note with { Colour = new(0xfff59a8a) });
        danger.Object.IsActive = false;
        StackLayout own = Ui.Row(18, Ui.Column(-4, Ui.Text("HEADER_YOUR_TEAM", Style.Note.Sized(24)), together), ally), other = Ui.Row(18, Ui.Icon("sign-battle", 56), enemy, foes, danger);
        other.Object.IsActive = false;
        var pill = Ui.Piece(Kit.Chip, Ui.Row(24, own, other).Pad(32, 0, 32, 0)).Height(72);
        var component = pill.With(new TeamPowerComponent
        {
            image = pill, normalBackground = Kit.Chip, warningBackground = Kit.DangerChip, allyPower = ally, enemyPower = enemy,
            allyContainer = own, enemyContainer = other, enemyNormalText = foes, enemyWarningText = danger, captions = [foes, danger], together = together,
        });
        // The pill starts hidden and no method here shows it, so whoever calls Pill has to
        // activate it.
        pill.Object.IsActive = false;
        return component;
    }

    /// <param name="count">Toys in the team; without it nothing is said of what they gain together.</param>
    public void SetAllyPower(int power, int count = 0)
    {
        together.Object.IsActive = count > 1;
        if (count > 1) together.Says("HEADER_TOGETHER", $"{UnitStatsHelpers.GetTeamBonus(count)}", $"{count}");
        allyValue = power;
        allyPower.Text = TextProvider.BigNumbers(power);
        Compare();
    }

    public void SetEnemyPower(int power)
    {
        enemyValue = power;
        enemyContainer.IsActive = true;
        enemyPower.Text = TextProvider.BigNumbers(power);
        Compare();
    }

    /// <summary>Says how the fight is going to go, in place of who adds up to more.</summary>
    public void SetOutlook(BattleOutlook outlook)
    {
        enemyPower.Colour = outlook.Colour();
        // Both captions get the same words and colour, and which of them is visible stays as
        // Compare left it.
        foreach (var caption in captions) (caption.Key, caption.Colour) = (outlook.Key(), outlook.Colour());
        ShowWarning(outlook is BattleOutlook.NotInOneGo or BattleOutlook.GrowFirst);
    }

    protected override void OnDisabled()
    {
        // The foes' value goes back to 0 as well, or the next SetAllyPower would be compared with
        // the foes of the last showing.
        enemyContainer.IsActive = false;
        if (image is not null) image.Piece = normalBackground;
        enemyValue = 0;
    }

    void Compare()
    {
        // A tie is no warning: 500 against 500 stays normal, 500 against 501 warns.
        var isWeaker = allyValue < enemyValue;
        if (enemyNormalText is not null) enemyNormalText.IsActive = !isWeaker;
        if (enemyWarningText is not null) enemyWarningText.IsActive = isWeaker;
        ShowWarning(isWeaker);
    }

    void ShowWarning(bool isWarning)
    {
        if (image is not null) image.Piece = isWarning ? warningBackground : normalBackground;
    }
}
