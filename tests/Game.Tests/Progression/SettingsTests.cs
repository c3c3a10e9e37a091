/*
 * Drives the settings screen by taps in a hosted game and checks what the player then sees and
 * what UserHelper has kept. The tests come in from home through the header (Open) or from the
 * title (OpenTitle), where Corner lists the icon buttons on offer. Taps only start a change, so
 * they are followed by Run, Until or Settle before the scene is read again. Pictures are saved on
 * the way, but no assertion reads them.
 */
namespace TinAndThread.Tests;

public sealed class SettingsTests : AtHome
{
    static readonly string pictures = Path.Combine(AppContext.BaseDirectory, "settings");

    /// <summary>
    /// Runs before each test, since xUnit makes a new instance for each. The tests tap visible
    /// English words such as "Account" and "Legal", which would not be found in another language.
    /// </summary>
    public SettingsTests() => UserHelper.SetLang("en");

    /// <summary>
    /// Needs a scene whose header has an active settings button, so the title cannot use it. It
    /// returns once the menu is current and settled.
    /// </summary>
    void Open()
    {
        host.Tap(Header.GetInstance()!.FindActiveHeaderComponent(HeaderEnum.SETTING_BUTTON)!);
        host.Until(() => Scenes.GetCurrentMenu<MenuSettings>() is not null, "the settings", 300);
        Settle();
    }

    [Fact]
    public void WhatIsSetIsKeptAndShownAgain()
    {
        Open();
        host.SavePicture(pictures + "/game.png");
        host.Tap("KEEP_AUTO_BATTLE");
        host.Tap("SHOW_STRONG_ELEMENTS");
        Assert.Equal((false, false), (UserHelper.GetAutoModeKeepForBattleSave(), UserHelper.GetArrowEfficiencyWidget()));
        host.Tap("Account");
        host.Run(30);
        host.SavePicture(pictures + "/account.png");
        Assert.True(host.Shows(UserHelper.GetAccountUid()));
        host.Tap("Legal");
        host.Run(30);
        host.SavePicture(pictures + "/legal.png");

        // Going home first means that the switch is read from a menu opened again, not from the
        // one that was tapped.
        host.Press(Key.Back);
        host.Until(() => Scenes.GetCurrentMenu<Homepage>() is not null, "home", 300);
        Settle();
        Open();
        // The key finds the label; the switch itself sits on one of its parents.
        Assert.False(host.Find("KEEP_AUTO_BATTLE")!.Object.GetInParents<Toggle>()!.IsOn);
    }

    /// <summary>Some desktops have nothing that could show them.</summary>
    [Fact]
    public void WhoSwitchesOnWhatCannotComeIsToldWhy()
    {
        Open();
        // The tap must be one that switches on, so the setting has to be off beforehand.
        Assert.False(UserHelper.GetNotificationsEnabled());
        host.Tap("SETTINGS_NOTIFICATIONS");
        host.Run(30);
        host.SavePicture(pictures + "/notifications.png");
        Assert.True(host.Shows(TextProvider.GetText("SETTINGS_NOTIFICATION_INACTIVE_POPUP_MESSAGE")));
    }

    /// <summary>What the title's corner offers.</summary>
    Button[] Corner() => [.. host.World.Scenes.All<StartScene>().First().Object.All<Button>().Where(static button => button is { Icon: not null, Object.IsActive: true })];

    /// <summary>
    /// With an account the corner holds three buttons. The tests rely on their order: index 1
    /// begins anew and the last opens the settings.
    /// </summary>
    void OpenTitle()
    {
        Scenes.OpenSplashScene();
        host.Until(() => host.World.Scenes.All<StartScene>().Any(), "the title", 1200);
        Settle();
        Assert.Equal(3, Corner().Length);
    }

    [Fact]
    public void WhoHasBegunAnewOnTheTitleIsNotAskedAgain()
    {
        OpenTitle();
        Corner()[1].Click();
        host.Run(30);
        host.Tap("BEGIN_ANEW");
        host.Run(30);
        // Three buttons became two: with no account left, there is nothing to begin anew.
        Assert.Equal(2, Corner().Length);
    }

    [Fact]
    public void WhoBeginsAnewOverTheTitleSeesIt()
    {
        OpenTitle();
        Corner()[^1].Click();
        host.Until(() => Scenes.GetCurrentMenu<MenuSettings>() is not null, "the settings", 300);
        Settle();
        host.Tap("Account");
        host.Run(30);
        // The first tap takes the button by its label's key; the second, after 30 runs, uses the
        // key alone to confirm.
        host.Tap(host.World.Scenes.All<Button>().First(static button => button.Label?.Key == "BEGIN_ANEW"));
        host.Run(30);
        host.Tap("BEGIN_ANEW");
        host.Run(30);
        host.SavePicture(pictures + "/nobody.png");
        Assert.True(host.Shows("ACCOUNT_NONE"));
        host.Tap(Header.GetInstance()!.FindActiveHeaderComponent(HeaderEnum.BACK_BUTTON)!);
        host.Run(5);
        Settle();
        host.SavePicture(pictures + "/title-for-nobody.png");
        Assert.Equal(2, Corner().Length);
    }

    [Fact]
    public void AnotherLanguageStartsTheGameAnewInIt()
    {
        Open();
        host.Tap("English");
        host.Run(30);
        host.SavePicture(pictures + "/languages.png");
        host.Tap("Français");
        host.Until(() => host.World.Scenes.All<StartScene>().Any(), "the title", 1200);
        Settle();
        Assert.Equal("fr", TextProvider.GetInstance()!.CurrentKey);
        // Changing the language leads back to the title with no account loaded, so the game has to
        // be started once more below.
        Assert.False(User.GetInstance()!.IsAccountLoaded());

        PopupManager.OpenPopup(new NavigationLayerData(SceneType.SPLASH, ScreenType.LANGUAGE_POPUP));
        host.Tap("English");
        host.Run(30);
        host.SavePicture(pictures + "/title.png");
        host.World.Scenes.All<StartScene>().First().Object.All<Button>().Last(button => button.Icon is not null).Click();
        host.Until(() => Scenes.GetCurrentMenu<MenuSettings>() is not null, "the settings", 300);
        Settle();
        host.SavePicture(pictures + "/title-settings.png");
        host.Tap(Header.GetInstance()!.FindActiveHeaderComponent(HeaderEnum.BACK_BUTTON)!);
        host.Run(5);
        Settle();
        host.Tap("TAP_TO_START");
        // Terms that can be tapped show that the start got past the title after both changes of
        // language.
        host.Until(() => host.CanTap("TERMS_ACCEPT"), "the game starts", 1200);
    }
}
