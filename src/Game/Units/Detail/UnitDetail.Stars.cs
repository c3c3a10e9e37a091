namespace TinAndThread;

/// <summary>What shards do: another star for a toy of the player's own, life for any other.</summary>
public sealed partial class UnitDetail
{
    public UnitEvolution evolutionBlock = null!;
    public MenuSound transitionSound = new() { clip = new("interface/reveal") };
    bool newUnitOpened;

    public bool IsStarUpAnimationFinished() => !evolutionBlock.AnimationIsRunning();

    public void OnStarLevelUpButtonClick()
    {
        var status = new UnitItemUtils(unitData, unitConfig);
        if (status.MaxedOut) PopupManager.NotifyUserLoca("UPGRADE_ERROR_MAXED_OUT");
        else if (!status.UpgradeAvailable)
        {
            if (IsStarUpAnimationFinished()) OpenMenuFindShards();
        }
        else if (unitConfig is null) SendUnlockUnitRequest(status.ShardsRequired);
        else SendUpgradeUnitRequest(unitConfig, status.ShardsRequired);
    }

    void SendUpgradeUnitRequest(PlayableUnitConfig unit, int shards) => UnitNetworkHelper.UpgradeUnit(new UnitUpgradeRequest(unitData.internalId, unit.star + 1), result =>
    {
        if (result is not { error: null }) return;
        Announce(Notification.Type.UNIT_CONFIG_UPDATE);
        Announce(Notification.Type.UNIT_STAR_UP);
        TrackingManager.TrackUnitStarUp(unit, shards);
    });

    void SendUnlockUnitRequest(int shards) => UnitNetworkHelper.UnlockUnit(new UnitBaseRequest(unitData.internalId), result =>
    {
        if (result is not { error: null })
        {
            GenericErrorPopup.ShowError("UNIT_UNLOCK_ERROR_TITLE", "UNIT_UNLOCK_ERROR_TEXT");
            return;
        }
        unitConfig = Player.GetUnitManager().GetUnitConfig(unitData)!;
        TrackingManager.TrackUnitStarUp(unitConfig, shards);
        newUnitOpened = true;
        Announce(Notification.Type.UNIT_CONFIG_UPDATE);
        MenuNewUnit.Welcome([unitData], OnNewUnitSeen, transitionSound);
    });

    void OnNewUnitSeen()
    {
        newUnitOpened = false;
        Announce(Notification.Type.UNIT_INVENTORY_UPDATE);
    }

    void Announce(Notification.Type change) => NotificationManager.GetInstance()?.Notify(new UnitConfigUpdateNotification(unitData.internalId, change), forced: true);

    public void OpenMenuFindShards()
    {
        var wishes = new FindShortcutData(ScreenType.FIND_SHARD, "UNIT_FIND", unitData.GetShardIcon(), unitData.shortcuts, unitData.battleShortcutIds) { toy = unitData };
        wishes.path.AddRange([UnitList.Whole(), new UnitDetailMenuData(unitConfig, unitData), wishes]);
        MenuLoader.GetInstance()!.OpenMenu(wishes);
    }

    /// <summary>The toy that has just come is welcomed first.</summary>
    public override void OnReturnButton()
    {
        if (!newUnitOpened) base.OnReturnButton();
    }
}
