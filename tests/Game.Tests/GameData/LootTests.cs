/*
 * Checks how nested loot trees pick a group and report chances, how loots compare, and how boosts
 * and prices come out. The helpers build small groups and trees around one shared gold item, so
 * the expected chances can be worked out by hand from the weights. The pick depends on chance;
 * SeedFor steers it through the static state of RandomHelper, so it has to run right before the
 * pick.
 */
using BattleLib;

namespace TinAndThread.Tests;

public class LootTests
{
    static readonly CurrencyItemData gold = new() { internalId = 1, nameLoca = "GOLD", txtSprite = "gold" };
    static readonly EventItemData star = new() { internalId = 2, nameLoca = "STAR" };

    /// <summary>
    /// The weight given here counts when the group stands directly in a SpecifiedLootData; inside
    /// Tree the branch brings its own weight.
    /// </summary>
    static NormalLootGroupData Group(int id, int quantity = 1, float weight = 0) => new() { internalId = id, itemData = gold, quantity = quantity, weight = weight };

    static MetaLootGroupData Tree(int id, params (LootGroupData Group, float Weight, string Title)[] branches) => new()
    {
        internalId = id,
        lootGroupDataPairs = [.. branches.Select(branch => new LootGroupDataPair { lootGroupData = branch.Group, weight = branch.Weight, title = branch.Title })],
    };

    /// <summary>A seed whose first draw lies in the range.</summary>
    static void SeedFor(double from, double to)
    {
        // Seeds are tried from 1 upwards until the first draw lies strictly between the bounds.
        // Nothing ends the search early, so a range that no draw can hit would keep it running.
        for (var seed = 1; ; seed++)
        {
            RandomHelper.SetDetermenisticSeed(seed);
            var draw = RandomHelper.GetNextDeterministicDouble();
            if (draw <= from || draw >= to) continue;
            // Seeding again takes back the draw spent on looking, so the code under test gets that
            // same number first.
            RandomHelper.SetDetermenisticSeed(seed);
            return;
        }
    }

    /// <summary>
    /// The weights 1, 1 and 2 put the borders at 0.25 and 0.5. With the first group banned the
    /// total shrinks to 3 and the only border left is 1/3, so a draw of 0.4 to 0.6 gives group 3.
    /// </summary>
    [Theory]
    [InlineData(0.3, 0.45, false, 2)]
    [InlineData(0.55, 0.9, false, 3)]
    [InlineData(0.4, 0.6, true, 3)]
    [InlineData(0.1, 0.3, true, 2)]
    public void APickFollowsTheWeightsOfWhatIsNotBanned(double from, double to, bool isFirstBanned, int picked)
    {
        var (a, b, c) = (Group(1), Group(2), Group(3));
        var tree = Tree(9, (a, 1, ""), (b, 1, ""), (c, 2, ""));
        SeedFor(from, to);
        Assert.Equal(picked, tree.GetLootGroup(isFirstBanned ? [a] : null)!.internalId);
    }

    [Fact]
    public void ABranchWithNothingLeftGivesNothing()
    {
        // The ban empties the inner tree, and the outer one must pass that on as null although its
        // own branch still has weight.
        var only = Group(1);
        Assert.Null(Tree(9, (Tree(8, (only, 1, "")), 1, "")).GetLootGroup([only]));
    }

    [Fact]
    public void TheFirstLayerListsOnlyBranchesWithATitle()
    {
        // The titled branch has 3 of 4 parts. Inside it both groups of 10 pieces share a line with
        // 3/4, giving 0.5625, and 20 pieces keep 1/4, giving 0.1875. The untitled branch gets no
        // line but still counts in the total.
        var inner = Tree(8, (Group(1, 10), 1, ""), (Group(2, 20), 1, ""), (Group(3, 10), 2, ""));
        var rates = Tree(9, (inner, 3, "SHOWN"), (Group(4, 99), 1, "")).GetDetailledGachaRates(1, true);
        Assert.Equal([(10, 0.5625f), (20, 0.1875f)], rates.OrderBy(line => line.quantity).Select(line => (line.quantity, line.rate)));
    }

    [Fact]
    public void AListOfGroupsSharesOneTotal() => Assert.Equal([0.25f, 0.75f],
        new SpecifiedLootData { lootGroupDatas = [Group(1, weight: 1), Group(2, weight: 3)] }.GetDetailledGachaRates().Select(line => line.rate));

