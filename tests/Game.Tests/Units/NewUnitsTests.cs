/*
 * Checks that a toy won in a battle, a purchase or an unlock is shown to the player once he is
 * home, and shown only once. The first test follows a single game from the victory through the
 * welcome screen back to the home page. The second ends the game before anything was shown and
 * starts it twice more. Its hosts share one Preferences object, which is the only thing handed
 * from one start to the next.
 */
namespace TinAndThread.Tests;

public sealed class NewUnitsTests
{
    [Fact]
    public void AToyThatJoinsInABattleIsWelcomedOnceThePlayerIsHome()
    {
        using var host = new HeadlessHost(GameWorld.Create(), 1920, 1080);
        GameServices.StartAtHome();
        var scenes = SceneFieldManager.GetInstance()!;
        Settle();
        FtueManager.GetInstance()!.isComplete = true;

        var battle = GameDataManager.Current!.GetBattleDataList().Values
            .First(battle => battle.mode == BattleModeEnum.NORMAL && battle.loots.Exists(loot => loot.lootData.GetFeatureItem()?.itemType == ItemType.UNIT));
        // A copy is taken before the win, because the new toy is found as the one that the later
        // list has and this one lacks.
        var before = UserInfo.Get()!.GetUnitManager().GetUnitListCopy();
        BattleSettlement.Win(new BattleLaunchConfig(battle, [], 1, () => true, null), 3, [1], [1]);
        var joined = UserInfo.Get()!.GetUnitManager().GetUnitList().Except(before).First();

        host.Until(() => scenes.GetCurrentMenu<MenuNewUnit>() is not null, "the new toy", 300);
        Settle();
        Assert.True(host.Shows(joined.unitData!.GetNameLoca()));

        // What it can do is told of the toy as it is, not as it may be one day.
        host.World.Scenes.All<SkillIcon>().ElementAt(1).OnClick();
        Settle();
        Assert.Equal(joined.unitData.GetActionSkill(1, 1), host.World.Scenes.All<SkillCard>().Single().Skill);
        MenuManager.GetInstance()!.ActivePopup!.Close();
        Settle();
        host.Press(Key.Back);
        // The home page alone is not enough: the manager must also have finished, or another
        // welcome could still follow.
        host.Until(() => scenes.GetCurrentMenu<Homepage>() is not null && !NewUnitsManager.GetInstance()!.IsRunning, "the home page", 600);
        Assert.Empty(host.World.Log.Errors);

        void Settle() => host.AwaitScreen();
    }

    /// <summary>Everything was his already; only nobody had told him.</summary>
    [Theory]
    [InlineData("a victory", "level", "toy")]
    [InlineData("a chest", "toy")]
    [InlineData("his pieces", "toy")]
    public void WhoeverClosesTheGameBeforeHeHasSeenWhatHeWonHearsOfItLater(string wonBy, params string[] told)
    {
        var preferences = new Preferences();
        using (var host = new HeadlessHost(GameWorld.Create(preferences: preferences)))
        {
            GameServices.StartAtHome();
            host.AwaitScreen();
            if (wonBy == "a victory") Win();
            else if (wonBy == "a chest") OpenChest();
            else Mend();
            // Long enough for the win to be booked, but too short for the welcome to open. The
            // assertion proves that nothing was shown before the host is disposed.
            host.RunSeconds(0.3f);
            Assert.Null(SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuNewUnit>());
        }
        // The first start must tell what was missed. The second must tell nothing, which proves
        // that the first one remembered it as told.
        for (var start = 0; start < 2; start++)
        {
            using var host = new HeadlessHost(GameWorld.Create(preferences: preferences));
            GameServices.StartAtHome();
            FtueManager.GetInstance()!.isComplete = true;
            // A screen that stays open over several of the twenty looks counts once, as this is a
            // set.
            var seen = new HashSet<string>();
            for (var second = 0; second < 20; second++)
            {
                host.RunSeconds(1);
                if (SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuNewUnit>() is not null) seen.Add("toy");
                if (MenuManager.GetInstance()!.ActivePopup is PopupLevelUp) seen.Add("level");
                // Back closes whatever covers the home page, so that the next message can come. On
                // the bare home page it is not pressed.
                if (SceneFieldManager.GetInstance()!.GetCurrentMenu<Homepage>() is null || MenuManager.GetInstance()!.IsPopupActive) host.Press(Key.Back);
            }
            Assert.Equal(start == 0 ? told : [], seen.Order());
        }

        static void Win()
        {
            var battle = GameDataManager.Current!.GetBattleDataList().Values.First(static battle => battle.mode == BattleModeEnum.NORMAL && battle.loots.Exists(static loot => loot.lootData.GetFeatureItem()?.itemType == ItemType.UNIT));
            // The added experience is what raises the player's level, so this win has two things
            // to tell and the other two ways have one.
            battle.loots = [.. battle.loots, new() { dropType = Loot.DropType.COMBINED, lootData = new SimpleLootData { itemData = GameDataManager.Current.GetCurrencyItemData(CurrencyEnum.PLAYER_XP)!, quantity = 1000 } }];
            BattleSettlement.Win(new(battle, [], 1, static () => true, null), 3, [1], [1]);
        }

        static void OpenChest()
        {
            var chest = GameDataManager.Current!.GetShopDataList().Values.First(static offer => offer.AssetName == "golden-chest");
            // A free offer is confirmed without the player having to own any currency.
            chest.costConfig = new VirtualCurrencyConfig { isFree = true };
            new ShopPurchase(chest, chest.FindSection(), "SHOP").OnPurchaseConfirmed();
        }

        static void Mend()
        {
            // The toy must have pieces of its own and must not be owned yet, or there would be
            // nothing to unlock and nobody to welcome.
            var toy = GameDataManager.Current!.GetPlayableUnitDataList().Values.First(static toy => toy is { hideInUnitList: false, ShardItem: not null } && !UserInfo.Get()!.GetUnitManager().HasUnit(toy.internalId));
            UserInfo.Get()!.GetInventoryManager().UpdateItem(ItemType.SHARD, toy.ShardItem!.internalId, 500, false, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT);
            UnitNetworkHelper.UnlockUnit(new(toy.internalId), static result => Assert.Null(result!.error));
        }
    }
}
