namespace TinAndThread;

/// <summary>Who or what is looked for, pinned to the garden lamp.</summary>
sealed class FindPoster : Component
{
    const float Width = 512, Height = 700, PostX = 322;

    LayerLayout window = null!;
    Label heading = null!, wantedName = null!, note = null!;
    PlayableUnitData? wanted;

    /// <summary>The lamp with the poster on it; its foot stands on the lower edge.</summary>
    public static FindPoster Make() => Ui.For<FindPoster>(poster =>
    {
        var paper = Ui.Piece(Kit.Card,
            (poster.heading = Ui.Paragraph("", Style.Paper.Sized(56) with { Colour = new(0xffb23a4e) }).Aligned(Align.Centre)).Size(Width - 130, 150).At(Align.Top, 0, 32),
            Ui.Colour(Palette.Ink, 18).Size(Width - 102, 366).At(Align.Top, 0, 187),
            (poster.window = Ui.Layers(Ui.Fade(new(0xffd08a2a), new(0xffa86a24)).Fill()).Clipped(14)).Size(Width - 112, 356).At(Align.Top, 0, 192),
            (poster.wantedName = Ui.Text("", Style.Paper.Sized(48)).Aligned(Align.Centre).Shrinks(28)).Width(Width - 80).At(Align.Bottom, 0, -76),
            (poster.note = Ui.Text("", Style.PaperNote).Aligned(Align.Centre).Shrinks(18)).Width(Width - 80).At(Align.Bottom, 0, -38),
            Ui.Colour(Palette.Ink, 22).Size(44, 44).At(Align.Top, 0, -18),
            Ui.Colour(Palette.Red, 17).Size(34, 34).At(Align.Top, 0, -13)).Size(Width, Height).At(Align.TopLeft, 66, 322);
        paper.Rect.Rotation = -2.2f;
        return Ui.Layers(Ui.Picture("world/garden-lamp", 860, 1330).At(Align.BottomLeft, PostX - 430, 20), paper).Size(640, 1080);
    });

    /// <summary>Nobody misses who is at home; only pieces of him lie about. One of the ways may have led him there.</summary>
    protected override void OnEnabled() => this.Follow(() => wanted is not null && UserInfo.Get()!.GetUnitManager().HasUnit(wanted.internalId), isAtHome =>
        (heading.Key, note.Key) = isAtHome ? ("FIND_POSTER_PIECES", "FIND_POSTER_PIECES_NOTE") : ("FIND_POSTER", "FIND_POSTER_NOTE"));

    public void Show(UnitData? toy, PictureReference? thing)
    {
        wanted = toy as PlayableUnitData;
        wantedName.Object.IsActive = toy is not null;
        if (toy is not null) wantedName.Say(toy.GetNameLoca);
        if (toy?.prefabAssetReference?.id is { } look && FigureLibrary.Current.Has(look)) window.Object.Add(Ui.Figure(look, 380, 316).At(Align.Bottom, 0, -16));
        else if (thing is not null)
        {
            var picture = LoadedImage.Icon(240, 240);
            window.Object.Add(picture.icon!.At(Align.Centre));
            picture.LoadIcon(thing);
        }
    }
}
