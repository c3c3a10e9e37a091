/*
 * Drives the letter menu through a headless host: letters are put into the player's inbox, the
 * menu is opened by its on-screen button, and taps go by text key. Most letters come from one
 * shared template through LetterService.Send, whose last argument becomes part of the title, so a
 * test can find its own letter again. Results are checked on both sides, in what the host shows
 * and in the Inbox object with its balances.
 */
namespace TinAndThread.Tests;

/// <summary>Letters, by taps.</summary>
public sealed class InboxMenuTests : AtHome
{
    /// <summary>
    /// The template leaves a place in its title for the string given to Send. That string alone
    /// tells the letters "3", "4" and "5" of one test apart.
    /// </summary>
    static readonly InboxNotificationData arena = new() { title = "LETTER_ARENA", content = "LETTER_ARENA_TEXT", sender = "drum-major" };

    static Inbox Inbox => User.GetInstance()!.GetInbox();

    void Open()
    {
        // Single throws unless exactly one inbox button exists, so this works only from a page
        // that carries one.
        host.Tap(host.World.Scenes.All<InboxButtonComponent>().Single());
        host.Until(() => Scenes.GetCurrentMenu<MenuInbox>() is not null, "letters", 300);
        Settle();
    }

    static Loot Marbles(int count) => new() { lootData = new SimpleLootData { itemData = GameDataManager.Current!.GetCurrencyItemData(CurrencyEnum.HARD)!, quantity = count } };

    [Fact]
    public void AGiftIsTakenFromItsLetterAndFoundUnderRead()
    {
        LetterService.Send(arena, [Marbles(40)], "12");
        // Both are set up before the gift is collected: the balance to measure the gain of 40, the
        // reports to catch the transaction that brings it.
        var (held, reports) = (Held(CurrencyEnum.HARD), new MoneyReports());
        Open();
        host.Tap(TextProvider.GetText("LETTER_ARENA", "12"));
        host.Tap("COLLECT");
        host.Tap("GREAT");
        Assert.Equal(held + 40, Held(CurrencyEnum.HARD));
        Assert.Equal(["Gift_Transaction: +40 HARD"], reports.Lines);
        Assert.Equal(0, Inbox.numUnRead);
        // The letter itself is still open after the reward popup. It has to be closed before the
        // list behind it can show that nothing unread is left.
        MenuManager.GetInstance()!.ActivePopup!.OnReturnButton();
        host.RunSeconds(1);
        Assert.True(host.Shows("INBOX_EMPTY"));
        host.Tap(TextProvider.GetText("INBOX_READ"));
        Assert.True(host.Shows(TextProvider.GetText("LETTER_ARENA", "12")));
    }

    [Fact]
    public void ALetterWithoutAGiftIsReadByOpeningItAndCanBeThrownAway()
    {
        LetterService.Send(arena, [], "3");
        LetterService.Send(arena, [Marbles(1)], "4");
        Open();
        host.Tap(TextProvider.GetText("LETTER_ARENA", "3"));
        host.RunSeconds(1);
        MenuManager.GetInstance()!.ActivePopup!.OnReturnButton();
        host.RunSeconds(1);
        Assert.False(host.Shows(TextProvider.GetText("LETTER_ARENA", "3")));
        // It comes while the player is there.
        LetterService.Send(arena, [], "5");
        host.RunSeconds(1);
        Assert.True(host.Shows(TextProvider.GetText("LETTER_ARENA", "5")));
        // Letter "3" has been read, "4" still holds its gift and "5" has just come, which makes
        // two.
        Assert.True(host.Shows("2"), "The badge of the new letters.");
        host.Tap("INBOX_DELETE_ALL");
        host.Tap("INBOX_DELETE_ALL");
        host.RunSeconds(1);
        Assert.False(host.Shows("2"));
        // A gift is neither read nor thrown away.
        var live = Scenes.GetCurrentMenu<MenuInbox>()!.Object.All<Button>().Where(static button => button.IsUsable).Select(static button => button.Label?.Key).ToList();
        Assert.Contains("INBOX_COLLECT_ALL", live);
        Assert.DoesNotContain("INBOX_READ_ALL", live);
        Assert.DoesNotContain("INBOX_DELETE_ALL", live);
        // The read letter "3" and the unopened "5" are both gone. Only "4" stays, because its
        // marble hasn't been collected.
        Assert.Equal(["4"], Inbox.messages.Values.Select(message => ((Message.LocaKeys)message.titleLoca!).inputs!.Single().key));
    }

    [Fact]
    public void ALetterFullOfGiftsShowsItsWordsAndItsButtonFromTheFirstPictureOn()
    {
        var many = GameDataManager.Current!.GetItemDataList().Values.Where(static item => !item.IsHidden).Take(16);
        LetterService.Send(arena, [.. many.Select(static item => new Loot { lootData = new SimpleLootData { itemData = item, quantity = 1 } })], "12");
        Open();
        PopupManager.OpenPopup(new MenuInboxPopupNavigationLayerData(Inbox.messages.Values.Single()));
        // One run only, without settling, so that a layout which puts itself right a few frames
        // later would still fail.
        host.Run();
        var letter = host.World.Scenes.All<MenuInboxPopup>().Single();
        var (words, button) = (letter.Object.All<ScrollView>().Single(), letter.Object.All<Button>().Single(static button => button.Label?.Key == "COLLECT"));
        Assert.True(words.Rect.Height > 300);
        Assert.InRange(button.Rect.ToWorld(button.Rect.Size).Y, 0, 1080);
    }

    [Fact]
    public void AServiceThatNeverAnswersHoldsNobodyUp()
    {
        InboxNetworkHelper.Service = new Silence();
        // The letter is placed in the inbox by hand, as the silent service will never deliver one.
        // The menu has to open and show it without waiting for an answer.
        Inbox.messages[1] = new Message { id = 1, sentAt = TickSpan.Now, titleLoca = new Message.LocaKeys { key = "LETTER_ROOK" } };
        Open();
        Assert.True(host.Shows(TextProvider.GetText("LETTER_ROOK")));
    }

    /// <summary>
    /// Each method returns without calling its callback, so the game hears neither success nor
    /// failure.
    /// </summary>
    sealed class Silence : IInboxService
    {
        public void ListNotificationIds(NotificationsListRequest request, NetworkCallback callback) { }
        public void LoadNotificationMessages(NotificationsListRequest request, NetworkCallback callback) { }
        public void DeleteNotificationMessages(NotificationsDeleteRequest request, NetworkCallback callback) { }
        public void CollectNotificationMessagesItems(NotificationCollectRequest request, NetworkCallback callback) { }
    }
}
