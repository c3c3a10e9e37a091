namespace TinAndThread;

/// <summary>A large life bar of one unit, with numbers. Without another order it is the first unit of the player.</summary>
public sealed class HudPanelLifeBar : UiBehaviour
{
    const float Reached = 0.1f;

    public ProgressBar slider = null!, shieldSlider = null!;
    public Label lifeText = null!;
    public float animSpeed = 1;
    public SceneObject? iconHeart, iconShield;

    Unit? unit;
    float curHp, curMaxHp = -1, curShield, curMaxShield, maxShield;
    (int, int) shownText = (-1, -1);

    /// <summary>Takes the values of the unit at once.</summary>
    public void Show(Unit? unit)
    {
        if (unit == this.unit) return;
        (this.unit, curMaxHp, curShield, maxShield) = (unit, -1, 0, 0);
    }

    public static Unit? FirstUnit => BattleRunner.instance?.GetPlayers().FirstOrDefault()?.GetUnitList().FirstOrDefault()?.unitOnSpot.OrNull();

    protected override void OnFrame()
    {
        unit = unit.OrNull() ?? FirstUnit;
        if (unit is null) return;
        ShowHp(unit.GetVisibleHP(), unit.battleLibUnit.GetTotalStats().hp);
        ShowShield(unit.GetShield());
        // On the way to 350 it must not linger at 349.
        var text = ((int)MathF.Round(curHp), (int)MathF.Round(curMaxHp));
        if (text == shownText) return;
        shownText = text;
        lifeText.Text = $"{TextProvider.BigNumbers(text.Item1)} / {TextProvider.BigNumbers(text.Item2)}";
    }

    void ShowHp(float hp, float total)
    {
        if (MathF.Abs(curHp - hp) <= Reached && MathF.Abs(curMaxHp - total) <= Reached) return;
        if (curMaxHp <= 0) (curHp, curMaxHp) = (hp, total);
        else
        {
            curMaxHp = Approach(curMaxHp, total, curMaxHp);
            curHp = MathF.Min(Approach(curHp, hp, curMaxHp), curMaxHp);
        }
        slider.Value = curHp / Math.Max(1, curMaxHp);
        slider.Fill!.Piece = Kit.Bar(LifeColour.Of(slider.Value));
    }

    void ShowShield(float shield)
    {
        // It comes as it is seen over the unit, also when a part of it is gone already.
        if (curShield <= 0) (curShield, curMaxShield, maxShield) = (shield, WholeShield, WholeShield);
        else
        {
            maxShield = Math.Max(maxShield, shield);
            (curMaxShield, curShield) = (Approach(curMaxShield, maxShield, curMaxHp), Approach(curShield, shield, curMaxHp));
        }
        if (iconHeart is not null) iconHeart.IsActive = curShield <= 0;
        if (iconShield is not null) iconShield.IsActive = curShield > 0;
        shieldSlider.Value = curMaxShield <= 0 ? 0 : curShield / curMaxShield;
    }

    float WholeShield => Math.Max(unit!.GetShield(), unit.HUDUnitBar.OrNull()?.hudLifeBar.shieldBar?.MaxShield ?? 0);

    /// <summary>Large amounts move faster, so that all take as long.</summary>
    float Approach(float value, float target, float size)
    {
        value += (target - value) * Math.Clamp(size * animSpeed * Clock.Delta, 0, 1);
        return MathF.Abs(value - target) <= Reached ? target : value;
    }
}
