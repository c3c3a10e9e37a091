/*
 * Shows an icon for each ClassEnum value found in the unit's class mask. Init hooks the events and
 * draws at once; later events just set shouldRefreshList, so OnFrame rebuilds at most once a frame
 * however many arrive.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>The classes that a unit has now; effects may change them.</summary>
public sealed class HudClassIconList : UiBehaviour
{
    public float iconSize = 38;
    UnitMoments? moments;
    Unit? unit;
    ClassEnum currentClasses;
    bool shouldRefreshList;

    public void Init(Unit unit)
    {
        this.unit = unit;
        moments?.Dispose();
        moments = new UnitMoments(unit, Mark);
        unit.OnSkillEffectReceivedEvent += OnEffect;
        unit.OnSkillEffectEndEvent += OnEffect;
        // The handler holds the unit passed to this call, not the field. A second Init changes the
        // field before it disposes the old moments, and the earlier unit is still the one
        // unhooked.
        moments.Ended += () =>
        {
            unit.OnSkillEffectReceivedEvent -= OnEffect;
            unit.OnSkillEffectEndEvent -= OnEffect;
        };
        UpdateVisibleIcons(force: true);
    }

    public void UpdateVisibleIcons(bool force)
    {
        shouldRefreshList = false;
        if (!unit.Exists()) return;
        var classes = (ClassEnum)unit.battleLibUnit.GetClassMask();
        if (classes == currentClasses && !force) return;
        currentClasses = classes;
        foreach (var old in Object.Children.ToArray()) old.DestroyNow();
        foreach (var unitClass in Enum.GetValues<ClassEnum>())
        {
            // With a mask of 5, the values 1 and 4 pass and 2 is skipped, as is a value of 0.
            if ((classes & unitClass) == 0) continue;
            var icon = LoadedImage.Icon(iconSize, iconSize);
            Object.Add(icon);
            icon.LoadIcon(GameDataManager.Current?.GetClassIcon(unitClass));
        }
    }

    protected override void OnFrame()
    {
        if (shouldRefreshList) UpdateVisibleIcons(force: false);
    }

    protected override void OnDestroyed() => moments?.Dispose();

    void Mark() => shouldRefreshList = true;
    void OnEffect(Unit unit, SkillEffect effect) => Mark();
}
