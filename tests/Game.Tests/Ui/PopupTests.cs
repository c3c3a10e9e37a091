/*
 * Tests how popups open, take clicks and keys, answer and go away, on a headless home page of 320
 * by 180. The constructor starts the services and waits until the scene is at rest, so a test
 * begins with nothing in motion. Callbacks write words into answers, and tests compare that list
 * to see which answer came and how often. Open looks up the active popup anew at each use, so it
 * turns null as soon as one closes.
 */
namespace TinAndThread.Tests;

/// <summary>The popups that all parts of the game ask with.</summary>
public sealed class PopupTests : IDisposable
{
    readonly HeadlessHost host = new(GameWorld.Create(), 320, 180);
    readonly List<string> answers = [];

    public PopupTests()
    {
        GameServices.StartAtHome();
        host.Run(2);
        host.Until(IsFree, "the home page");
    }

    public void Dispose()
    {
        // Runs after the body of a test, so an error logged along the way fails it even when its
        // own assertions held.
        Assert.Empty(host.World.Log.Errors);
        host.Dispose();
    }

    static bool IsFree() => SceneFieldManager.IsAtRest;
    static BasePopup? Open => MenuManager.GetInstance()!.ActivePopup;
    /// <summary>
    /// Buttons without a label are dropped, so the indexes in the tests count labelled ones only,
    /// in the order in which they are found: for Ask, CANCEL is 0 and OK is 1.
    /// </summary>
    static Button[] Buttons(BasePopup popup) => [.. popup.Object.All<Button>().Where(button => button.Label is not null)];

    [Fact]
    public void AnErrorIsClosedBeforeItsAnswerActs()
    {
        // The callback notes whether a popup is still open at the moment it runs. "open: False"
        // therefore proves that closing comes before answering.
        GenericErrorPopup.Ask("TITLE", "text", _ => answers.Add($"ok, open: {Open is not null}"), _ => answers.Add("cancel"));
        host.Run(3);
        Assert.Equal(["CANCEL", "OK"], Buttons(Open!).Select(button => button.Label!.Key));
        Buttons(Open!)[1].Click();
        Assert.Equal(["ok, open: False"], answers);
    }

    /// <summary>As when a download asks whether to try again.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void AClickBesideAQuestionAnswersOnlyOneThatMayBeClosed(bool mayBeClosed)
    {
        var question = GenericErrorPopup.ShowError("TITLE", "text", okButton: false)!.AddCancelButton(_ => answers.Add("cancel")).AddRetryButton();
        question.SetCanClickToClose(mayBeClosed);
        host.RunSeconds(1);
        // The point lies at the left edge, halfway down the 180 high screen, beside the popup. If
        // closing is allowed, the click counts as the cancel button; if not, it gives no answer
        // and the popup stays.
        host.Tap(new(4, 90));
        Assert.Equal(mayBeClosed ? ["cancel"] : [], answers);
        Assert.Equal(mayBeClosed, Open is null);
    }

    [Fact]
    public void AFingerThatLiftsAsAPopupOpensPressesNothingBelowIt()
    {
        // The place is taken, and the press made, while nothing covers the button. The popup opens
        // between press and release, so the release must not complete a click on SHOP: HOME has to
        // remain the current menu.
        var shop = ScreenReader.Middle(host.Find("SHOP")!);
        host.World.Input.Press(Input.Mouse, shop);
        host.Run();
        GenericErrorPopup.ShowError("TITLE", "text");
        host.World.Input.Release(Input.Mouse, shop);
        host.RunSeconds(1);
        Assert.Equal((ScreenType.HOME, ScreenType.GENERIC_ERROR_POPUP), (MenuManager.GetInstance()!.CurrentMenu!.Data.screenType, Open!.Data.screenType));
    }

