namespace TinAndThread;

public sealed partial class GuildMenu
{
    /// <summary>Left of it burns the fire.</summary>
    public const float PanelLeft = 724;

    readonly List<SceneObject> edit = [];
    GuildProfile overviewPanel = null!;
    SceneObject overview = null!, search = null!;

    [Screen(ScreenType.GUILD_HALL)]
    static SceneObject Template() => Ui.For<GuildMenu>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT)];
        (menu.title, menu.musicConfig) = ("GUILD_HALL", MusicEnum.MAIN_MENU);
        menu.overview = menu.Overview();
        menu.search = GuildSearchPanel.Hall();
        return Ui.Layers(
            Room.Corner("world/guild-hall", Toy("rag-witch", 170, 340), Toy("bear-medic", 548, 340)),
            Ui.Safe(menu.overview, menu.search)).Fill();
    }).Object;

    /// <summary>Somebody always sits by the fire.</summary>
    public static FigureView Toy(string look, float x, float height, bool isAsleep = false)
    {
        var toy = Ui.Figure(look, height, height).At(Align.TopLeft, x - height / 2, 1034 - height);
        toy.Figure.FacesLeft = x > 345;
        toy.Figure.Mood = isAsleep ? "asleep" : "";
        return toy;
    }

    SceneObject Overview()
    {
        overviewPanel = new GuildProfile();
        SceneObject needle = Ui.RoundButton("nav-settings", Look.Second, OpenIcon, 72).At(Align.BottomRight, 0, -6), pen = Ui.RoundButton("mark-pencil", Look.Second, OpenRename, 64).At(Align.Right, 60, 0);
        edit.AddRange([needle, pen]);
        var tabsRow = Ui.Row(16);
        (bar.tabPrefab, bar.tabContainter) = (new(Tab.Pill), tabsRow);
        SceneObject members = overviewPanel.Members(), chat = GuildChat.Make().Object;
        AddPage("GUILD_MEMBERS", members);
        AddPage("GUILD_FIRESIDE", chat);
        var panel = Ui.Panel(Ui.Column(18,
            Ui.Row(16, tabsRow.Wide(), Ui.Button("GUILD_RANKING", Look.Second, OpenLeaderboards, "mark-trophy", height: 76), Ui.Button("GUILD_MANAGE", Look.Second, OpenManage, "nav-settings", height: 76)).Height(84),
            Ui.Layers(members, chat).Tall())).Pad(52, 44, 52, 36).Fill((PanelLeft, 144, 32, 32));
        return Ui.Layers(Ui.Layers(overviewPanel.Banner(needle, pen)).At(Align.TopLeft, 75, 140), panel).Fill().With(overviewPanel).Object;
    }

    void AddPage(string title, SceneObject page)
    {
        page.IsActive = false;
        CreateTab(() => page.IsActive = true, () => page.IsActive = false, title);
    }
}
