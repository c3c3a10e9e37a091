/*
 * Reads all the game's content and looks for faults that the type system can't see: pictures,
 * sounds, places and texts that are named but don't exist, records that can't work, and marks that
 * a language forbids. Most tests take the fields of all records from Fields, which walks through
 * them by reflection, select the faulty ones as lines of text and hand them to None. A second
 * group adds a broken record through RecordsWith and expects the reader to report it at the right
 * field. A new field of a known reference type is thus covered without a new test.
 */
using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;

namespace TinAndThread.Tests;

/// <summary>Whatever content is written, these hold.</summary>
public partial class ContentTests
{
    /// <summary>Fields that hold a name in capitals, but no text key.</summary>
    static readonly string[] plainNames = [nameof(StaticGameConfigData.gameCode), nameof(RulesEventData.eventKey), nameof(FakeLeaderboardData.PlayerData.accountUid)];

    readonly World world = new();

    /// <summary>
    /// Capitals and digits in words joined by single underscores, such as "NUMBER_FORMAT". One word
    /// in capitals is enough, which is why plainNames has to list the exceptions.
    /// </summary>
    [GeneratedRegex("^[A-Z][A-Z0-9]*(_[A-Z0-9]+)*$")]
    private static partial Regex TextKey();

    /// <summary>
    /// The number at the end of a name, with its dash: "shooter-1" becomes "shooter".
    /// </summary>
    [GeneratedRegex("-\\d+$")]
    private static partial Regex Level();

    /// <summary>
    /// A plain space before a closing mark or after an opening quote, where a line could break. A
    /// no-break space doesn't match.
    /// </summary>
    [GeneratedRegex(" [!?:;%»]|« ")]
    private static partial Regex LonelyMark();

    /// <summary>
    /// Shows all faults at once, sorted and without repeats, so that one run is enough to mend the
    /// content. The text serves as the message too; with no faults it is empty and the test passes.
    /// </summary>
    internal static void None(IEnumerable<string> faults)
    {
        var lines = string.Join('\n', faults.Distinct().Order());
        Assert.True(lines == "", lines);
    }

    /// <summary>
    /// The reader collects its faults instead of stopping at the first, and the tests below rely on
    /// this list as well.
    /// </summary>
    [Fact]
    public void EveryRecordIsSound() => None(GameContent.ReadRecords(world.Content).Faults);

    /// <summary>Else the game never shows them.</summary>
    [Fact]
    public void TheGameNamesItsShopsLessonsAndWordsAfterBattles()
    {
        var records = GameContent.ReadRecords(world.Content);
        var game = records.Find<GameDataManager>("game")!;
        None(
            from record in records.All<DataAsset>()
            where record is MenuShopData or TutorialSequenceData or PostBattleEventData
            where !game.shopMenuList.Contains(record) && !game.TutorialSequenceListData.GetSequences().Contains(record) && !game.PostBattleEventData.GetSequences().Contains(record)
            select $"{records.PlaceOf(record)}: {records.PlaceOf(game)} doesn't name it");
    }

    /// <summary>"Find" sends players to them, and they cost gems.</summary>
    [Fact]
    public void ChestsThatAToysShortcutsNameGiveItsPieces()
    {
        var records = GameContent.ReadRecords(world.Content);
        // A chest counts if the pieces are among its possible prizes, however rare. Hidden toys
        // are left out, as are shortcuts that are no purchase.
        None(
            from toy in records.All<PlayableUnitData>()
            where !toy.hideInUnitList
            from chest in toy.shortcuts.OfType<PurchaseShortcutData>().SelectMany(static way => way.shopDatas)
            where !chest.loots.SelectMany(static loot => RewardUtils.GetPossible(loot.lootData)).Any(prize => prize.Item is ShardItemData pieces && pieces.playableUnitDataV2 == toy)
            select $"{records.PlaceOf(toy)}.shortcuts: \"{chest.AssetName}\" never gives its pieces");
    }

