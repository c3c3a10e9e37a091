using BattleLib;

namespace TinAndThread;

/// <summary>A toy beside the result, as it feels.</summary>
public sealed class ResultToy : UiBehaviour
{
    const float Width = 420, Height = 560, Inwards = 110;

    /// <summary>Who topples lands on his own place; here the middle belongs to the result.</summary>
    const float Aside = 85;

    float size;
    bool cheers;
    string? cheering;

    /// <param name="cheers">If it stands; else it only looks on.</param>
    public static ResultToy Make(float x, float y, float size = 1, bool cheers = true) =>
        Ui.Make(new ResultToy { size = size, cheers = cheers }, [], new LayerLayout()).Size(Width * size, Height * size).At(Align.Centre, x, y);

    /// <summary>On the side where it stands it looks at the middle.</summary>
    public static ResultToy Cheering(string look, float x, float y)
    {
        var toy = Make(x, y);
        toy.cheering = look;
        return toy;
    }

    protected override void OnStarted()
    {
        if (cheering is not null) Show(cheering, facesLeft: Rect.Position.X > 0, stands: true);
    }

    public void Show(UnitData? unit, bool facesLeft, bool stands)
    {
        if (unit?.prefabAssetReference?.id is { } look && FigureLibrary.Current.Has(look)) Show(look, facesLeft, stands);
    }

    void Show(string look, bool facesLeft, bool stands)
    {
        if (stands) Object.Add(Ui.Glow(new SkiaSharp.SKColor(0x90120c28)).Size(Width * size * 0.9f, 64 * size).At(Align.Bottom, 0, 28 * size));
        var toy = Ui.Figure(look, Width * size, Height * size).At(Align.Bottom);
        toy.Figure.FacesLeft = facesLeft;
        Object.Add(toy);
        if (!stands)
        {
            toy.Rect.Shift = new((facesLeft ? Aside : -Aside) * size, 0);
            After(0.1f, () => toy.Figure.Play("fall"));
        }
        else if (cheers) Repeat(0.25f + 0.3f * RandomHelper.GetNextSingle(), 1.7f, () => toy.Figure.Play("cheer"));
    }

    public static List<UnitData> TeamOf(BattleLaunchConfig? config) =>
        config?.playerWaveList.LastOrDefault()?.units.Select(static unit => unit?.GetUnitData()).OfType<UnitData>().ToList() ?? [];

    /// <summary>As many of the team that fought last as there are places, on the left and on the right in turns; those who stand come first, and cheer.</summary>
    public static void ShowTeam(BattleLaunchConfig config, IReadOnlyList<ResultToy> places, Func<UnitData, bool> stands)
    {
        var team = TeamOf(config).OrderByDescending(stands).ToList();
        foreach (var (place, toy, index) in places.Zip(team, Enumerable.Range(0, team.Count)))
        {
            // Behind the others only who stands is seen.
            if (index > 1 && !stands(toy)) break;
            place.Show(toy, facesLeft: index % 2 == 1, stands(toy));
            // A hat reaches far when its owner lies on his back beside a friend who stands.
            if (index == 1 && !stands(toy) && stands(team[0])) place.Rect.Shift = new(-Inwards, 0);
        }
    }
}
