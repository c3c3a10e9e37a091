using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>What the toy has learnt and will learn.</summary>
public sealed partial class UnitDetail
{
    readonly List<UnitDetailSkill> detailSkills = [];
    readonly Queue<SkillUpPopupData> skillUpPopupDatas = new();
    SceneObject skillsContainer = null!;
    Action? onSkillUpEnded;

    public bool HasSkillUpSequence => skillUpPopupDatas.Count > 0;
    public bool HasPendingOrRunningSkillUp() => HasSkillUpSequence;
    public void RegisterSkillUpEndedDelegate(Action action) => onSkillUpEnded += action;
    public void UnregisterSkillUpEndedDelegate(Action action) => onSkillUpEnded -= action;

    /// <summary>The skills that a unit can ever have, those learnt first above.</summary>
    void ShowSkills()
    {
        foreach (var shown in skillsContainer.Children.ToArray()) shown.DestroyNow();
        detailSkills.Clear();
        foreach (var kind in unitData.SkillsToLearn.OrderBy(UnitStatsHelpers.GetSkillUnlockLevel))
        {
            if (detailSkills.Count > 0) skillsContainer.Add(Ui.DottedLine().Object);
            var skill = new Template<UnitDetailSkill>(UnitDetailSkill.Make).Place(skillsContainer);
            skill.Init(unitData.LevelsOf(kind), unitConfig?.GetSkillLevel(kind) ?? -1, kind, ShowUnitSkillDetails);
            detailSkills.Add(skill);
        }
    }

    void RefreshSkills()
    {
        foreach (var skill in detailSkills) skill.Reset(skill.GetSkillDatas(), unitConfig?.GetSkillLevel(skill.GetSkillType()) ?? -1);
    }

    public void OnOpenMoreDetails() => PopupManager.OpenPopup(new MoreDetailsPopupData(unitData, unitConfig));
    public void OnOpenSkillList() => PopupManager.OpenPopup(new PopupSkillList.NavigationData(unitData, unitConfig, Math.Max(0, UnitLevel)));

    public void ShowUnitSkillDetails(UnitDetailSkill widget) => PopupManager.OpenPopup(SkillCardPopupData.AtHome(unitData, unitConfig, widget.GetSkillType()));

    /// <summary>What the unit learns with this very level, and how well.</summary>
    public IEnumerable<(SkillType Kind, int Reached)> LearntAt(int level)
    {
        foreach (var kind in unitData.SkillsToLearn)
        {
            var steps = UnitStatsHelpers.GetSkillUnlockLevelList(kind)!;
            var reached = UnitStatsHelpers.ComputeSkillLevel(level, steps, unitData.LevelsOf(kind));
            if (reached > 0 && steps[reached - 1] == level) yield return (kind, reached);
        }
    }

    /// <summary>Celebrates every skill that these levels brought, one after the other.</summary>
    public void DisplaySkillUpSequence(int levelUpRangeStart, int levelUpRangeEnd)
    {
        if (unitConfig is not { } unit || levelUpRangeStart < 2 || levelUpRangeEnd < levelUpRangeStart || levelUpRangeEnd > GameConstants.maxUnitLevel) return;
        var isRunning = HasSkillUpSequence;
        for (var level = levelUpRangeStart; level <= levelUpRangeEnd; level++)
            foreach (var (kind, reached) in LearntAt(level))
            {
                var previous = reached > 1 ? unitData.GetSkill(kind, reached - 1) : null;
                skillUpPopupDatas.Enqueue(new SkillUpPopupData(unitData, unit, unitData.GetSkill(kind, reached)!, reached, kind, previous));
                NotificationManager.GetInstance()?.Notify(new UnitSkillUnlockedNotification(kind), forced: true);
            }
        if (!isRunning && HasSkillUpSequence) ShowNextSkillUp();
    }

    /// <summary>One that cannot open does not hold up the others.</summary>
    void ShowNextSkillUp()
    {
        while (HasSkillUpSequence)
        {
            if (PopupManager.OpenPopup<PopupSkillUp>(skillUpPopupDatas.Peek()) is { } popup)
            {
                popup.SetOnPopupSkillUpCloseCallback(OnPopupSkillUpClose);
                return;
            }
            skillUpPopupDatas.Dequeue();
        }
        onSkillUpEnded?.Invoke();
    }

    void OnPopupSkillUpClose()
    {
        skillUpPopupDatas.Dequeue();
        if (!this.Exists()) return;
        if (HasSkillUpSequence) StartRoutine(GoOnCelebrating());
        else onSkillUpEnded?.Invoke();
    }

    /// <summary>Whoever closes all popups on the way to another page must be through first, and the rest stays behind with this one.</summary>
    IEnumerator GoOnCelebrating()
    {
        yield return null;
        if (MenuManager.GetInstance()?.CurrentMenu == this) ShowNextSkillUp();
    }
}
