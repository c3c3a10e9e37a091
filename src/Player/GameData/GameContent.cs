using Newtonsoft.Json.Linq;

namespace TinAndThread;

/// <summary>Reads the game's records from the folder "data" of the content.</summary>
public static class GameContent
{
    static readonly RecordKinds kinds = new RecordKinds()
        .Add<GameDataManager>("game")
        .Add<StaticGameConfigData>("build")

        .Add<ItemData>("items", numbered: true)
        .Choose<ItemData>(null,
            ("currency", typeof(CurrencyItemData)), ("max-currency", typeof(MaxCurrencyItemData)), ("shard", typeof(ShardItemData)),
            ("unit", typeof(UnitItemData)), ("gear", typeof(GearData)), ("event", typeof(EventItemData)), ("idle-hours", typeof(IdleHoursItem)),
            ("unlock", typeof(UnlockedItem)), ("feature", typeof(FeatureUnlockItemData)), ("offer", typeof(ShopItemData)),
            ("minigame", typeof(MinigameItemData)), ("mission-chest", typeof(MissionChestItemData)), ("mode", typeof(ModeLootData)),
            ("empty", typeof(EmptyItemData)))
        .Add<LootGroupData>("loot-groups")
        .Choose<LootGroupData>("normal", ("normal", typeof(NormalLootGroupData)), ("meta", typeof(MetaLootGroupData)))
        .Choose<LootData>("simple",
            ("simple", typeof(SimpleLootData)), ("average", typeof(AverageLootData)), ("specified", typeof(SpecifiedLootData)),
            ("nested", typeof(NestedLootData)), ("custom", typeof(CustomLootData)), ("pending", typeof(PendingLootData)))

        .Add<PlayableUnitData>("units", numbered: true)
        .Add<MobUnitData>("mobs")
        .Add<SkillData>("skills")
        .Add<SkillEffectData>("effects")
        .Add<UnitAIData>("ais")
        .Add<GearSetData>("gear-sets")
        .Add<GearTierData>("gear-tiers")
        .Add<BlessingData>("blessings", numbered: true)
        .Add<BlessingWeightList>("blessing-pools")
        .Add<AbstractUnitConfig>("unit-configs")
        .Choose<AbstractUnitConfig>("playable", ("playable", typeof(PlayableUnitConfig)), ("mob", typeof(MobUnitConfig)))

        .Add<ShooterWeaponData>("shooter-weapons")
        .Add<ShooterCharacterData>("shooter-characters")
        .Add<ShooterMapData>("shooter-maps")
        .Add<BattleData>("battles", numbered: true)
        .Add<BattleConfigData>("battle-configs")
        .Add<BattleModeConfig>("battle-modes")
        .Choose<BattleModeConfig>("plain",
            ("plain", typeof(BattleModeConfig)), ("instant", typeof(InstantModeConfig)), ("farming", typeof(FarmingModeConfig)), ("mirror", typeof(MirrorModeConfig)))
        .Choose<IMinigameConfigOverride>(null,
            ("sand", typeof(SandGameLevelConfigOverride)), ("brick", typeof(BrickMinigameConfigOverride)), ("fire", typeof(FireMinigameConfigOverride)))
        .Add<BattleScriptData>("battle-scripts")
        .Add<RegionData>("regions", numbered: true)
        .Add<RegionListData>("region-lists")
        .Add<GameModeConfigData>("game-modes")
        .Add<CastleData>("castles", numbered: true)
        .Add<CastleFloorData>("castle-floors")

        .Add<EventData>("events", numbered: true)
        .Choose<EventData>(null,
            ("hero", typeof(HeroEventData)), ("regional", typeof(RegionalEventData)), ("seasonal", typeof(SeasonalEventData)),
            ("pvp", typeof(PvpEventData)), ("mining", typeof(MiningEventData)), ("tower", typeof(TowerEventData)))
        .Add<RefreshItemConfig>("refills", numbered: true)
        .Add<LeaderboardData>("leaderboards", numbered: true)
        .Add<FakeLeaderboardData>("fake-leaderboards")
        .Add<AdsEvent>("ads", numbered: true)
        .Choose<AdsEvent>("plain",
            ("plain", typeof(AdsEvent)), ("boost", typeof(AdsEventBoost)), ("idle-boost", typeof(AdsIdleBoost)), ("hero-boost", typeof(AdsHeroBoost)),
            ("special-boost", typeof(AdsSpecialBoost)), ("refill", typeof(AdsRefill)), ("item-drop", typeof(AdsItemDrop)), ("potion", typeof(AdsPotion)))

        .Add<MissionListData>("missions", numbered: true)
        .Add<DailyLoginData>("daily-logins", numbered: true)
        .Add<LetterData>("letters")
        .Add<ProfilePictureData>("profile-pictures", numbered: true)
        .Add<ShopData>("offers", numbered: true)
        .Choose<CostConfig>("virtual", ("virtual", typeof(VirtualCurrencyConfig)), ("real", typeof(RealCurrencyConfig)), ("ads", typeof(ShopAdsConfig)))
        .Choose<ShopDataSpecialParameters>(null, ("scheduled", typeof(ShopDataScheduledParameters)), ("unlock", typeof(ShopDataUnlockParameters)))
        .Add<ShopSectionData>("shop-sections", numbered: true)
        .Add<TabShopData>("shop-tabs")
        .Add<MenuShopData>("shops")
        .Add<IapRewardData>("purchase-rewards", numbered: true)
        .Add<IShortcutData>("shortcuts")
        .Choose<IShortcutData>(null,
            ("mission", typeof(AchievementShortcutData)), ("shop", typeof(ShopShortcutData)), ("event-shop", typeof(EventShopShortcut)),
            ("event", typeof(EventShortcutData)), ("purchase", typeof(PurchaseShortcutData)))
        .Add<PromoPopupData>("promotions")
        .Choose<PromoPopupData>("shop", ("shop", typeof(ShopPromoPopupData)), ("unit", typeof(UnitPromoPopupData)))
        .Choose<PopupCondition.ICondition>(null,
            ("level", typeof(PopupCondition.LevelCondition)), ("seniority", typeof(PopupCondition.SeniorityCondition)),
            ("event", typeof(PopupCondition.EventCondition)), ("stage", typeof(PopupCondition.StageCondition)),
            ("battle-result", typeof(PopupCondition.BattleResultCondition)), ("all", typeof(PopupCondition.CombinedCondition)),
            ("scheduled", typeof(PopupCondition.ScheduledCondition)))

