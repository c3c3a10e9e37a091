/*
 * Checks the bar over a unit: its life, shield and ultimate gauge, and the panel that repeats the
 * shield for the acting unit. Bar places and binds a bar, after which damage, heals and effects
 * given to the unit reach it without further calls. Masks are read both at once and after some
 * steps, since one part of a bar jumps to its value while another follows later.
 */
using BattleLib;

namespace TinAndThread.Tests;

public class HudBarTests
{
    readonly ViewField field = new();

    HudUnitBar Bar(Unit unit)
    {
        var bar = HudUnitBar.MakePlayer();
        field.World.Scenes.Place(Ui.Screen("Default", bar));
        bar.Init(null, unit, new HudLifeBarConfig(), follow: false, ultimateLifebarFxOnAwake: true);
        return bar;
    }

    /// <summary>
    /// A hit that costs as much health as its amount. Tests in which a shield takes the blow build
    /// their own info with an hpChange of 0.
    /// </summary>
    static UnitDamageInfo Amount(float amount, bool isLast = true) => new(SkillEffectType.Damage, amount, UnitDamageInfo.DamageStrength.SMALL, false, 0, isLast, null, null) { hpChange = -amount };

    /// <summary>
    /// The cases fit one segment for each started thousand, with 10 at most: 3500 gives 4, and
    /// 25000 gives 10 instead of 25.
    /// </summary>
    [Theory]
    [InlineData(999, 1)]
    [InlineData(1000, 1)]
    [InlineData(3500, 4)]
    [InlineData(25000, 10)]
    public void LongLivesHaveSegments(float hp, int segments) => Assert.Equal(segments, HudLifeBar.CountSegments(hp, new HudLifeBarConfig()));

    [Fact]
    public void TheLossIsSeenUntilTheLastHit()
    {
        var unit = field.Add(0);
        var life = Bar(unit).hudLifeBar;
        unit.AddDamage(Amount(30, isLast: false));
        unit.AddDamage(Amount(30, isLast: false));
        field.Step(60);
        // Two hits of 30 leave 40 of 100. The hard mask shows that, while the soft one stays full
        // because neither hit was the last.
        Assert.Equal((0.4f, 1f), (life.hardMask.Fill, life.softMask.Fill));
        unit.AddDamage(Amount(15));
        field.Step();
        // One step after the last hit the soft mask has left 1 but not yet reached 0.25, so it
        // glides and does not jump.
        Assert.InRange(life.softMask.Fill, 0.26f, 0.999f);
        field.Step(90);
        Assert.Equal((0.25f, 0.25f), (life.hardMask.Fill, life.softMask.Fill));
    }

    [Fact]
    public void TheBarGoesWithItsUnitAndComesBackWithIt()
    {
        var unit = field.Add(0);
        var bar = Bar(unit);
        // It falls in its own turn, for which the bar is larger.
        unit.PlaySelectedFeedbacks();
        field.Step(30);
        Assert.True(bar.Rect.Scale.X > 1);
        unit.AddDamage(Amount(100));
        // The deadly hit does not hide the bar at once; it goes some steps later.
        Assert.True(bar.Object.IsActive);
        field.Until(() => !bar.Object.IsActive);
        // The turn ends while the bar is hidden, yet its scale has to be back at one when the heal
        // shows it again.
        unit.PlayUnselectedFeedbacks();
        unit.AddHeal(new(SkillEffectType.Heal, 20, 0, false, 0, true, null, null) { hpChange = 20 });
        Assert.True(bar.Object.IsActive);
        Assert.Equal(0.2f, bar.hudLifeBar.hardMask.Fill, 3);
        Assert.Equal(System.Numerics.Vector2.One, bar.Rect.Scale);
    }

    /// <summary>
    /// Goes through the unit's AddEffect, so a bar that already exists hears of it. The value is
    /// set explicitly as the strength that is left.
    /// </summary>
    static void GiveShield(Unit unit, float strength)
    {
        var slot = unit.slotSelecter!.unitSlot!;
        var rules = new SkillEffectData { type = SkillEffectType.Shield, hardValue = strength, duration = 2, category = SkillEffectCategory.Buff }.GenerateBattleLibSkillEffect();
        unit.AddEffect(new(SkillEffectBuilder.Build(rules, slot, slot, null)!) { value = strength }, null);
    }

    /// <summary>Who joins during a battle may be given one at once.</summary>
    [Fact]
    public void AShieldFromBeforeTheBarIsSeen()
    {
        var unit = field.Add(0);
        // Given before the bar exists, so the bar has to find the shield while it is being set up.
        GiveShield(unit, 50);
        var shield = Bar(unit).hudLifeBar.shieldBar!;
        Assert.Equal((true, 50f, 1f), (shield.Object.IsActive, shield.MaxShield, shield.hardMask.Fill));
    }

    [Fact]
    public void WhoActsShowsAsMuchOfItsShieldAsOverItsHead()
    {
        var unit = field.Add(0);
        Bar(unit);
        GiveShield(unit, 40);
        // The shield takes all 30 and health stays as it was. Of 40 there are 10 left, which is
        // the 0.25 expected from the panel.
        unit.AddDamage(new(SkillEffectType.Damage, 30, 0, false, 0, true, null, null) { hpChange = 0 });
        var panel = ActingUnitPanel.Make();
        field.World.Scenes.Place(Ui.Screen("Default", panel));
        var life = panel.Object.GetInChildren<HudPanelLifeBar>()!;
        life.Show(unit);
        field.Step(2);
        Assert.Equal(0.25f, life.shieldSlider.Value);
    }

    [Fact]
    public void EnergyFliesToItsGaugeAndCountsAtOnce()
    {
        var unit = field.Add(0);
        // Skill, size and energy are set before the bar is made, because the gauge takes its first
        // values from them.
        unit.battleLibUnit.unitConfig.ultimateSkill = new Skill(1, []);
        unit.battleLibUnit.ultimateSkillGaugeSize = 100;
        unit.battleLibUnit.ultimateSkillEnergy = 90;
        var gauge = Bar(unit).GetUltimateSkillBar()!;
        Assert.Equal((90f, 0.9f), (gauge.GetEnergy(), gauge.progressMaskSoft.Fill));

        // Only 10 of the 20 fit under the limit of 100. They count at once, but the mask stays at
        // 0.9 while they fly.
        gauge.AddEnergy(20, unit);
        Assert.Equal((100f, 0.9f), (gauge.GetEnergy(), gauge.progressMaskSoft.Fill));
        // Spent meanwhile: of what flies, that arrives for which there was room.
        gauge.AddEnergy(-60, null);
        // Spending shows immediately, from 0.9 to 0.3. The 10 still in flight then bring the mask
        // to 0.4; counting all 20 would give 0.5.
        Assert.Equal((40f, 0.3f), (gauge.GetEnergy(), gauge.progressMaskSoft.Fill));
        field.Step(90);
        Assert.Equal(0.4f, gauge.progressMaskSoft.Fill);
    }

    [Fact]
    public void AGaugeIsThereForWhoeverHasAnUltimate()
    {
        Unit plain = field.Add(0), mighty = field.Add(0);
        mighty.battleLibUnit.unitConfig.ultimateSkill = new Skill(1, []);
        var gauge = Bar(plain).GetUltimateSkillBar()!;
        Assert.False(gauge.Object.IsActive);
        // The same gauge is bound to another unit, so being hidden for the first must not last.
        gauge.Init(mighty, true);
        Assert.True(gauge.Object.IsActive);
    }
}
