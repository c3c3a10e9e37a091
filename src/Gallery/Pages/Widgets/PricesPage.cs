namespace TinAndThread.Gallery;

/// <summary>Rewards, prices, tabs and badges.</summary>
public sealed class PricesPage : GalleryPage
{
    readonly TabPanelBasic bookmarks = new(), riders = new(), pills = new();

    public override void Open()
    {
        Player.Begin();
        Backdrop.Place(0.5f);
        StackLayout cards = Ui.Row(20), tiles = Ui.Row(14), buttons = Ui.Row(24), more = Ui.Row(24), side = Ui.Column(18), top = Ui.Row(8), badges = Ui.Row(36), offers = Ui.Row(24), units = Ui.Row(48), over = Ui.Row(20);
        World.Current.Scenes.Place(Ui.Screen("Default", Ui.Safe(Ui.Row(0, side.Pad(0, 60, 0, 0),
            Ui.Panel(Ui.Column(20, over, top, cards, tiles, buttons, more, badges, offers, units).Aligned(Align.TopLeft)).Wide()).Stretched().Pad(32, 24, 32, 24))));
        Rewards(cards, tiles);
        Prices(buttons, more);
        Tabs(side, top, over);
        Offers(offers);
        Units(units);
        foreach (var count in new[] { 1, 9, 10 })
        {
            var button = Ui.Button("UNIT_UNLOCK", Look.Way, height: 70).Width(200);
            badges.Object.Add(button.Object);
            var badge = Badge.Count(new Badge()).At(Align.TopRight, 10, -10);
            button.Object.Add(badge.Object);
            badge.UpdateText(count);
        }
        foreach (var state in new[] { TextBadge.BadgeState.FREE, TextBadge.BadgeState.NEW })
        {
            var word = new Template<TextBadge>(() => TextBadge.Make()).Place(badges);
            word.ChangeState(state);
        }
        badges.Object.Add(Badge.Mark().Object);
        badges.Object.Add(Badge.Mark(isUpgrade: true).Object);
    }

    public override void Play(GalleryVisit visit) => visit.InBothLanguages();

    static void Rewards(SceneObject cards, SceneObject tiles)
    {
        var items = new[] { CurrencyEnum.GOLD, CurrencyEnum.HARD, CurrencyEnum.ENERGY, CurrencyEnum.UNIT_LEVELING }.Select(Player.Item).ToArray();
        for (var i = 0; i < 5; i++)
        {
            new Template<UIReward>(() => UIReward.Card()).Place(cards).Init(items.ElementAtOrDefault(i), i == 1 ? 12_500_000 : 1250 * i);
            new Template<UIReward>(() => UIReward.Tile()).Place(tiles).Init(items.ElementAtOrDefault(i), 10 + 99 * i, popupAnim: false);
        }
    }

    static void Prices(SceneObject buttons, SceneObject more)
    {
        Price(buttons, "UNIT_UNLOCK", Look.Go, [new(Player.Item(CurrencyEnum.GOLD), 9_000)]);
        Price(buttons, "UNIT_UNLOCK", Look.Second, [new(Player.Item(CurrencyEnum.HARD), 5_000)]);
        Price(buttons, null, Look.Second, [new(Player.Item(CurrencyEnum.HARD), 80)]);
        Price(more, "UNIT_UNLOCK", Look.Go, [new(Player.Item(CurrencyEnum.GOLD), 120_000), new(Player.Item(CurrencyEnum.ENERGY), 6)]);
        Price(more, "UNIT_UNLOCK", Look.Go, [new(Player.Item(CurrencyEnum.GOLD), 1_200), new(Player.Item(CurrencyEnum.HARD), 25), new(Player.Item(CurrencyEnum.ENERGY), 6)]);
        Price(more, null, Look.Reward, [null!]);
    }

    static void Price(SceneObject row, string? key, ButtonLook look, Cost[] costs) =>
        new Template<CostButton>(() => CostButton.Make(key, look, () => { })).Place(row).ButtonUpdateUI(costs);

    /// <summary>One of each price: free, a film, and one that the player can pay or not.</summary>
    static void Offers(SceneObject row)
    {
        foreach (var offer in GameDataManager.Current!.GetShopDataList().Values.DistinctBy(offer => (offer.GetCurrencyMode(), offer.IsFree())))
            new Template<UIShopCost>(() => UIShopCost.Make(Look.Go, () => { })).Place(row).Init(offer);
        var list = new Template<UICostList>(() => UICostList.Row(3, Style.Label)).Place(row);
        List<Cost> costs = [new(Player.Item(CurrencyEnum.GOLD), 900), new(Player.Item(CurrencyEnum.HARD), 90_000)];
        list.SetCostItems(costs);
        list.UpdateUI(costs);
    }

    static void Units(SceneObject row)
    {
        foreach (var level in new[] { 0, 3, 8 })
        {
            var stars = new Template<UIStarContainer>(() => UIStarContainer.Row(44)).Place(row);
            stars.SetStarLevel(level);
        }
        new Template<ClassTraitList>(() => ClassTraitList.Row(56)).Place(row).Set([.. GameDataManager.Current!.GetClassDatas().Take(3), .. GameDataManager.Current.GetTraitDatas().Take(3)]);
    }

    void Tabs(SceneObject side, SceneObject top, SceneObject over)
    {
        foreach (var key in new[] { "OK", "UNIT_UNLOCK", "HEADER_FOES_STRONGER" })
        {
            Add(new Template<Tab>(Tab.Bookmark).Place(side), bookmarks);
            Add(new Template<Tab>(Tab.Rider).Place(top), riders);
            Add(new Template<Tab>(Tab.Pill).Place(over), pills);

            void Add(Tab tab, TabPanelBasic group)
            {
                tab.Init(key, new("ui/icon-nav-missions"));
                tab.button.Clicked += () => group.OnSelect(tab);
                group.tabs.Add(tab);
                if (group.Selected is null) group.OnSelect(tab);
            }
        }
    }
}
