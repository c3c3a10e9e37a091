/*
 * Keeps what a HUD button knows about the skill of the acting unit and decides what a finger on it
 * does. SetSkill is the entry: it clears the former state, lets Take read lock, target, cooldown
 * and energy, collects the cards for the popup and then shows or hides the button. SetInteractable
 * and CheckUltimateReady change single flags later and end in ApplyInterractable, which drops a
 * choice that no longer holds and repaints. A press starts a timer that OnFrame runs down to open
 * the cards, while a tap goes to OnClicked, which either chooses the skill and raises
 * OnButtonClick or shows the reason from Refusal.
 */
using BattleLib;
using static BattleLib.Skill;

namespace TinAndThread;

/// <summary>One skill of the acting unit. A tap chooses it or tells why not; a long press explains it.</summary>
public sealed partial class HudPlayerActionbutton : Button, IHudActionButton
{
    const SkillType Basic = SkillType.ActionA | SkillType.ActionB | SkillType.ActionC | SkillType.ActionD | SkillType.ActionE;
    const SkillType PassiveTypes = SkillType.Passive1 | SkillType.Passive2 | SkillType.PassiveFamily;

    /// <summary>The skills that it stands for; a button may stand for several.</summary>
    public SkillType skillType = SkillType.ActionA;
    public float longPressDuration = 1;

    /// <summary>Fills itself for the acting unit.</summary>
    public HudUltimateSkillBar? ultimateGauge;

    /// <summary>
    /// Refilled by SetSkill in the order of the enum's values, and only with cards that have a
    /// skill. The first one also gives the caption and decides the title of a basic action.
    /// </summary>
    readonly List<SkillCardData> skillCardDatas = [];
    BattleLib.Unit? unit;
    PlayableUnitData? playable;
    SkillEffect? lockingEffect;
    /// <summary>
    /// A false interactable makes a tap silent, whereas skillLocked, skillInCooldown and
    /// ultimateNotReady let it through to Refusal, which explains. allowCardDisplay follows Show
    /// and Hide; cardWasShown lasts until the next press.
    /// </summary>
    bool selected, hasSkill, skillLocked, interactable = true, notarget, skillInCooldown, ultimateNotReady = true, autoBattleActive, allowCardDisplay, cardWasShown;
    int cdRemainingTurns;
    /// <summary>
    /// Seconds until the cards open; at 0 or below no press is being timed.
    /// </summary>
    float longPressTimer;

    /// <summary>
    /// Raised only by a tap that chose the skill. SetSelected from elsewhere stays silent, so a
    /// caller can move the choice without hearing an echo.
    /// </summary>
    public event Action? OnButtonClick;

    public bool IsSelected => selected;
    public int CooldownTurns => cdRemainingTurns;
    public SkillType GetSkillType() => skillType;
    /// <summary>
    /// One shared bit is enough, so a button that stands for several types counts as passive if any
    /// of them is.
    /// </summary>
    public bool IsPassiveAction() => (skillType & PassiveTypes) != 0;
    public bool IsBasicAction() => (skillType & Basic) != 0;
    bool IsUltimate => (skillType & SkillType.Ultimate) != 0;

    /// <summary>A tap would choose it.</summary>
    public bool CanBeChosen => interactable && hasSkill && !skillLocked && !skillInCooldown && !(IsUltimate && ultimateNotReady);

    public void SetAutoBattleActive(bool active) => autoBattleActive = active;

    public void SetInteractable(bool interactable)
    {
        this.interactable = interactable;
        ApplyInterractable();
    }

    /// <summary>Energy may also come while the player chooses.</summary>
    public void CheckUltimateReady()
    {
        if (unit is null || !hasSkill || !IsUltimate) return;
        ultimateNotReady = !unit.IsUltimateSkillReady();
        ultimateGauge?.AgreeWithRules();
        ApplyInterractable();
    }

    public void SetSelected(bool selected)
    {
        this.selected = selected;
        ShowSelected(selected);
    }

