using System.Collections;
using System.Numerics;

namespace TinAndThread;

/// <summary>Many chests on the round table. A tap opens one; all can be opened in a row or at once, and bought again on the spot.</summary>
public sealed partial class MenuMultiGacha : BaseMenu
{
    public sealed class NavigationData(List<Receivable> loots, ShopPurchase purchase) : NavigationLayerData(SceneType.MENU, ScreenType.MULTIPLE_GACHA_OPENING)
    {
        public List<Receivable> loots = loots;
        public ShopPurchase purchase = purchase;
    }

    const float BetweenFalls = 0.07f, BetweenChests = 0.22f, FirstLook = 0.5f;

    public MenuSound greatSound = new() { clip = new("music/joy") };
    readonly List<ChestPlace> chests = [];
    readonly Queue<ChestPlace> waiting = [];
    ResultRewardsData? result;
    ShopPurchase purchase = null!;
    Routine? opening;

    /// <summary>The rest opens by itself.</summary>
    bool opensAll;

    public MenuMultiGacha() => disableDuringLoading = false;

    bool AreAllOpen => chests.TrueForAll(chest => chest.IsOpen);

    /// <summary>New toys that stand in open chests and haven't been introduced.</summary>
    List<ChestPlace> Unmet => chests.FindAll(chest => chest is { IsOpen: true, IsNewToy: true, IsWelcomed: false });

    /// <summary>A new toy whose chest is opening is met before anything else.</summary>
    bool IsToyComing => SceneFieldManager.GetInstance()!.IsFadingInOrActive || opening is not null && Unmet.Count > 0;

    /// <summary>The way to more marbles waits for it, too.</summary>
    public override bool AreActionsLocked => IsToyComing;

