using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A room of the house: a window into the place where its battles are fought, with a plate that names it.</summary>
public sealed class WorldMapRegion : Component
{
    public enum State { BASIC, COMPLETED, CURRENT, COMPLETED_CURRENT }

    /// <summary>From the meadows up to the castle: the room, how high up in it the place is seen, and where the plate hangs.</summary>
    static readonly (SKRect Room, float Up, Vector2 Plate)[] places =
    [
        (SKRect.Create(98, 776, 584, 232), 0.4f, new(122, 936)), (SKRect.Create(718, 776, 584, 232), 0.42f, new(742, 936)), (SKRect.Create(718, 524, 584, 232), 0.3f, new(742, 684)),
        (SKRect.Create(98, 524, 584, 232), 0.3f, new(122, 684)), (SKRect.Create(122, 228, 564, 270), 0.3f, new(232, 428)), (SKRect.Create(728, 272, 566, 228), 0.42f, new(752, 428)),
    ];

    /// <summary>What lies before everybody's feet would cover them in so small a picture.</summary>
    const int Layers = 4;
    const int UnderTheRoof = 5;
    const float NumberSize = 66;

    readonly Image night = Ui.Colour(new SKColor(0xff1b1650).WithAlpha(143)).Fill();
    FigureView hero = null!;
    Image plate = null!, number = null!, check = null!;
    Label words = null!;

    public static int Rooms => places.Length;
    public required RegionData Region { get; init; }

    /// <summary>Round the room in which the player fights.</summary>
    public required Image Frame { get; init; }
    public SceneObject Label { get; private set; } = null!;

    public static WorldMapRegion Make(RegionData region, int number)
    {
        var (room, up, at) = places[number - 1];
        var made = new WorldMapRegion { Region = region, Frame = WorldMap.Part($"here-{number}") };
        var inside = Ui.Layers([.. Ground(region, room, up), made.night.Object]).Fill();
        inside.Object.Add(new Mask { Radius = 8, Shape = number == UnderTheRoof ? Slope : null });
        var button = Ui.Touchable(made.OpenPopup, inside).Size(room.Width, room.Height).At(Align.TopLeft, room.Left, room.Top);
        button.Object.Add(made);
        made.Label = made.MakeLabel(number, at, room);
        return made;
    }

    static SKPath Slope(SKRect area)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([new(area.Left, area.Bottom), new(area.Left + area.Width * 0.41f, area.Top), new(area.Right, area.Top), new(area.Right, area.Bottom)], true);
        return builder.Detach();
    }

    /// <summary>The ground of the region's battles, as wide as the room.</summary>
    internal static IEnumerable<SceneObject> Ground(RegionData region, SKRect room, float up)
    {
        var ground = region.GetBattleDatas()[0]!.battleSceneRef?.id.Split('/')[1] ?? "meadows";
        var scale = room.Width / Canvas.ReferenceSize.X;
        var size = new Vector2(2400, 1080) * scale;
        return Content.Current.Files($"art/grounds/{ground}", "*.svg").Take(Layers)
            .Select(path => Ui.Picture(Path.ChangeExtension(path, null)["art/".Length..], size.X, size.Y).At(Align.TopLeft, -240 * scale, -(size.Y - room.Height) * up).Object);
    }

    SceneObject MakeLabel(int place, Vector2 at, SKRect room)
    {
        plate = Ui.Piece(Plate("closed"), (words = Ui.Text(Region.NameLocaKey, Style.Paper.Sized(28))).In((52, 0, 26, 0))).Height(54);
        var touched = Ui.Touchable(OpenPopup, plate).At(Align.TopLeft, at.X + 10, at.Y);
        number = Ui.Picture("world/house/number-closed", NumberSize, NumberSize).At(Align.TopLeft, at.X - 20, at.Y - 6);
        number.Object.Add(Ui.Text("", Style.Hero.Sized(34)).Aligned(Align.Centre).Fill((0, 0, 0, 4)).Object);
        number.Object.All<Label>().First().Text = $"{place}";
        check = Ui.Picture("world/house/check", 50, 50).At(Align.TopLeft, room.Right - 62, room.Top + 12);
        hero = Ui.Figure(LeadingToy.Look, 200, 190).At(Align.TopLeft, room.Right - 250, room.Bottom - 210);
        return Ui.Layers(hero, touched, number, check).Fill().Object;
    }

    static Piece Plate(string look) => new($"world/house/label-{look}", (20, 20));

    public void SetState(State state)
    {
        var (isWon, isHere) = (state is State.COMPLETED or State.COMPLETED_CURRENT, state is State.CURRENT or State.COMPLETED_CURRENT);
        var look = isHere ? "here" : isWon ? "won" : "closed";
        night.Object.IsActive = state == State.BASIC;
        check.Object.IsActive = isWon;
        Frame.Object.IsActive = isHere;
        hero.Object.IsActive = isHere;
        (plate.Piece, number.Picture) = (Plate(look), Pictures.Get($"world/house/number-{look}"));
        words.Colour = state == State.BASIC ? Palette.Cream : Style.Paper.Colour;
    }

    public void OpenPopup() => PopupManager.OpenPopup(new WorldMapPopup.NavigationData(Region));
}
