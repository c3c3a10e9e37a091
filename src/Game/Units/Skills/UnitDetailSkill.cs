/*
 * Shows one skill of a toy as a touchable row, either in colour with its level or grey with a
 * padlock. Make builds the row and the two states that switch between those looks. Init stores the
 * type and the click handler once, then leaves the rest to Reset, which can be called alone when
 * the toy has changed. Reset picks the level to describe, the look to apply and the hint about the
 * next step, all from the same skill level.
 */
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A skill on a toy's page: grey until the toy has learnt it, with the level that brings the next step.</summary>
public sealed class UnitDetailSkill : UnitSkill
{
    /// <summary>Steps from this unit level on are never reached.</summary>
    const int Never = 1000;

    static readonly SKColor locked = new(0xffb9a9c6);

    public required MultiStateButton multiStateButton;

    /// <summary>By <see cref="MultiStateButton.CommonState"/>.</summary>
    public MultiStateButton.ButtonState[] buttonStates = [new(), new(), new(), new()];
    public required Label nextLevel;
    IReadOnlyList<SkillData> skillDatas = [];
    SkillType skillType;

    /// <summary>-1 when the unit is not owned, 0 while the skill is locked.</summary>
    int skillLevel;

    public int GetLevel() => skillLevel;
    public SkillType GetSkillType() => skillType;
    public IReadOnlyList<SkillData> GetSkillDatas() => skillDatas;

    public static UnitDetailSkill Make()
    {
        Label name = Ui.Text("", Style.Paper.Sized(30)).Shrinks(22), type = Ui.Text("", Style.PaperNote.Sized(24)), level = Ui.Text("", Style.Paper.Sized(30)),
            next = Ui.Text("", Style.PaperNote.Sized(23) with { Colour = new(0xffb0761c) }), desc = Ui.Paragraph("", Style.PaperNote.Sized(24)).Shrinks(18);
        var (frame, icon) = Framed(108);
        var padlock = Ui.Icon("sign-lock", 52).At(Align.BottomRight, 10, 10);
        frame.Object.Add(padlock.Object);
        // The touch handler captures this variable before the row's component exists; it is filled
        // just below.
        UnitDetailSkill skill = null!;
        var row = Ui.Touchable(() => skill.OnClick(), Ui.Row(22, frame, Ui.Column(2,
            Ui.Row(8, name.Wide(), type, level).Height(38), next.Height(28), desc.Height(96)).Wide()).Pad(0, 8, 0, 4));
        skill = row.With(new UnitDetailSkill
        {
            nameText = name, skillTypeTextMesh = type, levelText = level, nextLevel = next, descText = desc, loadedImage = icon, multiStateButton = row.With(new MultiStateButton { button = row }),
        });
        // Only these two states get something to do; the remaining slots keep their empty ones.
        skill.buttonStates[(int)MultiStateButton.CommonState.BASIC] = new() { changes = () => Show(isLocked: false) };
        skill.buttonStates[(int)MultiStateButton.CommonState.LOCKED] = new() { changes = () => Show(isLocked: true) };
        return skill;

        // Applies both looks in full, so the row can switch back and forth without leftovers.
        void Show(bool isLocked)
        {
            padlock.Object.IsActive = isLocked;
            level.Object.IsActive = !isLocked;
            name.Colour = isLocked ? locked : Palette.Plum;
            icon.icon!.OwnMaterial.Grey = frame.OwnMaterial.Grey = isLocked ? 1 : 0;
        }
    }

    public void Init(IReadOnlyList<SkillData> skillDatas, int skillLevel, SkillType skillType, Action<UnitDetailSkill> onClick)
    {
        (this.skillType, this.onClick) = (skillType, () => onClick(this));
        // Comes after the type and handler are stored, because Reset passes both on to the base
        // class.
        Reset(skillDatas, skillLevel);
    }

    /// <summary>After the toy has changed.</summary>
    public void Reset(IReadOnlyList<SkillData> skillDatas, int skillLevel)
    {
        (this.skillDatas, this.skillLevel) = (skillDatas, skillLevel);
        // The clamp below would throw on an empty list, as its upper bound would be -1. The new
        // fields are already stored by now, but the row still looks as before.
        if (skillDatas.Count == 0)
        {
            Log.Error("No skill set on this skill type!");
            return;
        }
        // Levels count from 1 and the list from 0, so level 3 of 5 takes index 2. Levels 0 and -1
        // take index 0, which lets a locked skill describe its first level, and a level past the
        // end takes the last.
        Init(skillDatas[Math.Clamp(skillLevel - 1, 0, skillDatas.Count - 1)], skillType, skillLevel, onClick);
        // Below 1 covers both a toy that is not owned and a skill not yet learnt.
        multiStateButton.ChangeState(buttonStates[(int)(skillLevel < 1 ? MultiStateButton.CommonState.LOCKED : MultiStateButton.CommonState.BASIC)]);
        nextLevel.Say(NextStep);
    }

    string NextStep()
    {
        // A toy that is not owned gets no hint.
        if (skillLevel < 0) return "";
        var steps = UnitStatsHelpers.GetSkillUnlockLevelList(skillType);
        // The current level doubles as the index of the next step. The range checks come before
        // the lookup, so it cannot run past the list. No further skill data, no further step or
        // one never reached all count as the maximum.
        if (skillLevel >= skillDatas.Count || steps is null || skillLevel >= steps.Count || steps[skillLevel] >= Never) return TextProvider.GetText("SKILL_CARD_MAX");
        // With steps 1, 10 and 25, level 0 names 1 as the unlocking level and level 2 names 25 as
        // the next.
        return TextProvider.GetText(skillLevel == 0 ? "SKILL_CARD_UNLOCK" : "SKILL_CARD_NEXT", $"{steps[skillLevel]}");
    }
}
