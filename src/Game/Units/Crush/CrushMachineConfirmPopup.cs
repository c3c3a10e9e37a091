namespace TinAndThread;

/// <summary>Asks once more, as what is crushed is gone.</summary>
public sealed class CrushMachineConfirmPopup : BasePopup
{
    public sealed class NavigationData(ItemData item, long quantity, Action onConfirmButton) : NavigationLayerData(SceneType.MENU, ScreenType.CRUSH_MACHINE_CONFIRM_POPUP)
    {
        public readonly ItemData item = item;
        public readonly long quantity = quantity;
        public readonly Action onConfirmButton = onConfirmButton;
    }

    UIReward crushedItem = null!, crushResult = null!;
    Toggle toggle = null!;
    Action onConfirmButton = null!;

    [Screen(ScreenType.CRUSH_MACHINE_CONFIRM_POPUP)]
    static SceneObject Template() => Ui.For<CrushMachineConfirmPopup>(popup => Ui.Popup("CRUSH_MACHINE_SURE", 760, Ui.Column(30,
        Ui.Row(40, popup.crushedItem = UIReward.Card(150, 184), Ui.Icon("sign-play", 76), popup.crushResult = UIReward.Card(150, 184)).Aligned(Align.Centre),
        Ui.Card(popup.toggle = Ui.Switch("CRUSH_MACHINE_DONT_ASK")),
        Ui.Row(24, Ui.Button("CANCEL", Look.Second, popup.Close).Share(), Ui.Button("CRUSH_MACHINE_CRUSH", Look.Danger, popup.OnOkButton).Share()))));

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var wishes = (NavigationData)navigationData;
        onConfirmButton = wishes.onConfirmButton;
        crushedItem.Init(wishes.item, wishes.quantity, popupAnim: false);
        crushResult.Init(wishes.item.conversion.item, CrushNetworkHelper.GetResult(wishes.item, wishes.quantity), popupAnim: false);
    }

    public void OnOkButton()
    {
        UserHelper.SetCrushConfirmPopupEnabled(toggle.IsOn);
        Close();
        onConfirmButton();
    }
}
