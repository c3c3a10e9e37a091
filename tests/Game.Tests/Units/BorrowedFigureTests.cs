/*
 * Follows a toy that wears another figure's skin through the game's pages, a chest, events, a
 * battle and a minigame. The constructor writes its records and texts into a temporary folder,
 * mounts that as content and starts the game. The one test then makes the toy the only member of
 * the team and opens place after place. At each, Meet waits for the screen, demands an empty error
 * log and looks for the borrowed look.
 */
namespace TinAndThread.Tests;

/// <summary>A record may lend its toy the figure of somebody else.</summary>
public sealed class BorrowedFigureTests : IDisposable
{
    /// <summary>No page shows it otherwise.</summary>
    const string Look = "mould-blob";

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("borrowed");
    readonly HeadlessHost host = new(GameWorld.Create(), 640, 360);
    readonly PlayableUnitData toy;

    static GameDataManager Data => GameDataManager.Current!;
    static UserInfo Player => UserInfo.Get()!;

    public BorrowedFigureTests()
    {
        // With two dollar signs, only double braces insert a value and single ones stay JSON. The
        // record keeps its own id, 990, by which the toy is looked up.
        Write("data/units/zz.json", $$"""{ "night-guest": { "like": "nut-knight", "id": 990, "visualSkin": "{{Look}}" } }""");
        // Two items lead to the same toy, one through its number and one through its record name.
        Write("data/items/zz.json", """{ "night-guest-shard": { "id": 9901, "kind": "shard", "playableUnitDataId": 990 }, "night-guest-unit": { "id": 9902, "kind": "unit", "playableUnitDataV2": "night-guest" } }""");
        Write("text/en/zz.json", """{ "NIGHT_GUEST": "Night Guest", "NIGHT_GUEST_DESC": "Comes with the lamp.", "NIGHT_GUEST_GIFT": "Knows each lamp" }""");
        // The files must be written and mounted before the services start, or the game data would
        // have no toy 990 to look up below.
        host.World.Content.Mount(folder.FullName);
        GameServices.StartAtHome();
        toy = Data.GetPlayableUnitDataList()[990];
        // Nobody else is left whom a guild could send to the stairs.
        foreach (var other in Data.GetPlayableUnitDataList().Values.Where(other => other != toy)) other.hideInUnitList = true;
    }

