/*
 * Checks how the inbox is saved, loaded, counted, collected and read from delivered JSON. xUnit
 * builds a new instance for each test, so each has a started game with preferences in a temporary
 * folder of its own, which Dispose deletes. Tests put messages in through Receive, dated by At,
 * and then look at the inbox or at the file that SaveLocal wrote. Where loading itself is tested,
 * a separate Inbox reads that file, so nothing can come from memory.
 */
using Newtonsoft.Json;

namespace TinAndThread.Tests;

public sealed class InboxTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("inbox-").FullName;
    readonly PlayedGame game;

    public InboxTests() => game = PlayedGame.Begin(new Preferences(Path.Combine(folder, "preferences.json")));

    public void Dispose() => Directory.Delete(folder, recursive: true);

    Inbox Inbox => game.User.GetInbox();

    /// <summary>
    /// An entry that the converter turns into null is dropped by OfType, so the result can be
    /// shorter than the JSON array.
    /// </summary>
    static Message[] Read(string json) => [.. JsonConvert.DeserializeObject<List<Message?>>(json, new NotificationConverter())!.OfType<Message>()];

    void Receive(params Message[] messages)
    {
        foreach (var message in messages) Inbox.messages[message.id] = message;
        Inbox.CheckExpiredMessage();
    }

    /// <summary>
    /// Returns the same object under its own type, so it can wrap an initializer. Half an hour ago
    /// is 18,000,000,000 ticks before now.
    /// </summary>
    static T At<T>(T message, double hoursAgo) where T : Message
    {
        message.sentAt = TickSpan.Now - (long)(hoursAgo * TimeSpan.TicksPerHour);
        return message;
    }

    [Fact]
    public void MessagesAreThereAfterTheNextStart()
    {
        // Only the guild message is read, which leaves two unread. The id 1L << 40 would come back
        // as 0 if it were cut to 32 bits.
        Receive(
            At(new GiftMessage { id = 5, receivables = [new() { type = 1, instanceId = 1, quantity = 70 }], titleLoca = new Message.CustomLoca { loca = new() { ["en"] = "Hello", ["fr"] = "Salut" } } }, 0),
            At(new GuildRoleMessage { id = 6, guildName = "Moths", role = GuildInfo.Role.OFFICER, isRead = true }, 0),
            At(new Message { id = 1L << 40, contentLoca = new Message.LocaKeys { key = "K", inputs = [new() { key = "3" }, new Message.LocaKeys { key = "L" }] } }, 0));
        Inbox.SaveLocal();

        // LoadLocal is not called here: starting a game on the same preferences has to bring the
        // inbox back.
        var again = PlayedGame.Begin(new Preferences(Path.Combine(folder, "preferences.json"))).User.GetInbox();

        Assert.Equal([5, 6, 1L << 40], again.messages.Keys);
        Assert.Equal(2, again.numUnRead);
        var gift = Assert.IsType<GiftMessage>(again.messages[5]);
        Assert.Equal((Message.Type.GIFT, 70, "Salut"), (gift.type, gift.receivables!.Single().quantity, ((Message.CustomLoca)gift.titleLoca!).loca["fr"]));
        Assert.Equal((GuildInfo.Role.OFFICER, "Moths"), (((GuildRoleMessage)again.messages[6]).role, ((GuildMessage)again.messages[6]).guildName));
        var text = (Message.LocaKeys)again.messages[1L << 40].contentLoca!;
        Assert.Equal(["3", "L"], text.inputs!.Select(input => input.key));
        Assert.IsType<Message.LocaKeys>(text.inputs![1]);
    }

    [Fact]
    public void AFileThatAnotherProgramHoldsIsNotLost()
    {
        Receive(At(new Message { id = 1 }, 0));
        Inbox.SaveLocal();
        var inbox = new Inbox();
        // FileShare.None keeps the load from opening the file. The save after it runs with the
        // lock gone and the inbox empty, and must not overwrite message 1, which the last load has
        // to find.
        using (new FileStream(Inbox.GetInboxFileName()!, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) inbox.LoadLocal();
        inbox.SaveLocal();
        inbox.Reset();
        inbox.LoadLocal();
        Assert.Equal([1], inbox.messages.Keys);
    }

    [Fact]
    public void ADamagedFileIsAnEmptyInbox()
    {
        Receive(At(new Message { id = 1 }, 0), At(new Message { id = 2 }, 0));
        Inbox.SaveLocal();
        var whole = File.ReadAllBytes(Inbox.GetInboxFileName()!);
        // Cuts the file to 0, 7, 14 bytes and so on, never leaving it complete. Even if a cut
        // leaves one message whole, the inbox must stay empty.
        for (var length = 0; length < whole.Length; length += 7)
        {
            File.WriteAllBytes(Inbox.GetInboxFileName()!, whole[..length]);
            var inbox = new Inbox();
            inbox.LoadLocal();
            Assert.Empty(inbox.messages);
        }
    }

    /// <summary>Whatever a file names instead of what it should, such as a text as its own input.</summary>
    [Fact]
    public void NoFileLeadsInCircles()
    {
        const byte reference = 9, mostObjects = 40;
        Receive(At(new Message { id = 1, contentLoca = new Message.LocaKeys { key = "K", inputs = [new Message.LocaKeys { key = "L", inputs = [new(), new()] }, new()] } }, 0));
        Inbox.SaveLocal();
        var whole = File.ReadAllBytes(Inbox.GetInboxFileName()!);
        for (var at = 0; at + 4 < whole.Length; at++)
        {
            // Looks for the byte 9 followed by a little-endian int below 256, whose upper three
            // bytes are 0; the loop's bound keeps the slice inside the file. Changing the low byte
            // turns 9 12 0 0 0 into 9 1 0 0 0 up to 9 39 0 0 0. Each load only has to return
            // without throwing.
            if (whole[at] != reference || whole[(at + 2)..(at + 5)] is not [0, 0, 0]) continue;
            for (byte other = 1; other < mostObjects; other++)
            {
                var file = whole.ToArray();
                file[at + 1] = other;
                File.WriteAllBytes(Inbox.GetInboxFileName()!, file);
                new Inbox().LoadLocal();
            }
        }
        // Proves that at least one changed file really held a circle and that loading noticed it.
        Assert.Contains(game.World.Log.Lines, line => line.Text.Contains("has no end"));
    }

    [Fact]
    public void TheAccountsIdCannotLeadTheFileElsewhere()
    {
        // Dots and slashes are dropped while letters, digits and the hyphen stay, so the id
        // becomes etca-1, here behind the prefix ib.
        UserHelper.SaveAccountUid("../../etc/a-1");
        Assert.Equal(Path.Combine(folder, "ibetca-1"), Inbox.GetInboxFileName());
    }

    [Fact]
    public void UnreadMessagesAreCountedUntilTheyExpire()
    {
        var hours = GameDataManager.Current!.HourAutoExpire;
        // Message 2 has half an hour left and message 3 is an hour past its time, so 1, 2 and 4
        // count. The wait of 0.6 hours then takes 2 out as well.
        Receive(At(new Message { id = 1 }, 0), At(new Message { id = 2 }, hours - 0.5), At(new Message { id = 3 }, hours + 1), At(new GiftMessage { id = 4 }, 0));
        Assert.Equal(3, Inbox.numUnRead);
        game.Wait(TimeSpan.FromHours(0.6));
        Assert.Equal(2, Inbox.numUnRead);
        // Message 2 has expired but is still in the dictionary; reading it must not lower the
        // count a second time.
        Inbox.MarkMessageRead(Inbox.messages[2]);
        Assert.Equal(2, Inbox.numUnRead);
        Inbox.MarkAllAsRead();
        Assert.Equal(1, Inbox.numUnRead);
        Assert.False(Inbox.messages[4].isRead);
        Assert.False(Inbox.HasRequestRunning());
    }

    [Fact]
    public void CollectedGiftsGoToThePlayer()
    {
        InboxNetworkHelper.Service = new Giver();
        // Only 4 can be collected: 5 expired one tick ago and 6 was collected before. The deletion
        // at the end has to remove 5 too, although it is still ACTIVE.
        Receive(At(new GiftMessage { id = 4 }, 0), At(new GiftMessage { id = 5, expiredAt = TickSpan.Now - 1 }, 0), At(new GiftMessage { id = 6, state = Message.State.COLLECTED }, 0));
        Inbox.CollectAllRewards(null);
        Assert.Equal((Message.State.COLLECTED, Message.State.ACTIVE), (Inbox.messages[4].state, Inbox.messages[5].state));
        Assert.Equal((560, 560), (game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD), game.Player.GetCurrencyManager().GetVisualCurrency(CurrencyEnum.GOLD)));
        Inbox.DeleteAllNotifications(null);
        Assert.Empty(Inbox.messages);
    }

    [Fact]
    public void DeliveredMessagesAreRead()
    {
        // A title is either a key or JSON by language, and a payload is JSON inside a string. The
        // payload of entry 5 cannot be parsed, which costs that entry alone and not the whole
        // list.
        var messages = Read("""
            [
              { "id": 1, "kind": "NEWS", "title": "{\"en\":\"Hi\"}", "content": "KEY", "scheduledTime": "2026-03-02T10:00:00" },
              { "id": 2, "kind": "Gift", "title": "T", "payload": "{\"receivables\":[{\"type\":1,\"instanceId\":1,\"quantity\":5}]}", "expirationTime": "2026-03-05T10:00:00Z" },
              { "id": 3, "kind": "LEADERBOARD_REWARD", "title": "T", "payload": "{\"rankRange\":[1,10]}" },
              { "id": 4, "kind": "GUILD", "title": "GUILD_PROMOTED_TITLE", "content": "C", "payload": "{\"name\":\"Moths\",\"id\":9,\"role\":\"OFFICER\"}" },
              { "id": 5, "kind": "GUILD", "payload": "no json" }
            ]
            """);
        Assert.Equal([1, 2, 3, 4], messages.Select(message => message.id));
        Assert.Equal(new DateTime(2026, 3, 2, 10, 0, 0).Ticks, messages[0].sentAt);
        Assert.Equal("Hi", ((Message.CustomLoca)messages[0].titleLoca!).loca["en"]);
        Assert.Equal(5, ((GiftMessage)messages[1]).receivables!.Single().quantity);
        Assert.Equal(new DateTime(2026, 3, 5, 10, 0, 0).Ticks, messages[1].expiredAt);
        // Entry 3 has no content, so its text is built from the payload, with the upper end of
        // rankRange as the input.
        Assert.Equal("10", ((Message.LocaKeys)messages[2].contentLoca!).inputs!.Single().key);
        Assert.Equal(["GUILD_ROLE_OFFICER_TEXT", "Moths"], ((Message.LocaKeys)messages[3].contentLoca!).inputs!.Select(input => input.key));
    }

    /// <summary>Gives 60 gold for whatever is collected.</summary>
    sealed class Giver : IInboxService
    {
        public void ListNotificationIds(NotificationsListRequest request, NetworkCallback callback) { }
        public void LoadNotificationMessages(NotificationsListRequest request, NetworkCallback callback) { }
        public void DeleteNotificationMessages(NotificationsDeleteRequest request, NetworkCallback callback) => callback(new());

        /// <summary>
        /// Calls back before it returns, so a test can assert right after asking.
        /// </summary>
        public void CollectNotificationMessagesItems(NotificationCollectRequest request, NetworkCallback callback) => callback(new()
        {
            responseData = new BaseLootResponse
            {
                changes = [new CurrencyChangeTracer { changeType = ChangeType.Currency, currencyType = (int)CurrencyEnum.GOLD, oldValue = 500, newValue = 560, source = 0 }],
            },
        });
    }
}
