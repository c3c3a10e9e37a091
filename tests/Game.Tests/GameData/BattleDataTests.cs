/*
 * Exercises the data classes of battle, each in isolation: labels and names of battles,
 * restrictions on units, element modifiers, blessings for a side, the numbering of battles and
 * regions, and the made-up players of a leaderboard. Most tests build their data by hand with
 * small numbers, so that the expected result can be worked out from the arrangement. Tests whose
 * methods look up records or classes first create a LoadedGame, sometimes only to throw the object
 * away, because the lookups go through the loaded game and not through an argument. The labels
 * need a World holding a TextProvider instead, and one test reads the real regions file in two
 * spellings.
 */
namespace TinAndThread.Tests;

public class BattleDataTests
{
    static BlessingData Blessing(int id) => new() { internalId = id };
    static PlayableUnitData Unit(ClassEnum classes) => new() { classMask = classes };

    /// <summary>
    /// The label passes unchanged when it is empty or has a digit, so "B2" needs no entry in the
    /// texts. "BOSS" has none and is looked up. The name puts the same result into its own text:
    /// "NODE" is "Battle {0}", which gives "Battle The boss", and an empty label leaves "Battle "
    /// with its space.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("12", "12")]
    [InlineData("B2", "B2")]
    [InlineData("BOSS", "The boss")]
    public void LabelsWithoutADigitAreTexts(string label, string shown)
    {
        var world = new World();
        var languages = new LocaSettings
        {
            langToIdsFile = new("languages", """{ "Item1": { "en": "en" }, "Item2": { "en": "English" } }"""),
            files = [new("Localization_en", """{ "NUMBER_FORMAT": "en", "BOSS": "The boss", "NODE": "Battle {0}" }""")],
        };
        // BattleData gets no text provider handed over, so one must stand in the world before the
        // labels are asked for.
        world.Scenes.Place(new SceneObject("texts", new TextProvider { ShippedLanguages = languages, PreferredLanguage = () => "en" }));
        var battle = new BattleData { nodeTextLoca = label, nameLoca = "NODE" };
        Assert.Equal((shown, $"Battle {shown}"), (battle.GetNodeText(), battle.GetNameLoca()));
    }

    /// <summary>
    /// Battle and region share the mode but not the number, 7 against 8. A true in the last column
    /// therefore means that the number doesn't matter for that mode; only the FARMING row is
    /// refused.
    /// </summary>
    [Theory]
    [InlineData(BattleModeEnum.NORMAL, false, true)]
    [InlineData(BattleModeEnum.CASTLE, false, true)]
    [InlineData(BattleModeEnum.FARMING, true, false)]
    [InlineData(BattleModeEnum.PVP_ARENA, true, true)]
    public void SomeModesBelongToEventsAndSomeToTheirOwnRegion(BattleModeEnum mode, bool isEvent, bool isSameInAnyRegion)
    {
        var battle = new BattleData { mode = mode, regionDataId = 7 };
        Assert.Equal((isEvent, isSameInAnyRegion), (battle.IsEventMode(), battle.IsRegionSameMode(new RegionData { mode = mode, internalId = 8 })));
    }

    [Fact]
    public void UnitsOfThePlayerCanBecomeEnemies()
    {
        var battle = new BattleData();
        var units = Enumerable.Range(0, 8).Select(_ => new PlayableUnitConfig { unitData = Unit(ClassEnum.Fire) }).ToList();
        // Eight units go into the first wave and six come out, although all are Fire, so
        // GetClasses counts units and not different classes. The empty place in the second wave is
        // skipped, which leaves 1.
        battle.SetWaves([new() { units = [.. units] }, new() { units = [units[0], null] }]);
        Assert.Equal([6, 1], battle.waves.Select(wave => wave.GetClasses().Count));
        Assert.Equal(UnitDataType.PLAYABLE, battle.GetEnemyList(1)[0]!.unitDataType);
    }

    /// <summary>
    /// The first row fits in everything, and each later row changes one thing. Fire with Water is
    /// refused because every class of the unit has to be allowed, while a unit without any class
    /// passes.
    /// </summary>
    [Theory]
    [InlineData(ClassEnum.Fire, TraitEnum.Medic, Rarity.RARE, "tom", true)]
    [InlineData(ClassEnum.Fire | ClassEnum.Water, TraitEnum.Medic, Rarity.RARE, "tom", false)]
    [InlineData((ClassEnum)0, TraitEnum.Medic, Rarity.RARE, "tom", true)]
    [InlineData(ClassEnum.Fire, TraitEnum.Sniper, Rarity.RARE, "tom", false)]
    [InlineData(ClassEnum.Fire, TraitEnum.Medic, Rarity.EPIC, "tom", false)]
    [InlineData(ClassEnum.Fire, TraitEnum.Medic, Rarity.RARE, "ann", false)]
    public void ARestrictionAllowsOnlyWhatItNames(ClassEnum classes, TraitEnum traits, Rarity rarity, string name, bool isAllowed) =>
        Assert.Equal(isAllowed, new Restriction { classes = ClassEnum.Fire, traits = TraitEnum.Medic, useRarity = true, rarity = Rarity.RARE, names = ["tom"] }
            .Validate(classes, traits, rarity, name));

