/*
 * Opens the chests of a purchase one after another and ends with the popup that lists everything.
 * Init queues the loot and starts OpenAll, which takes one entry at a time and waits for Reveal to
 * play it. A new toy hands over to its own page and leaves that routine idling; when this page is
 * enabled again, a fresh OpenAll goes on with what is left in the queue.
 */
using System.Collections;

namespace TinAndThread;

/// <summary>Opens a chest before the player's eyes: toy after toy comes out of it, then everything is listed.</summary>
public sealed partial class MenuGacha : BaseMenu
{
    public sealed class NavigationData(List<Receivable> loots, ShopData shopData) : NavigationLayerData(SceneType.MENU, ScreenType.ITEM_OPENING)
    {
        public List<Receivable> loots = loots;
        public ShopData shopData = shopData;
    }

    const float FlashTime = 0.5f, GaugeDelay = 0.5f, LookTime = 3.6f;

    public MenuSound revealSound = new() { clip = new("music/joy") };
    /// <summary>
    /// An entry leaves the queue before it is played, so a reveal that was interrupted isn't
    /// repeated after the return.
    /// </summary>
    readonly Queue<LongReward> waiting = [];
    ResultRewardsData? result;
    GachaSkin skin = null!;
    bool isHurried;

    public MenuGacha() => disableDuringLoading = false;

    public override bool AreActionsLocked => true;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var asked = (NavigationData)navigationData;
        skin = asked.shopData.skin;
        OpeningDecorations.Replace(ref bgDefault, skin.bg);
        OpeningDecorations.Replace(ref fgDefault, skin.fg);
        result = new ResultRewardsData(SceneType.MENU, ScreenType.SHOP_RESULT_POPUP, asked.loots, ReceivableSourceEnum.SHOP);
        foreach (var loot in result.shownLoots) waiting.Enqueue(loot);
        StartRoutine(OpenAll());
    }

    /// <summary>Back from the page of a new toy.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        // There is no result before Init has run, and Init starts the first round itself.
        if (result is not null) StartRoutine(OpenAll());
    }

    public override void Back() => PopupManager.NotifyUserLoca("ACTION_NOT_AVAILABLE");

    IEnumerator OpenAll()
    {
        HideToy();
        while (SceneFieldManager.GetInstance()!.IsFadingInOrActive) yield return null;
        // Loot that leads to no playable unit gets no chest, but it is still part of the result
        // listed below.
        while (waiting.TryDequeue(out var loot))
            if (loot.item is ShardItemData item && item.GetPlayableUnitData() is { } unit) yield return Reveal(unit, loot);
        PopupManager.OpenPopup(result!, betweenInit: static popup => popup.AddOnPostCloseCallback(static () => SceneFieldManager.GetInstance()!.NavigationGoBack()));
    }

    IEnumerator Reveal(PlayableUnitData unit, LongReward loot)
    {
        HideToy();
        var chest = PlaceChest(skin);
        chest.Light = LightOf(unit);
        yield return chest.Fall();
        // Rarer toys rattle longer: a rarity with the value 2 gives three shakes, the lowest value
        // 0 gives one.
        yield return chest.Open(1 + (int)unit.rarity);
        Flash(chest.Light);
        if (loot.item.itemType == ItemType.UNIT)
        {
            // A new toy has a page of its own, and this one sleeps until the player comes back.
            MenuNewUnit.Welcome([unit]);
            while (true) yield return null;
        }
        chest.Object.Destroy();
        ShowToy(unit, loot.quantity);
        SoundManager.GetInstance()?.PlayJingle(revealSound);
        yield return Wait.Seconds(GaugeDelay);
        ShowGauge(unit, loot.quantity);
        // Forgets taps made while the chest fell and rattled; only a tap from here on ends the
        // look before its 3.6 seconds are over.
        isHurried = false;
        for (var time = 0f; time < LookTime && !isHurried; time += Clock.Delta) yield return null;
    }
}
