/*
 * Builds a row of star images from a template and spreads a star level over them. Init throws away
 * the old stars and makes maxStars new ones; SetStarLevel calls it when that has not happened yet,
 * then gives each star a rank as its status.
 */
namespace TinAndThread;

/// <summary>A row of stars. When all are filled they begin anew in the colour of the next rank.</summary>
public sealed class UIStarContainer : UIStarStat
{
    /// <summary>A star without a rank is an empty one.</summary>
    public required Template<UIStarImage> star;
    public bool useCustomMax, useCustomParents;
    public int customMaxStars = GameConstants.starRange;
    public List<SceneObject> customParents = [];
    readonly List<UIStarImage> stars = [];
    /// <summary>
    /// Below 1 means that no row has been built.
    /// </summary>
    int maxStars = -1;

    public static UIStarContainer Row(float size)
    {
        var row = Ui.Row(size * 0.04f).Aligned(Align.Centre);
        return row.With(new UIStarContainer { star = new(() => Star(size)) });
    }

    internal static UIStarImage Star(float size)
    {
        Image first = Ui.Picture("ui/star-full", size, size), second = Ui.Picture("ui/star-full", size, size);
        second.Colour = new(0xffff7fa0);
        first.Object.IsActive = second.Object.IsActive = false;
        return Ui.Layers(Ui.Picture("ui/star-empty", size, size), first, second).Size(size, size).With(new UIStarImage { stars = [first, second] });
    }

    public override void Init()
    {
        foreach (var made in stars) made.Object.DestroyNow();
        stars.Clear();
        maxStars = useCustomMax ? customMaxStars : GameConstants.starRange;
        // Places beyond the end of customParents fall back to this object.
        for (var i = 0; i < maxStars; i++)
            stars.Add(star.Place(useCustomParents && i < customParents.Count ? customParents[i] : Object));
    }

    public override void SetStarLevel(int starLevel)
    {
        if (maxStars < 1) Init();
        // With 5 stars, level 7 gives rank 1 to the first two and 0 to the rest; level 3 gives 0
        // to three and -1, empty, to two.
        var (rank, filled) = Math.DivRem(starLevel, maxStars);
        for (var i = 0; i < stars.Count; i++) stars[i].SetStatus(i < filled ? rank : rank - 1);
    }
}
