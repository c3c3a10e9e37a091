using System.Numerics;

namespace TinAndThread;

/// <summary>A row of filters over a list, and one that shows everything again. It only tells what was tapped; the list keeps the choice.</summary>
public abstract class UIBaseFilter : Component
{
    static readonly Vector2 buttonSize = new(58, 60);

    public Template<FilterButton> filterButtonPrefab = new(FilterButton.Make);
    public Template? filterSeparatorPrefab;
    public required FilterButton filterButtonAll;
    protected readonly List<SceneObject> filterButtons = [];
    readonly List<Enum> filterSelected = [];

    /// <summary>Gets the value that was tapped, or none to show everything.</summary>
    public Action<Enum?>? callback;

    protected static Template Separator => new("Separator", () => Ui.Make(new Dots { Colour = Palette.Note.WithAlpha(110) }, []).Size(16, 44).Object);

    protected static FilterButton AllButton()
    {
        var all = FilterButton.Make().Size(96, 60);
        all.textOnIcon.Key = "FILTER_ALL";
        return all;
    }

    public void Init(Action<Enum?> redrawFilter) => callback = redrawFilter;

    protected override void OnCreated()
    {
        filterButtonAll.Init(null, AllButtonChange, filterButtonAll.Rect.Size);
        filterButtonAll.Activate();
    }

    public void CreateFilters(IEnumerable<FilterData> filterDatas, Action<Enum> buttonChange)
    {
        foreach (var data in filterDatas)
        {
            if (data.noFilterButton) continue;
            var button = filterButtonPrefab.Place(Object);
            button.Init(data, () => buttonChange(data.Filter), buttonSize);
            filterButtons.Add(button.Object);
        }
    }

    public void CreateSeparator()
    {
        if (filterSeparatorPrefab is not null) filterButtons.Add(filterSeparatorPrefab.Place(Object));
    }

    public void FilterButtonChange(Enum value)
    {
        if (!filterSelected.Remove(value)) filterSelected.Add(value);
        filterButtonAll.DeActivate();
        ReactiveAllFilterWhenAllDeactivated();
        callback?.Invoke(value);
    }

    /// <summary>Everything is always shown until something is chosen, so this one cannot be switched off by itself.</summary>
    public void AllButtonChange()
    {
        if (!filterButtonAll.IsOn())
        {
            filterButtonAll.Activate();
            return;
        }
        OnAllButtonChange();
        callback?.Invoke(null);
    }

    /// <summary>Shows what was chosen when the list was last open.</summary>
    public void Restore(FilterList chosen)
    {
        foreach (var button in filterButtons.Select(shown => shown.Get<FilterButton>()).OfType<FilterButton>())
        {
            if (button.Value is not { } value || chosen.filters.GetValueOrDefault(value.GetType())?.Contains(value) != true) continue;
            filterSelected.Add(value);
            button.Activate();
            filterButtonAll.DeActivate();
        }
    }

    protected virtual void OnAllButtonChange()
    {
        foreach (var button in filterButtons) button.Get<FilterButton>()?.DeActivate();
        filterSelected.Clear();
    }

    protected virtual void ReactiveAllFilterWhenAllDeactivated()
    {
        if (filterSelected.Count == 0) filterButtonAll.Activate();
    }
}
