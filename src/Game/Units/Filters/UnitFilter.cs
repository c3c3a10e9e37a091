namespace TinAndThread;

/// <summary>Filters units by class, trait and rarity.</summary>
public sealed class UnitFilter : UIBaseFilter
{
    public bool classes = true, traits = true, rarities;

    /// <summary>Only these traits get a button; 0 leaves all of them.</summary>
    public TraitEnum traitEnumRestrictions;

    public TraitEnum TraitEnumRestrictions => traitEnumRestrictions;

    public static UnitFilter Bar(TraitEnum traits, bool withRarities = false)
    {
        var all = AllButton();
        var row = Ui.Row(6, all);
        return row.With(new UnitFilter
        {
            filterButtonAll = all, rarities = withRarities, traitEnumRestrictions = traits, filterSeparatorPrefab = Separator,
        });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (GameDataManager.Current is not { } data) return;
        if (classes) CreateFilters(data.GetClassDatas(), FilterButtonChange);
        if (traits)
        {
            if (classes) CreateSeparator();
            CreateFilters(data.GetTraitDatas().Where(trait => traitEnumRestrictions == 0 || (trait.unitTrait & traitEnumRestrictions) != 0), FilterButtonChange);
        }
        if (!rarities) return;
        if (classes || traits) CreateSeparator();
        CreateFilters(data.GetRarityDatasUnits(), FilterButtonChange);
    }
}
