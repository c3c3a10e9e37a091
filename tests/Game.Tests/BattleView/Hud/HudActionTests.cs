/*
 * Checks what a skill's aim would do, and how skill buttons, effect icons and a forced choice
 * behave on the battle display. Units come from a ViewField, and the tests move its time on by
 * calling Step. The tests of visible parts place them in a scene first, then change the battle
 * unit behind them and read the resulting state. xUnit makes a new instance of the class for each
 * test case, so no units or scenes carry over from one case to the next.
 */
using BattleLib;
using static BattleLib.Skill;
using static TinAndThread.HudActionIcon;

namespace TinAndThread.Tests;

public class HudActionTests
{
    readonly ViewField field = new();

    /// <summary>
    /// Built anew on every read, so units given this skill do not share one data object.
    /// </summary>
    static SkillData Blow => new() { skillEffectDatas = [new() { skillEffectData = new SkillEffectData { type = SkillEffectType.Damage, dynamicValue = 1 } }] };

    [Theory]
    [InlineData(SkillInfoFlags.Distance, false, ActionIcon.Neutral)]
    [InlineData(SkillInfoFlags.Distance, true, null)]
    [InlineData(SkillInfoFlags.CanTargetDeadUnits | SkillInfoFlags.CannotTargetAliveUnit, false, ActionIcon.Forbidden)]
    [InlineData(SkillInfoFlags.CanTargetDeadUnits | SkillInfoFlags.CannotTargetAliveUnit, true, ActionIcon.Neutral)]
    public void AnAimTellsWhatASkillWouldDo(SkillInfoFlags flags, bool isDead, ActionIcon? icon)
    {
        Unit actor = field.Add(0, skills: Blow), foe = field.Add(1);
        // The flags are set on the unit's own skill, as Blow names none. Health of 0 is what makes
        // the foe dead for the aim.
        actor.battleLibUnit.GetSkillFromType(SkillType.ActionA)!.flags = flags;
        if (isDead) foe.battleLibUnit.currentHp = 0;
        Assert.Equal(icon, Choose(actor, SkillType.ActionA, foe.GetSlotSelecter()));
    }

    /// <summary>
    /// Placed in a scene before it gets its skill. Whatever a test wants the button to show of the
    /// skill at first must be set on the unit before this call.
    /// </summary>
    HudPlayerActionbutton Button(Unit unit)
    {
        var button = HudPlayerActionbutton.MakeAction(SkillType.ActionA, Look.Danger);
        field.World.Scenes.Place(Ui.Screen("Default", button));
        button.SetSkill(unit.battleLibUnit, false);
        return button;
    }

    /// <summary>
    /// The turns shown stop at the skill's full cooldown of 3, so 5 left reads as 3, while 1 left
    /// reads as 1. Only with 0 left does a click select the button.
    /// </summary>
    [Theory]
    [InlineData(5, 3, false)]
    [InlineData(1, 1, false)]
    [InlineData(0, 0, true)]
    public void ASkillInCooldownWaits(int left, int shown, bool canBeChosen)
    {
        var unit = field.Add(0, skills: Blow);
        var skill = unit.battleLibUnit.GetSkillFromType(SkillType.ActionA)!;
        (skill.cooldown, skill.currentCooldownValue) = (3, left);
        var button = Button(unit);
        var chosen = 0;
        button.OnButtonClick += () => chosen++;
        button.Click();
        // A second click on a selected button must not raise the event again, so chosen ends at 1
        // and not 2; during a cooldown it stays at 0.
        button.Click();
        Assert.Equal((shown, canBeChosen, canBeChosen ? 1 : 0), (button.CooldownTurns, button.IsSelected, chosen));
    }

    [Fact]
    public void AnEmptyButtonHidesAndAutoBattleKeepsItHidden()
    {
        var button = Button(field.Add(0, skills: Blow));
        button.SetSkill(null, false);
        // Input is looked at after 30 steps, which leaves time for the hiding to end.
        field.Step(30);
        Assert.False(button.Get<CanvasGroup>()!.BlocksInput);
        button.SetAutoBattleActive(true);
        // Show comes after auto battle is switched on, to prove that a later request to appear
        // does not make the button take input again.
        button.Show();
        Assert.False(button.Get<CanvasGroup>()!.BlocksInput);
    }