    public void Show()
    {
        // Auto battle only stops buttons from coming up; Hide has no such guard and still takes
        // them away.
        if (autoBattleActive) return;
        allowCardDisplay = true;
        ApplyInterractable();
        Appear(true);
    }

    public void Hide()
    {
        allowCardDisplay = false;
        ApplyInterractable();
        Appear(false);
    }

    public void SetSkill(BattleLib.Unit? unit, bool forceDisabled)
    {
        (this.unit, playable, lockingEffect, longPressTimer) = (unit, null, null, 0);
        (hasSkill, skillLocked, skillInCooldown, ultimateNotReady, notarget, cdRemainingTurns) = (false, false, false, false, false, 0);
        skillCardDatas.Clear();
        SetSelected(false);
        var view = unit?.clientRef as Unit;
        var config = view?.GetUnitConfig() as PlayableUnitConfig;
        playable = config?.unitData;
        if (view is not null && config is not null) ultimateGauge?.Init(view, true);

        PictureReference? icon = null;
        if (unit is not null)
            foreach (var type in Enum.GetValues<SkillType>())
            {
                if ((type & skillType) == 0) continue;
                var card = new SkillCardData { skillType = type, tier = config?.GetSkillLevel(type) ?? 1 };
                if (unit.GetSkillFromType(type) is { } skill)
                {
                    card.skill = skill.clientRef as SkillData;
                    // Take runs only while no icon is found. With two passives, the first that has
                    // an icon sets lock, target and cooldown for the whole button, and the second
                    // merely adds its card.
                    icon ??= Take(unit, type, skill, forceDisabled);
                }
                else if (type == SkillType.Ultimate) PromiseUltimate(card);
                if (card.skill is not null) skillCardDatas.Add(card);
            }
        // Comes after the loop because it overrules what Take decided: no skill means no taps, and
        // a button with Passive1 depends on forceDisabled alone, even when there is no target.
        if (!hasSkill) interactable = false;
        else if ((skillType & SkillType.Passive1) != 0) interactable = !forceDisabled;
        ShowIcon(icon);
        ApplyInterractable();
        // A unit without the skill needs neither call, since ShowIcon has already switched the
        // object off.
        if (unit is null) Hide();
        else if (hasSkill) Show();
    }

    /// <summary>The key of the title over its cards.</summary>
    public string GetSkillTitle()
    {
        // The first card speaks for all; without a card the title is that of an attack.
        if (IsBasicAction()) return skillCardDatas is [{ skill: { } first }, ..] && UnitStatsHelpers.IsSkillConsideredAsSupport(first, skillType) ? "POPUP_SKILL_SUPPORT" : "POPUP_SKILL_ATTACK";
        return IsUltimate ? "POPUP_SKILL_ULTIMATE" : IsPassiveAction() ? "POPUP_SKILL_PASSIVE" : "";
    }

    public override void OnPressed(Finger finger)
    {
        base.OnPressed(finger);
        cardWasShown = false;
        if (allowCardDisplay) longPressTimer = longPressDuration;
    }

    public override void OnReleased(Finger finger)
    {
        base.OnReleased(finger);
        longPressTimer = 0;
    }

    protected override void OnClicked()
    {
        // After a long press the finger still has to come up, and the flag keeps that from
        // choosing the skill as well.
        if (cardWasShown || !interactable || selected) return;
        if (Refusal() is { } reason)
        {
            PopupManager.NotifyUser(reason);
            return;
        }
        SetSelected(true);
        OnButtonClick?.Invoke();
    }

    protected override void OnFrame()
    {
        // A passive may be read even when it is not interactable. While one of these conditions
        // holds, the timer stands still and is not cleared.
        if (longPressTimer <= 0 || skillCardDatas.Count == 0 || !allowCardDisplay || autoBattleActive || !interactable && !IsPassiveAction()) return;
        // Unscaled, so that the chosen battle speed does not shorten the press. Once it falls to 0
        // the guard above stops it, and the cards open once per press.
        longPressTimer -= Clock.UnscaledDelta;
        if (longPressTimer > 0) return;
        cardWasShown = true;
        PopupManager.OpenPopup(new SkillCardPopupData(SceneType.BATTLE, ScreenType.SKILL_CARD_POPUP, GetSkillTitle(), playable, null, [.. skillCardDatas]));
    }