    [Fact]
    public void ADoubleClickDoesNotCloseWhatItOpened()
    {
        PopupManager.OpenPopup(new ResultRewardsData(SceneType.MENU, ScreenType.SHOP_RESULT_POPUP));
        // Six frames after opening, a tap beside the popup must be ignored, as it may be the
        // second half of a double click. Half a second later the same tap closes it.
        host.Run(6);
        host.Tap(new(4, 90));
        Assert.IsType<PopupResultRewards>(Open);
        host.RunSeconds(0.5f);
        host.Tap(new(4, 90));
        Assert.Null(Open);
    }

    [Fact]
    public void ANoticeCoversNoButtonOfAPopup()
    {
        GenericErrorPopup.ShowError("TITLE", "text");
        PopupManager.NotifyUser("Something has happened.");
        host.RunSeconds(0.5f);
        var notice = host.World.Scenes.All<UiNotification>().Single().Rect;
        // The Y of the notice's far corner must lie between 0 and the Y at which the popup's own
        // panel begins, so the notice ends before the popup starts.
        Assert.InRange(notice.ToWorld(notice.Size).Y, 0, Open!.Object.GetInChildren<Appear>()!.Rect.ToWorld(default).Y);
    }

    /// <summary>Unless it came as the page closed: then it says what became of it.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void ANoticeGoesWithThePageThatItWasSaidOn(bool isOld, bool stays)
    {
        GenericErrorPopup.ShowError("TITLE", "text");
        PopupManager.NotifyUser("Something has happened.");
        // A notice that has stood for half a second goes with the popup. One raised in the same
        // frame in which the popup closes outlives it, but only until the shop opens.
        if (isOld) host.RunSeconds(0.5f);
        Open!.Close();
        host.Run(5);
        Assert.Equal(stays, host.Shows("Something has happened."));
        MenuLoader.BasicMenuOpen(ScreenType.SHOP);
        host.Until(() => MenuManager.GetInstance()!.CurrentMenu is MenuShop, "the shop");
        host.Run(2);
        Assert.False(host.Shows("Something has happened."));
    }

    [Fact]
    public void ADoubleClickThatClosesAPopupPressesNothingBelowIt()
    {
        var below = 0;
        // Lays a touch area over the whole menu, beneath the popup opened next, and counts the
        // presses that get through.
        MenuManager.GetInstance()!.CurrentMenu!.Object.Add(Ui.Touchable(() => below++, Ui.Layers()).Fill().Object);
        GenericErrorPopup.ShowError("TITLE", "text");
        host.RunSeconds(0.5f);
        var place = ScreenReader.Middle(Buttons(Open!).Single());
        host.Tap(place);
        Assert.Null(Open);
        // The count goes 0, 0, 1: the first tap closes the popup, the second comes six frames
        // later and is swallowed, and the third, after half a second more, reaches the area.
        host.Run(6);
        host.Tap(place);
        Assert.Equal(0, below);
        host.RunSeconds(0.5f);
        host.Tap(place);
        Assert.Equal(1, below);
    }

    [Fact]
    public void AnErrorWithoutAWayOutStaysAndGoesWithItsScene()
    {
        var popup = GenericErrorPopup.ShowError("TITLE", "text", okButton: false)!;
        popup.SetCanClickToClose(false);
        // Fires when the popup is destroyed without having been answered, here by the change of
        // scene. The back key before it must leave the same popup open.
        popup.onDestroyWithoutActionCallback += _ => answers.Add("gone");
        host.Press(Key.Back);
        Assert.Same(popup, Open);
        SceneFieldManager.GetInstance()!.OpenDLCScene();
        host.Run(2);
        host.Until(IsFree, "the download page");
        Assert.Equal(["gone"], answers);
        // The popup's entry has to leave the navigation history too, not just the screen.
        Assert.DoesNotContain(SceneFieldManager.GetInstance()!.NavigationHistories, entry => entry.screenType == ScreenType.GENERIC_ERROR_POPUP);
    }

