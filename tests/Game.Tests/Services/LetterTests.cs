/*
 * Follows letters from the player's days and deeds into the inbox and across restarts. Each test
 * has its own preferences file in a temporary folder, and ComeBack begins a new game on that file
 * at a later or earlier time, so that only what was stored survives. Titles makes the inbox take
 * in what is due and lists the title keys. A test therefore does a deed, saves if the deed must
 * outlast the restart, comes back and looks.
 */
namespace TinAndThread.Tests;

public sealed class LetterTests : IDisposable
{
    static readonly TimeSpan day = TimeSpan.FromDays(1);

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("letters-");
    PlayedGame game;
    /// <summary>
    /// Counts from the first start and not from the last visit, so ComeBack adds to it, and a
    /// negative step turns the clock back.
    /// </summary>
    TimeSpan passed;

    public LetterTests() => game = Start();

    /// <summary>
    /// xUnit calls this after each test, so no saved game reaches the next one.
    /// </summary>
    public void Dispose() => folder.Delete(recursive: true);

    string FilePath => Path.Combine(folder.FullName, "preferences.json");
    /// <summary>
    /// Asked of the current game each time, because ComeBack replaces the game and its inbox with
    /// it.
    /// </summary>
    Inbox Inbox => game.User.GetInbox();
    long Marbles => game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.HARD);

    PlayedGame Start() => PlayedGame.Begin(new Preferences(FilePath), passed);

    void ComeBack(TimeSpan after)
    {
        passed += after;
        game = Start();
    }

    /// <summary>
    /// Both calls run at once, and their order matters: what is due is worked out before the
    /// messages are loaded. Only the Select waits until it is read. A title that is not made of
    /// keys shows up as null.
    /// </summary>
    IEnumerable<string?> Titles()
    {
        Inbox.CheckUpdateStats();
        Inbox.LoadNotifications();
        return Inbox.messages.Values.Select(message => (message.titleLoca as Message.LocaKeys)?.key);
    }

    [Fact]
    public void TheFirstEveningIsFollowedByAGiftThatIsTakenOnce()
    {
        Assert.Empty(Titles());
        ComeBack(day);
        // The letter counts as unread from loading alone, before Titles has asked for anything.
        Assert.Equal(1, Inbox.numUnRead);
        Assert.Equal(["LETTER_FIRST_EVENING"], Titles());
        var held = Marbles;
        var gift = Assert.IsType<GiftMessage>(Inbox.messages.Values.Single());

        // Assert.False serves as the callback, so a reported error fails the test.
        Inbox.CollectRewards(gift, Assert.False);
        Assert.Equal((held + 50, 0, Message.State.COLLECTED), (Marbles, Inbox.numUnRead, gift.state));

        // Even when the file of the messages was lost with the marks in it.
        File.Delete(Inbox.GetInboxFileName()!);
        ComeBack(day);
        Assert.Equal(["LETTER_FIRST_EVENING"], Titles());
        Assert.Equal((0, Message.State.COLLECTED), (Inbox.numUnRead, Inbox.messages.Values.Single().state));
        // Collects once more by id. The gift was already taken, so the 50 marbles must not be paid
        // again.
        Inbox.CollectRewards([gift.id], null);
        Assert.Equal(held + 50, Marbles);

        ComeBack(30 * day);
        Assert.DoesNotContain("LETTER_FIRST_EVENING", Titles());
    }

    [Fact]
    public void ALetterAlsoComesToWhoeverStaysAtHomeOvernight()
    {
        // There is no restart here: the clock moves on a day, and a hundred short steps give the
        // running world time to notice.
        game.Wait(day);
        for (var frame = 0; frame < 100; frame++) game.World.Step(0.02);
        Assert.Equal(1, Inbox.numUnRead);
    }

    [Fact]
    public void ALordsLetterWaitsWhenThePlayerComesHome()
    {
        game.Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.Letters.First(letter => letter.battle is not null).battle!, 3, []);
        Assert.Equal(["LETTER_CAN_KING"], Titles());
    }

    [Fact]
    public void ALordWhoFallsAfterMidnightDidNotWriteTheDayBefore()
    {
        ComeBack(TimeSpan.FromHours(14.5));
        game.Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.Letters.First(letter => letter.battle is not null).battle!, 3, []);
        Assert.Contains("LETTER_CAN_KING", Titles());
        // The win came after midnight, so the letter must bear today's date and not that of the
        // evening before.
        Assert.Equal(new DateTime(TickSpan.Now).Date, new DateTime(Inbox.messages.Values.Last().sentAt).Date);
    }

    [Fact]
    public void RookWritesFromTheTopOfATower()
    {
        var tower = GameDataManager.Current!.Letters.First(letter => letter.climbs.Count > 0).climbs[1];
        // Wins each floor but the top one, which must not be enough even after a day has passed.
        foreach (var floor in tower.GetBattleDatas().SkipLast(1)) game.Player.GetBattleHistoryManager().FinishBattle(floor!, 3, []);
        game.User.SaveLocally();
        ComeBack(day);
        Assert.DoesNotContain("LETTER_ROOK", Titles());

        game.Player.GetBattleHistoryManager().FinishBattle(tower.GetBattleDatas()[^1]!, 3, []);
        game.User.SaveLocally();
        ComeBack(day);
        Assert.Contains("LETTER_ROOK", Titles());
    }

    [Fact]
    public void WhatWasWrittenOnAWrongDateDoesNotWaitForIt()
    {
        // The letter is sent nine days ahead and read after the clock has gone back, so its date
        // then lies in the future. It must be shown all the same.
        ComeBack(9 * day);
        LetterService.Send(new() { title = "LETTER_ARENA" }, []);
        game.User.SaveLocally();
        ComeBack(-9 * day);
        Assert.Contains("LETTER_ARENA", Titles());
    }

    [Fact]
    public void AfterALongAbsenceLettersStillTakeTheirTime()
    {
        ComeBack(40 * day);
        // Picks a letter that takes more than one evening. The 40 days passed before the win, so
        // they must not count towards the wait, which is over two days later.
        game.Player.GetBattleHistoryManager().FinishBattle(GameDataManager.Current!.Letters.First(letter => letter.evenings > 1).battle!, 3, []);
        Assert.DoesNotContain("LETTER_MOTH_QUEEN", Titles());
        game.User.SaveLocally();
        ComeBack(2 * day);
        Assert.Contains("LETTER_MOTH_QUEEN", Titles());
        Assert.DoesNotContain("LETTER_LIT_WINDOW", Titles());
    }

    [Fact]
    public void WhoeverStaysAwayForAWeekIsMissedEachTime()
    {
        for (var times = 1; times < 3; times++)
        {
            ComeBack(7 * day);
            // The letter of the first absence is still there after the second, so the count goes
            // from 1 to 2.
            Assert.Equal(times, Titles().Count(title => title == "LETTER_WEEK_AWAY"));
            game.User.SaveLocally();
        }
    }

    [Fact]
    public void AnyModeSendsWhatItsPlayerHasWon()
    {
        Loot marbles = new() { lootData = new SimpleLootData { itemData = GameDataManager.Current!.GetCurrencyItemData(CurrencyEnum.HARD)!, quantity = 40 } };
        var held = Marbles;
        // The "12" is an input for the title's text and has to come back from the saved letter as
        // its only input.
        LetterService.Send(new() { title = "LETTER_ARENA", content = "LETTER_ARENA_TEXT", sender = "tin-judges" }, [marbles], "12");
        game.User.SaveLocally();
        Assert.Equal(1, Inbox.numUnRead);

        // No time passes, so the restart alone shows that letter and reward were stored.
        ComeBack(TimeSpan.Zero);
        Assert.Equal(["LETTER_ARENA"], Titles());
        Assert.Equal("12", ((Message.LocaKeys)Inbox.messages.Values.Single().titleLoca!).inputs!.Single().key);
        Inbox.CollectAllRewards(Assert.False);
        Inbox.DeleteAllNotifications(Assert.False);
        // Another restart shows that the payment lasts and that the deleted letter does not
        // return.
        ComeBack(TimeSpan.Zero);
        Assert.Equal(held + 40, Marbles);
        Assert.Empty(Titles());
    }

    /// <summary>Letters are written while an account loads.</summary>
    [Fact]
    public void NeitherALetterLeftToChanceNorOneThatCannotBeWrittenCostsAnAccount()
    {
        // Kept at hand because the test changes this data and must give the same object to the
        // second game.
        var (data, account) = (GameDataManager.Current!, game.User.GetGameAccountId());
        var marbles = data.GetCurrencyItemData(CurrencyEnum.HARD)!;
        var outcome = new NormalLootGroupData { itemData = marbles, quantity = 7, weight = 1 };
        // Three kinds of loot that are rolled: a range from 20 to 30, a group with one outcome and
        // a group within a group. Each must become a thing in the letter.
        LootData[] chances =
        [
            new AverageLootData { itemData = marbles, min = 20, max = 30 }, new SpecifiedLootData { lootGroupDatas = [outcome] },
            new NestedLootData { lootGroupData = new() { lootGroupDataPairs = [new() { lootGroupData = outcome, weight = 1 }] } },
        ];
        var lord = data.Letters.Single(static letter => letter.AssetName == "letter-can-king");
        lord.loots = [.. chances.Select(static chance => new Loot { lootData = chance })];
        // A loot without an item cannot be written into a letter.
        data.Letters.Single(static letter => letter.AssetName == "letter-week-away").loots = [new() { lootData = new SimpleLootData() }];

        game.Player.GetBattleHistoryManager().FinishBattle(lord.battle!, 3, []);
        game.User.SaveLocally();

        // Begins directly and not through ComeBack, which would not pass on the changed data.
        game = PlayedGame.Begin(game.Preferences, 7 * day, data);
        Assert.Equal(account, game.User.GetGameAccountId());
        // Seven days away would bring LETTER_WEEK_AWAY too. It is left out because of its broken
        // loot, while the other letters and the account come through.
        Assert.Equal(["LETTER_FIRST_EVENING", "LETTER_CAN_KING"], Titles());
        var gift = Assert.IsType<GiftMessage>(Inbox.messages.Values.Last());
        Assert.Equal(3, gift.receivables!.Count);
        var held = Marbles;
        Inbox.CollectRewards(gift, Assert.False);
        // The expected sum is taken from the letter itself, since the range may have given
        // anything from 20 to 30.
        Assert.Equal(held + gift.receivables.Sum(static thing => thing.quantity), Marbles);
    }

    [Theory]
    [InlineData(3, 3)]
    [InlineData(0, 2)]
    public void ALetterStaysAsLongAsItOrElseTheGameSays(int written, int days)
    {
        GameDataManager.Current!.hourAutoExpire = 48;
        LetterService.Send(new() { title = "LETTER_ARENA", expirationDays = written }, []);
        Assert.Equal(["LETTER_ARENA"], Titles());
        // With nothing written on the letter, the game's 48 hours apply, which are 2 days. The
        // lower bound leaves a tenth of a day for time spent since sending, so 0 must give between
        // 1.9 and 2 days.
        Assert.InRange(Inbox.messages.Values.Single().GetRemainingTime(), (days - 0.1) * TimeUnit.DAY_IN_MS, days * TimeUnit.DAY_IN_MS);
    }

    [Fact]
    public void AFileThatTheDiskRefusesIsWrittenAsSoonAsItAllows()
    {
        // SaveLocal is called only once below, so the later writing must come from what runs while
        // the game waits.
        game.World.Scenes.Keep(new SceneObject("Watch", new SavingWatch()));
        // A directory with the name of the new file keeps that file from being created, which
        // stands for a disk that refuses.
        var obstacle = Directory.CreateDirectory(Inbox.GetInboxFileName() + ".new");
        Inbox.messages[7] = new Message { id = 7, sentAt = TickSpan.Now };
        Inbox.SaveLocal();
        game.Wait(TimeSpan.FromSeconds(5));
        Assert.True(Inbox.IsUnsaved);

        obstacle.Delete();
        game.Wait(TimeSpan.FromSeconds(5));
        Assert.False(Inbox.IsUnsaved);
        // A second inbox reads from the disk, so finding message 7 proves the file and not the
        // memory.
        var inbox = new Inbox();
        inbox.LoadLocal();
        Assert.Equal([7], inbox.messages.Keys);
    }
}
