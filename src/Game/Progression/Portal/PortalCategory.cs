namespace TinAndThread;

/// <summary>Games of one sort, side by side under its name.</summary>
static class PortalCategory
{
    const float Title = 52;
    public const float Height = PortalThumbnail.Height + Title;

    public static StackLayout Make(CategoryPortalData category) => Ui.Column(0,
        Ui.Row(0, Ui.Piece(Kit.Chip, Ui.Text(category.CategoryName, Style.Label.Sized(28)).In((22, 4))), Ui.Space()).Height(Title),
        Ui.Row(6, [.. category.GameLinked.Select(static game => PortalThumbnail.Make(game).Object)]));
}
