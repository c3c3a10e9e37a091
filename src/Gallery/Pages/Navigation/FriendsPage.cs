namespace TinAndThread.Gallery;

/// <summary>The friends of the house: a player on his way, one whose gift waits, and one who has the best seat.</summary>
public sealed class FriendsPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Skip(1).Take(1)) UserInfo.Get()!.GetUnitManager().CreateUnitConfig(toy);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        var vip = UserInfo.Get()!.VipManager;
        foreach (var (name, points, collected) in new[] { ("way", 160, 3), ("gift", 210, 3), ("best", 800, 8) })
        {
            var tickets = GameDataManager.Current!.vipData.item!;
            UserInfo.Get()!.GetInventoryManager().UpdateItem(tickets.itemType, tickets.internalId, points, true, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT);
            vip.Climb(points);
            vip.UpdateCollected(collected);
            PopupManager.OpenPopup(new NavigationLayerData(SceneType.MENU, ScreenType.VIP_POPUP));
            visit.Host.RunSeconds(1);
            visit.InBothLanguages(name);
            visit.Host.Press(Key.Back);
            visit.Host.RunSeconds(1);
        }
        MenuLoader.BasicMenuOpen(ScreenType.SHOP);
        visit.Host.Run(30);
        visit.Settle();
        visit.InBothLanguages("shop");
        MenuLoader.BasicMenuOpen(ScreenType.CONCIERGE);
        visit.Host.Run(30);
        visit.Settle();
        visit.InBothLanguages("porter");
    }
}
