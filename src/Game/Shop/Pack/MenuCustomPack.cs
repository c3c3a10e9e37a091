using System.Collections;

namespace TinAndThread;

/// <summary>A box with compartments that the player fills before buying it.</summary>
public sealed partial class MenuCustomPack : BaseMenu
{
    public sealed class NavData(ShopPurchase purchase) : NavigationLayerData(SceneType.MENU, ScreenType.CUSTOM_PACK)
    {
        public ShopPurchase purchase = purchase;
    }

    readonly List<PackCell> cells = [];
    ShopPurchase purchase = null!;
    List<ShopLoot> groups = [];

    /// <summary>What lies in each compartment, by its place among the choices.</summary>
    int?[] selectedLoots = [];
    int currentSelectedGroup = -1;
    bool isPacked;

    /// <summary>The first compartment that is empty; -1 when the ribbon can be tied.</summary>
    int NextEmpty => Array.IndexOf(selectedLoots, null);

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        purchase = ((NavData)navigationData).purchase;
        purchase.Choices = [];
        var offer = purchase.ShopData;
        (title, groups) = (offer.nameLoca, offer.GetCustomGroups());
        selectedLoots = new int?[groups.Count];
        OpeningDecorations.Replace(ref room, offer.skin.bg);
        // A stall has money of its own.
        headers.AddRange(GameDataManager.Current!.GetRegistryShopSectionData().Get(offer.FindSection())?.headers ?? []);
        PlaceCells();
        OnCustomGroupSelected(0);
    }

    public void OnCustomGroupSelected(int group)
    {
        if (group == currentSelectedGroup) return;
        currentSelectedGroup = group;
        scroll.Position = default;
        ListChoices();
        ShowState();
    }

    /// <summary>The next empty compartment lights up by itself.</summary>
    public void OnCustomLootSelected(int choice)
    {
        selectedLoots[currentSelectedGroup] = choice;
        var (item, amount) = Given(groups[currentSelectedGroup].GetChoices()[choice]);
        cells[currentSelectedGroup].Fill(item, amount);
        purchase.Choices = [.. selectedLoots.Select((chosen, group) => (chosen, group)).Where(pair => pair.chosen is not null).Select(pair => new GroupPairId(pair.group, pair.chosen!.Value))];
        if (NextEmpty == -1) ShowState();
        else OnCustomGroupSelected(NextEmpty);
        Unsettle();
    }

    public void OpenConfirmPopup()
    {
        if (NextEmpty != -1)
        {
            PopupManager.NotifyUserLoca("CUSTOM_NOT_SELECTED_ALERT");
            OnCustomGroupSelected(NextEmpty);
        }
        else if (purchase.ExpiringTime == 0) PopupManager.NotifyUserLoca("SHOP_ITEM_EXPIRED");
        else PopupManager.OpenPopup(new ShopPurchaseData(purchase));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (purchase is not null)
        {
            ListChoices();
            Repeat(0, 1, UpdateTimer);
        }
        if (isPacked) StartRoutine(Leave());
        this.Hears<ShopDoneNotification>([Notification.Type.SHOP_DONE], OnShopDone);
    }

    void OnShopDone(ShopDoneNotification done)
    {
        if (done.shopData != purchase.ShopData) return;
        isPacked = true;
        StartRoutine(Leave());
    }

    /// <summary>The box is packed, and its owner has seen what is in it. A new toy is welcomed on a page of its own, while this one sleeps.</summary>
    static IEnumerator Leave()
    {
        do yield return null;
        while (MenuManager.GetInstance()!.IsPopupActive || SceneFieldManager.GetInstance()!.IsFadingInOrActive);
        SceneFieldManager.GetInstance()!.NavigationGoBack();
    }

    void UpdateTimer()
    {
        var end = purchase.ExpiringTime;
        uiTimer.Container!.IsActive = end != -1;
        uiTimer.UpdateTimer(TimeSyncManager.GetTimeString(end - TimeSyncManager.GetCurrentServerTime(), upRounded: true) ?? TextProvider.GetText("SHOP_ITEM_EXPIRED"));
        ShowState();
    }
}
