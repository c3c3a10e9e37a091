using System.Text.RegularExpressions;

namespace TinAndThread.Gallery;

/// <summary>
/// The cast, family by family: at battle size, on a card, as a silhouette and very small; then its moods and poses.
/// </summary>
public sealed partial class FiguresPage : SheetPage
{
    const float BattleScale = 0.65f;

    static readonly string[] moods = ["", "/laughing", "/angry", "/emotional", "/sorry"];
    static readonly string[] poses = ["windup", "strike", "cast", "hurt", "victory", "fall"];

    protected override IEnumerable<Sheet> Sheets => Families.SelectMany(family => (Sheet[])
    [
        new(family.Name, family.Looks.Select(Views)),
        new($"{family.Name}-moods", family.Looks.Select(Moods)),
        new($"{family.Name}-poses", family.Looks.Select(Poses)),
    ]);

    /// <summary>The headings of the list of the cast with the looks below them.</summary>
    static IEnumerable<(string Name, string[] Looks)> Families =>
        from section in Content.Current.Text("art/figures/CAST.md").Split("\n## ").Skip(1)
        select (section.Split(['\n', ' '])[0].ToLowerInvariant(), LookName().Matches(section).Select(match => match.Groups[1].Value).ToArray());

    static SheetEntry Views(string look)
    {
        var size = BattleScale * FigureLibrary.Current.GetLook(look).Size;
        var (width, height) = size > 1 ? (540, 500) : (200, 260);
        return new SheetEntry(look,
            new SheetCell($"figures/{look}", width, height) { Scale = size },
            new SheetCell($"faces/{look}", 140, 140) { IsCard = true },
            new SheetCell($"figures/{look}", width, height) { Scale = size, IsSilhouette = true },
            new SheetCell($"figures/{look}", 45, 60));
    }

    static SheetEntry Moods(string look) =>
        new(look, [.. moods.Select(mood => new SheetCell($"faces/{look}{mood}", 104, 104) { IsCard = true })]);

    static SheetEntry Poses(string look)
    {
        var size = FigureLibrary.Current.GetLook(look).Size;
        var (width, height, scale) = size > 1 ? (300, 280, 0.3f) : (145, 190, 0.42f);
        return new SheetEntry(look, [.. poses.Select(pose => new SheetCell($"figures/{look}/{pose}", width, height) { Scale = scale * size })]);
    }

    [GeneratedRegex(@"^\| `([\w-]+)`", RegexOptions.Multiline)]
    private static partial Regex LookName();
}
