using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>One skill: its icon, its name, what kind it is, its level and what it does.</summary>
public class UnitSkill : Component
{
    public Label? nameText, skillTypeTextMesh, descText;
    public required Label levelText;
    public required LoadedImage loadedImage;

    /// <summary>By <see cref="UnitStatsHelpers.UnitDetailSkillModel"/>.</summary>
    public SKColor[] skillModelColors = [new(0xffc8452f), new(0xff2f7fd0), new(0xffb87500), new(0xff7a4fb5), new(0xff7a4fb5)];
    protected Action? onClick;

    public void Init(SkillData skill, SkillType skillType, int lvl, Action? onClick)
    {
        this.onClick = onClick;
        var model = UnitStatsHelpers.GetSkillModel(skillType, skill);
        levelText.Colour = skillModelColors[(int)model];
        levelText.Text = $"{lvl}";
        skillTypeTextMesh?.Say(() => UnitStatsHelpers.GetTextOfSkill(model, PlayableUnitData.GetPassiveIndex(skillType)));
        nameText?.Says(skill.nameLoca);
        descText?.Says(skill.descriptionLoca);
        loadedImage.LoadIcon(skill.iconRef);
    }

    public void OnClick() => onClick?.Invoke();

    /// <summary>A round or square button with the picture of a skill in it.</summary>
    public static (Image Frame, LoadedImage Icon) Framed(float size)
    {
        var icon = LoadedImage.Icon(size * 0.7f, size * 0.7f);
        return (Ui.Piece(Look.Way.Normal, icon.Object.Get<Image>()!.At(Align.Centre, 0, -size * 0.03f)).Size(size, size), icon);
    }
}
