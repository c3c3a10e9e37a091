namespace TinAndThread.Tests;

/// <summary>Walks the net of screens as a player does, and never finds the screen black or the fingers held back.</summary>
public sealed class NavigationTests : IDisposable
{
    readonly HeadlessHost host = new(GameWorld.Create());

    public NavigationTests()
    {
        GameServices.StartAtHome();
        Settle();
    }

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;
    static MenuManager Menus => MenuManager.GetInstance()!;

    public void Dispose()
    {
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
    }

    /// <summary>The fade is open again, nothing loads, and a finger would reach the screen.</summary>
    void Settle()
    {
        host.Run(2);
        host.Until(() => Scenes.fading.IsInStandBy() && !SceneFieldManager.IsSceneLoading, "the screen is free", 600);
        host.Run(2);
        Assert.False(PopupManager.GetInstance()!.blockingPanel.IsActive);
    }

    void Back()
    {
        host.Press(Key.Back);
        Settle();
    }

    static string History => string.Join(" ", Scenes.NavigationHistories.Skip(1).Select(entry => entry.screenType));

    [Fact]
    public void EveryMenuOpensAndTheBackKeyLeadsHome()
    {
        foreach (var type in ScreenTemplates.Menus.Where(type => type != ScreenType.HOME))
        {
            MenuLoader.BasicMenuOpen(type);
            Settle();
            Assert.Equal(type, Menus.CurrentMenu!.Data.screenType);
            Assert.True(Menus.CurrentMenu.Object.IsActiveInTree);
            Back();
            Assert.Equal(ScreenType.HOME, Menus.CurrentMenu!.Data.screenType);
            Assert.True(Menus.CurrentMenu.Object.IsActiveInTree);
            Assert.Equal("HOME", History);
        }
    }

    [Fact]
    public void EveryPopupWithoutArgumentsOpensAndCloses()
    {
        foreach (var type in ScreenTemplates.Popups.Where(type => ScreenTemplates.FindPopup(type)!.Build().GetInChildren<GeneralPopup>() is not null))
        {
            PopupManager.BasicOpenPopup(type);
            host.Run(2);
            Assert.Equal(type, Menus.ActivePopup!.Data.screenType);
            Back();
            Assert.False(Menus.IsPopupActive);
            Assert.Equal("HOME", History);
        }
    }

    [Fact]
    public void ChangesOfSceneThatOvertakeEachOtherEndInTheLastOne()
    {
        for (var wait = 0; wait < 40; wait += 3)
        {
            Scenes.OpenDLCScene();
            host.Run(wait);
            Scenes.OpenMenuScene();
            host.Run(wait / 2);
            Scenes.OpenDLCScene();
            host.Run(1);
            Scenes.OpenMenuScene();
            Settle();
            Assert.Equal("menu", host.World.Scenes.Active.Name);
            Assert.Equal(ScreenType.HOME, Menus.CurrentMenu!.Data.screenType);
        }
    }

    [Fact]
    public void GoingBackIntoASceneBuildsItsMenusAgain()
    {
        MenuLoader.BasicMenuOpen(ScreenType.STORY_MAP);
        Settle();
        MenuLoader.BasicMenuOpen(ScreenType.EDIT_TEAM);
        Settle();
        Scenes.OpenDLCScene();
        Settle();
        Scenes.NavigationGoBack();
        Settle();
        // Team editing needs what the map gives it, so the way back ends on the map.
        Assert.Equal("HOME STORY_MAP", History);
        Assert.Equal(ScreenType.STORY_MAP, Menus.CurrentMenu!.Data.screenType);
        Back();
        Assert.Equal(ScreenType.HOME, Menus.CurrentMenu!.Data.screenType);
    }

    [Fact]
    public void AReturnToAnOpenScreenForgetsWhatCameAfterIt()
    {
        foreach (var type in new[] { ScreenType.MIRROR, ScreenType.UNIT_LIST, ScreenType.SETTINGS })
        {
            MenuLoader.BasicMenuOpen(type);
            Settle();
        }
        Scenes.ForceBackMenu(ScreenType.MIRROR, needTransition: true);
        Settle();
        Assert.Equal("HOME MIRROR", History);
        Assert.Equal(ScreenType.MIRROR, Menus.CurrentMenu!.Data.screenType);

        Scenes.ForceBackScene(new NavigationLayerData(SceneType.MENU, ScreenType.HOME), goBackInHistoryIfAlreadyPresent: false);
        Settle();
        Assert.Equal(ScreenType.HOME, Menus.CurrentMenu!.Data.screenType);
    }

    [Fact]
    public void APopupIsClosedOnceAndOnlyWhenItIsOnTop()
    {
        var closed = new List<string>();
        var lower = PopupManager.OpenPopup<BasePopup>(new NavigationLayerData(SceneType.MENU, ScreenType.VIP_POPUP))!;
        lower.AddOnCloseCallback(() => closed.Add("close"));
        lower.AddOnPostCloseCallback(() => closed.Add("gone"));
        PopupManager.BasicOpenPopup(ScreenType.LANGUAGE_POPUP);
        host.Run(3);
        lower.OnReturnButton();
        Assert.Empty(closed);
        Back();
        lower.Close();
        lower.Close();
        Assert.Equal(["close", "gone", "close"], closed);
        host.Run(2);
        Assert.False(Menus.popupOverlay.IsActive);
    }

    [Fact]
    public void AMissingScreenLeavesTheFadeOpenAndTheHistoryClean()
    {
        MenuLoader.BasicMenuOpen(ScreenType.NOTHING);
        Settle();
        Assert.Equal("HOME", History);
        Assert.Equal(ScreenType.HOME, Menus.CurrentMenu!.Data.screenType);
    }
}
