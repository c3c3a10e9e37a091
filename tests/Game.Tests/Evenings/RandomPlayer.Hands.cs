/*
 * Turns each thing the player can do into input for the host: taps, drags, keys, typed words, the
 * wheel and a resized window. An action picks its target or place with random, tells what it is
 * about to do, and then lets the host run so that the game can answer. Whatever may change what a
 * page shows also goes through NoteChoice, which keeps CheckPage from comparing that page with one
 * built anew.
 */
using System.Numerics;

namespace TinAndThread.Tests;

/// <summary>What his fingers can do, on a screen, with a mouse or on the keyboard.</summary>
sealed partial class RandomPlayer
{
    /// <summary>
    /// Hard cases for a text field: a blank, an accent with an emoji that takes two chars, markup
    /// with a percent sign, and too many letters.
    /// </summary>
    static readonly string[] words = ["Bo", " ", "Zoë-Marie 🧸", "<b>100 %</b>", "a name that is much too long for any field in this game"];
    static readonly Key[] keys = [Key.Enter, Key.Space, Key.Left, Key.Right, Key.Up, Key.Down, Key.Home, Key.End, Key.Backspace, Key.Delete, Key.Q, Key.R, Key.F, Key.D1, Key.SecondButton];
    static readonly (int Width, int Height)[] windows = [(1920, 1080), (1280, 720), (480, 270), (2560, 1080), (1024, 768), (800, 1200)];

    void Press(Key key)
    {
        Tell($"{key}");
        host.Press(key);
        host.World.Input.Release(key);
    }

    void Tap(Component button, int times = 1)
    {
        // Name and place are read first, as the tap may remove the button. NoteChoice also has to
        // come before it, while the old page is still the current one.
        var (name, place) = (Describe(button), ScreenReader.Middle(button));
        tapped[name] = tapped.GetValueOrDefault(name) + 1;
        Tell($"{(times > 1 ? "twice " : "")}{name}");
        if (Chooses(button)) NoteChoice();
        for (var i = 0; i < times; i++) host.Tap(place);
    }

    /// <summary>
    /// True for controls that change what their page shows: text fields, anything within a tab or
    /// carousel, and all controls on a custom pack page or one with a map.
    /// </summary>
    static bool Chooses(Component button) => button is TextField || button.Object.GetInParents<Tab>() is not null || button.Object.GetInParents<CarouselView>() is not null
        || Scenes.CurrentMenu.OrNull() is MenuCustomPack || Scenes.CurrentMenu.OrNull()?.Object.GetInChildren<BaseMapUi>() is not null;

    void NoteChoice()
    {
        // IsLasting turns down the pages in arranged. The homepage is never added, so it can still
        // be checked.
        if (Scenes.CurrentMenu.OrNull() is { } menu and not Homepage) arranged.Add(menu);
    }

    /// <summary>Until it is over, or somebody wants something of him, such as a dig.</summary>
    void LetFight()
    {
        Tap(host.Find("AUTO")!);
        host.Until(() => Side is not { } side || side.IsBusyElsewhere || !side.IsAutoBattleRunning() || Popup is not null || PopupManager.GetInstance()!.IsDialogRunning() || TutorialStepHelper.GetInstance()!.IsStepRunning, "the end of the fight", LongestFight);
    }

    void TapToy()
    {
        var toys = BattleRunner.instance!.GetPlayers().SelectMany(static side => side.GetUnits()).ToArray();
        // Between waves or at the end there may be no toy, and random.Next(0) would give index 0
        // of an empty array.
        if (toys.Length == 0) return;
        Tell("a toy");
        host.Tap(Side!.GetPlayerCamera()!.GetCamera().ToScreen(toys[random.Next(toys.Length)].Transform.WorldPosition - new Vector2(0, 60)));
    }

    void Drag()
    {
        var (from, to) = (Anywhere(), Anywhere());
        Tell($"drags from {from:0} to {to:0}");
        // A drag may begin on anything, so the page is noted whatever lies there.
        NoteChoice();
        host.Drag(from, to);
    }

    void Type()
    {
        var word = words[random.Next(words.Length)];
        Tell($"types {word}");
        // No field is looked for: the word goes to whatever has the focus. Enter follows about
        // half the time, so words are also left unconfirmed.
        host.World.Input.Type(word);
        host.Run(2);
        if (random.Next(2) == 0) host.Press(Key.Enter);
    }

    /// <summary>Whatever has the focus hears them, and the shooter all of them.</summary>
    void UseKeys()
    {
        // Up to five tabs move the focus before one key is pressed.
        for (var i = random.Next(6); i > 0; i--) Press(Key.Tab);
        Press(random.GetItems(keys, 1)[0]);
        NoteChoice();
    }

    void Hold()
    {
        if (FindNews() is not { } control) return;
        // Half a second to 3.5 seconds, in steps of a half.
        var (place, seconds) = (ScreenReader.Middle(control), random.Next(1, 8) / 2f);
        Tell($"holds {Describe(control)} for {seconds}");
        if (Chooses(control)) NoteChoice();
        host.World.Input.Press(Input.Mouse, place);
        host.RunSeconds(seconds);
        host.World.Input.Release(Input.Mouse, place);
        host.Run(2);
    }

    void TurnWheel()
    {
        Tell("turns the wheel");
        NoteChoice();
        // The mouse moves first, so that the wheel turns over a random place. Each turn is -3 to
        // 3, zero included, and gets a frame of its own.
        host.World.Input.Move(Input.Mouse, Anywhere());
        for (var i = 0; i < 10; i++)
        {
            host.World.Input.Turn(new Vector2(0, random.Next(-3, 4)));
            host.Run();
        }
    }

    /// <summary>With two fingers on a touchscreen.</summary>
    void TapTwoAtOnce()
    {
        if (FindNews() is not { } one || FindNews() is not { } other) return;
        Tell($"both {Describe(one)} and {Describe(other)}");
        if (Chooses(one) || Chooses(other)) NoteChoice();
        var (here, there) = (ScreenReader.Middle(one), ScreenReader.Middle(other));
        // Both fingers are down before either is lifted, and no frame runs in between, so the game
        // meets all four events together.
        host.World.Input.Press(1, here);
        host.World.Input.Press(2, there);
        host.World.Input.Release(1, here);
        host.World.Input.Release(2, there);
        host.Run(3);
    }

    void ResizeWindow()
    {
        var (width, height) = random.GetItems(windows, 1)[0];
        Tell($"makes the window {width} x {height}");
        host.World.Screen.Resize(width, height);
        host.Run(2);
    }

    /// <summary>
    /// The upper bounds are excluded, so the point lies inside the window at its present size.
    /// </summary>
    Vector2 Anywhere() => new(random.Next(host.World.Screen.Width), random.Next(host.World.Screen.Height));
}
