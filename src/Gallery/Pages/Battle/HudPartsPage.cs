using BattleLib;
using static TinAndThread.HudTextDisplayer;

namespace TinAndThread.Gallery;

/// <summary>The parts of a battle's HUD in all their states.</summary>
public sealed class HudPartsPage : GalleryPage
{
    public override void Open()
    {
        Player.Begin();
        Backdrop.Place();
        StackLayout actions = Ui.Row(34), texts = Ui.Row(60), others = Ui.Row(34);
        World.Current.Scenes.Place(Ui.Screen("Default", Ui.Safe(Ui.Column(70, others, texts, actions).Pad(60, 60, 60, 40))));
        Place("Ready", Look.Danger, "ui/icon-skill-shot");
        Place("Chosen", Look.Reward, "ui/icon-skill-burn").SetSelected(true);
        Place("Waits", Look.Second, "ui/icon-skill-shield", cooldown: 3, left: 2);
        Place("Locked", Look.Go, "ui/icon-skill-heal", isLocked: true);
        foreach (var (energy, isReady) in new[] { (0.35f, false), (1f, true) })
        {
            var ultimate = HudPlayerActionbutton.MakeUltimate();
            actions.Object.Add(ultimate);
            ultimate.SetSkill(With(SkillType.Ultimate, "ui/icon-skill-attack-up", energy: isReady ? 10 : 3), false);
            ultimate.ultimateGauge!.SetEnergy(energy);
        }
        foreach (var kind in Enum.GetValues<TextDisplayer>())
        {
            var group = Make();
            texts.Object.Add(Ui.Layers(group).Size(130, 90));
            group.Rect.Position = new(65, 90);
            if (kind is TextDisplayer.SKILL or TextDisplayer.FAILED) group.SetText(kind == TextDisplayer.SKILL ? "Cork Shot" : "Miss", kind, 0);
            else group.SetValue(kind == TextDisplayer.HEAL ? 96 : -124, kind);
        }
        foreach (var icon in new[] { "advantage", "neutral", "disadvantage", "forbidden", "forced-advantage", "forced-neutral", "forced-disadvantage", "auto" }) others.Object.Add(Ui.Icon($"aim-{icon}", 84));
        var timer = HudBattleTimer.Make();
        others.Object.Add(timer);
        timer.Show(9);
        var blessings = HUDBlessingList.Make();
        others.Object.Add(blessings);
        foreach (var blessing in GameDataManager.Current!.GetRegistryBlessingData().Records.Take(3)) blessings.AddBlessing(blessing);

        HudPlayerActionbutton Place(string name, ButtonLook look, string icon, int cooldown = 0, int left = 0, bool isLocked = false)
        {
            var button = HudPlayerActionbutton.MakeAction(SkillType.ActionA, look).Named(name);
            actions.Object.Add(button);
            var unit = With(SkillType.ActionA, icon, cooldown, left);
            if (isLocked) Lock(unit);
            button.SetSkill(unit, false);
            return button;
        }
    }

    static BattleLib.Unit With(SkillType type, string icon, int cooldown = 0, int left = 0, float energy = 0)
    {
        var skill = new Skill(1, []) { skillType = type, cooldown = cooldown, currentCooldownValue = left, clientRef = new SkillData { iconRef = new(icon) } };
        var battle = new Battle();
        var config = type == SkillType.Ultimate ? new UnitConfig { ultimateSkill = skill } : new UnitConfig { actionSkills = [skill] };
        return new BattleLib.Unit(battle.CreatePlayer(), config) { ultimateSkillEnergy = energy };
    }

    static void Lock(BattleLib.Unit unit)
    {
        unit.player.CreateSlots(1, [LineTypeTarget.FRONT]);
        (unit.unitSlot, unit.player.unitSlots[0].unit) = (unit.player.unitSlots[0], unit);
        var data = new BattleLib.SkillEffectData(SkillEffectCategory.Debuff, SkillEffectTarget.Self, SkillEffectType.Stun, 0, 0, default, default, 0, 2, 0, null, false, false, false, false, LineTypeTarget.FRONT, 100)
        {
            clientRef = new SkillEffectData { iconRef = new("ui/icon-skill-stun") },
        };
        unit.AttachSkillEffect(SkillEffectBuilder.Build(data, unit.unitSlot, unit.unitSlot, null)!);
    }
}
