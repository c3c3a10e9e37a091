/*
 * Lets the player pick toys from a grid and hands them to whoever opened the popup. Init makes one
 * card per toy, in the order given. OnClick and UpdateMask then keep the list of selected cards in
 * step with the marks on them, and each ends in ShowConfirm, which frees the button only while
 * something is chosen. OnConfirm closes the popup and passes the choice on.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>Toys to choose some from.</summary>
public sealed class UnitSelectData(List<PlayableUnitConfig> units, Action<List<PlayableUnitConfig>> result) : NavigationLayerData(SceneType.MENU, ScreenType.UNIT_SELECTION)
{
    public readonly List<PlayableUnitConfig> units = units;
    public readonly Action<List<PlayableUnitConfig>> result = result;

    /// <summary>One too many drops the first choice; else it is refused.</summary>
    public bool unselectAtMax = true;
    /// <summary>
    /// Must be at least 1 while unselectAtMax is set, because OnClick then takes out the first
    /// choice to make room.
    /// </summary>
    public int unitMax = 1;
}

public sealed class UnitSelectPopup : BasePopup
{
    const int Across = 6, MostWithoutFilter = 12;
    const float CardWidth = 138, CardHeight = 196, Gap = 26, RowsInSight = 2.4f;

    public UnitMiniItemList unitList = null!;

    /// <summary>Comes when there are many toys.</summary>
    public UnitFilter uiFilter = null!;
    readonly FilterList filters = new();
    public float displayDelay = 0.03f;
    /// <summary>
    /// In the order of the taps, so the oldest choice is at index 0.
    /// </summary>
    readonly List<UnitMiniItem> selected = [];
    Button confirm = null!;
    GridLayout grid = null!;
    UnitSelectData selectData = null!;

    [Screen(ScreenType.UNIT_SELECTION)]
    static SceneObject Template() => Ui.For<UnitSelectPopup>(popup =>
    {
        var scroll = Ui.Scroll(popup.grid = Ui.Grid(Across, new Vector2(CardWidth, CardHeight), Gap).Aligned(Align.Top).Pad(16, 34, 16, 14));
        popup.unitList = new UnitMiniItemList { scroll = scroll, prefab = new(UnitMiniItem.Card) };
        return Ui.Popup("UNIT_SELECTION_TITLE", 1180, Ui.Column(26, popup.uiFilter = UnitFilter.Bar(GameConstants.UNITS_CLASS_TRAITS), scroll, popup.confirm = Ui.Button("UNIT_SELECTION_OK", Look.Go, popup.OnConfirm, height: 96)), close: popup.Close);
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        selectData = (UnitSelectData)navigationData;
        foreach (var unit in selectData.units)
        {
            var item = unitList.Create();
            item.Init(unit, selected: false, () => OnClick(item));
            // Stays hidden until ShowUnitItems fades the cards in.
            item.Hide();
        }
        // Three toys get three columns instead of six; the lower bound keeps one column for an
        // empty list.
        grid.ConstraintCount = Math.Clamp(selectData.units.Count, 1, Across);
        // Division rounded up: 12 toys give 17 / 6 = 2 rows, 13 give 18 / 6 = 3.
        var rows = (selectData.units.Count + Across - 1) / Across;
        // Two rows are 2 * 222 + 26 = 470 high. Three or more stop at 2.4 rows, about 559, where
        // the cut row hints that there is more to scroll to.
        unitList.scroll.Height(MathF.Min(rows, RowsInSight) * (CardHeight + Gap) + Gap);
        uiFilter.Object.IsActive = selectData.units.Count > MostWithoutFilter;
        uiFilter.Init(UpdateMask);
        ShowConfirm();
        StartRoutine(unitList.ShowUnitItems(fade: true, displayDelay));
    }

    public void OnClick(UnitMiniItem item)
    {
        // Remove succeeds only for a card that was chosen, so a second tap takes the choice back.
        if (selected.Remove(item)) item.UpdateSelected(false);
        else
        {
            // With a maximum of 1, tapping another card simply moves the choice there.
            if (selected.Count == selectData.unitMax)
            {
                if (!selectData.unselectAtMax) return;
                selected[0].UpdateSelected(false);
                selected.RemoveAt(0);
            }
            selected.Add(item);
            item.UpdateSelected(true);
        }
        ShowConfirm();
    }

    /// <summary>Who is out of sight isn't chosen.</summary>
    void UpdateMask(Enum? filter)
    {
        filters.UpdateFilter(filter);
        // Cards are switched off and not removed, so a wider filter can bring them back, though
        // without their mark.
        for (var i = 0; i < unitList.Count; i++)
        {
            var (item, toy) = (unitList[i], unitList[i].UnitConfig!.unitData!);
            item.Object.IsActive = filters.ValidateFilter([toy.classMask, toy.traitMask]);
            if (!item.Object.IsActive && selected.Remove(item)) item.UpdateSelected(false);
        }
        unitList.ScrollValue = 1;
        ShowConfirm();
    }

    public void OnConfirm()
    {
        // The toys are read from the cards before Close, and the callback comes last, so that it
        // can open something of its own.
        var chosen = selected.ConvertAll(item => item.UnitConfig!);
        Close();
        selectData.result(chosen);
    }

    void ShowConfirm() => confirm.IsInteractable = selected.Count > 0;
}
