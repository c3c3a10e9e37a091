namespace TinAndThread;

/// <summary>All small adventures: those that can be played, and what opens the others.</summary>
public sealed partial class MinigameList : BaseMenu
{
    static MinigameStatusManager History => UserInfo.Get()!.GetMinigameStatusManager();

    /// <summary>What solved ones give once a night, by their numbers.</summary>
    readonly Dictionary<int, SceneObject> tonight = [];
    Image? newest;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var data = GameDataManager.Current!;
        foreach (var minigame in data.MinigameOrder.minigameOrderedList.Union(data.GetMinigameDataList().Values)) Draw(minigame);
    }

    protected override void OnStarted()
    {
        if (newest is not null) After(0, () => scroll.Show(newest.Rect));
    }

    /// <summary>Midnight may come while somebody looks.</summary>
    protected override void OnFrame()
    {
        foreach (var (id, offer) in tonight) offer.IsActive = History.MayReward(id);
    }

    /// <summary>What is open for the first time is new until it has been seen here.</summary>
    void Draw(MinigameData minigame)
    {
        var (id, status) = (minigame.internalId, History.GetMinigameStatuses(minigame.internalId));
        if (status == MinigameStatuses.LOCKED && minigame.minigameUnlockCondition.ConditionIsLocked())
        {
            grid.Object.Add(LockedCard(minigame).Object);
            return;
        }
        if (status != MinigameStatuses.COMPLETED) status = UserHelper.GetMinigameSeen(id) ? MinigameStatuses.UNLOCKED : MinigameStatuses.NEW;
        var card = OpenCard(minigame, status);
        grid.Object.Add(card.Object);
        if (status == MinigameStatuses.NEW) newest = card;
        History.See(id);
    }

    static void Play(MinigameData minigame) => SceneFieldManager.GetInstance()?.StartMinigame(minigame, true);

    /// <summary>The marbles that it gives the first time.</summary>
    static long Prize(MinigameData minigame) =>
        minigame.loots.Where(static loot => loot.IsFirstLoot && loot.lootData is SimpleLootData { itemData: CurrencyItemData { currencyType: CurrencyEnum.HARD } }).Sum(static loot => (long)((SimpleLootData)loot.lootData).quantity);

    /// <summary>What it gives once a night from then on.</summary>
    static ItemData? NightlyPrize(MinigameData minigame) =>
        minigame.loots.Where(static loot => !loot.IsFirstLootOnly).Select(static loot => (loot.lootData as SimpleLootData)?.itemData).FirstOrDefault();
}
