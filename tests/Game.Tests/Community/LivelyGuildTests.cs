/*
 * Tests the guild's pages with other members, whom Neighbours plays as an in-memory IGuildService.
 * The constructor installs it and stores the other players' names; tests then change Members or
 * Applicants directly to act for the others, and tap through the screens for the player. Open
 * refreshes the guild from the service first, so whoever should start as a member must be joined
 * before it. What the player does comes back through the same service, and the tests compare its
 * dictionary with the rows on screen. The chat test puts Tins in place of the chat service in the
 * same way.
 */
using TinAndThread.UGC;
using static TinAndThread.GuildInfo.Role;

namespace TinAndThread.Tests;

/// <summary>The guild's pages among other players, whom a service plays.</summary>
public sealed class LivelyGuildTests : AtHome
{
    /// <summary>
    /// These ids are the keys of Neighbours.Members, while the screen shows the names given in the
    /// constructor. Taps therefore look for "Clover" and checks on the service for "clover".
    /// </summary>
    const string Me = "me", Clover = "clover", Thimblina = "thimblina", Rook = "rook";

    readonly Neighbours neighbours = new();

    public LivelyGuildTests()
    {
        // Gives the player the id under which Neighbours files him, so that Status finds the role
        // that Join stored.
        UserHelper.SetUserKeyValue(UserHelper.ACCOUNT_USER_ID, Me);
        GuildNetworkHelper.Service = neighbours;
        // Lies a day ahead, so that the stored names do not run out during a test.
        var soon = TickSpan.Now + TimeSpan.TicksPerDay;
        // Stored before Init is called, so that the names are there when it starts. The tags in
        // Thimblina's name are deliberate: Rows expects them as plain characters, not as bold
        // type.
        UserHelper.SetUGCData(PlayerDataConverter.WriteList([.. new[] { ("Clover", Clover), ("<b>Thimblina</b>", Thimblina), ("Rook", Rook) }
            .Select(player => new PlayerData(player.Item1, player.Item2 + "-uid", player.Item2, 2, 12, [], null) { ttl = soon })]));
        UserGeneratedContentHelper.Init();
    }

    static GuildManager Guild => Player.GuildManager;

    /// <summary>
    /// Refreshes before opening, so that the hall starts from the membership the service holds at
    /// this moment.
    /// </summary>
    void Open()
    {
        Guild.Refresh(false);
        MenuLoader.BasicMenuOpen(ScreenType.GUILD_HALL);
        host.Until(() => Scenes.GetCurrentMenu<GuildMenu>() is not null, "hall", 300);
        Settle();
        host.RunSeconds(1);
    }

    /// <summary>
    /// Closing one popup may bring up another, so this goes on until none is active. The second
    /// after each close gives ActivePopup time to change.
    /// </summary>
    void CloseAll()
    {
        while (MenuManager.GetInstance()!.ActivePopup is { } popup)
        {
            popup.ForceClose();
            host.RunSeconds(1);
        }
    }

    /// <summary>
    /// Sorts by the place among siblings, which is the order on screen, and leaves out rows that
    /// are not running.
    /// </summary>
    string[] Rows() => [.. host.World.Scenes.All<GuildMemberPanel>().Where(row => row.IsRunning).OrderBy(row => row.Object.Index).Select(row => row.nameText.Text)];

    [Fact]
    public void AGuildIsFoundJoinedAndItsMembersStandByRank()
    {
        Open();
        Assert.True(host.Shows("Night Shift") && host.Shows("Pins"));
        host.Tap("Pins");
        host.RunSeconds(1);
        host.Tap("GUILD_JOIN");
        host.RunSeconds(1);
        // Neighbours would accept any request to join and make the player a MEMBER, so the refusal
        // must come from the game, which sees that Pins has 30 members.
        Assert.False(Guild.HasGuild);
        CloseAll();

        host.Tap("Night Shift");
        host.RunSeconds(1);
        host.Tap("GUILD_JOIN");
        host.RunSeconds(2);
        CloseAll();
        Assert.Equal(MEMBER, Guild.Role);
        // Master, officer, member. The dictionary was filled with Clover before Thimblina, so this
        // order comes from sorting by role and not from the service.
        Assert.Equal(["<b>Thimblina</b>", "Clover", Player.GetName()], Rows());
        Assert.False(host.Shows("GUILD_ALONE"));
    }

