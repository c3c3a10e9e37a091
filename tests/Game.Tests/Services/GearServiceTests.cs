/*
 * Equips, crafts, fuses and crushes gear in a freshly begun game and checks that a request is
 * carried out whole or changes nothing. Have sets the stock, then Equip, Craft, Fuse and Crush ask
 * the network helpers, and Answer turns the callback into an error key, with null for success. One
 * unit, toy, wears the pieces. Where it matters that a result lasts, a second game is begun on the
 * same preferences and compared.
 */
namespace TinAndThread.Tests;

/// <summary>What becomes of pieces: all of it or nothing, and for good.</summary>
public class GearServiceTests
{
    readonly PlayedGame game = PlayedGame.Begin();
    readonly PlayableUnitConfig toy;

    /// <summary>
    /// The 1 is a key of the unit table, not a position. The unit is created only if the player
    /// does not own it yet.
    /// </summary>
    public GearServiceTests() => toy = game.Player.GetUnitManager().GetUnitConfig(Data.GetPlayableUnitDataList()[1]) ?? game.Player.GetUnitManager().CreateUnitConfig(Data.GetPlayableUnitDataList()[1]);

    static GameDataManager Data => GameDataManager.Current!;
    static GearData Gear(string name) => (GearData)Item(name);
    static ItemData Item(string name) => Data.GetItemDataList().Values.First(item => item.AssetName == name);
    string Saved => UserHelper.GetAccountLocalSave();

