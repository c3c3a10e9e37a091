using SkiaSharp;

namespace Engine;

/// <summary>Lies over the game for developers: F1 shows the objects of all scenes, F2 how long frames take, F3 the log, F4 what the game says of itself. The same key closes it, the wheel scrolls.</summary>
public sealed class DeveloperViews : Component
{
    const int LinesInSight = 40;

    /// <summary>Lines about the build and whatever else the game wants to tell.</summary>
    public static Func<IEnumerable<string>> About { get => about.Value; set => about.Value = value; }

    /// <summary>What the delete key does there, once it was pressed again; none when the game has nothing of that kind.</summary>
    public static Action? Reset { get => reset.Value; set => reset.Value = value; }

    static readonly GameLocal<Func<IEnumerable<string>>> about = new(() => static () => []);
    static readonly GameLocal<Action?> reset = new(() => null);

    readonly FrameGraph graph;
    readonly Label text;
    readonly SceneObject sheet;
    Func<IEnumerable<string>>? view;
    int first;

    DeveloperViews()
    {
        text = Ui.Paragraph("", Style.Note.Sized(18)).Fill(24);
        text.ReadsTags = false;
        var screen = Ui.Screen(SortingLayers.Names[^1], Ui.Colour(SKColors.Black.WithAlpha(190)).Fill(), graph = Ui.Make(new FrameGraph(), []).Fill(24), text);
        screen.Order = int.MaxValue;
        sheet = screen.Object;
        sheet.IsActive = false;
    }

    public static bool ArePlaced => World.Current.Scenes.All<DeveloperViews>().Any();
    public static void Place() => World.Current.Scenes.Keep(new SceneObject("Developer", new DeveloperViews()));

    protected override void OnCreated() => World.Current.Scenes.Keep(sheet);

    protected override void OnFrame()
    {
        var input = World.Current.Input;
        graph.Note(Clock.RealTime);
        if (input.IsPressed(Key.F1)) Turn(Objects);
        if (input.IsPressed(Key.F2)) Turn(graph.Describe);
        if (input.IsPressed(Key.F3)) Turn(LogLines);
        if (input.IsPressed(Key.F4)) Turn(About);
        if (input.IsPressed(Key.Delete) && Reset is { } begin) AskBefore(begin);
        if (view is null) return;
        first = Math.Max(0, first - (int)(input.Scroll.Y * 3));
        text.Text = string.Join('\n', view().Skip(first).Take(LinesInSight));
    }

    void AskBefore(Action begin)
    {
        if (view == AskToReset) begin();
        if (view == AskToReset || view == About) Turn(AskToReset);
    }

    void Turn(Func<IEnumerable<string>> wanted)
    {
        (view, first) = (view == wanted ? null : wanted, 0);
        sheet.IsActive = view is not null;
        graph.Object.IsActive = view == graph.Describe;
    }

    static IEnumerable<string> Objects()
    {
        var scenes = World.Current.Scenes;
        return scenes.Open.Append(scenes.Lasting).SelectMany(scene => scene.Roots.SelectMany(root => Tree(root, 1)).Prepend(scene.Name));
    }

    static IEnumerable<string> Tree(SceneObject thing, int depth) =>
        thing.Children.SelectMany(child => Tree(child, depth + 1))
            .Prepend($"{new string(' ', depth * 4)}{thing.Name}{(thing.IsActive ? "" : " (off)")}: {string.Join(", ", thing.Components.Select(component => component.GetType().Name))}");

    static IEnumerable<string> AskToReset() => ["Delete again ends this account, and a new one begins."];

    /// <summary>The newest first.</summary>
    static IEnumerable<string> LogLines() => World.Current.Log.Lines.Reverse().Select(line => $"{line.Frame}  {line.Level}: {line.Text}");
}