    /// <summary>Shows the state of a skill, and answers its icon.</summary>
    PictureReference? Take(BattleLib.Unit unit, SkillType type, Skill skill, bool forceDisabled)
    {
        hasSkill = true;
        lockingEffect = unit.GetEffectLockingSkill(type);
        skillLocked = lockingEffect is not null;
        if (skill.clientRef is not SkillData data) return null;
        notarget = !forceDisabled && !HasTarget(unit, skill);
        // For a forced or targetless skill the tap is silent. A lock or a cooldown is left out
        // here, so that tapping can still tell why.
        interactable = !forceDisabled && !notarget;
        // The smaller of the two keeps the veil within its height: with a cooldown of 3 and a
        // current value of 4 it shows 3 of 3.
        cdRemainingTurns = Math.Min(skill.cooldown, skill.currentCooldownValue);
        skillInCooldown = cdRemainingTurns > 0;
        ShowCooldown(cdRemainingTurns, skill.cooldown);
        if (type == SkillType.Ultimate)
        {
            var mayUse = unit.CanUseSkill(type);
            // With 80 of 100 energy it is not ready, and a tap says so. If the unit may not use it
            // at all, this stays false and interactable below turns the tap off.
            ultimateNotReady = mayUse && unit.ultimateSkillEnergy < unit.player.ultimateSkillGaugeSize;
            // Replaces the value set above and leaves the target out, so an ultimate without one
            // can still be tapped and explained.
            interactable = mayUse && !forceDisabled;
        }
        return data.iconRef;
    }

    /// <summary>Who has no ultimate yet learns when it comes.</summary>
    void PromiseUltimate(SkillCardData card)
    {
        if (playable is null) return;
        (card.unlockLevel, card.skill) = (GameConstants.ultimateSkillUpgrading[0], playable.GetUltimateSkill(1));
    }

    /// <summary>Only a skill for others on the own side can be without one.</summary>
    static bool HasTarget(BattleLib.Unit unit, Skill skill)
    {
        // Anything but a skill for the own side that excludes its user passes without a search.
        if (skill.GetSkillTargetSideNoDefault() != UnitActionTargetSide.Self || (skill.flags & SkillInfoFlags.CannotTargetSelf) == 0) return true;
        // Looks for one other slot that fits. If the only comrade is dead, the answer is false
        // unless the skill has CanTargetDeadUnits; an empty slot counts only with
        // CanTargetEmptySlot.
        return unit.player.unitSlots.Exists(slot => slot != unit.unitSlot && (slot.unit is { } other
            ? !other.IsDead() || (skill.flags & SkillInfoFlags.CanTargetDeadUnits) != 0
            : (skill.flags & SkillInfoFlags.CanTargetEmptySlot) != 0));
    }

    string? Refusal()
    {
        // The first reason that holds is the one told, so an ultimate that lacks energy and is
        // also locked speaks of the energy. Null lets the tap choose the skill.
        if (IsUltimate && ultimateNotReady) return TextProvider.GetText("ULTIMATE_NOT_READY");
        if (skillInCooldown) return TextProvider.GetText("SKILL_IN_COOLDOWN", $"{cdRemainingTurns}");
        if (skillLocked) return lockingEffect?.skillEffectData.clientRef is SkillEffectData { nameLoca: { Length: > 0 } name }
            ? TextProvider.GetText("SKILL_IS_LOCKED_WITH_NAME", TextProvider.GetText(name)) : TextProvider.GetText("SKILL_IS_LOCKED");
        return notarget ? TextProvider.GetText("SKILL_HAS_NO_TARGET") : null;
    }

    void ApplyInterractable()
    {
        // A skill can become unusable after it was chosen. The choice goes first, then the state
        // is painted.
        if (!CanBeChosen && selected) SetSelected(false);
        ShowState();
    }
}
