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

    readonly Image night = Ui.Colour(new SKColor(0xff1b1650).WithAlpha(143)).Fill();
    FigureView? hero;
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
    static IEnumerable<SceneObject> Ground(RegionData region, SKRect room, float up)
    {
        var ground = region.GetBattleDatas()[0]!.battleSceneRef?.id.Split('/')[1] ?? "meadows";
        var scale = room.Width / Canvas.ReferenceSize.X;
        var size = new Vector2(2400, 1080) * scale;
        return Content.Current.Files($"art/grounds/{ground}", "*.svg").Take(Layers)
            .Select(path => Ui.Picture(Path.ChangeExtension(path, null)["art/".Length..], size.X, size.Y).At(Align.TopLeft, -240 * scale, -(size.Y - room.Height) * up).Object);
    }

    SceneObject MakeLabel(int place, Vector2 at, SKRect room)
    {
        var name = (words = Ui.Text(Region.NameLocaKey, Style.Paper.Sized(28))).In((66, 0, 30, 0));
        plate = Ui.Piece(Kit.Plate, name).Height(56);
        var touched = Ui.Touchable(OpenPopup, plate).At(Align.TopLeft, at.X, at.Y);
        number = Ui.Piece(Kit.Plate, Ui.Text("", Style.Hero.Sized(32)).Aligned(Align.Centre)).Size(60, 60).At(Align.TopLeft, at.X - 4, at.Y - 2);
        number.Object.All<Label>().First().Text = $"{place}";
        check = Ui.Icon("mark-check", 54).At(Align.TopLeft, room.Right - 66, room.Top + 10);
        var leader = UserInfo.Get()?.GetTeamManager().GetTeamWithSlot(0, TeamType.DEFAULT)?.GetUnits().FirstOrDefault(unit => unit?.unitData is not null)?.unitData!.AssetName;
        if (leader is not null) hero = Ui.Figure(leader, 200, 190).At(Align.TopLeft, room.Right - 250, room.Bottom - 210);
        return Ui.Layers(touched, number, check, hero).Fill().Object;
    }

    public void SetState(State state)
    {
        var (isWon, isHere) = (state is State.COMPLETED or State.COMPLETED_CURRENT, state is State.CURRENT or State.COMPLETED_CURRENT);
        night.Object.IsActive = state == State.BASIC;
        check.Object.IsActive = isWon;
        Frame.Object.IsActive = isHere;
        NullCheck.SetActive(hero, isHere);
        plate.OwnMaterial.Grey = number.OwnMaterial.Grey = state == State.BASIC ? 1 : 0;
        plate.Colour = state == State.BASIC ? new(0xffa79be0) : SKColors.White;
        number.Colour = state == State.BASIC ? new(0xff8d7ac8) : isHere ? new(0xffff8a5c) : new(0xff8fe070);
    }

    public void OpenPopup() => PopupManager.OpenPopup(new WorldMapPopup.NavigationData(Region));
}
