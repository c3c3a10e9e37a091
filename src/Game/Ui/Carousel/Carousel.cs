namespace TinAndThread;

/// <summary>Makes a carousel with its points below.</summary>
public static class Carousel
{
    const float PointsRatio = 16, PointsHeight = 22;

    public static CarouselView Make(float width, float height, params ReadOnlySpan<SceneObject?> pages)
    {
        var strip = Ui.Make(new LayoutElement { IsIgnored = true }, pages).Fill();
        var view = Ui.Make(new TouchArea(), [strip], new Mask()).Size(width, height);
        var container = view.With(new CarouselContainer { container = (RectTransform)strip.Transform, expandOpposite = true });
        var row = Ui.Make(new LayoutElement(), []).Size(PointsHeight * PointsRatio, PointsHeight);
        var points = row.With(new CarouselPoints { container = row, pointPrefab = new(CarouselButton.Point), ratio = row.With(new KeepRatio(PointsRatio, RatioMode.WidthFollowsHeight)) });
        return Ui.Column(16, view, Ui.Row(0, row).Aligned(Align.Centre)).With(new CarouselView { container = container, points = points, speed = 1.2f });
    }
}
