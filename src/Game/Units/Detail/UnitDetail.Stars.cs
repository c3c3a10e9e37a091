using SkiaSharp;

namespace TinAndThread;

/// <summary>What shards do: another star for a toy of the player's own, life for any other.</summary>
public sealed partial class UnitDetail
{
    public UnitEvolution evolutionBlock = null!;
    public MenuSound transitionSound = new() { clip = new("interface/reveal") };
    bool isUpgrading, newUnitOpened;

    public bool IsStarUpAnimationFinished() => !evolutionBlock.AnimationIsRunning() && !isUpgrading;

    public void OnStarLevelUpButtonClick()
    {
        var status = new UnitItemUtils(unitData, unitConfig);
        if (status.MaxedOut) PopupManager.NotifyUserLoca("UPGRADE_ERROR_MAXED_OUT");
        else if (!status.UpgradeAvailable)
        {
            if (IsStarUpAnimationFinished()) OpenMenuFindShards();
        }
        else if (unitConfig is null) SendUnlockUnitRequest(status);
        else
        {
            Pay(status);
            isUpgrading = true;
            unitConfig.IncreaseStarLevel();
            SendUpgradeUnitRequest(unitConfig);
            TrackingManager.TrackUnitStarUp(unitConfig, status.ShardsRequired);
        }
    }

    void Pay(UnitItemUtils status)
    {
        GameDataManager.Current!.InvalidateSortedPlayableUnitDataListOrder();
        Player.GetInventoryManager().SetShardQuantityForUnit(unitData.internalId, status.AvailableShards - status.ShardsRequired, ReceivableSourceEnum.UNIT_DETAILS_SPENDING);
    }

    void SendUpgradeUnitRequest(PlayableUnitConfig unit)
    {
        Announce(Notification.Type.UNIT_CONFIG_UPDATE);
        CustomUnitListDirty = true;
        UnitNetworkHelper.UpgradeUnit(new UnitUpgradeRequest(unitData.internalId, unit.star), _ =>
        {
            Player.GetMissionsStatusManager().SetSaveDependentDirty();
            UserGeneratedContentHelper.SetDirty(UGCDataDirty.UnitList);
            Announce(Notification.Type.UNIT_STAR_UP);
            isUpgrading = false;
        });
    }

    /// <summary>Shards are taken only from a player who gets the toy.</summary>
    void SendUnlockUnitRequest(UnitItemUtils status) => UnitNetworkHelper.UnlockUnit(new UnitBaseRequest(unitData.internalId), result =>
    {
        if (result?.error is not null)
        {
            GenericErrorPopup.ShowError("UNIT_UNLOCK_ERROR_TITLE", "UNIT_UNLOCK_ERROR_TEXT");
            return;
        }
        Pay(status);
        unitConfig = Player.GetUnitManager().CreateUnitConfig(unitData);
        TrackingManager.TrackUnitStarUp(unitConfig, status.ShardsRequired);
        newUnitOpened = CustomUnitListDirty = true;
        Player.GetMissionsStatusManager().SetSaveDependentDirty();
        User.GetInstance()!.SaveLocally();
        Announce(Notification.Type.UNIT_CONFIG_UPDATE);
        SceneFieldManager.GetInstance()!.GetFadingTransition().SetTransitionAnimation(AnimatedTransition.NEW_UNIT_TRANSITION, transitionSound);
        MenuLoader.GetInstance()!.OpenMenu(new NewUnitMenuData(unitData, OnNewUnitSeen), SKColors.White);
    });

    void OnNewUnitSeen()
    {
        newUnitOpened = false;
        Announce(Notification.Type.UNIT_INVENTORY_UPDATE);
    }

    void Announce(Notification.Type change) => NotificationManager.GetInstance()?.Notify(new UnitConfigUpdateNotification(unitData.internalId, change), forced: true);

    public void OpenMenuFindShards()
    {
        var wishes = new FindShortcutData(ScreenType.FIND_SHARD, "UNIT_FIND", unitData.GetShardIcon(), unitData.shortcuts, unitData.battleShortcutIds);
        wishes.path.AddRange([new NavigationLayerData(SceneType.MENU, ScreenType.UNIT_LIST), new UnitDetailMenuData(unitConfig, unitData), wishes]);
        MenuLoader.GetInstance()!.OpenMenu(wishes);
    }

    /// <summary>The toy that has just come is welcomed first.</summary>
    public override void OnReturnButton()
    {
        if (!newUnitOpened) base.OnReturnButton();
    }
}
