/*
 * Edits the levels of the sand game on a table that shows them at rest. The elements list with
 * size and good is the level, and Selected is one of its elements. Whatever changes an element or
 * the selection ends in Lay, which writes the level out and loads it into the table again, so the
 * table never holds a state of its own. Buttons come in through Add, Remove, Turn and TryOut,
 * typed values through the fields that Line makes, and touches through OnFrame.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using static TinAndThread.Gallery.Bench;

namespace TinAndThread.Gallery;

/// <summary>The bench of <see cref="SandBuilderPage"/>: it keeps a level as its file has it, and lays the table anew after every change.</summary>
sealed partial class SandBuilder : Component
{
    const string Folder = "levels/sand";
    /// <summary>
    /// Positions snap to Grid, things within Reach of a touch count as sharing its place, and Still
    /// is the time handed to Freeze.
    /// </summary>
    const float Grid = 0.05f, Reach = 0.4f, Still = float.MaxValue;
    const int Marbles = 10;

    readonly LevelsManager table = Ui.Make(new LevelsManager(), []).Size(756, 864).At(Align.Centre);
    readonly Gradient mark = Ui.Glow(new(0xddffe9a0)).Size(90, 90).At(Align.TopLeft);
    readonly TextField file = Ui.Field(""), good = Ui.Field("");
    readonly StackLayout sheet = Ui.Column(6);
    readonly Label said = Note("");
    List<BaseElLevel> elements = [];
    Vector2 size;
    /// <summary>
    /// What lay under the finger when the current touch began, nearest first; a tap moves on
    /// through it.
    /// </summary>
    List<BaseElLevel> near = [];
    /// <summary>
    /// From the finger to the position of the selected element, or null while nothing is touched.
    /// </summary>
    Vector2? grip;
    /// <summary>
    /// Tells a pull from a tap, and is set once the element has really moved.
    /// </summary>
    bool isPulled;

    /// <summary>
    /// Null only until Place has opened the first level; after that there is always a selection,
    /// which is why the last element can't be removed.
    /// </summary>
    public BaseElLevel Selected { get; private set; } = null!;

    /// <summary>
    /// Put together anew on each access around the same list of elements. A count that can't be
    /// read becomes 0.
    /// </summary>
    Level Level => new() { Size = size, Good = int.TryParse(good.Text, out var marbles) ? marbles : 0, Elements = elements };

    public static SandBuilder Place()
    {
        var builder = new SandBuilder();
        World.Current.Scenes.Place(Ui.Screen("Menu", Ui.Colour(Palette.Ink).Fill(), builder.table, builder.mark,
            Ui.Column(6, [.. Enum.GetValues<ElTypeElement>().Select(kind => Plate(Spaced().Replace(kind.ToString(), " "), () => builder.Add(kind)))]).Width(270).At(Align.Left, 40),
            Ui.Column(12, builder.file, Ui.Row(8, Plate("<", () => builder.Turn(-1)).Share(), Plate(">", () => builder.Turn(1)).Share()),
                Ui.Row(8, Plate("Try it", builder.TryOut).Share(), Plate("Save", () => Save($"{Folder}/{builder.file.Text}.xml", builder.Level.Write(), builder.said)).Share()), builder.said,
                Ui.Row(10, Note("For three stars").Width(190), builder.good.Wide()),
                builder.sheet, Plate("Remove", builder.Remove)).Width(430).At(Align.TopRight, -40, 40)).With(builder));
        // Comes after the screen is placed, since opening fills the sheet and lays the table. It
        // needs at least one level.
        builder.Open(SandGameManager.AllLevels[0]);
        return builder;
    }

    public Vector2 ToWindow(Vector2 place) => table.ToWindow(place);

    public void Add(ElTypeElement kind)
    {
        var element = NewElement(kind);
        element.Position = new(0, -1);
        elements.Add(element);
        Choose(element);
    }

    /// <summary>
    /// Plays the level as it stands, saved or not, since the game gets the written text and not the
    /// file. The ten marbles are spawned after loading and before the round starts, and the game
    /// removes itself when the round ends.
    /// </summary>
    public void TryOut()
    {
        var game = new Template<SandGameManager>("sand", SandGameManager.Template).Place();
        game.LoadLevel(new TextAsset(file.Text, Level.Write()));
        for (var i = 0; i < Marbles; i++) game.SpawnItem();
        game.SetGameplayEndedCallBack(() => game.Object.Destroy());
        game.StartRound();
    }

    void Open(TextAsset level)
    {
        var read = Level.Read(level.Text);
        (elements, size, good.Text, file.Text) = ([.. read.Elements], read.Size, $"{read.Good}", Path.GetFileNameWithoutExtension(level.Name));
        // The last element gets selected, so a level needs at least one.
        Choose(elements[^1]);
    }

    void Turn(int step)
    {
        var all = SandGameManager.AllLevels;
        var now = all.ToList().FindIndex(level => Path.GetFileNameWithoutExtension(level.Name) == file.Text);
        // Adding the count keeps the index from going below zero: with 5 levels, one back from 0
        // is (0 - 1 + 5) % 5 = 4. For a name that isn't in the list now is -1, and a step forward
        // opens the first level.
        Open(all[(now + step + all.Count) % all.Count]);
    }

    void Remove()
    {
        // The selection needs something to fall back on, so the last element stays.
        if (elements.Count < 2) return;
        elements.Remove(Selected);
        Choose(elements[^1]);
    }

    /// <summary>
    /// Makes an element the selected one and rebuilds its sheet of values. Also called for the
    /// element that is selected already, to bring the written numbers up to date.
    /// </summary>
    void Choose(BaseElLevel element)
    {
        Selected = element;
        // Copied first, because destroying a child changes the collection.
        foreach (var old in sheet.Object.Children.ToArray()) old.Destroy();
        sheet.Object.Add(Note(Spaced().Replace(Level.KindOf(element).ToString(), " ")).Object);
        foreach (var value in Level.ValuesOf(element)) sheet.Object.Add(Line(value).Object);
        Lay();
    }

    /// <summary>A value with its name. Points are typed as two numbers.</summary>
    StackLayout Line(FieldInfo value)
    {
        var field = Ui.Field("");
        field.Text = Written(value.GetValue(Selected)!);
        field.Left += typed =>
        {
            // What can't be read isn't stored, and the next line puts the old value back into the
            // field.
            if (Typed(typed, value.FieldType) is { } read) value.SetValue(Selected, read);
            field.Text = Written(value.GetValue(Selected)!);
            Lay();
        };
        return Ui.Row(10, Note(value.Name).Width(190), field.Wide());
    }

    /// <summary>
    /// Goes through the written text, as a saved level would, and freezes the table at once so that
    /// nothing falls while it is being edited.
    /// </summary>
    void Lay()
    {
        table.LoadLevel(Level.Write());
        table.Freeze(Still);
    }

    protected override void OnFrame()
    {
        // From the table to the window and from there to the mark's parent; half its size is taken
        // off to centre it.
        mark.Rect.Position = ((RectTransform)mark.Object.Parent!.Transform).ToLocal(ToWindow(Selected.Position)) - mark.Rect.Size / 2;
        if (table.Touch is not { } finger)
        {
            // The finger has left without pulling, which is a tap: the next thing in near is
            // chosen, and after the last the first again.
            if (grip is not null && !isPulled) ChooseNext();
            grip = null;
            return;
        }
        if (grip is null)
        {
            (isPulled, near) = (false, Near(finger));
            // A selected thing that lies within reach stays selected, so it can be pulled out from
            // under others; otherwise the nearest takes its place.
            if (!near.Contains(Selected)) Choose(near[0]);
            // Keeping the distance to the finger stops the thing from jumping to it.
            grip = Selected.Position - finger;
        }
        var place = finger + grip.Value;
        // Snaps to steps of 0.05, so 0.37 becomes 0.35. The outer rounding removes the digits that
        // the multiplication leaves behind.
        place = new(MathF.Round(MathF.Round(place.X / Grid) * Grid, 3), MathF.Round(MathF.Round(place.Y / Grid) * Grid, 3));
        // Smaller moves change nothing, so a trembling finger still counts as a tap and the table
        // isn't loaded again in each frame.
        if ((place - Selected.Position).Length() < Grid / 2) return;
        Selected.Position = place;
        isPulled = true;
        Choose(Selected);
    }

    /// <summary>What lies there, or the nearest thing; the sand only where nothing else is.</summary>
    List<BaseElLevel> Near(Vector2 place)
    {
        // Sand counts as one unit further away: a circle at 0.3 comes before sand at 0.1, which
        // ranks as 1.1.
        var byDistance = elements.OrderBy(element => (element.Position - place).Length() + (element is ElLevelSand ? 1 : 0)).ToList();
        // The first is taken at any distance, so the result is never empty. The others must lie
        // within 0.4, and the first that doesn't ends the list.
        return [byDistance[0], .. byDistance.Skip(1).TakeWhile(element => (element.Position - place).Length() < Reach)];
    }

    /// <summary>Things often share a place, as sleepers do with their cave: each tap takes the next one.</summary>
    void ChooseNext() => Choose(near[(near.IndexOf(Selected) + 1) % near.Count]);

    /// <summary>As large as one usually wants it.</summary>
    static BaseElLevel NewElement(ElTypeElement kind) => kind switch
    {
        ElTypeElement.CircleStatic => new ElLevelCircle { Radius = 0.5f },
        ElTypeElement.RectangleStatic => new ElLevelRectangle { Point1 = new(0.5f), Point2 = new(-0.5f) },
        ElTypeElement.Balls => new ElLevelBalls { Radius = 0.4f, Sleeping = true },
        ElTypeElement.BigBall => new ElLevelBigBall { Sleeping = true },
        ElTypeElement.RectangleBreaking => new ElLevelRectangleBreaking { Width = 1, BreakForce = 160 },
        ElTypeElement.Bomb => new ElLevelBomb { RadiusBoom = 1.5f },
        ElTypeElement.BigPin => new ElLevelBigPin(),
        ElTypeElement.RectangleDynamic => new ElLevelRectangleDynamic { Point1 = new(1, 0.1f), Point2 = new(-1, -0.1f) },
        ElTypeElement.FanKill => new ElLevelFanKill { KillCount = -1 },
        ElTypeElement.Teleport => new ElLevelTeleport { PositionOut = new(0, -2) },
        ElTypeElement.LittlePinKill => new ElLevelLittlePinKill(),
        ElTypeElement.Swing => new ElLevelSwing { AngularDrag = 1 },
        ElTypeElement.Mill => new ElLevelMill { Speed = -100 },
        ElTypeElement.Sand => new ElLevelSand { Point1 = new(1) },
        ElTypeElement.SandCutCircle => new ElLevelSandCutCircle { Radius = 0.5f },
        ElTypeElement.SandCutRectangle => new ElLevelSandCutRectangle { Point1 = new(0.5f), Point2 = new(-0.5f) },
        _ => new ElLevelMultiplier { Point1 = new(0.5f), Point2 = new(-0.5f), MultiplierMin = 1, MultiplierMax = 1 },
    };

    /// <summary>
    /// The invariant culture keeps the decimal point the same everywhere, in the form that Typed
    /// reads: a point is written as 0.5 -2.
    /// </summary>
    static string Written(object value) => value is Vector2 point ? string.Create(CultureInfo.InvariantCulture, $"{point.X} {point.Y}") : Convert.ToString(value, CultureInfo.InvariantCulture)!;

    /// <summary>None when it can't be read.</summary>
    static object? Typed(string text, Type type)
    {
        float? Number(string part) => float.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : null;
        // Needs exactly two parts and both must be numbers: "1 -2.5" is a point, while "1" and "1
        // x" give null.
        if (type == typeof(Vector2)) return text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var x, var y] && (Number(x), Number(y)) is ({ } across, { } up) ? new Vector2(across, up) : null;
        if (type == typeof(bool)) return bool.TryParse(text, out var isOn) ? isOn : null;
        if (type == typeof(int)) return int.TryParse(text, CultureInfo.InvariantCulture, out var count) ? count : null;
        // All remaining types are read as float, so a value of another type needs a branch of its
        // own above.
        return Number(text);
    }

    /// <summary>
    /// Matches the empty place between a small and a capital letter, so SandCutCircle becomes Sand
    /// Cut Circle.
    /// </summary>
    [GeneratedRegex("(?<=[a-z])(?=[A-Z])")]
    private static partial Regex Spaced();
}
