namespace TinAndThread;

/// <summary>Every language of the game. Another one starts the game anew.</summary>
public sealed class LanguagePopup : BasePopup
{
    const float Row = 96, Gap = 24, RowsInSight = 6.5f;

    SceneObject container = null!;
    ScrollView scroll = null!;

    [Screen(ScreenType.LANGUAGE_POPUP)]
    static LanguagePopup Template() => Ui.For<LanguagePopup>(popup =>
        Ui.Popup("SETTINGS_LANGUAGE", 720, popup.scroll = Ui.Scroll(popup.container = Ui.Column(Gap).Object), "blue", popup.OnReturnButton));

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var texts = TextProvider.GetInstance()!;
        foreach (var (key, name) in texts.GetAvailableLanguages())
        {
            var choice = Ui.Button(null, key == texts.CurrentKey ? Look.Go : Look.Way, () => SelectKey(key), height: Row);
            choice.Content!.Object.Add(Ui.Text(name, Style.Button.Sized(38)).Object);
            container.Add(choice.Object);
        }
        scroll.Height(MathF.Min(container.Children.Count, RowsInSight) * (Row + Gap) - Gap);
    }

    public void SelectKey(string key)
    {
        if (key == TextProvider.GetInstance()!.CurrentKey)
        {
            OnReturnButton();
            return;
        }
        TextProvider.GetInstance()!.SetLang(key);
        UserHelper.SetLang(key);
        Close();
        User.GetInstance()!.ClearLoadedAccountAndRedirectToSplashScreen();
    }
}
