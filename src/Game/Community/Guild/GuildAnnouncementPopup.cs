namespace TinAndThread;

/// <summary>The word that is pinned over the fire.</summary>
public sealed class GuildAnnouncementPopup : BasePopup
{
    const int Longest = 90;

    ProfanityCheck profanity = null!;
    CostButton confirm = null!;

    static GuildManager Manager => UserInfo.Get()!.GuildManager;

    /// <summary>The guild may be lost meanwhile; then the service says so.</summary>
    static GuildInfo Guild => Manager.Guild ?? new();

    [Screen(ScreenType.GUILD_ANNOUNCEMENT_POPUP)]
    static GuildAnnouncementPopup Template() => Ui.For<GuildAnnouncementPopup>(popup =>
    {
        popup.confirm = CostButton.Make("GUILD_PIN_UP", Look.Go, popup.OnConfirm, () => popup.profanity.Notify(), height: 96);
        popup.profanity = ProfanityCheck.Field("GUILD_ANNOUNCEMENT_HINT", Longest);
        popup.profanity.min = 0;
        return Ui.Popup("GUILD_ANNOUNCEMENT", 960, Ui.Column(34, popup.profanity, popup.confirm), "blue", popup.OnReturnButton);
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        profanity.Init(Guild.announcement, OnChecked);
        profanity.SetTextWithoutNotify(Guild.announcement);
        profanity.TakeKeyboard(confirm);
        OnChecked(false);
    }

    public void OnConfirm()
    {
        var text = ProfanityCheck.Sanitize(profanity.Text);
        GuildNetworkHelper.Announce(text, Guild.id, result =>
        {
            if (result?.error is { } error)
            {
                GuildErrors.Show("GUILD_ANNOUNCE_FAILED", error, Close);
                return;
            }
            Manager.Announce(text);
            Close();
        });
    }

    void OnChecked(bool isValid) => confirm.ButtonUpdateUI<Cost>(null, isValid ? null : "-");
}
