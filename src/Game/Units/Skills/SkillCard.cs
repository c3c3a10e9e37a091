/*
 * Shows one skill at one level, with its title, type colour, unlock level and effects. Init stores
 * the data and calls InitUI, which redraws everything from the stored fields; UpgradeSkill changes
 * those fields and takes the same path. Derived cards override InitUI to add their own parts. The
 * skill's type decides both the colour and whether the card can be filled at all.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>Everything about a skill at one of its levels. The effects in its text explain themselves when they are tapped.</summary>
public partial class SkillCard : SkillToolTipOpener
{
    public enum Type { SUPPORT, ATTACK, ULTIMATE, PASSIVE }

    /// <summary>
    /// Hides the line with the unlock level. Any other value shows it, 0 included.
    /// </summary>
    const int Unlocked = -1;

    public required UnitSkill uiSkill;
    public required Label lockLvl, tierAndTypeDisplay;
    public required MultiStateUI multiStateType;

    /// <summary>By <see cref="Type"/>.</summary>
    public MultiStateUI.State[] typeStates = [new(), new(), new(), new()];
    protected SkillData? skill;
    protected SkillType skillType;
    protected int tier, unlockLevel = Unlocked;

    public SkillData? Skill => skill;
    public override Camera? RefCamera => null;

    public virtual void Init(PlayableUnitData? unitData, PlayableUnitConfig? unitConfig, UIToolTip? toolTip, SkillCardData card)
    {
        // Nothing is stored in this case, so the card keeps what it showed before.
        if (card.skill is null)
        {
            Log.Error("Skill Data configuration missing");
            return;
        }
        (this.toolTip, skill, tier, unlockLevel, skillType) = (toolTip, card.skill, card.tier, card.unlockLevel, card.skillType);
        InitUI();
    }

    public virtual void InitUI()
    {
        // Without a skill or a known type the card is left untouched; TypeOf has then already
        // logged the unknown type.
        if (skill is not { } shown || TypeOf(shown) is not { } type) return;
        uiSkill.Init(shown, skillType, tier, null);
        multiStateType.ChangeState(typeStates[(int)type]);
        tierAndTypeDisplay.Say(() => TitleOf(shown));
        lockLvl.Object.IsActive = unlockLevel != Unlocked;
        lockLvl.Says("SKILL_UNLOCK_LEVEL", $"{unlockLevel}");
        skillEffects = shown.skillEffectDatas;
        if (skillEffects.Count == 0) Log.Error($"No skill effect in skill: {shown.nameLoca}");
        // The text is written by the method passed in, which needs skillEffects, so that has to be
        // set above.
        detailText.Load(UpdateDetailText);
    }

    /// <summary>The same card, a level later.</summary>
    public void UpgradeSkill(SkillData next)
    {
        skill = next;
        // Goes up by exactly one, so the skill passed in has to be the next level. The unlock
        // level stays as it was.
        tier++;
        InitUI();
    }

    public void UpdateDetailText() => detailText.Text.Say(EffectTexts);

    string TitleOf(SkillData shown)
    {
        var title = UnitStatsHelpers.GetTextOfSkill(UnitStatsHelpers.GetSkillModel(skillType, shown), PlayableUnitData.GetPassiveIndex(skillType));
        // A title at tier 3 ends in 3. Tier 0 and family skills go without a number.
        return tier > 0 && skillType != SkillType.PassiveFamily ? $"{title} {tier}" : title;
    }

    Type? TypeOf(SkillData shown)
    {
        // Only actions need a look at the skill itself, to tell support from attack; for the
        // others the slot decides.
        if (skillType == SkillType.Ultimate) return Type.ULTIMATE;
        if (skillType.PassiveIndex() >= 0) return Type.PASSIVE;
        if (skillType.ActionIndex() >= 0) return UnitStatsHelpers.IsSkillConsideredAsSupport(shown, skillType) ? Type.SUPPORT : Type.ATTACK;
        Log.Error($"Skill card type unknown: {skillType}");
        return null;
    }
}
