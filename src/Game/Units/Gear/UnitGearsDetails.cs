namespace TinAndThread;

/// <summary>What a toy wears, and the step to its next tier once everything is sewn on.</summary>
public sealed partial class UnitGearsDetails : Component
{
    public enum ButtonState { LOCKED, NORMAL, MAXED, HIDDEN }

    public required Label title, closedText;
    public required UICostList costs;
    public required MultiStateButton upgradeButton;

    /// <summary>Where pieces come from, in place of the button.</summary>
    public required SceneObject hint;

    /// <summary>By <see cref="ButtonState"/>.</summary>
    public MultiStateButton.ButtonState[] buttonStates = [new(), new(), new(), new()];
    UnitDetail unitDetail = null!;
    bool allSlotsFilled;

    /// <summary>A lesson about something else hides all gear, until the page is drawn again.</summary>
    public bool StopShowGears { get; set; }

    public void Init(UnitDetail unitDetail) => this.unitDetail = unitDetail;

    public void UpdateUI(PlayableUnitData unitData, PlayableUnitConfig? unitConfig)
    {
        allSlotsFilled = unitConfig?.IsTierFull == true;
        // Who wears nothing has something else to show here.
        var closed = unitData.gearSet is null ? "" : WhyClosed(unitConfig);
        closedText.Text = closed ?? "";
        hint.IsActive = false;
        title.Object.IsActive = closed is null;
        ShowPattern(unitData, closed is null ? unitConfig : null);
        tabMark.IsActive = slots.Exists(slot => slot.State == UISlot.SlotState.AVAILABLE);
        costs.Object.IsActive = closed is null && unitConfig!.CanReachNextTier;
        if (closed is null) ShowTier(unitConfig!);
        else ChangeState(ButtonState.HIDDEN);
        if (!StopShowGears) return;
        StopShowGears = hint.IsActive = false;
        ShowPattern(unitData, null);
        ChangeState(ButtonState.HIDDEN);
    }

    static string? WhyClosed(PlayableUnitConfig? unit)
    {
        if (unit is null) return TextProvider.GetText("GEAR_ASLEEP");
        if (UserInfo.Get()!.GetBattleHistoryManager().IsBattleCompleted(GameConstants.gearsBattleId)) return null;
        return TextProvider.GetText("LOCKED_MODE_BUTTON", GameDataManager.Current!.GetBattleDataList().GetValueOrDefault(GameConstants.gearsBattleId)?.GetNameLoca() ?? "");
    }

    void ShowTier(PlayableUnitConfig unit)
    {
        if (unit.CanReachNextTier)
        {
            var price = unit.GearTier!.costs;
            title.Says("UNIT_TIER", $"{unit.tier + 1}", $"{unit.tier + 2}");
            costs.SetCostItems(price);
            costs.UpdateUI(price);
            ChangeState(allSlotsFilled && Cost.CanPay(price, 1) ? ButtonState.NORMAL : ButtonState.LOCKED);
            return;
        }
        title.Says("UNIT_LAST_TIER", $"{unit.tier + 1}");
        var isLast = unit.tier == unit.unitData!.gearSet!.Count - 1;
        // Nobody needs to hear of a far step before he has dressed the toy.
        hint.IsActive = !isLast && !allSlotsFilled;
        ChangeState(hint.IsActive ? ButtonState.HIDDEN : ButtonState.MAXED);
        if (!isLast) upgradeButton.button!.Label!.Says("GEAR_FUSE_LEVEL", $"{GameConstants.gearsUnitLevel}");
        else upgradeButton.button!.Label!.Says("GEAR_FUSE_LAST");
    }

    void ChangeState(ButtonState state) => upgradeButton.ChangeState(buttonStates[(int)state]);

    public void UpgradeTier()
    {
        if (unitDetail.evolutionBlock.AnimationIsRunning()) return;
        UnitNetworkHelper.MergeGear(new UnitBaseRequest(unitDetail.UnitData.internalId), result =>
        {
            if (result?.GetResponse<GearResponse>() is not { } response)
            {
                GenericErrorPopup.ShowError("GEAR_MERGE_FAIL", result?.error ?? "");
                return;
            }
            new UnitTransactionData("Gear_TierUp_Transaction", response.accountPlayerUnit, response).RecordEvent();
            NotificationManager.GetInstance()?.Notify(new UnitConfigUpdateNotification(unitDetail.UnitData.internalId, Notification.Type.UNIT_CONFIG_UPDATE), forced: true);
            unitDetail.evolutionBlock.Celebrate();
        });
    }

    public void OnLockedButton() => PopupManager.NotifyUserLoca(allSlotsFilled ? "GEAR_FUSE_ESSENCE_NOTIFICATION" : "GEAR_FUSE_EQUIP_NOTIFICATION");
}
