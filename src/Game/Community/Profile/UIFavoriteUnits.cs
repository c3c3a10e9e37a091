namespace TinAndThread;

/// <summary>The toys that fought most, as many as a team has.</summary>
public sealed class UIFavoriteUnits : Component
{
    SceneObject container = null!;
    Label teamPower = null!, together = null!;

    public static UIFavoriteUnits Row() => Ui.For<UIFavoriteUnits>(block => Ui.Column(32,
        Ui.Row(10, Ui.Text("FAVORITE_TOYS", Style.Title).Wide(), Ui.Icon("sign-battle", 44), block.teamPower = Ui.Text("", Style.Title.Sized(34) with { Colour = Palette.Gold }), block.together = Ui.Text("", Style.Note)),
        block.container = Ui.Row(6).Aligned(Align.Centre)));

    public void Init(IReadOnlyCollection<PlayableUnitConfig> units)
    {
        var favorites = UnitManager.Sort([UnitSortingOrders.ORDER_BY_BATTLE_COUNT, UnitSortingOrders.ORDER_BY_POWER_DESCENDING], [.. units])
            .Take(GameConstants.maxUnitsPerTeam).ToList();
        foreach (var unit in favorites)
        {
            var shown = FavoriteUnit.Card();
            container.Add(shown);
            shown.Init(unit);
        }
        teamPower.Text = TextProvider.BigNumbers(UnitStatsHelpers.ComputePlayerTeamPower(favorites));
        // Or six of them would seem stronger than all toys.
        if (favorites.Count > 1) together.Says("HEADER_TOGETHER", $"{UnitStatsHelpers.GetTeamBonus(favorites.Count)}", $"{favorites.Count}");
    }
}
