using BattleLib;
using static TinAndThread.HudTextDisplayer;

namespace TinAndThread;

/// <summary>Numbers and words that float over the units.</summary>
public sealed partial class Hud
{
    const string Missed = "MISS";

    public Func<HudTextDisplayer> hudTextDisplayer = HudTextDisplayer.Make;

    /// <summary>Groups that still collect hits.</summary>
    readonly Dictionary<Unit, HudTextDisplayer> hudUnitTextDamageList = [], hudUnitTextHealList = [];
    SceneObject unitTextParent = null!;

    public void OnUnitReceiveDamage(Unit unit, UnitDamageInfo damageInfo, bool absorbed, float absorbedValue)
    {
        var group = OpenGroup(hudUnitTextDamageList, unit, damageInfo.sender);
        group.SetPiercingDamage((damageInfo.skillEffectFlags & SkillEffectFlags.IgnoreMitigations) != 0);
        var isAbsorbed = absorbedValue > 0 && damageInfo.damage - absorbedValue <= 0;
        group.SetValue(-(int)(isAbsorbed ? absorbedValue : damageInfo.damage - absorbedValue), isAbsorbed ? TextDisplayer.ABSORB : KindOf(damageInfo));
        TakeHit(hudUnitTextDamageList, unit, group, damageInfo.isLastHit);
        if (controller.GetPlayerCamera() is { } camera && (camera.ShakeOnSmallHit() || damageInfo.strength == UnitDamageInfo.DamageStrength.STRONG)) camera.StartShake();
    }

    public void OnUnitReceiveHeal(Unit unit, UnitDamageInfo damageInfo)
    {
        var group = OpenGroup(hudUnitTextHealList, unit, damageInfo.sender);
        group.SetValue((int)damageInfo.damage, TextDisplayer.HEAL);
        TakeHit(hudUnitTextHealList, unit, group, damageInfo.isLastHit);
    }

    public void OnUnitFailSkill(SkillEffect? causeEffect, bool causeByResistance)
    {
        var resistance = causeByResistance ? GameDataManager.Current?.defaultBattleConfig?.messageOnResistance : null;
        var own = (causeEffect?.skillEffectData?.clientRef as SkillEffectData)?.textValue;
        ShowFailure(causeEffect, resistance is { Length: > 0 } ? resistance : own is { Length: > 0 } ? own : Missed);
    }

    public void OnUnitHadForcedSkill(SkillEffect causeEffect)
    {
        if (causeEffect.skillEffectData.clientRef is SkillEffectData { textValue: { Length: > 0 } text }) ShowFailure(causeEffect, text);
    }

    public void OnUnitReceiveSkill(Unit unit, SkillEffect skillEffect)
    {
        // Nobody is glad of an action that he hasn't won, or of a pocket that was empty.
        if (skillEffect is SkillEffectEnergize { supplementaryActions: 0 } or SkillEffectSteal { effects.Count: 0 }) return;
        // Whatever actions are won between the turns, the next one draws them anew.
        if (skillEffect is SkillEffectEnergize && unit.GetController() is PlayerController { isMyTurn: false }) return;
        blessingList?.ShowAtWork(skillEffect?.skillEffectData.GetParentBlessing());
        if (skillEffect?.skillEffectData.clientRef is not SkillEffectData { ingameText: { Length: > 0 } text } data || data.category is SkillEffectCategory.Passive or SkillEffectCategory.Other) return;
        var over = ViewOn(data.ingameTextTarget == SkillEffectFxTarget.target ? skillEffect.targetSlot : skillEffect.senderSlot) ?? unit;
        ShowWord(over, skillEffect.senderSlot?.unit, TextProvider.GetText(text), TextDisplayer.SKILL, (data.category & SkillEffectCategory.Debuff) != 0 ? 1 : 0);
    }

    public void ShowSkillName(Skill skill, Unit unit)
    {
        if (skill.clientRef is SkillData data)
            ShowWord(unit, unit.battleLibUnit, TextProvider.GetText(data.nameLoca), skill.skillType == SkillType.Ultimate ? TextDisplayer.ULTIMATE : TextDisplayer.SKILL, 0);
    }

    public void FinishAllTextDisplays()
    {
        foreach (var (unit, group) in hudUnitTextDamageList)
        {
            if (group.Exists()) group.SetLastHit(true);
            GetBar(unit)?.ForceLastHit();
        }
        foreach (var group in hudUnitTextHealList.Values)
            if (group.Exists()) group.SetLastHit(true);
        hudUnitTextDamageList.Clear();
        hudUnitTextHealList.Clear();
    }

    void FollowEvents(Unit unit)
    {
        unit.OnDamageReceivedEvent += OnUnitReceiveDamage;
        unit.OnHealReceivedEvent += OnUnitReceiveHeal;
        unit.OnUnitTurnEndEvent += OnTurnEvent;
        unit.OnUnitAssistFinished += OnTurnEvent;
        unit.OnSkillEffectReceivedEvent += OnUnitReceiveSkill;
        unit.OnSkillFailureEffectReceivedEvent += OnUnitFailSkill;
        unit.OnForcedAISkillEffectReceivedEvent += OnUnitHadForcedSkill;
    }

    void OnTurnEvent(Unit unit) => FinishAllTextDisplays();

    static TextDisplayer KindOf(UnitDamageInfo info) => info switch
    {
        { skillEffectType: SkillEffectType.Poison } => TextDisplayer.POISON,
        { skillEffectType: SkillEffectType.Burn } => TextDisplayer.BURN,
        { skillType: { } type } when (type & SkillType.Ultimate) != 0 => TextDisplayer.ULTIMATE,
        { isCritical: true } => TextDisplayer.DAMAGE_CRITICAL,
        _ => TextDisplayer.DAMAGE,
    };

    HudTextDisplayer OpenGroup(Dictionary<Unit, HudTextDisplayer> open, Unit unit, BattleLib.Unit? sender) =>
        open.TryGetValue(unit, out var group) && group.Exists() ? group : open[unit] = NewGroup(unit, sender);

    static void TakeHit(Dictionary<Unit, HudTextDisplayer> open, Unit unit, HudTextDisplayer group, bool isLast)
    {
        group.SetLastHit(isLast);
        group.PlayNewHit();
        if (isLast) open.Remove(unit);
    }

    void ShowFailure(SkillEffect? effect, string key)
    {
        if (ViewOn(effect?.targetSlot) is { } unit) ShowWord(unit, effect!.senderSlot?.unit, TextProvider.GetText(key), TextDisplayer.FAILED, 0);
    }

    void ShowWord(Unit over, BattleLib.Unit? sender, string text, TextDisplayer kind, int font)
    {
        var group = NewGroup(over, sender);
        group.SetText(text, kind, font);
        group.SetLastHit(true);
        group.PlayNewHit();
    }

    HudTextDisplayer NewGroup(Unit unit, BattleLib.Unit? sender)
    {
        var group = unitTextParent.Add(hudTextDisplayer());
        group.Init(this, unit, sender);
        return group;
    }

    void ClearTexts()
    {
        foreach (var group in unitTextParent.Children.ToArray()) group.DestroyNow();
        hudUnitTextDamageList.Clear();
        hudUnitTextHealList.Clear();
    }

    static Unit? ViewOn(UnitSlot? slot) => SlotSelecter.Of(slot)?.unitOnSpot.OrNull();
}