    /// <summary>
    /// Sets the amount held rather than adding to it. Currencies and other items are kept by
    /// different managers, hence the two ways.
    /// </summary>
    void Have(string name, long quantity)
    {
        if (Item(name) is CurrencyItemData money) game.Player.GetCurrencyManager().SetCurrency(money.currencyType, quantity, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        else game.Player.GetInventoryManager().UpdateItem(Item(name).itemType, Item(name).internalId, quantity, false, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT);
    }

    /// <summary>
    /// Gathers the answers in a list so that a request answered twice, or not before ask returns,
    /// fails here instead of passing unnoticed.
    /// </summary>
    static string? Answer(Action<NetworkCallback> ask)
    {
        var answers = new List<NetworkResult?>();
        ask(answers.Add);
        return Assert.Single(answers)!.error;
    }

    string? Equip(string gear) => Answer(callback => UnitNetworkHelper.EquipGear(new(toy.unitData!.internalId, Gear(gear).internalId), callback));
    static string? Craft(string gear) => Answer(callback => UnitNetworkHelper.CraftGear(new(Gear(gear).internalId), callback));
    /// <summary>
    /// Names only the unit, because fusing uses up what it wears.
    /// </summary>
    string? Fuse() => Answer(callback => UnitNetworkHelper.MergeGear(new(toy.unitData!.internalId), callback));
    static string? Crush(string item, long quantity) => Answer(callback => CrushNetworkHelper.Crush(new(Item(item).internalId, quantity), callback));

    /// <summary>From bare hands to the second tier, as a player goes.</summary>
    [Fact]
    public void AFullTierBecomesTheNextAndKeepsItsStrength()
    {
        toy.UpdateStats(10, 96, 0, [], 0);
        var (attack, health, power) = (toy.GetAttack(), toy.GetHealth(), toy.GetPower());
        string[] found = ["thimble-helm", "button-mail", "peg-gauntlets", "cork-boots"];
        foreach (var name in found)
        {
            Have(name, 1);
            Assert.Null(Equip(name));
            // An equipped piece leaves the inventory; the one that was held is now on the unit.
            Assert.Equal(0, Item(name).GetQuantity());
        }
        // Four pieces are not a full set. The fifth, the compass, has to be crafted first.
        Assert.Equal("GEAR_FUSE_EQUIP_NOTIFICATION", Fuse());
        Have("needle-and-thread", 4);
        Have("gold", 22_000);
        Have("stuffing", 70);
        Assert.Null(Craft("pocket-compass"));
        // The recipe took 3 of 4 needles, 2,000 of 22,000 gold and 20 of 70 stuffing, and left one
        // compass.
        Assert.Equal((1, 1, 20_000, 50), (Item("needle-and-thread").GetQuantity(), Item("pocket-compass").GetQuantity(), Item("gold").GetQuantity(), Item("stuffing").GetQuantity()));
        Assert.Null(Equip("pocket-compass"));
        string[] worn = [.. found, "pocket-compass"];
        Assert.Equal((attack + worn.Sum(name => Gear(name).atkBonus), health + worn.Sum(name => Gear(name).hpBonus)), (toy.GetAttack(), toy.GetHealth()));
        Assert.True(toy.GetPower() > power);

        // Taken before fusing, because the slots are emptied by it while attack and health must
        // stay as they were.
        var dressed = (toy.GetAttack(), toy.GetHealth());
        Assert.Null(Fuse());
        // Fusing costs the 20,000 gold and 50 stuffing that were left, so both end at exactly
        // zero.
        Assert.Equal((1, 0, 0L, 0L), (toy.tier, toy.equippedSlots.Count, Item("gold").GetQuantity(), Item("stuffing").GetQuantity()));
        // No save is asked for here, so the fusion itself must have stored the new tier and the
        // strength that came with it.
        var again = PlayedGame.Begin(game.Preferences).Player.GetUnitManager().GetUnitConfig(toy.unitData!)!;
        Assert.Equal((1, dressed), (again.tier, (again.GetAttack(), again.GetHealth())));
    }

    [Theory]
    [InlineData("a piece that is not there", "GEAR_ERROR_MISSING")]
    [InlineData("a piece of a later tier", "GEAR_ERROR_NO_PLACE")]
    [InlineData("a second one", "GEAR_ERROR_NO_PLACE")]
    [InlineData("a level too low", "GEAR_ERROR_LEVEL")]
    [InlineData("too few ingredients", "GEAR_ERROR_MISSING")]
    [InlineData("too little stuffing", "GEAR_ERROR_MISSING")]
    [InlineData("a tier too early", "GEAR_ERROR_LEVEL")]
    [InlineData("more than there is", "CRUSH_MACHINE_MISSING")]
    [InlineData("a crush without buttons", "CRUSH_MACHINE_MISSING")]
    [InlineData("nothing to crush", "CRUSH_MACHINE_ERROR")]
    [InlineData("money to crush", "CRUSH_MACHINE_ERROR")]
    public void WhatCannotBeDoneTakesNothing(string what, string error)
    {
        // The second argument is the level and the fourth the slots already filled. Each case
        // bends only what its name speaks of, so that no other refusal can come first.
        toy.UpdateStats(1, what == "a level too low" ? 3 : 40, 0, what == "a second one" ? [SlotType.HEAD] : [], 0);
        foreach (var name in new[] { "thimble-helm", "walnut-helm", "needle-and-thread" }) Have(name, 2);
        // One crush costs 10 gold, so 9 is just too little.
        Have("gold", what == "a crush without buttons" ? 9 : 5000);
        // The compass needs 3 needles and 20 stuffing. Either 2 needles meet 20 stuffing or 3
        // needles meet 19, so just one of the two is short.
        Have("stuffing", what == "too few ingredients" ? 20 : 19);
        if (what == "too little stuffing") Have("needle-and-thread", 3);
        // Saved before and after the request, so that the two texts also differ if a refused
        // request changed something only in memory.
        game.User.SaveLocally();
        var saved = Saved;
        // The last arm serves two cases: crushing 3 helms when 2 are held, and crushing 1 without
        // the gold for it.
        Assert.Equal(error, what switch
        {
            "a piece that is not there" => Equip("button-mail"),
            "a piece of a later tier" => Equip("walnut-helm"),
            "a second one" or "a level too low" => Equip("thimble-helm"),
            "too few ingredients" or "too little stuffing" => Craft("pocket-compass"),
            "a tier too early" => Fuse(),
            "nothing to crush" => Crush("thimble-helm", 0),
            "money to crush" => Crush("gold", 10),
            _ => Crush("thimble-helm", what == "more than there is" ? 3 : 1),
        });
        game.User.SaveLocally();
        Assert.Equal(saved, Saved);
    }

    [Fact]
    public void ListsOfMissionsCountWhatIsPutOnAndCrushed()
    {
        // The objectives have to be in the list before the deeds, which are counted as they
        // happen.
        Data.GetMissionListDataList()[1].missions.AddRange([new() { stepType = MissionObjectiveType.EQUIP_GEAR }, new() { stepType = MissionObjectiveType.CRUSH }]);
        toy.UpdateStats(10, 96, 0, [], 0);
        Have("thimble-helm", 3);
        Have("gold", 100);
        Assert.Null(Equip("thimble-helm"));
        Assert.Null(Crush("thimble-helm", 2));
        var missions = game.Player.GetMissionsStatusManager();
        // Two helms crushed in one go count as 1: the mission counts turns, not pieces.
        Assert.Equal((1, 1), (missions.GetCriteriaCurrentValue(1, MissionObjectiveType.EQUIP_GEAR, []), missions.GetCriteriaCurrentValue(1, MissionObjectiveType.CRUSH, [])));
    }

    /// <summary>One price for a turn of the crank, however much is in it.</summary>
    [Theory]
    [InlineData("wax-magus-shard", 12, 0, 12)]
    [InlineData("rag-witch-shard", 3, 0, 48)]
    [InlineData("walnut-helm", 5, 0, 30)]
    [InlineData("nut-knight-shard", 7, 0.25f, 8)]
    public void SparePiecesBecomeStuffing(string item, int quantity, float boost, int stuffing)
    {
        // Only the last row has a boost: 7 shards at one stuffing each make 7 × 1.25 = 8.75, which
        // is cut to 8.
        if (boost > 0)
        {
            Data.vipData.lvls = [new VipLevel { crushBoost = boost }];
            game.Player.VipManager.UpdateLvl(1);
        }
        // One more than is crushed, so that the piece left over shows that only the quantity asked
        // for was taken.
        Have(item, quantity + 1);
        Have("gold", 25);
        Have("stuffing", 0);
        Assert.Null(Crush(item, quantity));
        // Gold falls from 25 to 15 in each row, whether 3 pieces or 12 are crushed.
        Assert.Equal((1, 15, stuffing), (Item(item).GetQuantity(), Item("gold").GetQuantity(), Item("stuffing").GetQuantity()));
        Assert.Equal(1, PlayedGame.Begin(game.Preferences).Player.GetInventoryManager().crushTimes);
    }
}
