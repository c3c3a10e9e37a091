namespace TinAndThread;

/// <summary>How many of the units in the list the player owns.</summary>
public sealed class AvailableUnitComponent : HeaderComponent
{
    public required Label numberAvailableUnit;
    GameDataManager? gameDataManager;

    [Template("header/AVAILABLE_UNIT")]
    static AvailableUnitComponent Template()
    {
        var number = Ui.Text("", Style.Label.Sized(26));
        return Ui.Piece(Kit.Chip, Ui.Row(8, Ui.Icon("nav-heroes", 42), number).Pad(10, 0, 20, 0)).Height(48).With(new AvailableUnitComponent { numberAvailableUnit = number });
    }

    protected override void OnEnabled()
    {
        gameDataManager = GameDataManager.Current;
        if (gameDataManager is null) return;
        gameDataManager.SortedPlayableUnitDataIsUpdated += UpdateText;
        UpdateText();
    }

    protected override void OnDisabled()
    {
        if (gameDataManager is not null) gameDataManager.SortedPlayableUnitDataIsUpdated -= UpdateText;
    }

    void UpdateText()
    {
        int owned = 0, total = 0;
        foreach (var unit in gameDataManager!.GetSortedPlayableUnitDataList())
        {
            var isOwned = UserInfo.Get()?.GetUnitManager().GetUnitConfig(unit) is not null;
            if (isOwned) owned++;
            if (isOwned || !unit.hideInUnitList) total++;
        }
        numberAvailableUnit.Text = ProgressUtils.GetText(owned, total, Palette.Cream);
    }
}
