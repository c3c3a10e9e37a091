/*
 * Lets the player change his name, for free or for hard currency. Prepare sets price, texts and
 * name check, and the check reports through OnChecked whether the name may be used.
 * OnConfirmButton asks once more or says that the money is lacking; RenameUser then pays, stores
 * and announces the name, and calls Prepare again. The fields costs and valid carry the state
 * between these steps, and costs being null means free.
 */
namespace TinAndThread;

/// <summary>A new name for the player. The first one is free.</summary>
public sealed class ProfileRenamePopup : BasePopup
{
    const string Title = "PROFILE_RENAME_TITLE";
    const int LongestName = 20;
    const ReceivableSourceEnum Source = ReceivableSourceEnum.PLAYER_DETAILS_SPENDING;

    static readonly int renamingCost = GameConstants.changeNameCost;

    Label instructionText = null!;
    ProfanityCheck profanity = null!;
    CostButton confirm = null!;
    SceneObject noCost = null!;
    bool valid;
    List<Cost>? costs;

    [Screen(ScreenType.PROFILE_RENAME_POPUP)]
    static ProfileRenamePopup Template() => Ui.For<ProfileRenamePopup>(popup =>
    {
        popup.confirm = CostButton.Make("RENAME", Look.Go, popup.OnConfirmButton, popup.OnBlockedClick, height: 96);
        popup.confirm.Object.Add(popup.noCost = Ui.Tag("SHOP_FREE").At(Align.TopRight, 14, -18));
        return Ui.Popup(Title, 760, Ui.Column(34,
            popup.instructionText = Ui.Paragraph("", Style.Note.Sized(28)),
            popup.profanity = ProfanityCheck.Field("NEW_NAME", LongestName),
            popup.confirm), "blue", popup.OnReturnButton);
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        Prepare("");
        // Comes after Prepare, which would otherwise overwrite the text with its own.
        profanity.Text = ((ProfileRenameNavigationLayerData)navigationData).baseName;
        profanity.TakeKeyboard(confirm);
    }

    public void OnBlockedClick()
    {
        // A blocked tap has two causes: with a valid name it is the price, so the button explains,
        // otherwise the name field does.
        if (valid) confirm.Notify();
        else profanity.Notify();
    }

    public void OnConfirmButton()
    {
        var selectedName = ProfanityCheck.Sanitize(profanity.Text);
        // The cleaned name goes back into the field, so it matches the one in the question.
        profanity.Text = selectedName;
        // This popup stays open while the question stands; either answer unlocks it through
        // Reopen.
        SetCanClickToClose(false);
        var answer = costs is not null && !OfflineHelper.CanPay(costs)
            ? GenericErrorPopup.ShowError(Title, ("PROFILE_RENAME_ERROR_GEMS_TEXT", $"{renamingCost}"), okCallback: Reopen)
            : GenericErrorPopup.Ask(Title, ("PROFILE_RENAME_CONFIRMATION_TEXT", selectedName), popup =>
            {
                Reopen(popup);
                RenameUser(selectedName);
            }, Reopen);
        // Reopen runs from the buttons of the answer popup, so it must not be closed by a tap
        // beside them.
        answer?.SetCanClickToClose(false);
    }

    void Reopen(GenericErrorPopup answered) => SetCanClickToClose(true);

    /// <summary>Takes the price, and is ready for yet another name.</summary>
    public void RenameUser(string name)
    {
        // TakeCosts comes last because it already takes the money. If it fails, name and counter
        // are untouched.
        if (UserInfo.Get() is not { } player || costs is not null && !OfflineHelper.TakeCosts(costs, Source, Source)) return;
        if (costs is not null) new BaseTransactionData("Profile_Rename_Transaction", new() { paid = costs }, "DEFAULT", null).RecordEvent();
        player.SetName(name);
        // Has to rise before Prepare below, which offers a free change only at a count of 0.
        player.SetNameChangedCount(player.GetNameChangedCount() + 1);
        UserGeneratedContentHelper.SetDirty(UGCDataDirty.FriendlyName);
        User.GetInstance()!.SaveLocally();
        NotificationManager.GetInstance()?.Notify(new RenameNotification(name), forced: true);
        PopupManager.NotifyUserLoca("PROFILE_RENAMED", name);
        Header.GetInstance()?.IncrementCurrencies();
        Prepare(name);
    }

    void Prepare(string shown)
    {
        var player = UserInfo.Get()!;
        var isFree = player.GetNameChangedCount() == 0;
        // First throws if the game data holds no item for hard currency.
        costs = isFree ? null : [new(GameDataManager.Current!.GetItemDataList().Values.OfType<CurrencyItemData>().First(static item => item.currencyType == CurrencyEnum.HARD), renamingCost)];
        instructionText.Says(isFree ? "PROFILE_RENAME_FREE_TEXT" : "PROFILE_RENAME_TEXT", $"{renamingCost}");
        noCost.IsActive = isFree;
        profanity.Init(player.GetName(), OnChecked);
        profanity.SetTextWithoutNotify(shown);
        // The text was set without notice, so the button is blocked by hand until the check
        // reports a valid name.
        OnChecked(false);
    }

    void OnChecked(bool isValid)
    {
        valid = isValid;
        confirm.ButtonUpdateUI(costs, valid ? null : "-");
    }
}