        .Add<MinigameData>("minigames", numbered: true)
        .Add<DialogSequence>("dialogs")
        .Add<DialogCharacter>("dialog-characters")
        .Add<DialogAccessory>("dialog-accessories")
        .Add<FilmData>("films")
        .Add<CinematicData>("cinematics")
        .Add<PostBattleEventData>("post-battle-events")
        .Add<TutorialSequenceData>("tutorials")
        .Add<TutorialStepData>("tutorial-steps")
        .Choose<TutorialStepData>(null,
            ("dialog", typeof(TutorialDialogStepData)), ("timeline", typeof(TutorialTimelineStepData)), ("wait", typeof(TutorialWaitStepData)),
            ("cinematic", typeof(TutorialCinematicStepData)), ("popup", typeof(TutorialPopupStepData)), ("unit-detail", typeof(TutorialUnitDetailStepData)),
            ("fx", typeof(TutorialFxStepData)), ("script", typeof(TutorialScriptStepData)), ("battle", typeof(TutorialBattleStepData)),
            ("minigame", typeof(TutorialMinigameStepData)), ("action", typeof(TutorialForceActionStepData)), ("button", typeof(TutorialForceButtonStepData)),
            ("weaker-unit", typeof(TutorialForceButtonCustomLevelUpStepData)), ("level-up", typeof(TutorialForceLevelUpStepData)),
            ("shop-item", typeof(TutorialForceShopItemStepData)), ("unit-item", typeof(TutorialForceUnitItemStepData)))
        .Choose<TutorialStepDataAdditionalParams>("first-run", ("first-run", typeof(TutorialStepDataFtueParams)))
        .Choose<LocalSchedulerElement>(null,
            ("mission", typeof(MissionSchedule)), ("daily-login", typeof(DailyLoginSchedule)), ("castle", typeof(CastleSchedule)),
            ("shop-refresh", typeof(ShopRefreshSchedule)), ("event", typeof(PlayerEventSchedule)), ("event-gameplay", typeof(EventGameplaySchedule)),
            ("shop-popup", typeof(ShopPopupSchedule)), ("leaderboard", typeof(LeaderboardSchedule)), ("blessing", typeof(BlessingSchedule)))
        .Add<LocalSchedulerConfig>("schedules")
        .Add<MusicConfig>("music")
        .Add<GamePortalData>("portal-games")
        .Add<CategoryPortalData>("portal-categories")

        .Write(new AssetReferenceConverter())
        .Write(new ValueConverter<IntPair>(json => new((int)json[0]!, (int)json[1]!)))
        .Write(new ValueConverter<TextProvider.LocaInfo>(ReadLocaInfo));

    /// <summary>What the title needs: the settings of the build and what they name.</summary>
    public static RecordSet ReadSettings(Content content) => RecordReader.Read(content, kinds, "data", "build", "music", "portal-games", "portal-categories");

    public static RecordSet ReadMusic(Content content) => RecordReader.Read(content, kinds, "data", "music");

    public static RecordSet ReadRecords(Content content) => Complete(ReadFiles(content));

    /// <summary>Only reads, so that any thread may do it; <see cref="Load(Content, RecordSet)"/> goes on from there.</summary>
    public static RecordSet ReadFiles(Content content) => RecordReader.ReadFiles(content, kinds, "data");

    public static GameDataManager Load(Content content) => Load(content, ReadFiles(content));

    /// <summary>The complete game data. Content with a fault is refused, with all faults in the message.</summary>
    public static GameDataManager Load(Content content, RecordSet read)
    {
        var records = Complete(read);
        if (records.Faults.Count > 0) throw new InvalidDataException(string.Join('\n', records.Faults));
        var data = records.Find<GameDataManager>("game") ?? throw new InvalidDataException("data/game: there is no record \"game\"");
        data.FillRegistries(records);
        data.Loca = LocaSettings.From(content);
        data.Init();
        return data;
    }

    static RecordSet Complete(RecordSet records)
    {
        // What pieces look like follows from their toy, also when they only know its number.
        foreach (var pieces in records.All<ShardItemData>())
            pieces.playableUnitDataV2 ??= records.All<PlayableUnitData>().FirstOrDefault(toy => toy.internalId == pieces.playableUnitDataId);
        records.Complete();
        return records.Faults.Count > 0 ? records : records.With(ContentRules.Faults(records));
    }

    /// <summary>A key, or a key and its inputs as a list.</summary>
    static TextProvider.LocaInfo ReadLocaInfo(JToken json) =>
        json is JArray words ? new TextProvider.LocaInfo((string)words[0]!, [.. words.Skip(1).Select(word => (string)word!)]) : (string)json!;
}
