using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>Progress, steps, amounts, names and pages to swipe.</summary>
public sealed class BarsPage : GalleryPage
{
    sealed class Friend(string name, int picture) : IPlayerData
    {
        public string GetFriendlyName() => name;
        public string? UserId => name;
        public string GetAccountUid() => name;
        public int GetPictureId() => picture;
        public int GetLevel() => 12;
        public List<PlayableUnitConfig> GetUnitList() => [];
        public int[] GetProgress() => [];
        public bool ShouldRefresh() => false;
    }

    UIProgressAnimatedBar levels = null!;
    ProfanityCheck name = null!;
    CarouselView pages = null!;

    public override void Open()
    {
        Player.Begin();
        Backdrop.Place(0.5f);
        StackLayout bars = Ui.Column(10).Pad(28, 18, 28, 24), rows = Ui.Column(12), steps = Ui.Row(0);
        var slider = TextSlider.Make();
        pages = Carousel.Make(420, 240, Page(Palette.Blue), Page(Palette.Orange), Page(Palette.Green));
        name = ProfanityCheck.Field("OK");
        World.Current.Scenes.Place(Ui.Screen("Default", Ui.Safe(Ui.Row(28,
            Ui.Column(20, Ui.Piece(Kit.Card, bars), Ui.Piece(Kit.Card, Ui.Layers(slider).Pad(24, 16, 24, 24)), steps).Wide(),
            Ui.Column(20, name, pages, rows).Width(640)).Pad(32))));
        foreach (var (value, goal) in new[] { (0L, 40L), (26, 40), (29, 30), (40, 40), (12_500_000, 20_000_000), (0, 0) })
            new Template<UIProgressBar>(() => UIProgressBar.Row()).Place(bars).Refresh(0, value, goal);
        var moving = Ui.Bar("orange", 0, "").Width(600);
        bars.Object.Add(moving.Object);
        levels = moving.With(new UIProgressAnimatedBar { fill = moving.Fill!, text = moving.Label, color = Palette.Cream });
        levels.RefreshAnimated([0, 0, 0], 40, 90, [100, 150, 200], 3, "", 3);
        slider.Init(0, 100, 10);
        pages.Reset();
        for (var i = 0; i < 3; i++)
            new Template<PlayerListItem>(() => PlayerListItem.Row()).Place(rows).Init(new Friend(i == 1 ? "A very long name from the attic of dust" : "Thimblina", i % 2 + 1));
        var strip = steps.With(new StripWithSteps<StripStep> { container = steps, pathPrefab = new(() => StripPath.Line()), stepPrefab = new(() => StripStep.Ring()) });
        for (var i = 0; i < 6; i++) strip.Add(i < 4, i == 5, i == 3);
    }

    public override void Play(GalleryVisit visit)
    {
        name.Text = "Mi";
        visit.InBothLanguages();
        name.Text = "Mira";
        pages.GoToSmooth(1);
        visit.Host.RunSeconds(1.2f);
    }

    static Image Page(SKColor colour) => Ui.Colour(colour, 24);
}
