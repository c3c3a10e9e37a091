using System.Collections;

namespace TinAndThread;

/// <summary>What the player has too much of goes into the mill, and comes out as something useful.</summary>
public sealed partial class MenuCrushMachine : BaseMenu
{
    /// <summary>Kinds of items in the order of the tray; kinds that are not named come first.</summary>
    public sealed class Comparer(params ItemType[] sort) : IComparer<ItemData>
    {
        public int Compare(ItemData? x, ItemData? y) => Key(x!).CompareTo(Key(y!));

        (int, Rarity, int) Key(ItemData item) => (Array.IndexOf(sort, item.itemType), item.Rarity, item.internalId);
    }

    const int ShownAtOnce = 25;

    public CrushFilter crushFilter = null!;

    /// <summary>Seconds between two cells that appear.</summary>
    public float timeToWaitBetweenFadeIn = 0.02f;
    readonly Comparer comparer = new(ItemType.SHARD, ItemType.GEAR);
    readonly List<ItemGridElement> elements = [];
    readonly FilterList filters = new();
    List<ItemData> items = [];
    ItemData? chosen;
    Routine? showing;
    bool isCrushing;

    public override bool AreActionsLocked => isCrushing;

    /// <summary>The rows in sight and at least one more, so that nobody takes the tray for the end of the list.</summary>
    public static int CalculateGridSize(float width, float height, float cell, float spacing, int items)
    {
        var columns = Math.Max(1, (int)(width / (cell + spacing)));
        var rows = (int)(height / cell);
        return columns * Math.Max(rows + 1, (items + columns - 1) / columns);
    }

    protected override void OnStarted() => crushFilter.Init(FilterChange);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Redraw();
    }

    protected override void OnDisabled() => showing = null;

    public void FilterChange(Enum? filter)
    {
        filters.UpdateFilter(filter);
        Redraw();
    }

    public void Redraw()
    {
        var held = GameDataManager.Current!.GetItemDataList().Values.Where(item => item.IsCrushable && item.GetQuantity() > 0).ToList();
        items = held.FindAll(item => filters.ValidateFilter([item.Rarity, item.itemType]));
        items.Sort(comparer);
        FitGrid(items.Count);
        foreach (var element in elements) element.Hide();
        empty.IsActive = items.Count == 0;
        emptyText.Key = held.Count == 0 ? "CRUSH_MACHINE_EMPTY" : "CRUSH_MACHINE_FILTERED";
        Choose(chosen is not null && items.Contains(chosen) ? chosen : items.FirstOrDefault());
        showing?.Stop();
        showing = StartRoutine(ShowItems());
    }

    IEnumerator ShowItems()
    {
        foreach (var (index, item) in items.Index())
        {
            elements[index].Init(item, item.GetQuantity(), () => Choose(item));
            elements[index].SetSelected(item == chosen);
            elements[index].FadeIn();
            if (index >= ShownAtOnce) yield return Wait.Seconds(timeToWaitBetweenFadeIn);
        }
        showing = null;
    }

    public void Choose(ItemData? item)
    {
        if (isCrushing) return;
        chosen = item;
        foreach (var element in elements) element.SetSelected(item is not null && element.Item == item);
        ShowChosen();
    }

    void OnCrushButton()
    {
        if (isCrushing || chosen is not { } item || slider.Value < 1) return;
        if (UserHelper.IsCrushConfirmPopupEnabled()) PopupManager.OpenPopup(new CrushMachineConfirmPopup.NavigationData(item, slider.Value, StartCrush));
        else StartCrush();
    }

    void StartCrush()
    {
        var (item, quantity) = (chosen!, slider.Value);
        CrushNetworkHelper.Crush(new CrushMachineRequest(item.internalId, quantity), result =>
        {
            if (result?.GetResponse<BaseLootResponse>() is not { } response)
            {
                GenericErrorPopup.ShowError("CRUSH_MACHINE_HEADER", result?.error ?? "CRUSH_MACHINE_ERROR");
                return;
            }
            new BaseTransactionData("Crush_Transaction", response, "CRUSH", null).RecordEvent();
            StartRoutine(PlayCrushAnimation(item));
        });
    }

    /// <summary>Stuffing can be bought, too.</summary>
    public override void OnHeaderShopButton()
    {
        if (isCrushing) return;
        var stuffing = GameDataManager.Current!.GetCurrencyItemData(CurrencyEnum.UNIT_LEVELING)!;
        MenuLoader.GetInstance()!.OpenMenu(new MenuShopLayerData(ShopManager.GetMenuShop(0), ShopManager.GetInstance()!.GetForceSectionOf(stuffing)));
    }

    public override void BeforeDestroyed() => ParticleMenuCreator.ForceDestroyImmediateAllParticles();

    /// <summary>The counter waits for what flies to it.</summary>
    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup) => !isCrushing;
}
