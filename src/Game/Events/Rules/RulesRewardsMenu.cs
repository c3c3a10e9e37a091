using System.Collections;

namespace TinAndThread;

/// <summary>All about an event: its rules, what it makes stronger, the prizes and the ranking.</summary>
public sealed class RulesRewardsMenu : TabPanelMenu<Tab, ITabPanel>
{
    /// <summary>The tabs by their places, for those who open one.</summary>
    public const int Rules = 0, Bonus = 1, Prizes = 2, Ranking = 3;

    static readonly string[] icons = ["ui/icon-mark-paper", "ui/icon-skill-attack-up", "ui/icon-mark-gift", "ui/icon-mark-trophy"];

    readonly IRulesRewardsPanel[] panels = MakePanels();
    RulesEventData eventData = null!;
    LayerLayout place = null!;

    /// <summary>In the order of their tabs.</summary>
    internal static IRulesRewardsPanel[] MakePanels(Action? onGoButton = null) => [new RulesPanel(), new RulesBonusPanel(onGoButton), new RankingRewardPanel(), new LeaderboardPanel()];
    internal static PictureReference IconOf(int tab) => new(icons[tab]);

    [Screen(ScreenType.RULES_REWARDS_MENU), Screen(ScreenType.PVP_GOALS)]
    static SceneObject Template() => Ui.For<RulesRewardsMenu>(menu =>
    {
        menu.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GAMEPLAY_EVENT_TIMER, HeaderSide.LEFT),
            new(HeaderEnum.EVENT_SCORE_ITEM, HeaderSide.RIGHT), new(HeaderEnum.EVENT_GACHA_ITEM, HeaderSide.RIGHT),
        ];
        var places = Ui.Column(18).Width(290).At(Align.TopLeft, 32, 200);
        (menu.bar.tabPrefab, menu.bar.tabContainter) = (new(Tab.Bookmark), places);
        var page = Ui.Layers([.. menu.panels.Select(panel => panel.Build())]);
        return Ui.Layers(
            menu.place = Ui.Layers().Fill(),
            Ui.Colour(Palette.Veil.WithAlpha(150)).Fill(),
            Ui.Safe(places, Ui.Panel(page).Pad(54, 50, 54, 46).Fill((298, 144, 32, 32)))).Fill();
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var data = (OpeningEventData)navigationData;
        eventData = data.eventData;
        place.Object.Add(EventPlace.Of(eventData).Object);
        UserInfo.Get()!.GetEventHistoryManager().RefreshEventCurrentRanks(eventData);
        for (var i = 0; i < panels.Length; i++)
        {
            var panel = panels[i];
            panel.Init(eventData);
            panel.Close();
            if (panel.IsFor(eventData)) CreateTab(() => OpenPanel(panel.TabKey, panel), ClosePanel, panel.TabKey, IconOf(i));
        }
        OnSelect(tabs[Math.Clamp(data.forceTab, Rules, tabs.Count - 1)]);
    }

    /// <summary>Who went to a toy may come back as its owner.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (currentPanel is not null) StartRoutine(OpenAgain());
    }

    /// <summary>As soon as the page is awake, too: its clock stood still while nobody saw it.</summary>
    IEnumerator OpenAgain()
    {
        yield return null;
        currentPanel!.Open(1);
    }

    public override void InitHeader()
    {
        EventItemComponent.Event = eventData;
        base.InitHeader();
        headerInstance?.SetTitle(eventData.EventName);
    }
}
