namespace TinAndThread;

/// <summary>A calendar whose last day is the big one: its toy waits beside the other days.</summary>
public sealed class DailyLoginFeaturedPopup : DailyLoginPopup
{
    DailyLoginReward featuredReward = null!;
    FeaturedToy toy = null!;

    [Template("popups/daily-login")]
    static DailyLoginFeaturedPopup Template() => Ui.For<DailyLoginFeaturedPopup>(popup => popup.Frame(1420, Ui.Row(36,
        popup.Days(3),
        popup.toy = FeaturedToy.Make(popup.featuredReward = DailyLoginReward.Make(new(180, 240)))).Aligned(Align.Top), popup.note));

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        toy.Show(dailyLoginData);
    }

    protected override DailyLoginReward WidgetOf(int index, int count) => index == count - 1 ? featuredReward : base.WidgetOf(index, count);
}
