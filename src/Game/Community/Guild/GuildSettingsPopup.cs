using System.Globalization;

namespace TinAndThread;

/// <summary>Who may join, from which level, and what a stranger reads about the guild.</summary>
public sealed class GuildSettingsPopup : BasePopup
{
    const int LongestIntroduction = 80;

    static readonly GuildInfo.VerificationMode[] verifValues = Enum.GetValues<GuildInfo.VerificationMode>();

    Label verif = null!;
    TextField lvl = null!;
    Button minusButton = null!, plusButton = null!;
    ProfanityCheck intro = null!;
    CostButton confirm = null!;
    GuildInfo.Settings settings = new();
    int maxLvl = -1;
    bool valid = true;

    static GuildManager Manager => UserInfo.Get()!.GuildManager;

    /// <summary>The guild may be lost meanwhile; then the service says so.</summary>
    static GuildInfo Guild => Manager.Guild ?? new();

    [Screen(ScreenType.GUILD_SETTINGS_POPUP)]
    static GuildSettingsPopup Template() => Ui.For<GuildSettingsPopup>(popup =>
    {
        popup.confirm = CostButton.Make("OK", Look.Go, popup.OnConfirm, popup.OnConfirm, height: 96);
        popup.verif = Ui.Text("", Style.Label).Aligned(Align.Centre).Shrinks();
        popup.lvl = Ui.Field("0", popup.OnLvlEdit);
        popup.lvl.Accepts = char.IsAsciiDigit;
        popup.lvl.Left += popup.OnLvlEdit;
        (popup.minusButton, popup.plusButton) = (Step("sign-minus", -1), Step("sign-plus", 1));
        return Ui.Popup("GUILD_SETTINGS", 940, Ui.Column(26,
            Row("GUILD_VERIFICATION", Ui.RoundButton("nav-back", Look.Second, () => popup.OnVerifSwap(left: true), 72), popup.verif.Width(300), Forward(Ui.RoundButton("nav-back", Look.Second, () => popup.OnVerifSwap(left: false), 72))),
            Row("GUILD_MIN_LEVEL", popup.minusButton, popup.lvl.Width(300), popup.plusButton),
            popup.intro = ProfanityCheck.Field("GUILD_INTRODUCTION", LongestIntroduction),
            popup.confirm), "blue", popup.OnReturnButton);

        Button Step(string icon, int amount)
        {
            var button = Ui.RoundButton(icon, Look.Second, size: 72);
            RepeatButton.On(button).SetOnButtonActionCallback(_ => popup.AddToQuantity(amount));
            return button;
        }
    });

    static Button Forward(Button button)
    {
        button.Icon!.Rect.Scale = new(-1, 1);
        return button;
    }

    static StackLayout Row(string key, params ReadOnlySpan<SceneObject?> controls) => Ui.Row(18, [Ui.Text(key, Style.Note.Sized(30)).Wide(), .. controls]);

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        maxLvl = GameConstants.maxPlayerLevel;
        lvl.MostCharacters = $"{maxLvl}".Length;
        settings = Guild.settings with { };
        intro.min = 0;
        intro.Init(null, isValid =>
        {
            valid = isValid;
            confirm.ButtonUpdateUI<Cost>(null, valid ? null : "-");
        });
        intro.SetTextWithoutNotify(settings.introduction);
        confirm.ButtonUpdateUI<Cost>(null);
        Refresh();
    }

    public void OnVerifSwap(bool left)
    {
        var place = Array.IndexOf(verifValues, settings.verification) + (left ? verifValues.Length - 1 : 1);
        settings.verification = verifValues[place % verifValues.Length];
        Refresh();
    }

    public void AddToQuantity(int amount)
    {
        settings.minLvl = Math.Clamp(settings.minLvl + amount, 0, maxLvl);
        Refresh();
    }

    /// <summary>What is no number leaves the level as it was.</summary>
    public void OnLvlEdit(string value)
    {
        if (int.TryParse(value, CultureInfo.InvariantCulture, out var typed)) settings.minLvl = Math.Clamp(typed, 0, maxLvl);
        Refresh();
    }

    public void OnConfirm()
    {
        settings.introduction = ProfanityCheck.Sanitize(intro.Text);
        if (!settings.HasChanged(Guild.settings)) Close();
        else if (!valid) intro.Notify();
        else GuildNetworkHelper.Settings(settings, Guild.id, result =>
        {
            if (result?.error is { } error)
            {
                GuildErrors.Show("GUILD_SETTINGS_FAILED", error, Close);
                return;
            }
            Manager.Settings(settings);
            Close();
        });
    }

    void Refresh()
    {
        verif.Says($"GUILD_APPLICATION_SETTINGS_{settings.verification}");
        // Or the nought would take the place of a digit that is typed.
        lvl.Text = settings.minLvl == 0 ? "" : $"{settings.minLvl}";
        (minusButton.IsInteractable, plusButton.IsInteractable) = (settings.minLvl > 0, settings.minLvl < maxLvl);
    }
}