    [Fact]
    public void AMasterPromotesSendsOutAndHandsOver()
    {
        neighbours.Join(Me, MASTER);
        // Thimblina starts as MASTER in Neighbours; without this line the guild would have two.
        neighbours.Members[Thimblina] = MEMBER;
        Open();
        Choose("Clover", "GUILD_DEMOTE_BUTTON");
        // Clover starts as OFFICER, so one step down makes her a MEMBER.
        Assert.Equal(MEMBER, neighbours.Members[Clover]);
        Choose("Clover", "GUILD_KICK");
        Assert.DoesNotContain("Clover", Rows());
        Choose("<b>Thimblina</b>", "GUILD_GIVE_LEAD");
        // Handing over changes two roles: the service makes Thimblina MASTER and puts the player
        // back to MEMBER.
        Assert.Equal((MEMBER, MASTER), (Guild.Role, neighbours.Members[Thimblina]));
        Assert.Equal("<b>Thimblina</b>", Rows()[0]);

        // Opens the member's popup by the exact name in the row, taps the action and then its
        // confirmation. That second button repeats the action's text, except for demotion, where
        // it reads CONFIRM. All popups are closed at the end so that the next row can be tapped.
        void Choose(string member, string action)
        {
            host.Tap(host.World.Scenes.All<GuildMemberPanel>().Single(row => row.IsRunning && row.nameText.Text == member));
            host.RunSeconds(1);
            host.Tap(action);
            host.Tap(action == "GUILD_DEMOTE_BUTTON" ? "CONFIRM" : action);
            host.RunSeconds(1);
            CloseAll();
        }
    }

    [Fact]
    public void WhoWasLetInMeanwhileSeesItAmongTheMembers()
    {
        Open();
        // Joined after Open, so the game still believes that the player has no guild. Opening the
        // guild's popup must be enough to find out.
        neighbours.Join(Me, MEMBER);
        host.Tap("Night Shift");
        host.RunSeconds(1);
        Assert.Equal(MEMBER, Guild.Role);
        Assert.False(host.CanTap("GUILD_JOIN"));
    }

    [Fact]
    public void ALetterToWhoHasLeftShowsThatHeIsGone()
    {
        neighbours.Join(Me, MASTER);
        Open();
        host.Tap("Clover");
        host.RunSeconds(1);
        host.Tap("GUILD_MAIL");
        host.RunSeconds(1);
        // Fills every checked field of the letter alike, so that none is left empty when it is
        // sent.
        foreach (var field in MenuManager.GetInstance()!.ActivePopup!.Object.All<ProfanityCheck>()) field.Text = "Where are you?";
        host.RunSeconds(1);
        // Clover must go after the letter is opened and before it is sent. Message then answers
        // ERR_MEMBER_NOT_FOUND, which is the case under test.
        neighbours.Members.Remove(Clover);
        host.Tap("GUILD_SEND");
        host.RunSeconds(1);
        host.Tap("OK");
        host.RunSeconds(1);
        // Once the error is confirmed, the profile is on top again, without the button for sending
        // him out. The row behind it is gone too, although the hall was not opened again.
        Assert.IsType<ProfilePopup>(MenuManager.GetInstance()!.ActivePopup);
        Assert.False(host.CanTap("GUILD_KICK"));
        Assert.DoesNotContain("Clover", Rows());
    }

    [Fact]
    public void WhoKnocksIsLetIn()
    {
        neighbours.Join(Me, MASTER);
        // Rook is no member yet; his name on screen comes from the player data stored in the
        // constructor.
        neighbours.Applicants.Add(Rook);
        Open();
        host.Tap("GUILD_MANAGE");
        host.Tap("GUILD_APPLICATIONS");
        host.RunSeconds(1);
        host.Tap("Rook");
        host.RunSeconds(1);
        host.Tap("GUILD_ACCEPT");
        host.RunSeconds(1);
        // Accepting took Rook out of Applicants and into Members, which leaves the list of
        // applications empty.
        Assert.True(host.Shows("GUILD_NO_APPLICATIONS"));
        CloseAll();
        Assert.Contains("Rook", Rows());
    }

