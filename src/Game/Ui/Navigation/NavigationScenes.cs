/*
 * Assembles the object trees that navigation runs on. PlaceNavigation builds the lasting part, the
 * fade and the touch feedback, and hands it to the scene keeper. Screens builds the part that
 * belongs to one scene: containers, veil, panels and the managers that receive them. The menu and
 * download templates both go through Screens and differ in the header and in one extra screen.
 */
namespace TinAndThread;

/// <summary>What every scene with screens is made of, and what outlives all scenes.</summary>
public static class NavigationScenes
{
    const string Top = "AbovePopup";

    /// <summary>The navigation itself and the fade that covers its changes.</summary>
    public static SceneObject PlaceNavigation()
    {
        var fade = Fade();
        // Fade returns the component, so its parent, the canvas, is what has to be added here;
        // otherwise the curtain would not be kept with the navigation.
        var navigation = new SceneObject("Navigation", new SceneFieldManager { fading = fade }, new CurrencyIncrementManager(), new ParticleMenuCreator()) { fade.Object.Parent!, Touches().Object };
        World.Current.Scenes.Keep(navigation);
        // The handler is never taken off, so call this method once: a second call would answer
        // each back key twice. The manager is looked up at the key press.
        InputManager.ReturnPressed += () => SceneFieldManager.GetInstance()?.OnReturnButton();
        return navigation;
    }

    static Canvas Touches()
    {
        var touches = Ui.Screen(Top, Ui.Make(new TouchFeedback(), []).Fill());
        // One above the fade's 1000 in the same layer, so touches still show over a closed
        // curtain.
        touches.Order = 1001;
        return touches;
    }

    static FadingTransition Fade()
    {
        var image = Ui.Colour(SkiaSharp.SKColors.Black.WithAlpha(0)).Fill();
        var curtain = Ui.Make(new Curtain(), []).Fill();
        var text = Ui.Row(18, Ui.Text("LOADING", Style.Title.Sized(46)), Ui.Make(new LoadingDots(), []).Size(90, 30)).At(Align.Centre, 0, 262);
        WrappingPaper gift = Ui.Make(new WrappingPaper(), []).Fill(), grandGift = Ui.Make(new WrappingPaper { IsGrand = true }, []).Fill();
        var fade = Ui.For<FadingTransition>(fading => Ui.Layers(fading.image = image, curtain, gift, grandGift, fading.textObject = text).Fill());
        // Scene changes and loading share one curtain, while the two new unit transitions get a
        // wrapping paper each.
        fade.animatedConfigs[AnimatedTransition.SCENE_TRANSITION] = fade.animatedConfigs[AnimatedTransition.LOADING_TRANSITION] = curtain;
        (fade.animatedConfigs[AnimatedTransition.NEW_UNIT_TRANSITION], fade.animatedConfigs[AnimatedTransition.NEW_UNIT_LEGENDARY_TRANSITION]) = (gift, grandGift);
        Ui.Screen(Top, fade).Order = 1000;
        return fade;
    }

    [Template("scenes/menu")]
    static SceneObject Menu() => Screens("Menu", withHeader: true);

    [Template("scenes/dlc")]
    static SceneObject Download()
    {
        var scene = Screens("Download");
        // Goes in as the first child, ahead of the menus' screen, which uses the same layer.
        scene.Add(Ui.Screen("Default", DownloadingScreen.Template()).Object, at: 0);
        return scene;
    }

    /// <summary>
    /// The managers and containers of a scene's screens: menus, the header, popups with their veil, notices, and a panel that holds all fingers back.
    /// </summary>
    public static SceneObject Screens(string name, bool withHeader = false)
    {
        var menus = Container("Menus");
        var popups = Container("Popups");
        var dialogs = Container("DialogNode");
        var notices = Container("NotificationNode");
        // Veil and manager need each other. The lambda captures the variable and reads it only on
        // a tap, when the manager has long been assigned.
        MenuManager manager = null!;
        var veil = Ui.Touchable(() => manager.OnBackgroundClicked(), Ui.Colour(Palette.Veil.WithAlpha(158)).Fill()).Fill();
        veil.Object.IsActive = false;
        // The veil has to be a child of the popups' container, because MenuManager moves it by its
        // index among them to lie just under the top popup.
        popups.Add(veil);
        manager = new MenuManager { menuContainer = menus, popupContainer = popups, popupOverlay = veil, rewardDetail = UIToolTip.Panel(), header = withHeader ? HeaderBar() : null };
        var blocking = Ui.Colour(SkiaSharp.SKColors.Transparent).Fill();
        blocking.TakesFingers = true;
        // Invisible yet takes touches, so it must start inactive or nothing below it could be
        // pressed.
        blocking.Object.IsActive = false;
        var scene = new SceneObject(name, manager, new MenuLoader(), new PopupManager { blockingPanel = blocking, notificationNode = notices, dialogNode = dialogs })
        {
            Ui.Screen("Default", menus).Object,
            Ui.Screen("Popup", popups).Object,
            Ui.Screen(Top, manager.rewardDetail, dialogs, notices, blocking).Object,
        };
        // Added as a canvas of its own, so that UpdateHeaderOrder can move it between layers
        // without touching menus or popups.
        if (manager.header is { } header) scene.Add(header.Object);
        return scene;
    }

    static Canvas HeaderBar()
    {
        StackLayout left = Ui.Row(20), right = Ui.Row(16);
        var shade = Ui.Fade(Palette.Veil.WithAlpha(200), Palette.Veil.WithAlpha(0)).Height(170).Along(Align.Top);
        shade.Object.IsActive = false;
        var power = TeamPowerComponent.Pill();
        var bar = Ui.Layers(shade, Ui.Safe(Ui.Row(24, left, Ui.Space(), power, Ui.Space(), right).Height(92).Along(Align.Top, (32, 24, 32, 0)))).Fill();
        // Both rows are still empty here; Header gets them together with the hidden shade.
        bar.Object.Add(new Header { leftPanel = left, rightPanel = right, background = shade, teamPowerComponent = power });
        return Ui.Screen("AboveDefault", bar);
    }

    static SceneObject Container(string name)
    {
        var container = Ui.Layers().Fill().Object;
        container.Name = name;
        return container;
    }
}
