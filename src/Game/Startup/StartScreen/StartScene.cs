using System.Numerics;

namespace TinAndThread;

/// <summary>The title: the toys on the window sill, and a tap that winds the game up.</summary>
public sealed class StartScene : UiBehaviour
{
    const float Pulse = 1.1f;

    SceneObject tapToStartObject = null!, logo = null!, captain = null!, beginAnew = null!;

    [Template("scenes/splash")]
    static SceneObject Template()
    {
        var scene = NavigationScenes.Screens("Splash", withHeader: true);
        var menu = new MenuStart();
        var title = Ui.For<StartScene>(start => Ui.Touchable(start.Go,
            Room.Of("world/title-window",
                Toy("crane-archer", 282, 735, 1.04f), Toy("rag-witch", 1568, 785, 1.06f, facesLeft: true),
                Toy("nut-knight", 566, 874), Toy("volt-robot", 1250, 876, 1.04f, facesLeft: true),
                Toy("bear-medic", 758, 888, 1.08f, motion: "cheer"), start.captain = Toy("tin-soldier", 974, 902, 1.1f),
                start.logo = Ui.Picture("ui/logo", 747, 481).At(Align.Top, 0, 10)),
            Ui.Safe(
                start.tapToStartObject = Ui.Row(34, Spark(), Ui.Text("TAP_TO_START", Style.Hero), Spark()).At(Align.Bottom, 0, -44),
                Ui.Text($"v{Versioning.GetGameVersion()}", Style.Note).At(Align.BottomLeft, 32, -24),
                Ui.Row(16,
                    Ui.RoundButton("mark-globe", Look.Way, () => PopupManager.OpenPopup(new NavigationLayerData(SceneType.SPLASH, ScreenType.LANGUAGE_POPUP)), 76),
                    start.beginAnew = Ui.RoundButton("mark-refresh", Look.Way, menu.OnResetButton, 76),
                    Ui.RoundButton("nav-settings", Look.Way, OnSettingButton, 76)).At(Align.BottomRight, -32, -24))).Fill());
        title.Object.Add(menu);
        title.Object.Add(new ServerListManager { objectsToDisplayWhenServerIsReady = [title.tapToStartObject, title.logo, title.captain] });
        scene.Get<MenuManager>()!.menuContainer.Add(title.Object);
        return scene;
    }

    static Image Spark() => Ui.Picture("ui/star-full", 40, 40);

    /// <summary>Placed by the feet, in the measure of the painted room.</summary>
    static SceneObject Toy(string look, float x, float y, float size = 1, bool facesLeft = false, string? motion = null)
    {
        var toy = new Figure(look) { FacesLeft = facesLeft };
        var stand = new SceneObject(look, new Transform { Position = new Vector2(x, y), Scale = new Vector2(size) }, toy);
        if (motion is not null) toy.Play(motion);
        return stand;
    }

    static readonly GameLocal<bool> startsByItself = new(static () => false);

    /// <summary>From elsewhere before the game: over the title right into it.</summary>
    public static void PlayAtOnce()
    {
        startsByItself.Value = true;
        SceneFieldManager.GetInstance()!.OpenSplashScene();
    }

    protected override void OnStarted()
    {
        if (!startsByItself.Value) return;
        startsByItself.Value = false;
        After(0, Go);
    }

    static void OnSettingButton() => MenuLoader.GetInstance()!.OpenMenu(new NavigationLayerData(SceneType.SPLASH, ScreenType.SETTINGS));

    public void Go()
    {
        if (FtueManager.GetInstance()!.isRunning) return;
        SoundManager.GetInstance()?.PlayGenericButtonSound(GenericButtonSfxEnum.Start_fight);
        tapToStartObject.IsActive = logo.IsActive = false;
        // The captain leaves his place to speak to a new player.
        captain.IsActive = UserHelper.IsFtueFinished();
        ServerListManager.GetInstance()!.GoToServer();
    }

    protected override void OnFrame()
    {
        KeepLogoInView();
        // Only for whom there is something to end.
        beginAnew.IsActive = UserHelper.HasAccountLocalSave();
        if (tapToStartObject.IsActive && !Ui.ReducesMotion)
            tapToStartObject.Transform.Scale = new(1 + 0.025f * (float)Math.Sin(Clock.UnscaledTime * Math.Tau / Pulse / 2));
    }

    /// <summary>A wide window cuts the room: the logo hangs from the upper edge all the same, and leaves the toys their place.</summary>
    void KeepLogoInView()
    {
        var (room, rect) = ((RectTransform)logo.Parent!.Transform, (RectTransform)logo.Transform);
        var seen = MathF.Min(1, Rect.Height / room.Scale.Y / room.Height);
        (rect.Scale, rect.Shift) = (new Vector2(seen), new Vector2(0, room.Height * (1 - seen) / 2));
    }
}
