namespace TinAndThread;

/// <summary>A toy in its window, with its name and what is given on its day.</summary>
sealed class FeaturedToy : UiBehaviour
{
    const float Width = 560, Height = 524, Room = 376;

    SceneObject window = null!;
    Label nameText = null!, titleText = null!;

    public static FeaturedToy Make(DailyLoginReward reward) => Ui.For<FeaturedToy>(toy => Ui.Piece(Kit.Card, Ui.Column(2,
        Ui.Layers(
            toy.window = Ui.Piece(Kit.Window("violet")).Fill().Object,
            reward.At(Align.Right, -18, 0)).Height(Room),
        toy.nameText = Ui.Text("", Style.Paper.Sized(38)).Aligned(Align.Centre).Shrinks(),
        toy.titleText = Ui.Text("", Style.PaperNote.Sized(25)).Aligned(Align.Centre).Shrinks()).Pad(14, 14, 14, 22)).Size(Width, Height));

    public void Show(PlayableUnitData? unit)
    {
        if (unit is null) return;
        window.Add(Ui.Glow(new(0xa0ffe0ff)).Size(420, 420).At(Align.Centre, -100, 0).Object);
        window.Add(Ui.Figure(unit.AssetName, 330, 330).At(Align.BottomLeft, 4, -18).Object);
        nameText.Key = unit.nameLoca;
        titleText.Key = unit.GetTitleLoca() is { Length: > 0 } title ? title : unit.descriptionLoca;
    }
}
