/*
 * Checks the numbers that rise from a unit when it is hit or healed: how hits are summed, when
 * their group disappears, and how size and font follow the damage. A group keeps one text for each
 * kind of value, and SetValue adds to what that text already holds.
 */
using BattleLib;
using static TinAndThread.HudTextDisplayer;

namespace TinAndThread.Tests;

public class HudTextTests
{
    readonly ViewField field = new();

    HudTextDisplayer Group(BattleLib.Unit? sender = null)
    {
        var group = Make();
        field.World.Scenes.Place(Ui.Screen("Default", group));
        group.Init(null, null, sender);
        return group;
    }

    [Fact]
    public void HitsAddUpAndTheGroupGoesAfterTheLast()
    {
        var group = Group();
        foreach (var hit in new[] { -10, -15, -5 })
        {
            group.SetValue(hit, TextDisplayer.DAMAGE);
            // As long as no hit is marked as the last, the group outlives the 40 steps between
            // blows and keeps adding: 10, 25, 30.
            group.SetLastHit(false);
            group.PlayNewHit();
            field.Step(40);
        }
        Assert.Equal("-30", group.Texts[TextDisplayer.DAMAGE].textMesh.Text);
        group.SetValue(7, TextDisplayer.HEAL);
        group.SetLastHit(true);
        group.PlayNewHit();
        Assert.Equal("+7", group.Texts[TextDisplayer.HEAL].textMesh.Text);
        field.Until(() => !group.Exists());
    }

    [Theory]
    [InlineData(33, false)]
    [InlineData(34, true)]
    public void WhatTakesAThirdOfALifeIsWrittenLarger(int damage, bool isLarger)
    {
        var group = Make();
        field.World.Scenes.Place(Ui.Screen("Default", group));
        group.Init(null, field.Add(0), null);
        // Values add up between calls. After the 1 that gives the usual size, adding damage - 1
        // brings the total to exactly damage.
        float Size(int value)
        {
            group.SetValue(-value, TextDisplayer.DAMAGE);
            return group.Texts[TextDisplayer.DAMAGE].textMesh.Style.Size;
        }
        var usual = Size(1);
        Assert.Equal(isLarger, Size(damage - 1) > usual);
    }

    /// <summary>
    /// The damage is in halves of a percent of the attack: -80 is 40 percent and stays below the
    /// first step of 50, -120 is 60 and -250 is 125. At the same step of 100, piercing damage takes
    /// the font made for it.
    /// </summary>
    [Theory]
    [InlineData(-80, false, 0)]
    [InlineData(-120, false, 1)]
    [InlineData(-250, false, 2)]
    [InlineData(-250, true, 3)]
    public void TheFontGrowsWithTheBlow(int damage, bool isPiercing, int font)
    {
        var sender = new BattleLib.Unit(field[0], new UnitConfig { baseStats = new UnitStats(100, 10, 200, 0, 0, 0, 0, 0) });
        var attack = sender.GetBaseStats().attack;
        var text = new HudUnitText
        {
            textMesh = new Label(),
            fontAssets = [new(), new() { attackPercent = 50 }, new() { attackPercent = 100 }, new() { attackPercent = 100, damageDifferentType = HudUnitTextDamageFont.DamageDifferentType.PIERCING }],
        };
        text.Init(sender);
        text.SetPiercingDamage(isPiercing);
        // Scaled by the sender's real attack, so the percentages hold whatever its base value is.
        text.SetValue((int)(damage * attack / 200));
        Assert.Equal(font, text.FindFont());
    }
}
