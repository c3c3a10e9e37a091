/*
 * Builds the standing figure of an enemy with a chip for level and stars, all at once in Make,
 * after which SetGreyed can shade or light it repeatedly.
 */
namespace TinAndThread;

/// <summary>Somebody who waits on a floor, with level and stars at his feet.</summary>
public sealed class ClimbFoe : Component
{
    const float Width = 132, Tall = 132;

    FigureView figure = null!;
    Label levelText = null!, starLevelText = null!;

    public static ClimbFoe Make(BattleData.Enemy enemy)
    {
        var foe = new ClimbFoe { levelText = Ui.Text("", Style.Label.Sized(22)), starLevelText = Ui.Text("", Style.Paper.Sized(18)).Aligned(Align.Centre).Fill((0, 4, 0, 0)) };
        foe.figure = Ui.Figure(enemy.unitData!.prefabAssetReference!.id, Width, Tall).At(Align.Bottom, 0, -14);
        foe.figure.Figure.FacesLeft = true;
        foe.levelText.Text = $"{enemy.level}";
        // Star levels count from 1 and wrap into ranks; 0 is treated as 1. If starRange were 5,
        // star level 7 would give rank 1 and show a 2.
        var (rank, stars) = Math.DivRem(Math.Max(1, enemy.starLevel) - 1, GameConstants.starRange);
        foe.starLevelText.Text = $"{stars + 1}";
        var full = UIStarContainer.Star(36);
        // Ranks beyond the last star picture keep that last one.
        full.SetStatus(Math.Min(rank, full.stars.Count - 1));
        var star = Ui.Layers(full, foe.starLevelText).Size(36, 36);
        return Ui.Layers(foe.figure, Ui.Piece(Kit.Chip, Ui.Row(4, foe.levelText, star).Aligned(Align.Centre).Pad(10, 0, 4, 0)).Size(86, 34).At(Align.Bottom, 0, 22)).Size(Width, Tall).With(foe);
    }

    /// <summary>Who is still out of reach is a shade.</summary>
    public void SetGreyed(bool isGreyed)
    {
        // Material.Plain is shared, so the figure gets a material of its own before it is changed;
        // otherwise the shade would fall on everything else that uses it.
        if (figure.Figure.Material == Material.Plain) figure.Figure.Material = new Material();
        figure.Figure.Material.Grey = isGreyed ? 0.75f : 0;
        figure.Figure.Material.Tint = isGreyed ? new(0xff8f86c4) : SkiaSharp.SKColors.White;
    }
}
