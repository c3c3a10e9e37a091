/*
 * Tests how a player's account is saved, read back after a new start, repaired after damage and
 * cleared by a logout. PlayedGame.Begin starts a game, and passing it the Preferences of an
 * earlier one plays a restart on the same stored data. Whatever should survive must therefore be
 * written with SaveLocally first. Damage is done on two levels: to the bytes of the preferences
 * file and its ".previous" copy, and to the account text kept inside the preferences. In both
 * cases the game is expected to fall back on the save before, and to begin a new account only when
 * that one is unreadable too.
 */
using Newtonsoft.Json.Linq;

namespace TinAndThread.Tests;

public sealed class AccountTests : IDisposable
{
    /// <summary>
    /// A new folder for each test case, since xUnit makes a new instance each time. Dispose removes
    /// it with all it holds.
    /// </summary>
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("player-");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void WhatAPlayerGainsIsThereAfterTheNextStart()
    {
        var game = PlayedGame.Begin();
        var unit = GameDataManager.Current!.GetPlayableUnitDataList().Values.First();
        var shard = GameDataManager.Current.GetRegistryItemData().Records.First(item => item.itemType == ItemType.SHARD);
        game.Player.GetUnitManager().CreateUnitConfig(unit).level = 7;
        // Each change carries the new total, and that total is stored: gold ends at 740, not at
        // 500 plus 740.
        game.Player.UpdateChanges(
            [
                new CurrencyChangeTracer { changeType = ChangeType.Currency, currencyType = (int)CurrencyEnum.GOLD, oldValue = 500, newValue = 740 },
                new ItemChangeTracer { changeType = ChangeType.Item, itemType = (int)ItemType.SHARD, itemId = shard.internalId, newValue = 12 },
                new CurrencyChangeTracer { changeType = ChangeType.Level, oldValue = 1, newValue = 3 },
                new QuantityChangeTracer { changeType = ChangeType.VipLevel, newValue = 1 },
            ],
            ReceivableSourceEnum.BATTLE, false);
        game.Player.SetName("Thimble");
        game.Player.ProfilePicture = 4;
        // Each number differs from the others, so two fields swapped while saving or loading would
        // show in the last assertion.
        game.Player.GetAccountShopManager().Update(5, new AccountShopScheduledRecord { count = 2, eventId = 9, endTimeTick = 900, adsRecord = new() { currentCount = 3 } });
        TutorialManager.GetInstance()!.SaveState("first-words");
        game.User.SaveLocally();
        // Taken before the restart, to be compared after it. The creation time must stay the same
        // although the next start is a day later.
        var (id, uid, created) = (game.User.GetGameAccountId(), game.Player.GetAccountId(), game.Player.CreationTime);

        var again = PlayedGame.Begin(game.Preferences, later: TimeSpan.FromDays(1));

        Assert.True(again.User.IsAccountLoaded());
        Assert.Equal((id, uid, created), (again.User.GetGameAccountId(), again.Player.GetAccountId(), again.Player.CreationTime));
        Assert.Equal(("Thimble", 3, 4, 1), (again.Player.GetName(), again.Player.GetLevel(), again.Player.ProfilePicture, again.Player.VipManager.lvl));
        Assert.Equal(740, again.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD));
        Assert.Equal(12, again.Player.GetInventoryManager().GetQuantityOfItem(shard));
        Assert.Equal(7, again.Player.GetUnitManager().GetUnitConfig(unit)!.level);
        Assert.True(TutorialManager.GetInstance()!.IsFinished("first-words"));
        // IsType accepts only the exact type, so the record must come back as the scheduled kind
        // and not as a more general one.
        var bought = Assert.IsType<AccountShopScheduledRecord>(again.Player.GetAccountShopManager().GetShopRecord(5));
        Assert.Equal((2, 9, 900, 3), (bought.count, bought.eventId, bought.endTimeTick, bought.adsRecord!.currentCount));
    }

    [Fact]
    public void AFileCutOffAnywhereLeadsBackToAPlayableGame()
    {
        var path = Path.Combine(folder.FullName, "preferences.json");
        var game = PlayedGame.Begin(new Preferences(path));
        var uid = game.Player.GetAccountId();
        game.Player.SetName("Thimble");
        game.User.SaveLocally();
        // The second save makes the ".previous" copy hold the named account as well, which is what
        // the damaged starts below must fall back on.
        game.User.SaveLocally();
        var (whole, previous) = (File.ReadAllBytes(path), File.ReadAllBytes(path + ".previous"));
        var noise = new byte[whole.Length];
        // A fixed seed gives the same noise for the same length.
        new Random(1).NextBytes(noise);

        // An empty file, pure noise and twelve cuts. Part 11 is the longest, so of 1200 bytes at
        // most 1100 are kept and the whole file is never among them.
        byte[][] damaged = [[], noise, .. Enumerable.Range(0, 12).Select(part => whole[..(whole.Length * part / 12)])];
        foreach (var content in damaged)
        {
            File.WriteAllBytes(path, content);
            // Both files are put back in each round, because the start in the round before may
            // have written to them.
            File.WriteAllBytes(path + ".previous", previous);
            var again = PlayedGame.Begin(new Preferences(path));
            Assert.True(again.User.IsAccountLoaded());
            Assert.Equal((uid, "Thimble"), (again.Player.GetAccountId(), again.Player.GetName()));
        }
    }

    [Fact]
    public void NoDamageWithinAnAccountStopsTheGame()
    {
        var game = PlayedGame.Begin();
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        // The tower, castle, unit and shop record are there to put more kinds of data into the
        // save, so that the damage below meets them too.
        game.Player.GetIdleManager().AddTower(1);
        game.Player.GetCastleHistoryManager().StartCastle(1, () => { });
        game.Player.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList().Values.First());
        game.Player.GetAccountShopManager().Update(5, new AccountShopScheduledRecord { adsRecord = new() });
        game.User.SaveLocally();
        var whole = UserHelper.GetAccountLocalSave();
        const string noise = "09-,.\"{}[]:aZ ";
        for (var i = 0; i < whole.Length; i++)
        {
            // No beginning of a save, the empty one included, may pass for an account: a cut text
            // must give null, not a half-filled player.
            Assert.Null(AccountJson.Read(whole[..i]));
            // Exactly one character is replaced and the length stays. Text that no longer reads
            // gives null and is skipped. If it still reads, the loop goes on to load it.
            if (AccountJson.Read(whole[..i] + noise[i * 7 % noise.Length] + whole[(i + 1)..]) is not { } account) continue;
            // Clears what the round before loaded. There is no assertion after Load: an exception
            // from it is what fails the test.
            game.Player.Reset();
            game.Player.Load(account.player!);
        }
    }

    [Theory]
    [InlineData("\"tier\":0")]
    [InlineData("\"lvl\":0")]
    [InlineData("\"lastCollected\":0")]
    public void AValueBelowItsRangeStopsNobody(string value)
    {
        var game = PlayedGame.Begin();
        var uid = game.Player.GetAccountId();
        // The new unit's tier is among the values to be damaged, so a unit has to exist before the
        // save.
        game.Player.GetUnitManager().CreateUnitConfig(GameDataManager.Current!.GetPlayableUnitDataList().Values.First());
        game.User.SaveLocally();
        var save = UserHelper.GetAccountLocalSave();
        // Without this check a renamed field would leave the text unchanged, and the test would
        // pass without testing anything.
        Assert.Contains(value, save);
        // Turns for example "tier":0 into "tier":-1 wherever it occurs. The text remains valid
        // JSON, so this is about values out of range and not about broken text.
        UserHelper.SaveAccountLocally(save.Replace(value, value.Replace("0", "-1")));
        // Stores the changed text a second time, so that no unchanged save is left to fall back
        // on. The same uid below then shows that the changed account itself was loaded.
        UserHelper.SaveAccountLocally(UserHelper.GetAccountLocalSave());
        var again = PlayedGame.Begin(game.Preferences);
        Assert.Equal(uid, again.Player.GetAccountId());
        Assert.NotEmpty(again.Player.GetUnitManager().GetUnitList());
        Assert.Empty(again.World.Log.Errors);
    }

    /// <summary>The document itself is damaged, in the newest save or in both.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("noise")]
    [InlineData("""{ "player": { "level": "high" } }""")]
    [InlineData("{}")]
    [InlineData("""{ "player": { "unitInventory": { "content": [null] } } }""")]
    public void AnUnreadableAccountGivesWayToTheOneBefore(string damaged)
    {
        const string name = "Thimble";
        var game = PlayedGame.Begin();
        var uid = game.Player.GetAccountId();
        game.Player.SetName(name);
        game.User.SaveLocally();
        // Becomes the newest save and moves the good one back by one place. Valid JSON can count
        // as unreadable too: "{}" has no player, and a unit list with a null in it is refused as a
        // whole.
        UserHelper.SaveAccountLocally(damaged);

        var again = PlayedGame.Begin(game.Preferences);
        Assert.Equal((uid, name), (again.Player.GetAccountId(), again.Player.GetName()));

        // The damaged one must not push the good one out.
        again.User.SaveLocally();
        UserHelper.SaveAccountLocally(damaged);
        Assert.Equal(name, PlayedGame.Begin(game.Preferences).Player.GetName());

        // Two damaged saves in a row leave no good one, so the next start has to make a new
        // account with another uid.
        UserHelper.SaveAccountLocally(damaged);
        UserHelper.SaveAccountLocally(damaged);
        var fresh = PlayedGame.Begin(game.Preferences);
        Assert.True(fresh.User.IsAccountLoaded());
        Assert.NotEqual(uid, fresh.Player.GetAccountId());
    }

    [Fact]
    public void AfterALogoutNothingOfThePlayerIsLeft()
    {
        var game = PlayedGame.Begin();
        var (id, uid) = (game.User.GetGameAccountId(), game.Player.GetAccountId());
        // Gives several managers something to forget. Each of these values is checked again after
        // the logout.
        game.Player.UpdateBoost(3, new());
        game.Player.RefreshItemManager.Update(4, new() { count = 2 });
        game.Player.VipManager.UpdateLvl(1);
        game.Player.GetCurrencyManager().SetCurrency(CurrencyEnum.GOLD, 9999, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.MISSION, false);
        TutorialManager.GetInstance()!.SaveState("first-words");
        game.User.SaveLocally();
        // The language belongs to the device and not to the player, so it is the one setting here
        // that must outlive the logout.
        UserHelper.SetLang("fr");

        game.User.Logout(forceSplash: true);
        Assert.False(game.User.IsAccountLoaded());
        // Logout leaves no account loaded. Only this call makes the new one, which starts with 500
        // gold.
        game.User.CheckAccount();

        Assert.True(game.User.IsAccountLoaded());
        Assert.NotEqual(id, game.User.GetGameAccountId());
        Assert.NotEqual(uid, game.Player.GetAccountId());
        Assert.Null(game.Player.GetBoost(3));
        Assert.Empty(game.Player.RefreshItemManager.stateMap);
        Assert.Equal(0, game.Player.VipManager.lvl);
        Assert.Equal(500, game.Player.GetCurrencyManager().GetVisualCurrency(CurrencyEnum.GOLD));
        Assert.False(TutorialManager.GetInstance()!.IsFinished("first-words"));
        Assert.Equal("fr", UserHelper.GetLang());
    }

    [Fact]
    public void SavedUnitsKeepTheirForm()
    {
        var account = new Account
        {
            player = new()
            {
                unitInventory = new() { content = [new(8, 2, 30, 1, [SlotType.LEGS]) { battleCount = 5 }, new AccountCastlePlayerUnit(40, CastleUnitType.MERCENARY) { id = 9, level = 12 }] },
            },
        };
        // The exact text is compared, because field names and numbers are the stored format:
        // changing them would make existing saves unreadable. battleCount is stored as
        // battlePlayed, and the slot LEGS as 2.
        var units = JObject.Parse(AccountJson.Write(account))["player"]!["unitInventory"]!["content"]!;
        Assert.Equal("""{"id":8,"tier":1,"battlePlayed":5,"equippedSlots":[2],"starLevel":2,"level":30}""", units[0]!.ToString(Newtonsoft.Json.Formatting.None));
        // The castle unit is written without starLevel and level, even though a level of 12 was
        // set.
        Assert.Equal("""{"id":9,"tier":0,"battlePlayed":0,"equippedSlots":[],"unitType":1,"currentHp":40.0}""", units[1]!.ToString(Newtonsoft.Json.Formatting.None));
        // Text after the end of the document must not keep the account from being read.
        var read = AccountJson.Read(AccountJson.Write(account) + " and more")!.player!.unitInventory!.content[0];
        Assert.Equal((8, 2, 30, 1, 5), (read.id, read.starLevel, read.level, read.tier, read.battleCount));
        Assert.Equal([SlotType.LEGS], read.equippedSlots);
    }

    [Fact]
    public void ANewItemShowsItsGainOnceAndWhenItsScreenIsThrough()
    {
        var items = PlayedGame.Begin().Player.GetInventoryManager();
        var shard = GameDataManager.Current!.GetRegistryItemData().Records.First(item => item.itemType == ItemType.SHARD);
        // The real quantity rises at once, while the one shown stays at 0 until the second source,
        // MISSION, is released.
        items.UpdateItem(ItemType.SHARD, shard.internalId, 8, false, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.MISSION);
        var stack = items.itemInventories[(int)ItemType.SHARD].content.Single();
        Assert.Equal((8, 8, 0), (stack.quantity, stack.total, stack.visualQuantity));
        UserInfo.Get()!.ForceReceiveSource(ReceivableSourceEnum.MISSION);
        // Releasing the source again must not add the gain twice: the stack shows 8, not 16.
        UserInfo.Get()!.ForceReceiveSource(ReceivableSourceEnum.MISSION);
        Assert.Equal(8, stack.visualQuantity);
    }

    [Fact]
    public void FeatureNewsComeAfterAllChangesOfAnAnswer()
    {
        var game = PlayedGame.Begin();
        var seen = new List<long>();
        // Notes the gold at the moment the news arrives, which tells whether the other changes
        // were already applied.
        NotificationManager.GetInstance()!.AddListener(Notification.Type.FEATURE_UNLOCK_ITEM, _ => seen.Add(game.Player.GetCurrencyManager().GetCurrency(CurrencyEnum.GOLD)));
        var unlock = new ItemChangeTracer { changeType = ChangeType.Item, itemType = (int)ItemType.FEATURE_UNLOCK, itemId = 5, newValue = 1 };
        var gain = new CurrencyChangeTracer { changeType = ChangeType.Currency, currencyType = (int)CurrencyEnum.GOLD, oldValue = 500, newValue = 600 };
        // The unlock stands before the gain on purpose. If the news were sent while the list is
        // worked through, the listener would see 500 instead of 600. The single entry also shows
        // that it is sent once.
        game.Player.TakeLoots(new() { changes = [unlock, gain, new() { changeType = 10 }] }, null, false);
        Assert.Equal([600], seen);
    }
}
