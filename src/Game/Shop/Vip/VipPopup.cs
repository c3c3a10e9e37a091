using System.Collections;

namespace TinAndThread;

/// <summary>The friends of the house: the player's seat, the way to the next one with its gift, and all that the seats bring.</summary>
public sealed partial class VipPopup : BasePopup
{
    enum State { LACK, COLLECT, MAX }

    /// <summary>The lines of each level.</summary>
    readonly List<List<UIVipBoost>> boosts = [];

    static VIPManager Manager => UserInfo.Get()!.VipManager;
    static VipLevel[] Levels => GameDataManager.Current!.vipData.lvls;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        for (var i = 0; i < Levels.Length; i++) AddLines(i);
        Refresh();
        Repeat(0.8f, 3, () => toy?.Figure.Play("cheer"));
        StartRoutine(ShowLastReached());
    }

    void AddLines(int index)
    {
        var level = Levels[index];
        boosts.Add([.. VipPerks.Of(level).Select(perk => UIVipBoost.Make(index + 1, level.icon, perk.Text, perk.Shop is { } shop ? () => OpenShop(shop, index + 1) : null))]);
        foreach (var line in boosts[index]) boostList.Add(line.Object);
    }

    /// <summary>Leads to what a level has opened, or offers it here if no shop does; before that it says when.</summary>
    void OpenShop(ShopData shop, int lvl)
    {
        if (Manager.lvl < lvl)
        {
            PopupManager.NotifyUserLoca("VIP_SHOP_LATER", $"{lvl}");
            return;
        }
        if (!shop.IsNotLocked() || shop.FindSections().FirstOrDefault(static section => section.IsAvailable()) is not { } shelf)
        {
            PopupManager.NotifyUserLoca("NOT_AVAILABLE");
            return;
        }
        var section = ShopManager.GetForceSectionByItemId(shop.internalId);
        AddOnPostCloseCallback(() =>
        {
            if (section.tab == -1) MenuShop.Ask(new ShopPurchase(shop, shelf.internalId, "VIP"));
            // Mostly the seats stand in the shop already.
            else if (SceneFieldManager.GetInstance()!.GetCurrentMenu<MenuShop>()?.Show(shop) is null) MenuLoader.GetInstance()!.OpenMenu(new MenuShopLayerData(ShopManager.GetMenuShopByItemId(shop.internalId), section));
        });
        Close();
    }

    void Refresh()
    {
        for (var i = 0; i < boosts.Count; i++)
            foreach (var line in boosts[i]) line.Show(Manager.lvl > i);
        var state = Manager.lastCollected < Manager.lvl ? State.COLLECT : Manager.lastCollected >= Levels.Length ? State.MAX : State.LACK;
        ShowProgress(Math.Min(Manager.lastCollected, Levels.Length - 1), state);
    }

    public void Collect()
    {
        if (IsSettled) VipNetworkHelper.Collect(result =>
        {
            if (result?.GetResponse<VipCollectResponse>() is not { } response) return;
            new BaseTransactionData("Vip_Transaction", response, "VIP", null).RecordEvent();
            // It would hide the page on which a new toy is welcomed.
            if (CollectedLoots.ToysIn(response).Count > 0) Close();
            CollectedLoots.ShowPopup(response);
            UserInfo.Get()!.ForceReceiveSource(ReceivableSourceEnum.VIP);
        });
    }

    static void Info() => PopupManager.OpenPopup(new InfosPopup.PopupData(ScreenType.VIP_POPUP));

    protected override void OnEnabled() => this.Hears([Notification.Type.VIP_LVL, Notification.Type.VIP_COLLECTED], Refresh);

    IEnumerator ShowLastReached()
    {
        yield return null;
        yield return null;
        if (boosts.Take(Manager.lvl).SelectMany(static lines => lines).LastOrDefault() is { } last) scroll.Show((RectTransform)last.Transform, atOnce: true);
    }
}
