/*
 * Keeps a skill, its type and its level together with the button that shows its icon, so that a
 * callback handed the icon can read them back. Make builds the button with an empty picture; Init
 * fills it and may be called again for another skill.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>A skill as a small button that explains it.</summary>
public sealed class SkillIcon : LoadedImage
{
    SkillData? currentSkill;
    SkillType currentSkillType = SkillType.ActionA;
    int level = -1;
    Action<SkillIcon>? onClickCallback;

    public SkillData? GetSkillData() => currentSkill;
    public SkillType GetSkillType() => currentSkillType;
    public int GetLevel() => level;

    public static SkillIcon Make()
    {
        const float size = 110;
        // Captured by the click handler before the icon exists, and filled by the return line
        // below.
        SkillIcon skill = null!;
        var button = Ui.Button(null, Look.Way, () => skill.OnClick(), height: size).Width(size);
        var icon = Ui.Make(new Image(), []).Size(size * 0.68f, size * 0.68f);
        button.Content!.Object.Add(icon.Object);
        return skill = button.With(new SkillIcon { icon = icon });
    }

    public void Init(SkillData? skill, SkillType type, int level)
    {
        (currentSkill, currentSkillType, this.level) = (skill, type, level);
        LoadIcon(skill?.iconRef);
    }

    public void SetOnClickCallback(Action<SkillIcon> callback) => onClickCallback = callback;
    public void OnClick() => onClickCallback?.Invoke(this);
}