    [Fact]
    public void TwoRestrictionsAllowWhatBothDo()
    {
        // What both name is intersected: Fire|Water with Fire|Earth leaves Fire, and the names
        // keep the order of the first list, b before c. What only one side limits, here trait and
        // rarity, is taken over as it is.
        var both = Restriction.Substract(new() { classes = ClassEnum.Fire | ClassEnum.Water, names = ["a", "b", "c"] },
            new() { classes = ClassEnum.Fire | ClassEnum.Earth, traits = TraitEnum.Medic, names = ["c", "b"], useRarity = true, rarity = Rarity.EPIC });
        Assert.Equal((ClassEnum.Fire, TraitEnum.Medic, Rarity.EPIC), (both.classes, both.traits, both.rarity));
        Assert.Equal(["b", "c"], both.names);
        // Fire and Water have nothing in common, and the result then reports itself as empty.
        Assert.False(Restriction.Substract(new() { classes = ClassEnum.Fire }, new() { classes = ClassEnum.Water }).IsNotEmpty);
    }

    [Fact]
    public void ModifiersAreStoredByAttackerAndReadByDefender()
    {
        // Nine of the ten numbers fill a table of three by three, row after row. The grid swaps
        // the indices: grid[1][0] is the second number of the first row, 2, and grid[0][1] the
        // first of the second row, 4. Outside the table, as at grid[3][0], the factor is 1.
        var config = new BattleConfigData { elementalModifiersAsSingleArray = [1, 2, 3, 4, 5, 6, 7, 8, 9, 99] };
        var grid = config.GetElementalModifiers();
        Assert.Equal((2f, 4f, 1f), (grid[1][0], grid[0][1], grid[3][0]));
        _ = new LoadedGame();
        Assert.Equal((ClassEnum.Nature, ClassEnum.Water), (config.GetBestClassAgainst(ClassEnum.Fire)!.unitClass, config.GetBestClassAgainst(0)!.unitClass));
    }

    [Fact]
    public void ASideIsBlessedForItsCommonestClassAndForEachOfThem()
    {
        var config = new BattleConfigData { blessingForHighestElement = [.. Enumerable.Range(1, 6).Select(Blessing)], blessingForAll = [.. Enumerable.Range(11, 8).Select(Blessing)] };
        // Fire counts three times and Water once, since a unit with two classes counts for both.
        // Three of a kind pick the third blessing, and the list for all gives one per class
        // present, 11 and 12.
        List<ClassEnum> team = [ClassEnum.Fire, ClassEnum.Fire, ClassEnum.Fire | ClassEnum.Water];
        Assert.Equal(3, config.GetBlessingDataForHighestClass(team)!.internalId);
        Assert.Equal([11, 12], config.GetBlessingDatasForClasses(team).Select(blessing => blessing!.internalId));
        // Eight of a kind exceed the six blessings, so the last one is given. A team without a
        // class gets none.
        Assert.Equal(6, config.GetBlessingDataForHighestClass([.. Enumerable.Repeat(ClassEnum.Light, 8)])!.internalId);
        Assert.Null(config.GetBlessingDataForHighestClass([0]));
    }

    [Fact]
    public void BattlesAndRegionsAreCountedAcrossTheMap()
    {
        BattleData[] battles = [.. Enumerable.Range(1, 9).Select(id => new BattleData { internalId = id })];
        RegionData Region(params BattleData[] own) => new() { battleDatasV2 = [.. own], battleDataIds = [.. own.Select(battle => battle.internalId)] };
        var map = new RegionListData { regionList = [Region(battles[..5]), Region(battles[5..])] };
        // Both counts begin at 1 and run on across regions: the eighth battle is the third of the
        // second region and still has index 8. Zero means that the map doesn't know the battle.
        Assert.Equal((8, 2), (map.GetBattleIndex(battles[7]), map.GetRegionIndex(battles[7])));
        Assert.Equal((0, 0), (map.GetBattleIndex(new() { internalId = 99 }), map.GetRegionIndex(new() { internalId = 99 })));
    }

