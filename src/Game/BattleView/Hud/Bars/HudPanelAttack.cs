namespace TinAndThread;

/// <summary>How hard one unit hits now. Without another order it is the first unit of the player.</summary>
public sealed class HudPanelAttack : UiBehaviour
{
    public Label atkText = null!;
    BattleLib.Unit? unit;
    int shown = -1;

    public void Show(Unit? unit) => this.unit = unit?.battleLibUnit;

    protected override void OnFrame()
    {
        unit ??= HudPanelLifeBar.FirstUnit?.battleLibUnit;
        if (unit is null) return;
        var attack = (int)MathF.Floor(unit.GetTotalStats().attack);
        if (attack == shown) return;
        shown = attack;
        atkText.Text = TextProvider.BigNumbers(attack);
    }
}
