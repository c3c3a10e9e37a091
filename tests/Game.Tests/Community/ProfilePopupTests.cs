/*
 * Tests the player's profile: what it shows, how a name is changed and paid for, and when a new
 * picture takes effect. The constructor starts a game at home in a headless host, and the tests
 * reach the profile through the header as a player would. The preferences are shared with Saved,
 * which starts a second game from them to prove that a change was stored. Dispose also checks the
 * log, so an error logged on the way fails a test whose own checks passed.
 */
namespace TinAndThread.Tests;

public sealed class ProfilePopupTests : IDisposable
{
    /// <summary>
    /// Kept in a field because Saved needs the same store the running game writes to.
    /// </summary>
    readonly Preferences preferences = new();
    readonly HeadlessHost host;

    public ProfilePopupTests()
    {
        // The world must exist before the services start in it, and the screen is awaited last,
        // because the header is part of it.
        host = new(GameWorld.Create(preferences: preferences), 1920, 1080);
        GameServices.StartAtHome();
        host.AwaitScreen();
    }

    static UserInfo Player => UserInfo.Get()!;
    static GameDataManager Data => GameDataManager.Current!;
    static ProfileComponent InHeader => (ProfileComponent)Header.GetInstance()!.FindActiveHeaderComponent(HeaderEnum.PLAYER_PROFILE)!;

    public void Dispose()
    {
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
    }

    /// <summary>
    /// Requires exactly the type T; a derived popup, or none at all, fails the test.
    /// </summary>
    T Top<T>() where T : BasePopup => Assert.IsType<T>(MenuManager.GetInstance()!.ActivePopup);

    void OpenProfile()
    {
        host.Tap(InHeader);
        host.Run(30);
        Top<ProfilePopup>();
    }

    /// <summary>
    /// Empties the field before typing, as the input would otherwise be added to the present name.
    /// It stops after the tap on RENAME, so the caller decides with OK or CANCEL.
    /// </summary>
    void Rename(string name)
    {
        var field = host.World.Scenes.All<ProfanityCheck>().Single();
        field.Text = "";
        host.Tap(field);
        host.World.Input.Type(name);
        host.RunSeconds(1);
        host.Tap("RENAME");
        host.Run(30);
    }

    [Fact]
    public void TheHeaderLeadsToWhatThePlayerHasReached()
    {
        var story = Data.GetRegionList(BattleModeEnum.NORMAL)!;
        Player.GetBattleHistoryManager().FinishBattle(Data.GetBattleDataList()[story.regionList[0].GetBattleIds()[0]], 3, []);
        Player.GetUnitManager().CreateUnitConfig(Data.GetPlayableUnitDataList().Values.First()).battleCount = 17;
        string? copied = null;
        // Catches what the copy button would put on the clipboard.
        host.World.CopyText = text => copied = text;

        OpenProfile();
        Assert.True(host.Shows($"1/{BattleHistoryManager.GetTotalBattleNumber(story)}"));
        Assert.True(host.Shows(TextProvider.GetText("BATTLES_FOUGHT", "17")));
        // The button carries no text to tap, so it is found as the only one beside the account id.
        host.Tap(host.Find(UserHelper.GetAccountUid())!.Object.Parent!.All<Button>().Single());
        Assert.Equal(UserHelper.GetAccountUid(), copied);
    }

    [Fact]
    public void AnotherPlayersProfileOffersNoChanges()
    {
        // The third battle of the first region. Having reached it counts as three, hence "3/"
        // below, although the list names just this one.
        var reached = Data.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleIds()[2];
        PopupManager.OpenPopup(new ProfilePopupData(new UGC.PlayerData("Clover", "clover-1", "7", 2, -1, [], [reached])));
        host.Run(30);
        Assert.True(host.Shows("Clover") && host.Shows($"3/{BattleHistoryManager.GetTotalBattleNumber(Data.GetRegionList(BattleModeEnum.NORMAL))}"));
        Assert.Equal(2, host.Texts().Count(text => text == ProgressUtils.Unknown));
        Assert.False(host.Shows("RENAME") || host.Shows("NEXT_LEVEL"));
    }