    /// <summary>Also for the next round at the same table: what came before is still listed in the end.</summary>
    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var asked = (NavigationData)navigationData;
        purchase = asked.purchase;
        OpeningDecorations.Replace(ref bgDefault, purchase.ShopData.skin.bg);
        OpeningDecorations.Replace(ref fgDefault, purchase.ShopData.skin.fg);
        if (result is null) result = new ResultRewardsData(SceneType.MENU, ScreenType.SHOP_RESULT_POPUP, asked.loots, ReceivableSourceEnum.SHOP);
        else result.AddLoots(asked.loots);
        headers.RemoveAll(header => header.side == HeaderSide.RIGHT);
        headers.Add(new(HeaderOfPrice(), HeaderSide.RIGHT));
        SetTable(asked.loots);
    }

    void SetTable(List<Receivable> loots)
    {
        opening?.Stop();
        (opening, opensAll) = (null, false);
        waiting.Clear();
        chests.Clear();
        ClearTable();
        var free = ring.ToList();
        // New toys come first, as there may be more things than places. Who finds none is met at home.
        var things = loots.Select(static loot => (Item: GameDataManager.Current!.GetItemData(loot.instanceId) as ShardItemData, loot.quantity))
            .Where(static thing => thing.Item is not null).OrderByDescending(static thing => thing.Item is UnitItemData).ToArray();
        foreach (var (item, quantity) in things.Take(ring.Length))
        {
            var place = free[BattleLib.RandomHelper.GetNext(0, free.Count)];
            free.Remove(place);
            chests.Add(ChestPlace.Make(table, place, item!, quantity, Open));
        }
        NewUnitsManager.GetInstance()?.Show(things.Skip(ring.Length).Select(static thing => thing.Item).OfType<UnitItemData>().Select(static toy => toy.GetPlayableUnitData()!));
        chests.Sort((one, other) => Array.IndexOf(ring, one.Place).CompareTo(Array.IndexOf(ring, other.Place)));
        Arrange();
        for (var i = 0; i < chests.Count; i++) StartRoutine(chests[i].Fall(i * BetweenFalls));
        ShowState();
    }

    public void Open(ChestPlace chest)
    {
        if (chest.IsOpen || waiting.Contains(chest)) return;
        waiting.Enqueue(chest);
        opening ??= StartRoutine(OpenWaiting());
    }

    /// <summary>In the order of the ring; the second tap waits for nothing more.</summary>
    public void OpenAll()
    {
        if (opensAll)
        {
            if (IsSettled) Skip();
            return;
        }
        opensAll = true;
        Unsettle();
        foreach (var chest in chests) Open(chest);
        ShowState();
    }

    void Skip()
    {
        opening?.Stop();
        opening = null;
        waiting.Clear();
        foreach (var chest in chests) chest.Reveal();
        if (!chests.Exists(chest => chest.IsInTheMiddle) && chests.Where(chest => chest.IsGreat).MaxBy(chest => chest.Content.Rarity) is { } best) best.Jump();
        Arrange();
        ShowState();
        Welcome();
    }

    IEnumerator OpenWaiting()
    {
        while (SceneFieldManager.GetInstance()!.IsFadingInOrActive) yield return null;
        while (waiting.TryDequeue(out var chest))
        {
            if (!chest.IsNewToy && chests.Find(other => !other.IsOpen && other.IsNewToy && other.Content.GetPlayableUnitData() == chest.Content.GetPlayableUnitData()) is { } toy) chest.Swap(toy);
            if (chest.IsGreat)
                foreach (var other in chests.Where(other => other != chest)) other.GoBack();
            var lid = StartRoutine(chest.Open());
            Arrange();
            ShowState();
            if (!chest.IsGreat && !chest.IsNewToy)
            {
                yield return Wait.Seconds(BetweenChests);
                continue;
            }
            yield return lid;
            if (chest.IsGreat) Cheer();
            yield return Wait.Seconds(FirstLook);
            if (!chest.IsNewToy) continue;
            Welcome();
            // This page sleeps until the player comes back.
            while (true) yield return null;
        }
        opening = null;
    }

    void Welcome()
    {
        var met = Unmet;
        if (met.Count == 0) return;
        foreach (var chest in met) chest.IsWelcomed = true;
        MenuNewUnit.Welcome(met.ConvertAll(chest => chest.Content.GetPlayableUnitData()!));
    }

    /// <summary>Back from the page of a new toy: what was about to open is open, and the rest goes on.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Repeat(1, 1, ShowState);
        foreach (var chest in chests.Where(chest => chest.IsOpen)) chest.Reveal();
        opening = waiting.Count > 0 ? StartRoutine(OpenWaiting()) : null;
    }

    /// <summary>What stands against the same again.</summary>
    TextProvider.LocaInfo? Obstacle => !AreAllOpen ? "MENU_GACHA10_ERROR_OPEN_CHEST" : !purchase.ShopData.IsOpen() ? "SHOP_NOTIFICATION_EXPIRED" : purchase.CanConfirm() switch
    {
        (ShopPurchase.PurchaseError.MaxPull, _) => "ERROR_SHOP_MAX_PULL",
        (ShopPurchase.PurchaseError.Lacking, { } lacking) => ("NOT_ENOUGH_ITEM", TextProvider.GetText(lacking.nameLoca)),
        _ => null,
    };

    /// <summary>The same again, at the same table.</summary>
    public void Summon()
    {
        if (IsToyComing) return;
        if (Obstacle is { } reason) PopupManager.NotifyUserLoca(reason);
        else PopupManager.OpenPopup(new ShopPurchaseData(purchase));
    }

    /// <summary>Whoever leaves sees all that came out.</summary>
    public override void Back()
    {
        if (IsToyComing) return;
        opening?.Stop();
        // Who still hides in a chest is met at home.
        NewUnitsManager.GetInstance()?.Show(chests.Where(static chest => chest is { IsOpen: false, IsNewToy: true }).Select(static chest => chest.Content.GetPlayableUnitData()!));
        PopupManager.OpenPopup(result!, betweenInit: static popup => popup.AddOnPostCloseCallback(static () => SceneFieldManager.GetInstance()!.NavigationGoBack()));
    }

    HeaderEnum HeaderOfPrice() => purchase.ShopData.GetConfig<VirtualCurrencyConfig>()?.costs.FirstOrDefault()?.item switch
    {
        CurrencyItemData { currencyType: CurrencyEnum.GOLD } => HeaderEnum.GOLD,
        CurrencyItemData { currencyType: CurrencyEnum.NECTAR } => HeaderEnum.NECTAR,
        CurrencyItemData { currencyType: CurrencyEnum.MAGIC_DUST } => HeaderEnum.MAGIC_DUST,
        { itemType: ItemType.EVENT } => HeaderEnum.EVENT_GACHA_ITEM,
        _ => HeaderEnum.HARD_CURRENCY,
    };
}
