namespace TinAndThread.Gallery;

/// <summary>From the empty fireside to a guild of one's own.</summary>
public sealed class GuildPage : GalleryPage
{
    static GuildManager Manager => UserInfo.Get()!.GuildManager;

    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Take(6)) UserInfo.Get()!.GetUnitManager().CreateUnitConfig(toy);
        UserInfo.Get()!.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 1260, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        MenuLoader.BasicMenuOpen(ScreenType.GUILD_HALL);
        visit.Host.Run(30);
        visit.Settle();
        visit.InBothLanguages("search");
        visit.Host.Tap("GUILD_FOUND");
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("found");
        visit.Host.Tap("GUILD_CHOOSE_ICON");
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("banner");
        visit.Host.Tap("GUILD_HANG_UP");
        visit.Host.RunSeconds(1);
        visit.Host.World.Scenes.All<ProfanityCheck>().Last().Text = "The Night Shift";
        visit.Host.RunSeconds(1);
        visit.Picture("named");
        visit.Host.Tap("500");
        visit.Host.RunSeconds(1);
        GuildNetworkHelper.Announce("Tonight we clear the attic. Bring candles and a needle!", Manager.Guild!.id, _ => Manager.Announce("Tonight we clear the attic. Bring candles and a needle!"));
        visit.InBothLanguages("hall");
        visit.Host.Tap(TextProvider.GetText("GUILD_FIRESIDE"));
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("quiet");
        visit.Host.Tap("GUILD_RANKING");
        visit.Host.RunSeconds(2);
        visit.InBothLanguages("ranking-empty");
        visit.Host.Press(Key.Back);
        visit.Host.RunSeconds(2);
        var now = TimeSyncManager.GetCurrentServerTime();
        UserHelper.SetGuildResults([
            new() { key = "1", eventId = 2, endTime = now + TimeUnit.DAY_IN_MS, score = 48210, rank = 1 }, new() { key = "2", eventId = 1, endTime = now - 2 * TimeUnit.DAY_IN_MS, score = 120900, rank = 3 },
            new() { key = "3", eventId = 2, endTime = now - 9 * TimeUnit.DAY_IN_MS, score = 1480, rank = 14 }]);
        visit.Host.Tap("GUILD_RANKING");
        visit.Host.RunSeconds(2);
        visit.InBothLanguages("ranking");
        visit.Host.Tap("48,210");
        visit.Host.RunSeconds(1);
        visit.Picture("earned");
        visit.Host.Press(Key.Back);
        visit.Host.RunSeconds(1);
        visit.Host.Press(Key.Back);
        visit.Host.RunSeconds(2);
        visit.Host.Tap("GUILD_MANAGE");
        Show(visit, "manage", null);
        foreach (var (key, name) in new[] { ("GUILD_ANNOUNCEMENT", "announcement"), ("GUILD_SETTINGS", "settings"), ("GUILD_MAIL", "mail"), ("GUILD_SEARCH_TITLE", "search-popup") })
        {
            visit.Host.Tap(key);
            Show(visit, name, () => MenuManager.GetInstance()!.ActivePopup!.OnReturnButton());
        }
        visit.Host.Tap("GUILD_APPLICATIONS");
        Show(visit, "applications", () => MenuManager.GetInstance()!.ActivePopup!.OnReturnButton());
        visit.Host.Tap("GUILD_LEAVE");
        Show(visit, "leave", () => MenuManager.GetInstance()!.ActivePopup!.OnReturnButton());
        ProfilePopup.Open(new ProfilePopupData());
        Show(visit, "my-profile", () => MenuManager.GetInstance()!.ActivePopup!.OnReturnButton());
        var clover = new UGC.PlayerData("Clover", "clover-1", "clover", 2, 12, [.. UserInfo.Get()!.GetUnitManager().GetUnitList().Take(3).Select(unit => new UGC.Unit(unit))], null);
        ProfilePopup.Open(new ProfilePopupData(clover, new ProfilePopupData.Guild(Manager.Guild!, GuildInfo.Role.MEMBER)));
        Show(visit, "other-profile", null);
    }

    static void Show(GalleryVisit visit, string name, Action? leave)
    {
        visit.Host.RunSeconds(1);
        visit.Picture(name);
        leave?.Invoke();
        visit.Host.RunSeconds(1);
    }
}
