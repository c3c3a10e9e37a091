namespace TinAndThread;

/// <summary>What an event looks like from outside: its scene, and the toy, or the tower, that stands in it.</summary>
public sealed class EventPoster : Component
{
    Image scene = null!, tower = null!;
    FigureView figure = null!;

    public static EventPoster Make(float toySize = 300) => Ui.For<EventPoster>(poster => Ui.Layers(
        poster.scene = Ui.Make(new Image { Fit = ImageFit.Cover }, []).Fill(),
        poster.tower = Ui.Make(new Image { Fit = ImageFit.Contain }, []).Fill((20, 76, 20, -6)),
        (poster.figure = Ui.Figure("nut-knight", toySize, toySize * 1.14f)).At(Align.Bottom, 0, -18),
        Ui.Fade(Palette.Veil.WithAlpha(0), Palette.Veil.WithAlpha(120)).Height(70).Along(Align.Bottom)).Clipped(14));

    /// <param name="shown">None for what is only a calendar, which may lead to a toy.</param>
    public void Show(EventData? shown, DailyLoginData? calendar = null)
    {
        var (picture, toy) = SceneOf(shown);
        toy ??= calendar?.unit?.prefabAssetReference?.id;
        scene.Picture = Pictures.Get(calendar?.icon?.id ?? picture);
        var building = (shown as TowerEventData)?.eventSharedData.icon;
        tower.Object.IsActive = building is not null;
        if (building is not null) tower.Picture = Pictures.Get(building.id);
        figure.Object.IsActive = toy is not null;
        if (toy is not null) figure.Look = toy;
    }

    public static string? ToyOf(EventData? shown) => SceneOf(shown).Toy;

    static (string Picture, string? Toy) SceneOf(EventData? shown) => shown switch
    {
        SpecialEventData { CustomBackground: { } own } => (own.id, null),
        MiningEventData { MiningEventType: MiningEventData.MiningType.ESSENCE } => ("world/tunnel-honey", "bear-medic"),
        MiningEventData { MiningEventType: MiningEventData.MiningType.GEAR } => ("world/tunnel-gear", "fern-thimble"),
        MiningEventData { MiningEventType: MiningEventData.MiningType.PARTY } => ("world/tunnel-party", "drum-major"),
        MiningEventData => ("world/tunnel-gold", "nut-knight"),
        TowerEventData => ("world/night-window", null),
        HeroEventData hero => ("world/event-ball", hero.unit?.prefabAssetReference?.id ?? "rag-witch"),
        PvpEventData { CustomBackground: { } own } => (own.id, null),
        PvpEventData => ("world/event-ball", "old-bristle"),
        RegionalEventData trail => (trail.GetRegion(0).regionBannerReference?.id ?? "world/event-fair", "lumi-lantern"),
        SpecialEventData => ("world/event-fair", "rollo-marble"),
        _ => ("world/event-gift", null),
    };
}