    [Fact]
    public void WordsGoThroughTheChatOrWaitToBeSentAgain()
    {
        neighbours.Join(Me, MEMBER);
        var chat = new Tins();
        // Replaced before Open, so that the hall's chat page takes its history from Tins.
        ChatManager.GetInstance()!.Service = chat;
        // The size tag must appear as typed, so that a message cannot change how the chat is
        // drawn.
        chat.History.Add(new() { streamMessage = new() { Id = "1" }, playerId = Clover, date = DateTime.UnixEpoch, message = "<size=90>Who left the attic open?" });
        Open();
        host.Tap(TextProvider.GetText("GUILD_FIRESIDE"));
        host.RunSeconds(1);
        Assert.True(host.Shows("<size=90>Who left the attic open?"));

        Say("Not me");
        Assert.Equal(["Not me"], chat.Sent);
        // From here Send reports failure and records nothing, so the words stay on the page as
        // unsent. Tapping them after the chat is whole again sends them a second time, and Sent
        // grows from one entry to two.
        chat.IsTorn = true;
        Say("Well, me");
        Assert.True(host.Shows("Well, me"));
        chat.IsTorn = false;
        host.Tap("Well, me");
        host.RunSeconds(1);
        Assert.Equal(["Not me", "Well, me"], chat.Sent);
        // Tins does not add sent words to History, so once the unsent line is gone they stand
        // nowhere on the page.
        Assert.False(host.Shows("Well, me"));

        void Say(string words)
        {
            host.World.Scenes.All<TextField>().Last(field => field.IsRunning).Text = words;
            host.Tap("GUILD_SEND");
            host.RunSeconds(1);
        }
    }

    [Fact]
    public void ResultsShowWhoEarnedThemAsLongAsAnybodyRemembers()
    {
        neighbours.Join(Me, MEMBER);
        Open();
        host.Tap("GUILD_RANKING");
        host.Until(() => Scenes.GetCurrentMenu<LeaderboardHistoryMenu>() is not null, "history", 300);
        Settle();
        // The service gives three results, but two share the key 1_2, and the one with score 5 is
        // not shown. The remaining two appear in the opposite order to the service's list.
        Assert.Equal(["1,200", "70"], host.World.Scenes.All<LeaderboardHistoryItem>().OrderBy(row => row.Object.Index).Select(row => row.scoreText.Text));
        // This result ended nine days ago, so no popup with contributions opens. The one with
        // 1,200 is still running and opens it.
        host.Tap("70");
        host.RunSeconds(1);
        Assert.Null(MenuManager.GetInstance()!.ActivePopup);
        host.Tap("1,200");
        host.RunSeconds(1);
        // Clover's 900 and the player's 300 make up the 1,200.
        Assert.True(host.Shows("Clover") && host.Shows("900"));
    }

    /// <summary>Two tins and a string.</summary>
    sealed class Tins : IChatService
    {
        public readonly List<ChatManager.ChatMessage> History = [];
        public readonly List<string> Sent = [];
        /// <summary>
        /// While true, Send reports failure and Sent stays as it is.
        /// </summary>
        public bool IsTorn;

        public bool IsConnected => true;
        public bool IsBanned => false;
        public DateTimeOffset? BanExpires => null;

        /// <summary>
        /// Calls back before it returns, with the same value for both flags.
        /// </summary>
        public void Send(string text, Action<bool, bool> messageSent)
        {
            if (!IsTorn) Sent.Add(text);
            messageSent(!IsTorn, !IsTorn);
        }

        public void GetMessages(Action<List<ChatManager.ChatMessage>> messageCallback) => messageCallback(History);
        public void Flag(ChatManager.ChatMessage message) { }
        public void Retry() { }
    }

    /// <summary>One guild that the player may join, and one that is full.</summary>
    sealed class Neighbours : IGuildService
    {
        /// <summary>
        /// Player ids with their roles, the one source for Status, GetMembers and the member count.
        /// xUnit creates the test class anew for each test, so changes do not carry over.
        /// </summary>
        public readonly Dictionary<string, GuildInfo.Role> Members = new() { [Clover] = OFFICER, [Thimblina] = MASTER };
        public readonly List<string> Applicants = [];

        /// <summary>
        /// Built anew at each read, so memberCount follows Members.
        /// </summary>
        GuildInfo Shift => new() { id = 4, name = "Night Shift", memberCount = Members.Count };
        static GuildInfo Pins => new() { id = 5, name = "Pins", memberCount = 30 };

        /// <summary>
        /// Adds the player or overwrites his role, so it also serves to promote someone who is
        /// already in.
        /// </summary>
        public void Join(string player, GuildInfo.Role role) => Members[player] = role;

        /// <summary>
        /// Answers within the call itself, so the callback has run before the service method
        /// returns.
        /// </summary>
        static void Tell(NetworkCallback callback, BaseResponse response) => callback(new NetworkResult(response));