    [Theory, InlineData("DELETE", "delete", "DELETE"), InlineData("", "", "x")]
    public void AWordMustBeTypedExactly(string demanded, string wrong, string right)
    {
        PopupManager.OpenPopup(new ConfirmTextPopup.ConfirmTextNavigationLayerData(answers.Add, null, "", "", demanded));
        var popup = (ConfirmTextPopup)Open!;
        var confirm = Buttons(popup)[^1];
        // The comparison minds upper and lower case: "delete" leaves the confirm button off where
        // "DELETE" is demanded.
        popup.OnInputChange(wrong);
        Assert.False(confirm.IsInteractable);
        popup.OnInputChange(right);
        Assert.True(confirm.IsInteractable);
        popup.OnConfirm();
        Assert.Equal([right], answers);
        // Confirming hands the typed text to the callback but leaves the popup open, so whoever
        // asked has to close it.
        Assert.Same(popup, Open);
    }

    [Fact]
    public void AQuestionTellsItsAnswerAndTheBackKeyNone()
    {
        // The same data object is opened three times, so it must stay usable after an answer.
        // Confirm and Cancel add one word each; the back key closes the third popup and adds none.
        var question = new ConfirmPopupData("", "Shall he?", () => answers.Add("yes"), onCancel: () => answers.Add("no"));
        PopupManager.OpenPopup(question);
        ((ConfirmPopup)Open!).Confirm();
        PopupManager.OpenPopup(question);
        ((ConfirmPopup)Open!).Cancel();
        PopupManager.OpenPopup(question);
        host.Press(Key.Back);
        Assert.Null(Open);
        Assert.Equal(["yes", "no"], answers);
    }

    [Fact]
    public void TheKeyboardAnswersThePopupAndNotTheMenuBelow()
    {
        GenericErrorPopup.ShowError("TITLE", "text", okCallback: _ => answers.Add("ok"));
        host.RunSeconds(0.5f);
        host.Press(Key.Tab);
        // With the popup open, Tab must land on its first button and not on one of the home page,
        // so that Enter answers the popup.
        Assert.Same(Buttons(Open!)[0], Focus.Current);
        host.Press(Key.Enter);
        host.Run(3);
        Assert.Null(Open);
        Assert.Equal(["ok"], answers);
    }

    /// <summary>Whatever its entry says: the back key asks where the player is.</summary>
    [Fact]
    public void APopupBelongsToTheSceneInWhichItOpens()
    {
        SceneFieldManager.GetInstance()!.OpenDLCScene();
        host.Run(2);
        host.Until(IsFree, "the download page");
        PopupManager.OpenPopup(new ConfirmPopupData("", "Shall he?", null));
        Assert.Equal(SceneType.DLC, SceneFieldManager.GetInstance()!.CurrentSceneType);
    }

    [Fact]
    public void TheBackKeyClosesASponsorsCardWhenItsTimeIsOverAndNothingBelow()
    {
        GenericErrorPopup.Ask("TITLE", "text", _ => { });
        host.Run(3);
        AdsManager.GetInstance()!.ShowRewarded("test", "test", null, state => answers.Add($"{state}"));
        // Back after four seconds gives no answer; two seconds later it ends the card with
        // COMPLETED. The question opened before it must survive both presses.
        host.RunSeconds(4);
        host.Press(Key.Back);
        Assert.Empty(answers);
        host.RunSeconds(2);
        host.Press(Key.Back);
        Assert.Equal(["COMPLETED"], answers);
        Assert.NotNull(Open);
    }

    [Fact]
    public void AnExplanationGoesWithItsPage()
    {
        var detail = MenuManager.GetInstance()!.RewardDetail!;
        detail.Open(new(50, 50), new(50, 50), "GOLD", "GOLD", sprite: null, false, Rarity.COMMON);
        host.Run(3);
        Assert.True(detail.Object.IsActive);
        GenericErrorPopup.ShowError("TITLE", "text");
        host.Run(3);
        Assert.False(detail.Object.IsActive);
    }
}
