/*
 * Extends the plain skill card by a line with the skill's main figure and by a list of the levels
 * still to come. The base class runs the order: its Init stores the skill and calls InitUI, which
 * is overridden here to fill the common part first and the additions after it. InitUI also runs
 * when a card is upgraded, so it rebuilds the list from nothing each time. One small widget is
 * placed for each later level.
 */
namespace TinAndThread;

/// <summary>A card that also tells what the skill will become, level by level.</summary>
public sealed class BrickSkillCard : SkillCard
{
    /// <summary>
    /// Steps at this unit level or above get no entry in the list.
    /// </summary>
    const int Never = 1000;

    public required SceneObject skillRanksContainer, skillStat;

    /// <summary>What the skill mainly does, how much of an attack it puts into it, and what that is for the player's own toy.</summary>
    public required Label skillStatName, skillStatPercent, skillStatComputedValue;
    public Template<BrickSkillCardRankWidget> skillRankWidgetPrefab = new(BrickSkillCardRankWidget.Make);
    PlayableUnitData? unitData;
    PlayableUnitConfig? unitConfig;

    public new static BrickSkillCard Make()
    {
        var ranks = Ui.Column(14);
        Label name = Ui.Text("", Style.Label).Shrinks(), percent = Ui.Text("", Style.Label), value = Ui.Text("", Style.Heading with { Colour = Palette.Gold });
        var stat = Ui.Piece(Kit.Chip, Ui.Row(14, name.Wide(), percent, value).Pad(28, 0, 28, 2)).Height(60);
        return Make([stat.Object, ranks.Object], parts => new BrickSkillCard
        {
            uiSkill = parts.Skill, lockLvl = parts.LockLevel, tierAndTypeDisplay = parts.Title, multiStateType = parts.Look, detailText = parts.Effects, skillRanksContainer = ranks,
            skillStat = stat, skillStatName = name, skillStatPercent = percent, skillStatComputedValue = value,
        });
    }

    public override void Init(PlayableUnitData? unitData, PlayableUnitConfig? unitConfig, UIToolTip? toolTip, SkillCardData card)
    {
        (this.unitData, this.unitConfig) = (unitData, unitConfig);
        // The toy and its configuration have to be stored before this call, because it reaches the
        // overridden InitUI, which reads both.
        base.Init(unitData, unitConfig, toolTip, card);
    }

    void ShowStat()
    {
        // A skill that names no effect for its figure hides the whole line, and the texts below
        // are then left alone.
        skillStat.IsActive = skill?.SkillCardDisplayedEffectTypeForPercentValue is { Length: > 0 };
        if (skill is not { } shown || !skillStat.IsActive) return;
        var percent = shown.SkillCardDisplayedPercentValue;
        skillStatName.Says(shown.SkillCardDisplayedEffectTypeForPercentValue);
        skillStatPercent.Says("UNIT_PERCENT", $"{percent:0}");
        skillStatComputedValue.Object.IsActive = unitConfig is not null && shown.SkillCardDiplayAtkBasedValue;
        // A percentage of 150 on an attack of 2000 gives about 3000; the cast drops any fraction.
        // Without a configuration the attack counts as 0, but the label is hidden then.
        skillStatComputedValue.Text = "= " + TextProvider.BigNumbers((long)(percent * 0.01f * (unitConfig?.GetAttack() ?? 0)));
    }

    public override void InitUI()
    {
        base.InitUI();
        ShowStat();
        // Children is copied first, because destroying ranks changes the collection being walked.
        foreach (var rank in skillRanksContainer.Children.ToArray()) rank.DestroyNow();
        var steps = UnitStatsHelpers.GetSkillUnlockLevelList(skillType) ?? [];
        var known = unitData?.LevelsOf(skillType).Count ?? 0;
        // The step at an index belongs to the level one higher, so starting at the card's tier
        // begins with the next level. At tier 2 with 5 steps and 4 known levels the entries are
        // levels 3 and 4. Tier 0 starts at level 2, as the card itself already describes level 1.
        // Without a toy the known count is 0 and the loop never runs, which makes the unchecked
        // use of unitData valid. An entry shows a padlock while the toy's level is below its step
        // or there is no configuration.
        for (var rank = Math.Max(tier, 1); rank < Math.Min(steps.Count, known); rank++)
            if (steps[rank] < Never && unitData!.GetSkill(skillType, rank + 1) is { } later)
                skillRankWidgetPrefab.Place(skillRanksContainer).Init(later, rank + 1, steps[rank], unitConfig is null || unitConfig.GetLevel() < steps[rank]);
        // An empty list would still take up its share of the column's spacing.
        skillRanksContainer.IsActive = skillRanksContainer.Children.Count > 0;
    }
}

/// <summary>What a skill will do from a later unit level on.</summary>
public sealed class BrickSkillCardRankWidget : Component
{
    public required Label levelText, description, unlockLevelText;
    public required SceneObject lockItem;

    public static BrickSkillCardRankWidget Make()
    {
        Label level = Ui.Text("", Style.Heading.Sized(28)), desc = Ui.Paragraph("", Style.Note.Sized(23)), unlock = Ui.Text("", Style.Note.Sized(23) with { Colour = Palette.Gold });
        var padlock = Ui.Icon("sign-lock", 34);
        return Ui.Row(16, Ui.Column(0, level.Aligned(Align.Centre), padlock).Width(40), Ui.Column(2, unlock, desc).Wide()).Aligned(Align.TopLeft)
            .With(new BrickSkillCardRankWidget { levelText = level, description = desc, unlockLevelText = unlock, lockItem = padlock });
    }

    /// <summary>
    /// The level is the skill's own, while unlocklevel is the toy's level that brings it.
    /// </summary>
    public void Init(SkillData levelSkill, int level, int unlocklevel, bool locked)
    {
        levelText.Text = $"{level}";
        unlockLevelText.Says("SKILL_UNLOCK_LEVEL", $"{unlocklevel}");
        description.Says(levelSkill.descriptionLoca);
        lockItem.IsActive = locked;
    }
}