    /// <summary>Nothing is chosen with it, so nothing else takes its ring away.</summary>
    [Fact]
    public void ATappedButtonIsFreeForTheNextToy()
    {
        var button = Button(field.Add(0, skills: Blow));
        button.Click();
        // Another unit's skill arrives while the button is still selected, and that alone has to
        // clear the selection.
        button.SetSkill(field.Add(0, skills: Blow).battleLibUnit, false);
        Assert.False(button.IsSelected);
    }

    [Fact]
    public void EffectsAreShownPageByPageTheShortestFirst()
    {
        var unit = field.Add(0);
        var list = HudUnitBar.MakePlayer();
        field.World.Scenes.Place(Ui.Screen("Default", list));
        list.Init(null, unit, new(), false, true);
        // Attached from 7 turns down to 1, the reverse of the expected order, so the test fails if
        // the icons merely keep the order of attachment.
        for (var turns = 7; turns > 0; turns--) Attach(unit, turns);
        var icons = list.skillIconList!;
        // The list was set up before the effects were attached, so it has to read the unit again.
        icons.Init(unit);
        field.Step(2);
        Assert.Equal([1, 2, 3, 4, 5, 6, 7], icons.SkillIcons.Select(icon => icon.duration));
        Assert.Equal(0, icons.FirstToShow);
        // Seven icons make a page of five and a page of two. FirstToShow goes from 0 to 5, and
        // after another 120 steps wraps round to 0.
        field.Step(122);
        Assert.Equal(5, icons.FirstToShow);
        field.Step(120);
        Assert.Equal(0, icons.FirstToShow);
    }

    /// <summary>A guest who weakened somebody leaves, and so does the weakness until another one stands there.</summary>
    [Fact]
    public void AnEffectThatDoesNothingHasNoIcon()
    {
        Unit unit = field.Add(0), guest = field.Add(1);
        var list = HudUnitBar.MakePlayer();
        field.World.Scenes.Place(Ui.Screen("Default", list));
        list.Init(null, unit, new(), false, true);
        Attach(unit, 2, guest);
        Assert.Equal((true, 1), Look());
        // Only the sender's slot is emptied; the effect itself stays attached to the unit. Both
        // the attack bonus and the icon must go all the same.
        guest.battleLibUnit.unitSlot!.unit = null;
        Assert.Equal((false, 0), Look());

        (bool IsStronger, int Icons) Look()
        {
            // The effect list and the slot are changed directly, so the stats are marked as
            // updated before the totals are compared with the base values.
            unit.battleLibUnit.SetAdditionalStatsUpdated();
            list.skillIconList!.Init(unit);
            field.Step(2);
            return (unit.battleLibUnit.GetTotalStats().attack > unit.battleLibUnit.GetBaseStats().attack, list.skillIconList.SkillIcons.Count);
        }
    }

    /// <summary>
    /// Puts a built effect straight into the battle unit's list, without telling the view. Callers
    /// must therefore refresh the icons themselves. Without a sender the unit counts as its own.
    /// </summary>
    internal static void Attach(Unit unit, int turns, Unit? sender = null)
    {
        var data = new SkillEffectData { type = SkillEffectType.AttackModifier, category = SkillEffectCategory.Buff, duration = turns, hardValue = 5, iconRef = new("ui/icon-skill-attack-up") };
        var rules = data.GenerateBattleLibSkillEffect();
        // The icon reference is held by the data, and this link leads from the built rules back to
        // it.
        rules.clientRef = data;
        var slot = unit.battleLibUnit.unitSlot!;
        unit.battleLibUnit.attachedSkillEffects.Add(SkillEffectBuilder.Build(rules, (sender ?? unit).battleLibUnit.unitSlot!, slot, null)!);
    }

    /// <summary>A script that asks for it must not hold the battle for ever.</summary>
    [Fact]
    public void AButtonThatNeverAppearsIsNotWaitedFor()
    {
        var done = 0;
        // The search function returns null every time, so the action can end only by giving up.
        var action = new HudForceAction(new HudForceActionConfig(new BattleScriptForceActionConfig(), "Nowhere"), static _ => null, HudForceActionLayer.Make);
        action.onActionComplete += () => done++;
        field.World.Scenes.Place(new SceneObject("Hud", action));
        // After 240 steps it still waits, and by 360 it has completed once and logged a single
        // error that names the missing button.
        field.Step(240);
        Assert.Equal(0, done);
        field.Step(120);
        Assert.Equal(1, done);
        Assert.Contains("Nowhere", Assert.Single(field.World.Log.Errors));
    }
}
