namespace TinAndThread.Gallery;

/// <summary>The popups that all parts of the game ask with, and the panel that explains things.</summary>
public sealed class QuestionsPage : GalleryPage
{
    public override void Open()
    {
        Player.Begin();
        SceneFieldManager.GetInstance()!.OpenMenuScene();
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        visit.Host.RunSeconds(1.5f);
        Show(visit, "price", new ConfirmPopupData("UNIT_UNLOCK", "Sir Crackwell wants to join you. Shall he?", null, [new(Player.Item(CurrencyEnum.GOLD), 1200)]));
        Show(visit, "prices", new ConfirmPopupData("UNIT_UNLOCK", "Sir Crackwell wants to join you. Shall he?", null, [new(Player.Item(CurrencyEnum.GOLD), 12_500), new(Player.Item(CurrencyEnum.HARD), 120)]));
        Show(visit, "loss", new ConfirmPopupData("GUILD_LEAVE_TITLE", TextProvider.GetText("GUILD_LEAVE_DESC", "The Night Shift"), null, loss: "GUILD_LEAVE"));
        Show(visit, "error", new GenericErrorPopup.NavigationData(SceneType.MENU, "SETTINGS_NOTIFICATION_INACTIVE_POPUP_TITLE", "NOT_ENOUGH_RESOURCE_GOLD"));
        Show(visit, "plain", new ConfirmPopupData("", "All is well in the attic <sprite name=currency-gold>.", null, cancel: false, confirmKey: "OK"));
        Show(visit, "word", new ConfirmTextPopup.ConfirmTextNavigationLayerData(null, null, "", "", "DELETE"));
        Show(visit, "rules", new InfosPopup.PopupData(ScreenType.VIP_POPUP));
        var gold = Player.Item(CurrencyEnum.GOLD);
        MenuManager.GetInstance()!.RewardDetail!.Open(new(900, 500), new(900, 500), gold.nameLoca, gold.descriptionLoca, gold.iconRef, false, Rarity.COMMON);
        visit.Settle();
    }

    static void Show(GalleryVisit visit, string name, NavigationLayerData entry)
    {
        visit.InBothLanguages(name, () =>
        {
            MenuManager.GetInstance()!.ActivePopup?.Close();
            PopupManager.OpenPopup(entry);
        });
        MenuManager.GetInstance()!.ActivePopup!.Close();
        visit.Settle();
    }
}