    [Fact]
    public void OffersTellTheChancesOfTheirTitledBranches()
    {
        // The weights add up to 8, the untitled 4 included: A has 1/8, and the two branches called
        // B join to 3/8. The second loot has no description and so yields no table.
        var loot = new ShopLoot { description = "RATES", lootData = new NestedLootData { lootGroupData = Tree(9, (Group(1), 1, "A"), (Group(2), 2, "B"), (Group(4), 1, "B"), (Group(3), 4, "")) } };
        var rates = new ShopData { loots = [loot, new ShopLoot { lootData = loot.lootData }] }.GetRates();
        Assert.Equal(new Dictionary<string, float> { ["A"] = 0.125f, ["B"] = 0.375f }, Assert.Single(rates).Value);
        // Two loots with the same description keep a table each, which is why the result is a list
        // of pairs and not a dictionary.
        Assert.Equal(["RATES", "RATES"], new ShopData { loots = [loot, loot] }.GetRates().Select(static table => table.Key));
    }

    [Fact]
    public void LootsAreEqualByKindAndContent()
    {
        // Equality needs the same kind as well as the same content, and the order of the groups
        // counts too.
        var simple = new SimpleLootData { itemData = gold, quantity = 5 };
        Assert.Equal(simple, new SimpleLootData { itemData = gold, quantity = 5 });
        Assert.NotEqual<LootData>(simple, new PendingLootData { itemData = gold, quantity = 5 });
        Assert.NotEqual(new SpecifiedLootData { lootGroupDatas = [Group(1), Group(2)] }, new SpecifiedLootData { lootGroupDatas = [Group(2), Group(1)] });
        var shop = new ShopLoot { lootData = simple, numDrops = 2 };
        Assert.True(shop.LootEquals(new ShopLoot { lootData = simple }, ignoreAmount: true));
        Assert.False(shop.LootEquals(new ShopLoot { lootData = simple }, ignoreAmount: false));
    }

    /// <summary>
    /// The boost is a share on top: 10 pieces with 0.25 make 12.5 and come out as 12, with 0.5 they
    /// make 15.
    /// </summary>
    [Theory]
    [InlineData(0.25f, 12)]
    [InlineData(0.5f, 15)]
    public void ABoostedLootGivesWholePieces(float boost, int quantity) =>
        Assert.Equal(quantity, ((SimpleLootData)new Loot(new Loot { lootData = new SimpleLootData { itemData = gold, quantity = 10 } }, boost).lootData).quantity);

    [Fact]
    public void APriceReadsAsAmountAndPicture()
    {
        // The cost in an EmptyItemData leaves no trace in the text, while the space after the
        // picture stays.
        Cost[] costs = [new(gold, 150), new(new EmptyItemData(), 3)];
        Assert.Equal("150<sprite name=\"gold\"> ", Cost.GetLoca(costs));
    }

    [Fact]
    public void BoostsOfOneItemAddUpWhereTheyAreShownAndMultiplyWhereTheyCount()
    {
        // The unit fits the class boost, as Fire is one of its two flags, and the rarity boost,
        // but not the one for medics. The shown value is 2 + 1.5 = 3.5, read as 350 percent; the
        // one that counts is 2 * 1.5 = 3.
        var unit = new PlayableUnitData { classMask = ClassEnum.Fire, rarity = Rarity.EPIC };
        var score = new EventScore
        {
            eventBoost =
            [
                new() { modificatorType = UnitSelecterEnum.CLASS, classType = ClassEnum.Fire | ClassEnum.Water, multiplier = 2, itemData = star },
                new() { modificatorType = UnitSelecterEnum.RARITY, rarityType = Rarity.EPIC, multiplier = 1.5f, itemData = star },
                new() { modificatorType = UnitSelecterEnum.TRAIT, traitType = TraitEnum.Medic, multiplier = 9, itemData = star },
            ],
        };
        var shown = new Dictionary<string, BoostData>();
        score.GetEventBoost(unit, shown);
        Assert.Equal(350, shown["EFFECT_BONUS_STAR"].value);
        Assert.Equal(3, score.GetEventBoostPerItem(unit)[star]);
        Assert.True(score.IsUnitBoosted(unit));
        // Without the class boost just the rarity boost fits the unit, and that is not enough for
        // IsUnitBoosted.
        score.eventBoost.RemoveAt(0);
        Assert.False(score.IsUnitBoosted(unit));
    }
}
