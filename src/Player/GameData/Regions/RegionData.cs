namespace TinAndThread;

/// <summary>A chapter of a map: its look, its introduction and its battles in order.</summary>
public sealed class RegionData : RegistryDataObject
{
    /// <summary>For who works on the records; players read <see cref="NameLoca"/>.</summary>
    public string nameLocal = "";
    public string regionNameLoca = "";
    public string regionDescLoca = "";
    public UIRegionAssetReference? regionAssetReference;
    public BattleModeEnum mode;
    public PictureReference? regionBannerReference;
    public PictureReference? chapterBannerReference;
    public CinematicData? introCinematic;
    public bool introPopup;

    /// <summary>Toys of this kind fight best there.</summary>
    public TraitEnum trait;
    public List<Loot> lootDisplay = [];

    /// <summary>Its battles are offered again once all are won.</summary>
    public bool canBeUsedForEndGameLoop;

    /// <summary>Content names the battles here or by their ids.</summary>
    public List<BattleData?>? battleDatasV2;
    public List<int> battleDataIds = [];
    public List<int> bossBattleSequenceIds = [];

    /// <summary>Beside the way: each stands near the battle that opens it, and none is needed to go on.</summary>
    public List<BattleData> sideBattles = [];

    /// <summary>Makes the battles that content doesn't list.</summary>
    public ClimbRule? climb;

    /// <summary>The playable units that the region's idle battle is fought against.</summary>
    public List<int> enemyRegionIds = [];

    public string NameLoca => TextProvider.GetText(regionNameLoca);
    public string DescLoca => TextProvider.GetText(regionDescLoca);
    public string NameLocaKey => regionNameLoca;
    public CinematicData? IntroCinematic => introCinematic;
    public bool IntroPopup => introPopup;
    public List<Loot> LootDisplay => lootDisplay;
    public bool CanBeUsedForEndGameLoop => canBeUsedForEndGameLoop;
    public List<int> EnemyIds => enemyRegionIds;
    public int EndBattleId => battleDataIds[^1];
    public string GetNameLocal() => nameLocal;
    public BattleModeEnum GetMode() => mode;
    public PictureReference? GetRegionBannerReference() => regionBannerReference;
    public PictureReference? GetChapterBannerReference() => chapterBannerReference;
    public UIRegionAssetReference? GetRegionAssetReference() => regionAssetReference;
    public IReadOnlyList<int> GetBattleIds() => battleDataIds;
    public IReadOnlyList<int> GetBossBattleSequence() => bossBattleSequenceIds;

    public List<BattleData?> GetBattleDatas()
    {
        if (battleDatasV2?.Count == battleDataIds.Count) return battleDatasV2;
        var registry = GameDataManager.Current?.GetRegistryBattleData();
        return battleDatasV2 = [.. battleDataIds.Where(id => id > 0).Select(id => registry?.GetRegistryPairWithId(id)).OfType<RegistryBase.Pair>().Select(pair => pair.dataObject as BattleData)];
    }

    /// <summary>From 1, on its map: those beside the way follow those on it. 0 when the battle isn't there.</summary>
    public int GetPosition(BattleData battle) => GetBattleDatas().Concat(sideBattles).ToList().IndexOf(battle) + 1;

    // What was seen on the first visit counts as finished tutorials.
    string CinematicState => AssetName + "_Cinematic";
    static bool IsFinished(string state) => SaveState.Current.IsFinished(state);

    public bool CinematicIsWatched() => introCinematic is null || IsFinished(CinematicState);
    public void SaveIntroCinematic() => SaveState.Current.finishedSequences.Add(CinematicState);
    public bool IntroWatched() => !introPopup || IsFinished(AssetName);

    protected override void OnLoaded() => TextKeys.Complete(this, ref regionNameLoca, ref regionDescLoca);

    /// <summary>Once all records are there.</summary>
    internal void FindBattles(RegistryBattleData battles) => TakeBattles(battleDatasV2 ?? battleDataIds.Select(battles.Get));

    /// <summary>After the battles of the story.</summary>
    internal IReadOnlyList<BattleData> Climb(IReadOnlyList<BattleData> story)
    {
        if (climb is null) return [];
        var battles = climb.Build(story);
        TakeBattles(battles);
        return battles;
    }

    void TakeBattles(IEnumerable<BattleData?> battles)
    {
        battleDatasV2 = [.. battles.Where(static battle => battle is not null)];
        battleDataIds = [.. battleDatasV2.Select(static battle => battle!.internalId)];
        foreach (var battle in battleDatasV2.OfType<BattleData>())
        {
            battle.mode = mode;
            if (battle.regionDataId == -1) battle.regionDataId = internalId;
            if (bossBattleSequenceIds.Contains(battle.internalId)) battle.nodeType = BattleNodeEnum.Type.CASTLE;
            if (mode is BattleModeEnum.NORMAL or BattleModeEnum.MIRROR) battle.OfferAsShortcut();
        }
    }
}

public sealed record RegionDataAssetReference(string id) : AssetReference(id);
