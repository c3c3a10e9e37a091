namespace TinAndThread;

/// <summary>The same pages about an event, over its menu: for somebody who enters it for the first time.</summary>
public sealed class RulesRewardsPopup : TabPanelPopup<Tab, ITabPanel>
{
    const float Width = 1560, Height = 720;

    readonly IRulesRewardsPanel[] panels;
    OpeningEventData navData = null!;

    public RulesRewardsPopup() => panels = RulesRewardsMenu.MakePanels(GoButton);

    [Screen(ScreenType.RULES_REWARDS_POPUP)]
    static RulesRewardsPopup Template() => Ui.For<RulesRewardsPopup>(popup =>
    {
        var places = Ui.Row(14).Aligned(Align.Centre);
        (popup.bar.tabPrefab, popup.bar.tabContainter) = (new(Tab.Pill), places);
        var page = Ui.Layers([.. popup.panels.Select(panel => panel.Build())]).Height(Height - 100);
        return Ui.Popup("EVENT_RULES", Width, Ui.Column(24, places.Height(76), page), close: popup.OnReturnButton);
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        navData = (OpeningEventData)navigationData;
        navData.needToReopen = false;
        for (var i = 0; i < panels.Length; i++)
        {
            var panel = panels[i];
            panel.Init(navData.eventData);
            panel.Close();
            if (panel.IsFor(navData.eventData)) CreateTab(() => OpenPanel(panel.TabKey, panel), ClosePanel, panel.TabKey, RulesRewardsMenu.IconOf(i));
        }
        OnSelect(tabs[Math.Clamp(navData.forceTab, RulesRewardsMenu.Rules, tabs.Count - 1)]);
    }

    /// <summary>The player looks at a toy, and finds this page again when he comes back.</summary>
    void GoButton()
    {
        (navData.needToReopen, navData.forceTab) = (true, tabs.IndexOf(selected!));
        Close();
    }
}