    [Fact]
    public void TheFirstNewNameIsFreeAndTheNextHasItsPrice()
    {
        var receipts = Receipts.Collect();
        Player.GetCurrencyManager().SetCurrency(CurrencyEnum.HARD, 250, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        OpenProfile();
        host.Tap("RENAME");
        host.Run(30);
        // The spaces around the name are dropped when it is stored: the result is "Moth".
        Rename("  Moth ");
        host.Tap("CANCEL");
        Assert.NotEqual("Moth", Player.GetName());
        // Cancelling kept the typed name in the field, so it can be sent again without typing.
        host.Tap("RENAME");
        host.Tap("OK");
        // The first change costs nothing, so the 250 are untouched.
        Assert.Equal(("Moth", 250), (Player.GetName(), Player.GetCurrencyManager().GetCurrency(CurrencyEnum.HARD)));
        Assert.Equal("Moth", InHeader.nameText.Text);
        Assert.Equal("Moth", host.World.Scenes.All<ProfanityCheck>().Single().Text);

        Rename("Thimble");
        host.Tap("OK");
        // The second change costs 200: 250 - 200 = 50.
        Assert.Equal(("Thimble", 50), (Player.GetName(), Player.GetCurrencyManager().GetCurrency(CurrencyEnum.HARD)));
        host.RunSeconds(2);
        Assert.True(host.Shows("50"), "The header counts what was paid.");
        Assert.Equal(["200 HARD"], receipts.Paid);

        Rename("Button");
        // The remaining 50 do not cover another 200.
        Assert.Equal(CostButton.State.CAN_NOT_BUY, host.World.Scenes.All<CostButton>().Single().CurrentState);
        Top<ProfileRenamePopup>().OnReturnButton();
        host.Run(3);
        Assert.True(host.Shows("Thimble"));
        // Moth and Thimble were confirmed, so two changes count; the cancelled attempt and the
        // unaffordable one do not.
        Assert.Equal(("Thimble", 2), (Saved().GetName(), Saved().GetNameChangedCount()));
    }

    [Fact]
    public void APictureCountsWhenItsPageIsLeft()
    {
        var heard = new List<Notification>();
        NotificationManager.GetInstance()!.AddListener(Notification.Type.PROFILE_PICTURE, heard.Add);
        OpenProfile();
        host.Tap("CHANGE_PICTURE");
        host.Run(30);
        var pictures = host.World.Scenes.All<ProfilePictureButton>().ToList();
        Assert.Equal(Data.ProfilePictureRegistry.Records.Count(), pictures.Count);
        var locked = TextProvider.GetText("PICTURE_NEEDS_HERO");
        // The text may already be on the page, so the check compares the count before and after
        // the tap.
        var notices = host.Texts().Count(text => text == locked);
        host.Tap(pictures[^1]);
        Assert.Equal(notices + 1, host.Texts().Count(text => text == locked));
        // Choosing another picture and then the first again leaves things as they were, so closing
        // the page must notify nobody.
        host.Tap(pictures[1]);
        host.Tap(pictures[0]);
        host.Tap("OK");
        Assert.Empty(heard);

        host.Tap("CHANGE_PICTURE");
        host.Run(30);
        host.Tap(host.World.Scenes.All<ProfilePictureButton>().ElementAt(1));
        // The choice is not applied while the page is open; the player still has the old picture.
        Assert.Equal(1, Player.ProfilePicture);
        // Leaving with Back counts just as OK does.
        host.Press(Key.Back);
        host.Run(5);
        var chosen = Data.ProfilePictureRegistry.Records.Single(picture => picture.internalId == Player.ProfilePicture);
        Assert.NotEqual(1, chosen.internalId);
        Assert.Equal(chosen.picture!.id, InHeader.icon.Sprite!.Id);
        Assert.Single(heard);
        Assert.Equal(chosen.internalId, Saved().ProfilePicture);
    }

    [Fact]
    public void AListThatWasHiddenWhileThePictureChangedShowsTheNewOne()
    {
        UserGeneratedContentHelper.RefreshMine();
        var row = PlayerListItem.Row();
        host.World.Scenes.Place(row);
        row.Init(UserGeneratedContentHelper.userData!);
        var pictures = Data.ProfilePictureRegistry.Records.ToDictionary(picture => picture.internalId, picture => picture.picture!);
        Player.ProfilePicture = 2;
        // An active row learns of the change through this notification, not from the property set
        // before it.
        NotificationManager.GetInstance()!.Notify(new PictureNotification(pictures[2]));
        host.Run(3);
        Assert.Equal(pictures[2].id, row.icon.Sprite!.Id);

        row.Object.IsActive = false;
        // Set without a notification while the row is inactive, so the new picture can appear only
        // if the row looks again when it is switched back on.
        Player.ProfilePicture = 1;
        row.Object.IsActive = true;
        host.Run(3);
        Assert.Equal(pictures[1].id, row.icon.Sprite!.Id);
    }

    /// <summary>What the next start would find.</summary>
    UserInfo Saved()
    {
        // Beginning another game makes that one current, so the host's world is entered again
        // before returning; otherwise later lookups would go to the wrong game.
        var player = PlayedGame.Begin(preferences).Player;
        host.World.Enter();
        return player;
    }
}
