namespace TinAndThread;

public sealed class GuildRenamePopup : GuildNameBasePopup
{
    string requestName = "";

    protected override int Cost => GameConstants.guildRenameGemsCost;
    protected override string ErrorTitle => "GUILD_RENAME_FAILED_TITLE";
    protected override string TransactionName => "Guild_Rename_Transaction";
    protected override string currentName => Manager.Guild?.name ?? "";

    [Screen(ScreenType.GUILD_RENAME_POPUP)]
    static GuildRenamePopup Template() => Ui.For<GuildRenamePopup>(popup =>
    {
        popup.confirm = CostButton.Make("RENAME", Look.Go, popup.Rename, popup.OnBlockedClick, height: 96);
        return Ui.Popup("GUILD_RENAME_TITLE", 760, Ui.Column(34, popup.profanity = ProfanityCheck.Field("GUILD_NAME", LongestName), popup.confirm), "blue", popup.OnReturnButton);
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        profanity.SetTextWithoutNotify(currentName);
        profanity.TakeKeyboard(confirm);
    }

    public void Rename()
    {
        requestName = ProfanityCheck.Sanitize(profanity.Text);
        GuildNetworkHelper.Rename(Manager.Guild?.id ?? -1, requestName, OnResponseReceived);
    }

    protected override void UpdateGuildManager(GuildCreateResponse response) => Manager.Rename(requestName);
}