    /// <summary>Levels call their places and foes by names of their own, which no other record knows.</summary>
    [Theory]
    [InlineData("\"startLocation\": \"door\"", "startLocation")]
    [InlineData("\"targetPoint\": \"sugar\"", "gameSteps[2].targetPoint")]
    [InlineData("\"spawnPoint\": \"left-1\"", "gameSteps[0].enemySpawnConfigs[2].spawnPoint")]
    [InlineData("\"enemyConfig\": \"gunner\"", "gameSteps[0].enemySpawnConfigs[1].enemyConfig")]
    [InlineData("\"configName\": \"tin-guard\"", "enemyConfigs")]
    public void AMistypedNameInALevelIsFound(string written, string field)
    {
        const string file = "data/battles/shooter.json";
        // The x goes in before the closing quote, so "door" becomes "doorx" and the JSON stays
        // valid. Only the first occurrence is changed, and the written text must stand in the file
        // exactly so, spaces included.
        var (text, at) = (world.Content.Text(file), world.Content.Text(file).IndexOf(written, StringComparison.Ordinal));
        // Exactly one fault is allowed: a mistyped name must not bring others with it.
        Assert.StartsWith($"{file}: shooter-1.levelStructure.{field}: there is no ", Assert.Single(RecordsWith(file, text.Insert(at + written.Length - 1, "x")).Faults));
    }

    /// <summary>Else the game would end somewhere else, with no word about why.</summary>
    [Theory]
    [InlineData("skills", "skillFxData", """{ "skillFxData": { "skillFxList": [{ "prefabRef": "on-figures/burn" }] } }""")]
    [InlineData("game", "vipData", """{ "like": "game", "vipData": { "lvls": [{ "shopUnlock": ["one-revive"] }] } }""")]
    [InlineData("units", "skills.passiveSkills", """{ "like": "nut-knight", "id": 990, "hideInUnitList": true, "skills": { "passiveSkills": [{}, {}, {}, {}] } }""")]
    [InlineData("units", "skills.actionSkills", """{ "like": "nut-knight", "id": 990, "hideInUnitList": true, "skills": { "actionSkills": [{}, {}, {}, {}, {}, {}] } }""")]
    [InlineData("gear-sets", "gears", """{ "gears": [{ "tier": "workshop-pieces", "slots": [{ "type": "HEAD" }, { "type": "CHEST" }, { "type": "HANDS" }, { "type": "FEET" }, { "type": "RELIC" }] }] }""")]
    [InlineData("gear-sets", "gears", """{ "gears": [{ "tier": "workshop-pieces", "slots": [{ "type": "HEAD" }, { "type": "HEAD" }] }] }""")]
    [InlineData("game-modes", "modeEnum", """{ "modeEnum": "NORMAL" }""")]
    [InlineData("shooter-characters", "weapon", """{ "look": "moth", "brain": "Gunner" }""")]
    [InlineData("shooter-characters", "entityToSpawn", """{ "entityToSpawn": "assault" }""")]
    [InlineData("events", "schedulerId", """{ "like": "winter-fair", "id": 990 }""")]
    [InlineData("events", "energyConfig", """{ "like": "playroom-arena", "id": 990, "schedulerId": 990, "energyConfig": {} }""")]
    [InlineData("events", "difficulties", """{ "like": "winter-fair", "id": 990, "schedulerId": 990, "difficulties": [] }""")]
    [InlineData("events", "eventSharedData.menuShopID", """{ "like": "winter-fair", "id": 990, "schedulerId": 990, "eventSharedData": { "menuShopID": 99 } }""")]
    [InlineData("castle-floors", "mapString: \"S bb bcb K\"", """{ "like": "cellar", "mapString": "S bb bcb K" }""")]
    [InlineData("castle-floors", "mapString: no room is called 'x'", """{ "like": "cellar", "mapString": "S bx B K" }""")]
    [InlineData("castle-floors", "variousCastleBattles", """{ "like": "cellar", "variousCastleBattles": [] }""")]
    [InlineData("regions", "battleDatasV2", """{ "id": 990, "regionAssetReference": "regions/rug-meadows", "battleDatasV2": ["rug-1", "rug-2", "rug-3", "rug-4", "rug-5", "rug-6", "rug-7", "rug-8", "rug-9", "shelf-1"] }""")]
    [InlineData("regions", "sideBattles", """{ "id": 990, "sideBattles": ["rug-dig"], "battleDatasV2": ["rug-5"] }""")]
    [InlineData("regions", "sideBattles: \"first-night\" stands", """{ "id": 990, "sideBattles": ["first-night"], "battleDatasV2": ["rug-5"] }""")]
    [InlineData("region-lists", "regionList", """{ "regionList": ["digs"] }""")]
    [InlineData("events", "regionData", """{ "like": "tower-of-tins", "id": 990, "regionData": "digs" }""")]
    [InlineData("battles", "id", """{ "like": "shooter-1", "id": 99990 }""")]
    [InlineData("battles", "unlockConditions", """{ "id": 99990, "unlockConditions": [{ "battleV2": "first-night" }] }""")]
    public void ARecordThatCannotWorkIsFound(string folder, string field, string record)
    {
        var file = $"data/{folder}/zz.json";
        // The field may run on into the message, as in "sideBattles: \"first-night\" stands", to
        // tell apart faults of the same field. Other faults may occur beside the expected one,
        // since a broken record can break more than one rule.
        Assert.Contains(RecordsWith(file, $"{{ \"odd\": {record} }}").Faults, fault => fault.StartsWith($"{file}: odd.{field}", StringComparison.Ordinal));
    }

