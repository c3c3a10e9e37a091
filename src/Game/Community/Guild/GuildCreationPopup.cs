namespace TinAndThread;

/// <summary>Founds a guild: a name, an emblem, and some marbles.</summary>
public sealed class GuildCreationPopup : GuildNameBasePopup
{
    UIGuildIcon uiIcon = null!;
    SceneObject placeholder = null!;
    GuildInfo.Icon? icon;

    protected override int Cost => GameConstants.guildCreationGemsCost;
    protected override string ErrorTitle => "GUILD_CREATE_FAILED_TITLE";
    protected override string TransactionName => "Guild_Creation_Transaction";
    protected override bool Blocked => icon is null;

    [Screen(ScreenType.GUILD_CREATION_POPUP)]
    static GuildCreationPopup Template() => Ui.For<GuildCreationPopup>(popup =>
    {
        popup.confirm = CostButton.Make("GUILD_FOUND", Look.Go, popup.Create, popup.OnBlockedClick, height: 100);
        popup.uiIcon = UIGuildIcon.Make(190);
        popup.placeholder = Ui.Column(4, Ui.Icon("sign-plus", 88).In(0), Ui.Text("GUILD_CHOOSE_ICON", Style.PaperNote.Sized(24)).Aligned(Align.Centre)).Aligned(Align.Centre);
        return Ui.Popup("GUILD_FOUND_TITLE", 900, Ui.Column(34,
            Ui.Row(34,
                Ui.Touchable(popup.OpenIcon, Ui.Piece(Kit.Card, popup.placeholder, popup.uiIcon.At(Align.Centre, 0, -4))).Size(230, 240),
                Ui.Column(20, Ui.Paragraph("GUILD_FOUND_TEXT", Style.Note.Sized(28)), popup.profanity = ProfanityCheck.Field("GUILD_NAME", LongestName)).Wide()),
            popup.confirm), "orange", popup.OnReturnButton);
    });

    public void Create()
    {
        if (IsCoolingDown) CDError(ErrorTitle);
        else GuildNetworkHelper.Create(ProfanityCheck.Sanitize(profanity.Text), icon!, OnResponseReceived);
    }

    public void OpenIcon()
    {
        GuildIconPopup? editor = null;
        editor = PopupManager.OpenPopup<GuildIconPopup>(new GuildIconPopup.NavigationData(chosen =>
        {
            (icon, placeholder.IsActive) = (chosen, false);
            uiIcon.Init(chosen);
            RefreshBlock();
            editor?.ForceClose();
        }, icon));
    }

    public override void OnBlockedClick()
    {
        if (icon is null) Notify("GUILD_EMPTY_ICON_ERR");
        else base.OnBlockedClick();
    }

    protected override void UpdateGuildManager(GuildCreateResponse response) => Manager.Set(response.guild, null, GuildInfo.Role.MASTER, response.joinTime);
}