    void Write(string file, string text)
    {
        // File names here contain folders, which have to exist before the text can be written.
        var path = Path.Combine(folder.FullName, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    public void Dispose()
    {
        // The host goes first and the folder it has mounted after it.
        host.Dispose();
        folder.Delete(recursive: true);
    }

    [Fact]
    public void ALeaderInItIsMetOnEveryPage()
    {
        // Records intro, tutorial and battles of each normal region as done, so that the pages
        // below open as for a player who has come through them.
        foreach (var region in Data.GetRegionList(BattleModeEnum.NORMAL)!.regionList)
        {
            region.SaveIntroCinematic();
            TutorialManager.GetInstance()!.SaveState(region.AssetName);
            foreach (var battle in region.GetBattleDatas()) Player.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
        }
        var leader = Player.GetUnitManager().CreateUnitConfig(toy);
        Player.GetTeamManager().CreateTeamConfig(TeamType.DEFAULT, 0).SetTeam([leader]);
        Player.GuildManager.Set(new GuildInfo { id = 12, name = "Owls" }, null, GuildInfo.Role.MASTER);
        Meet("home");
        foreach (var screen in new[] { ScreenType.STORY_MAP, ScreenType.WORLD_MAP, ScreenType.FACTION_TOWER_HUB, ScreenType.MAGIC_BEAN, ScreenType.HANGAR_MENU, ScreenType.UNIT_LIST })
        {
            MenuLoader.BasicMenuOpen(screen);
            Meet($"{screen}");
        }
        MenuLoader.BasicMenuOpen(ScreenType.SETTINGS);
        host.AwaitScreen();
        host.Tap("Account");
        Meet("settings");
        MenuLoader.GetInstance()!.OpenMenu(new UnitDetailMenuData(leader));
        Meet("its page");

        var offer = Data.GetShopDataList().Values.First(static offer => offer.AssetName == "ten-tin-chests");
        // A unit item is a kind of shard item too, so this finds both items written above. Their
        // icons must carry the borrowed look, and the one unit item among them becomes the prize
        // in the chest.
        var pieces = Data.GetItemDataList().Values.OfType<ShardItemData>().Where(item => item.GetPlayableUnitData() == toy).ToArray();
        Assert.All(pieces, static item => Assert.EndsWith(Look, item.iconRef!.id));
        var won = pieces.OfType<UnitItemData>().Single();
        MenuLoader.GetInstance()!.OpenMenu(new MenuMultiGacha.NavigationData([new() { type = (int)won.itemType, instanceId = won.internalId, quantity = 1 }], new ShopPurchase(offer, offer.FindSection(), "SHOP")));
        host.AwaitScreen();
        host.World.Scenes.All<ChestPlace>().Single().Reveal();
        Meet("its chest");

        var events = Data.GetRegistryEventData().Records;
        var (arena, fair) = (events.OfType<PvpEventData>().First(), events.OfType<SpecialEventData>().First());
        // Arena and fair have to run at the same time. The clock goes on by whole days, and the
        // schedule is brought up to date after each, before the two are asked again.
        while (!arena.IsGameplayRunning() || !fair.IsGameplayRunning())
        {
            host.World.Clock.Skip(TimeSpan.FromDays(1));
            host.Run();
            ScheduleManager.GetInstance()!.UpdateSchedule();
        }
        Enter(arena);
        // Overwrites the first opponent shown with one whose whole team is the toy, since nothing
        // else ensures that a rival would field it.
        host.World.Scenes.All<PvpOpponent>().First().Init(new() { id = "Ada", team = [new() { id = toy.internalId, level = 1, starLevel = 1 }] });
        Meet("arena");
        Enter(fair);
        MenuLoader.GetInstance()!.OpenMenu(new OpeningEventData(ScreenType.RULES_REWARDS_MENU, fair, RulesRewardsMenu.Ranking));
        host.AwaitScreen();
        host.Tap("Guilds");
        Meet("ranking");

        SceneFieldManager.GetInstance()!.StartBattle(new(Data.GetBattleDataList()[1], [new([leader])], 7, () => true, restartBattle: null));
        // The figure is looked for only once the battle has started and waits for the player's
        // hand.
        host.Until(() => BattleRunner.instance?.IsPlayedByHand() == true, "the battle");
        new Template<FireMinigameManager>("fire", FireMinigameManager.Template).Place().StartRound();
        Meet("fire training");
    }

    /// <summary>Whoever comes for the first time is told the rules.</summary>
    void Enter(RulesEventData shown)
    {
        EventManager.GetInstance()!.Go(shown);
        host.RunSeconds(1);
        // Must go before the page is searched or tapped. On later visits there may be no popup,
        // hence the null check.
        MenuManager.GetInstance()!.ActivePopup?.Close();
        host.AwaitScreen();
    }

    void Meet(string place)
    {
        host.RunSeconds(1);
        host.AwaitScreen();
        // The place stands on both sides so that a failure names the page on which the error was
        // logged.
        Assert.Equal((place, ""), (place, string.Join('\n', host.World.Log.Errors)));
        // The look may appear as a figure or as a picture whose id ends with it. An image without
        // a picture gives null, which the comparison with true turns into a no.
        Assert.True(host.World.Scenes.All<Figure>().Any(static figure => figure.Look.Id == Look) || host.World.Scenes.All<Image>().Any(static image => image.Picture?.Id.EndsWith(Look) == true), place);
    }
}