    /// <summary>
    /// The record gives only type and duration, so the category checked here is what the reader
    /// makes of them.
    /// </summary>
    [Fact]
    public void ALastingEffectIsNeverAnInstantOne() =>
        Assert.Equal(0, (int)RecordsWith("data/effects/zz.json", """{ "odd": { "type": "Freeze", "duration": 1 } }""").Find<SkillEffectData>("odd")!.category);

    /// <summary>On the pages, in battles and in the shooter.</summary>
    [Fact]
    public void AToyInAnotherSkinIsSeenInItEverywhere()
    {
        // Only visualSkin is written; both references must follow from it and not keep the look
        // copied from "nut-knight".
        var toy = RecordsWith("data/units/zz.json", """{ "odd": { "like": "nut-knight", "id": 990, "hideInUnitList": true, "visualSkin": "moth" } }""").Find<PlayableUnitData>("odd")!;
        Assert.Equal(("moth", "puppets/moth"), (toy.prefabAssetReference!.id, toy.battlePrefab!.id));
    }

    /// <summary>
    /// Lays one file over the content and reads all records. A path that exists is replaced, a new
    /// one such as zz.json is added to its folder. The mount stays in this world, but xUnit creates
    /// the class anew for each case, so no case sees the file of another.
    /// </summary>
    RecordSet RecordsWith(string file, string text)
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var changed = Path.Combine(folder.FullName, file);
            Directory.CreateDirectory(Path.GetDirectoryName(changed)!);
            File.WriteAllText(changed, text);
            world.Content.Mount(folder.FullName);
            // The records have to be read before the finally block deletes the folder they come
            // from.
            return GameContent.ReadRecords(world.Content);
        }
        finally { folder.Delete(recursive: true); }
    }

    /// <summary>
    /// PictureOf gives null for values that are no picture, and the pattern drops these.
    /// </summary>
    [Fact]
    public void EveryPictureIsThere() => None(
        from field in Fields()
        where PictureOf(field.Place, field.Name, field.Value) is { } picture && !Pictures.Exists(picture)
        select $"{field.Place}: there is no picture \"{field.Value}\"");

    /// <summary>Some fields leave out the folder, as all their pictures lie in it.</summary>
    static string? PictureOf(string place, string field, object value) => (field, value) switch
    {
        (_, PictureReference picture) => picture.id,
        (_, not string { Length: > 0 }) => null,
        (nameof(ItemData.txtSprite), string name) => TextSprites.Path(name),
        (nameof(ShooterMapData.floor), string name) => $"shooter/floor-{name}",
        (nameof(ShooterMapData.Flat.art), string name) => place.Contains(nameof(ShooterMapData.flats)) ? name : place.Contains(nameof(ShooterMapData.boxes)) ? $"shooter/box-{name}" : $"shooter/{name}",
        (nameof(ShooterWeaponData.thing), string name) => $"effects/{name}",
        (nameof(ShooterCharacterData.skillArt), string name) => name,
        _ => null,
    };

    [Fact]
    public void EveryLookIsThere() => None(
        from field in Fields()
        where field.Value is LookReference look && !FigureLibrary.Current.Has(look.id)
        select $"{field.Place}: there is no look \"{field.Value}\"");

    [Fact]
    public void EveryMissionHasItsPicture() => None(
        from list in GameContent.ReadRecords(world.Content).All<MissionListData>()
        from mission in list.missions
        where !Pictures.Exists(mission.Icon.id)
        select $"{list}: there is no picture \"{mission.Icon}\"");

    /// <summary>Only the levels of one thing look the same.</summary>
    [Fact]
    public void NoRecordBorrowsAnIcon() => None(
        from record in GameContent.ReadRecords(world.Content).All<DataAsset>()
        let icon = IconOf(record)
        where icon is not null && record.AssetName != ""
        group Level().Replace(record.AssetName, "") by icon into wearers
        let names = wearers.Distinct().ToArray()
        where names.Length > 1
        select $"{string.Join(", ", names)} share the picture \"{wearers.Key}\"");

    /// <summary>
    /// The key by which NoRecordBorrowsAnIcon groups the records; null takes a record out of the
    /// comparison. A new kind of record with an icon must be added here to be compared. Names that
    /// differ only in their level number count as one wearer.
    /// </summary>
    static PictureReference? IconOf(DataAsset record) => record switch
    {
        ItemData item => item.iconRef,
        SkillData skill => skill.iconRef,
        BlessingData blessing => blessing.customIcon,
        ProfilePictureData player => player.picture,
        _ => null,
    };

    [Fact]
    public void EveryPlaceIsThere()
    {
        // The templates belong to a whole game world, not to the content alone, so one is created
        // here.
        var assets = GameWorld.Create().Assets;
        None(
            from field in Fields()
            where field.Value is SceneReference scene && !assets.HasTemplate(Scenes.TemplateId(scene.id))
            select $"{field.Place}: there is no place \"{field.Value}\"");
    }

    /// <summary>Toys, effects, shelves of the shop, places of the map; a toy as "figures/LOOK" may stand for one.</summary>
    [Fact]
    public void EveryTemplateIsThere()
    {
        var assets = GameWorld.Create().Assets;
        // The kinds of reference excluded here are no templates, and fields with "Mixer" in their
        // name are passed over. A picture of the same id is accepted in place of a template.
        None(
            from field in Fields()
            where field.Value is AssetReference template and not (PictureReference or LookReference or SoundReference or SceneReference or MusicConfigAssetReference)
                && !field.Name.Contains("Mixer") && !assets.HasTemplate(template.id) && !Pictures.Exists(template.id)
            select $"{field.Place}: there is no template \"{field.Value}\"");
    }

    [Fact]
    public void EverySoundIsThere()
    {
        // The names of the pieces are the top keys of the music files, not the names of the files.
        var pieces = world.Content.Files("data/music", "*.json").SelectMany(file => world.Content.Json<Dictionary<string, object>>(file).Keys).ToHashSet();
        // Sounds are named in three ways: by reference, by the key of a piece of music, and in the
        // shooter by a bare file name without folder or ending. The last are plain strings, so
        // they are known only by their field names, and an empty one means no sound.
        None(
            from field in Fields()
            where field.Value is SoundReference sound && SoundAssets.Find(sound) is null
                || field.Value is MusicConfigAssetReference music && !pieces.Contains(music.id)
                || field is { Name: nameof(ShooterWeaponData.sound) or nameof(ShooterLevelStructure.GameStep.startingFeedbackEvent) or nameof(ShooterLevelStructure.GameStep.endingFeedbackEvent), Value: string { Length: > 0 } heard }
                    && !world.Content.Has($"sound/shooter/{heard}.ogg")
            select $"{field.Place}: there is no sound \"{field.Value}\"");
    }

    [Theory]
    [InlineData("en")]
    [InlineData("fr")]
    public void EveryTextIsWritten(string language)
    {
        var texts = TextsOf(language);
        // Any string that looks like a key is taken for one, whatever its field is called. A text
        // key not in capitals would go unnoticed here.
        var written =
            from field in Fields()
            where !plainNames.Contains(field.Name)
            let text = TextOf(field.Place, field.Value)
            where TextKey().IsMatch(text)
            select (Key: text, field.Place);
        // Keys that are put together from parts stand in no field, so PageTexts adds them.
        None(
            from text in written.Concat(PageTexts())
            where !texts.ContainsKey(text.Key)
            select $"{text.Key}: no text in \"{language}\" for {text.Place}");
    }

    /// <summary>Pages put these together from the names of records.</summary>
    IEnumerable<(string Key, string Place)> PageTexts()
    {
        var records = GameContent.ReadRecords(world.Content);
        // Hidden toys and rule events with an empty eventKey need no texts. Of the story, only as
        // many regions count as WorldMapRegion.Rooms says, each with a NAME and a DESC.
        return
        [
            // While a record can't be read the others don't know their names yet.
            .. from shown in records.All<EventData>() where shown is not RulesEventData { eventKey: "" } from key in KeysOf(shown) select (key, records.PlaceOf(shown)),
            .. from toy in records.All<PlayableUnitData>() where !toy.hideInUnitList select (toy.GiftKey, records.PlaceOf(toy)),
            .. from region in records.Find<RegionListData>("story")!.regionList.Take(WorldMapRegion.Rooms)
               from word in new[] { "NAME", "DESC" }
               select ($"WORLD_MAP_POPUP_{region.NameLocaKey}_{word}", records.PlaceOf(region)),
        ];
    }

    /// <summary>The arena has a door of its own, so nobody describes it.</summary>
    static string[] KeysOf(EventData shown) => shown switch
    {
        PvpEventData arena => [arena.EventName, arena.RulesTitleKey, arena.RulesSubtitleKey, arena.RulesKey],
        RulesEventData fair => [fair.EventName, fair.BaseLoca + "_DESC", fair.RulesTitleKey, fair.RulesSubtitleKey, fair.RulesKey],
        _ => [shown.EventName, shown.TitleKey, shown.BaseLoca + "_DESC"],
    };

    /// <summary>
    /// Compares the sorted keys, so a text missing in either language fails, even one that no
    /// record uses.
    /// </summary>
    [Fact]
    public void EachLanguageHasEveryText() => Assert.Equal(TextsOf("en").Keys.Order(), TextsOf("fr").Keys.Order());

    /// <summary>Without those that another language would lend it.</summary>
    Dictionary<string, string> TextsOf(string language)
    {
        var settings = LocaSettings.From(world.Content);
        // Must be set before GetLoca. With the language as its own default, a missing text stays
        // missing instead of coming from another one.
        settings.defaultLang = language;
        return settings.GetLoca(ref language, null)!;
    }

    /// <summary>What more is found of an item stands below a toy, in a word of its own.</summary>
    static string TextOf(string place, object value) => value switch
    {
        TextProvider.LocaInfo loca => loca.key,
        ItemData item when place.Contains(nameof(EventScore.eventBoost)) || place.Contains(nameof(BlessingData.lootBoosts)) => "EFFECT_BONUS_" + item.nameLoca,
        string writer when place.EndsWith(nameof(InboxNotificationData.sender), StringComparison.Ordinal) => writer.Replace('-', '_').ToUpperInvariant(),
        _ => value as string ?? "",
    };

    [Fact]
    public void NoFrenchMarkCanBeginALine()
    {
        // "Bonjour !" with a plain space is reported, as the mark could slip to the next line
        // alone.
        None(
            from text in TextsOf("fr")
            where LonelyMark().IsMatch(text.Value)
            select $"{text.Key}: a no-break space is missing in \"{text.Value}\"");
    }

    /// <summary>
    /// Straight marks are refused anywhere in a text; the curved ones have other characters and
    /// pass.
    /// </summary>
    [Theory, InlineData("en"), InlineData("fr")]
    public void ApostrophesAndQuotesAreThoseOfBooks(string language) =>
        None(TextsOf(language).Where(static text => text.Value.AsSpan().ContainsAny('\'', '"')).Select(static text => $"{text.Key}: {text.Value}"));

    /// <summary>
    /// Reads the records anew at each call, so it sees whatever is mounted at that time. The place
    /// begins with that of the record and grows by a field name at each step down, which is what
    /// PictureOf and TextOf search for their special cases.
    /// </summary>
    IEnumerable<(string Place, string Name, object Value)> Fields()
    {
        var records = GameContent.ReadRecords(world.Content);
        return records.All<DataAsset>().SelectMany(record => FieldsOf(record, records.PlaceOf(record)));
    }

    /// <summary>The fields of a record and of what it holds; other records stand for themselves.</summary>
    static IEnumerable<(string Place, string Name, object Value)> FieldsOf(object owner, string place) =>
        from field in owner.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
        from value in Each(field.GetValue(owner))
        from found in IsPart(value) ? FieldsOf(value, $"{place}.{field.Name}") : [(Place: $"{place}.{field.Name}", field.Name, value)]
        select found;

    /// <summary>
    /// Decides whether FieldsOf goes down into a value or reports it. Only the game's own types are
    /// entered. Stopping at records keeps each fault at the record that has it and prevents an
    /// endless walk where records name each other; references and texts must stay whole for the
    /// tests to recognise them.
    /// </summary>
    static bool IsPart(object value) =>
        value.GetType() is { IsEnum: false } type && type.Assembly == typeof(GameContent).Assembly && value is not (DataAsset or AssetReference or TextProvider.LocaInfo);

    /// <summary>
    /// Lets FieldsOf treat single values and lists alike. The case for strings must come before the
    /// one for IEnumerable, or a text would fall apart into characters. Null yields nothing, and
    /// empty places in a list are dropped, so the tests never receive a null value.
    /// </summary>
    static IEnumerable<object> Each(object? value) => value switch
    {
        null => [],
        string => [value],
        IEnumerable many => many.OfType<object>(),
        _ => [value],
    };
}