        public void Search(string search, NetworkCallback callback) => Tell(callback, new GuildSearchResponse { list = [Shift, Pins] });
        public void GetGuild(string guildId, NetworkCallback callback) => Tell(callback, new GuildGetResponse { guild = Shift });
        /// <summary>
        /// Guild 4 lists Members as they are now; any other id gets 30 invented ones, pin-0 to
        /// pin-29, to match the count that Pins states.
        /// </summary>
        public void GetMembers(long guildId, NetworkCallback callback) =>
            Tell(callback, new GuildMembersResponse
            {
                list = [.. guildId == 4 ? Members.Select(member => new GuildInfo.Member(member.Key, member.Value)) : Enumerable.Range(0, Pins.memberCount).Select(i => new GuildInfo.Member($"pin-{i}", MEMBER))],
            });
        /// <summary>
        /// Answers that the name is taken, whatever the name; no test here founds a guild.
        /// </summary>
        public void Create(string name, GuildInfo.Icon icon, NetworkCallback callback) => callback(NetworkResult.Failure(ServerError.ERR_USED_NAME));

        /// <summary>
        /// Ignores the id and puts the player into Night Shift, even if Pins was asked for.
        /// </summary>
        public void Join(long guildId, NetworkCallback callback)
        {
            Join(Me, MEMBER);
            Tell(callback, new GuildJoinResponse { guild = Shift, role = MEMBER });
        }

        /// <summary>
        /// An unknown uid gets a response without a guild, which is how the game learns that the
        /// player has none.
        /// </summary>
        public void Status(string uid, NetworkCallback callback) =>
            Tell(callback, Members.TryGetValue(uid, out var role) ? new GuildStatusResponse { guild = Shift, role = role } : new GuildStatusResponse());

        public void Leave(NetworkCallback callback) => Tell(callback, new BaseResponse());
        public void Rename(long guildId, string name, NetworkCallback callback) => Tell(callback, new GuildCreateResponse());
        public void ChangeIcon(GuildInfo.Icon icon, long guildId, NetworkCallback callback) => Tell(callback, new BaseResponse());

        /// <summary>
        /// KICK is stored as no role but removes the member. MASTER also turns the player into a
        /// MEMBER, so that one master remains: with the player as MASTER and Thimblina as MEMBER,
        /// handing over swaps the two.
        /// </summary>
        public void ChangeRole(long guildId, string playerId, GuildInfo.Role newRole, NetworkCallback callback)
        {
            if (newRole == KICK) Members.Remove(playerId);
            else Members[playerId] = newRole;
            if (newRole == MASTER) Members[Me] = MEMBER;
            Tell(callback, new GuildChangeRoleResponse { member = new(playerId, newRole) });
        }

        public void Announce(string announcement, long guildId, NetworkCallback callback) => Tell(callback, new BaseResponse());
        public void Settings(GuildInfo.Settings settings, long guildId, NetworkCallback callback) => Tell(callback, new BaseResponse());
        public void CancelApplication(long guildId, long applicationId, NetworkCallback callback) => Tell(callback, new BaseResponse());
        /// <summary>
        /// Hands out a copy, so that removing applicants later does not change a list the game
        /// already holds.
        /// </summary>
        public void GetApplications(long guildId, NetworkCallback callback) => Tell(callback, new GuildApplicationResponse { playerIds = [.. Applicants] });

        public void UpdateApplications(long guildId, List<string> ids, bool accept, NetworkCallback callback)
        {
            // Remove both takes the id out and tells whether it was there, so ids that never
            // applied are skipped. Without accept, the applicant is dropped and does not join.
            foreach (var id in ids.Where(Applicants.Remove))
                if (accept) Join(id, MEMBER);
            Tell(callback, new GuildUpdateApplicationResponse { guild = Shift });
        }

        public void GetHistory(long guildId, NetworkCallback callback) => Tell(callback, new LeaderboardHistoryResponse
        {
            list = [new() { key = "1_1", eventId = 2, endTime = Days(-9), score = 70 }, new() { key = "1_2", eventId = 2, endTime = Days(1), score = 1200, rank = 3 }, new() { key = "1_2", eventId = 2, endTime = Days(-1), score = 5 }],
        });

        public void GetContributions(long guildId, string key, NetworkCallback callback) =>
            Tell(callback, new LeaderboardContributionResponse { list = [(Me, 300), (Clover, 900)] });

        /// <summary>
        /// Milliseconds in server time; negative days lie in the past, so Days(-9) ended nine days
        /// ago.
        /// </summary>
        static long Days(int days) => TimeSyncManager.GetCurrentServerTime() + days * TimeUnit.DAY_IN_MS;

        /// <summary>
        /// A letter without a playerId succeeds; one to a named player fails once he is no longer
        /// in Members.
        /// </summary>
        public void Message(long guildId, string? playerId, string title, string content, NetworkCallback callback) =>
            callback(playerId is null || Members.ContainsKey(playerId) ? new NetworkResult(new BaseResponse()) : NetworkResult.Failure(ServerError.ERR_MEMBER_NOT_FOUND));
    }
}