    [Fact]
    public void ARegionFindsItsBattlesByNumber()
    {
        _ = new LoadedGame();
        // Numbers that lead to no battle, such as 0 and 77777, are left out instead of leaving a
        // null in the list.
        Assert.Equal([1, 2], new RegionData { battleDataIds = [1, 0, 2, 77777] }.GetBattleDatas().Select(battle => battle!.internalId));
    }

    /// <summary>Written by number or by name, they know where they belong.</summary>
    [Fact]
    public void BattlesKnowTheirRegionHoweverItNamesThem()
    {
        const string file = "data/regions/regions.json";
        var (world, folder) = (new World(), Directory.CreateTempSubdirectory());
        try
        {
            Directory.CreateDirectory(Path.Combine(folder.FullName, "data/regions"));
            // The text sought must match regions.json to the letter, since Replace returns the
            // text as it is when it finds nothing.
            File.WriteAllText(Path.Combine(folder.FullName, file), world.Content.Text(file).Replace("\"battleDatasV2\": [\"rug-1\", \"rug-2\", \"rug-3\", \"rug-4\", \"rug-5\", \"rug-6\", \"rug-7\", \"rug-8\", \"rug-9\"]", "\"battleDataIds\": [1, 2, 3, 4, 5, 6, 7, 8, 9]"));
            // This has to be read before the folder is mounted, because both readings use the same
            // content.
            var asWritten = Read();
            world.Content.Mount(folder.FullName);
            Assert.Equal(asWritten, Read());
        }
        finally { folder.Delete(recursive: true); }

        List<(string, int, BattleNodeEnum.Type, int)> Read()
        {
            var data = GameContent.Load(world.Content);
            return [.. data.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].battleDatasV2!.Select(battle => (battle!.AssetName, battle.regionDataId, battle.nodeType, battle.GetLoots().Count))];
        }
    }

    /// <summary>
    /// The rank is one more than the number of players with a strictly higher score. 500 has only
    /// 900 above it and ranks second beside its equals; 499 has three above it and ranks fourth.
    /// </summary>
    [Theory]
    [InlineData(900, 1)]
    [InlineData(501, 2)]
    [InlineData(500, 2)]
    [InlineData(499, 4)]
    [InlineData(50, 5)]
    public void AScoreRanksBeforeItsEquals(long score, int rank) =>
        Assert.Equal(rank, new FakeLeaderboardData { players = [new() { score = 900 }, new() { score = 500 }, new() { score = 500 }, new() { score = 100 }] }.GetFakeRank(score));

    [Fact]
    public void AMadeUpPlayerFollowsFromItsName()
    {
        var game = new LoadedGame();
        FakeLeaderboardData.PlayerData Make(string name) => new() { friendlyName = name, randomPicture = true };
        var (one, same, other) = (Make("Grandma Lace"), Make("Grandma Lace"), Make("Grandma  Lace"));
        Assert.Equal("grandma_lace", one.GetAccountUid());
        Assert.InRange(one.GetLevel(), 40, 69);
        Assert.Contains(one.GetProgress()[0], game.Data.GetRegionList(BattleModeEnum.NORMAL)!.regionList.Select(region => region.EndBattleId));
        Assert.Equal(one.GetUnitList().Select(unit => (unit.unitData, unit.level, unit.star)), same.GetUnitList().Select(unit => (unit.unitData, unit.level, unit.star)));
        Assert.Equal((one.level, one.pictureId), (same.level, same.pictureId));
        Assert.Equal("grandma__lace", other.GetAccountUid());
        // The highest level depends on the stars: a toy with 3 stars may reach 60.
        Assert.All(one.GetUnitList(), unit => Assert.InRange(unit.level, 1, 20 * unit.star));
    }

    /// <summary>
    /// The bounds include both ends. With 99 battles the last one is certain, with 100 the
    /// hundredth is never reached, and with 150 the result lies among the last fifty.
    /// </summary>
    [Theory]
    [InlineData(99, 99, 99)]
    [InlineData(100, 1, 99)]
    [InlineData(150, 101, 150)]
    public void MadeUpPlayersStandAtABattleOfAnyRegion(int count, int first, int last)
    {
        var game = new LoadedGame();
        BattleData[] battles = [.. Enumerable.Range(1, count).Select(id => new BattleData { internalId = id })];
        game.Data.GetRegionList(BattleModeEnum.NORMAL)!.regionList = [new() { battleDatasV2 = [.. battles], battleDataIds = [.. battles.Select(battle => battle.internalId)] }];
        Assert.InRange(new FakeLeaderboardData.PlayerData().GetProgress()[0], first, last);
        // A region without battles gives 0 and must not throw.
        game.Data.GetRegionList(BattleModeEnum.NORMAL)!.regionList = [new()];
        Assert.Equal(0, new FakeLeaderboardData.PlayerData().GetProgress()[0]);
    }
}
