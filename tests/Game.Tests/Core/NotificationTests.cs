using static TinAndThread.Notification.Type;

namespace TinAndThread.Tests;

public class NotificationTests
{
    readonly NotificationManager bus = new();
    readonly List<string> heard = [];

    public NotificationTests() => new World().Scenes.Place(new SceneObject("bus", bus));

    Action<Notification> Hear(string name) => _ => heard.Add(name);

    [Fact]
    public void ALateListenerLearnsTheLastStateUnlessItAsksNotTo()
    {
        bus.Notify(new Notification(RANK_UPDATE));
        bus.AddListener(RANK_UPDATE, Hear("late"));
        bus.AddListener(RANK_UPDATE, Hear("only new"), ignorePreviousNotifications: true);
        Assert.Equal(["late"], heard);

        bus.ClearNotifications();
        bus.AddListener(RANK_UPDATE, Hear("after clearing"));
        Assert.Equal(["late"], heard);
        Assert.Null(bus.GetLastNotification(RANK_UPDATE));
    }

    public static TheoryData<Notification, Notification, bool> Repeats => new()
    {
        { new TowerTakenNotification(), new TowerTakenNotification(), true },
        { new ShopCheckNotification { count = 2, nextAvailableFreeShopTime = 5 }, new ShopCheckNotification { count = 2, nextAvailableFreeShopTime = 9 }, true },
        { new ShopCheckNotification { count = 2 }, new ShopCheckNotification { count = 3 }, false },
        { new MenuLoadedNotification(SceneType.MENU, ScreenType.HOME), new MenuLoadedNotification(SceneType.MENU, ScreenType.HOME), false },
        { new TimeChangeNotification(1), new TimeChangeNotification(1), true },
        { new TimeChangeNotification(1), new TimeChangeNotification(2), false },
        { new BattleCompletedNotification(1, 1), new BattleCompletedNotification(2, 1), true },
    };

    [Theory, MemberData(nameof(Repeats))]
    public void ARepeatIsDroppedUnlessForced(Notification first, Notification second, bool isRepeat)
    {
        bus.AddListener(first.notificationType, Hear("it"));
        bus.Notify(first);
        bus.Notify(second);
        Assert.Equal(isRepeat ? 1 : 2, heard.Count);
        Assert.Same(isRepeat ? first : second, bus.GetLastNotification(first.notificationType));
        bus.Notify(second, forced: true);
        Assert.Equal(isRepeat ? 2 : 3, heard.Count);
    }

    /// <summary>A badge that fails doesn't keep a victory from those who wait for it.</summary>
    [Fact]
    public void WhoeverFailsKeepsTheNewsFromNobodyElse()
    {
        bus.AddListener(BOOST, static _ => throw new InvalidOperationException());
        var badge = new Page([]);
        World.Current.Scenes.Place(new SceneObject("badge", badge));
        badge.Hears([BOOST], static () => throw new InvalidOperationException());
        bus.AddListener(BOOST, Hear("next"));
        bus.Notify(new Notification(BOOST));
        Assert.Equal(["next"], heard);
        Assert.Equal(2, World.Current.Log.Errors.Count());
        Assert.StartsWith("Page on badge could not hear of BOOST", World.Current.Log.Errors.Last());
    }

    [Fact]
    public void ListenersMayComeAndGoDuringADelivery()
    {
        var gone = Hear("gone");
        bus.AddListener(BOOST, _ =>
        {
            heard.Add("first");
            bus.RemoveListener(BOOST, gone);
            bus.AddListener(BOOST, Hear("new"), ignorePreviousNotifications: true);
        });
        bus.AddListener(BOOST, gone);
        var twice = Hear("twice");
        bus.AddListener(BOOST, twice);
        bus.AddListener(BOOST, twice);
        bus.RemoveListener(BOOST, twice);
        bus.Notify(new Notification(BOOST));
        Assert.Equal(["first", "twice"], heard);
    }

    /// <summary>Draws a number, and hears of boosts: always, and only while it can be seen.</summary>
    sealed class Page(List<string> heard) : Component
    {
        public int Number { get; set; }

        protected override void OnStarted() => this.Hears([BOOST], () => heard.Add("always"));

        protected override void OnEnabled()
        {
            this.Hears([BOOST, RANK_UPDATE], (Notification news) => heard.Add($"seen {news.notificationType}"));
            this.Follow(() => Number, number => heard.Add($"{number}"));
        }
    }

    [Fact]
    public void APageKeepsUpAsLongAsItIsThereAndDrawsAsLongAsItIsSeen()
    {
        var page = new Page(heard);
        World.Current.Scenes.Place(new SceneObject("page", page));
        Frames(1);
        bus.Notify(new Notification(BOOST));
        Assert.Equal(["0", "seen BOOST", "always"], Heard());

        // News may mean another number; time changes it without a word.
        page.Number = 1;
        Frames(1);
        Assert.Equal(["1"], Heard());
        page.Number = 2;
        Frames(5);
        Assert.Empty(Heard());
        Frames(6);
        Assert.Equal(["2"], Heard());

        page.Object.IsActive = false;
        page.Number = 3;
        bus.Notify(new Notification(RANK_UPDATE));
        bus.Notify(new Notification(BOOST), forced: true);
        Frames(11);
        Assert.Equal(["always"], Heard());
        page.Object.IsActive = true;
        bus.Notify(new Notification(BOOST), forced: true);
        Assert.Equal(["3", "always", "seen BOOST"], Heard());

        page.Object.DestroyNow();
        // An answer that comes too late may still open it.
        page.Hears([BOOST], () => heard.Add("too late"));
        bus.Notify(new Notification(BOOST), forced: true);
        Frames(11);
        Assert.Empty(Heard());
    }

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) World.Current.Step(0.1);
    }

    string[] Heard()
    {
        string[] all = [.. heard];
        heard.Clear();
        return all;
    }
}
