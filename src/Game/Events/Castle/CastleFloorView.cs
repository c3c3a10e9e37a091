using System.Numerics;

namespace TinAndThread;

/// <summary>A floor of a castle: a doll's house, cut open. It knows where its rooms stand.</summary>
public sealed class CastleFloorView : UiBehaviour
{
    /// <summary>The painting reaches farther to both sides, for wide windows.</summary>
    public const float Height = 1080, Margin = 400;

    /// <summary>In windows that are wider still its outermost wall is seen so often on each side. Where walls only touched one would see a line.</summary>
    const int Walls = 4;
    const float Seam = 1;

    const float Start = 154, Pitch = 274, ToLord = 336, ToChest = 710, End = 944, Middle = 649, LowerRooms = 762, Step = 226;

    [Template("castle/cellar")] static CastleFloorView Cellar() => Make("cellar");
    [Template("castle/great-hall")] static CastleFloorView GreatHall() => Make("great-hall");
    [Template("castle/lamp-tower")] static CastleFloorView LampTower() => Make("lamp-tower");
    [Template("castle/cloakroom")] static CastleFloorView Cloakroom() => Make("cloakroom");
    [Template("castle/ballroom")] static CastleFloorView Ballroom() => Make("ballroom");

    static CastleFloorView Make(string name)
    {
        var picture = Pictures.Get("castles/" + name);
        var width = picture.Size.Width;
        var walls = from step in Enumerable.Range(0, Walls) from side in new[] { -1, 1 } select Wall(step, side);
        return Ui.Make(new Image { Picture = picture }, [.. walls]).With(new CastleFloorView());

        // There and back again, so that every wall goes on from the one before.
        SceneObject Wall(int step, int side)
        {
            var isMirrored = step % 2 == 0;
            var aside = isMirrored ? width - Seam + step * (Margin - Seam) : (step + 1) * (Margin - Seam);
            return Ui.Make(new Image { Picture = picture, IsMirrored = isMirrored, Fill = Margin / width, FillFrom = side > 0 == isMirrored ? FillFrom.Left : FillFrom.Right }, [])
                .Size(width, Height).At(Align.TopLeft, side * aside).Object;
        }
    }

    /// <summary>Paints a floor beside the game. It is done for the next one while the player still stands before the stairs.</summary>
    public static void Prepare(CastleFloorAssetReference floor, float scale, Action? done = null)
    {
        var painting = Pictures.Get(floor.id.Replace("castle/", "castles/"));
        var (width, height) = ((int)MathF.Round(painting.Size.Width * scale), (int)MathF.Round(painting.Size.Height * scale));
        World.Current.Assets.DoBeside(() => painting.Raster(width, height), done ?? (static () => { }));
    }

    public static float WidthOf(CastleRooms rooms) => Start + Pitch * (rooms.ColumnCount - 3) + End;

    public void Fit(CastleRooms rooms)
    {
        Rect.SetAnchors(default, default);
        Rect.Pivot = default;
        (Rect.Position, Rect.Size) = (new Vector2(-Margin, 0), new Vector2(WidthOf(rooms) + 2 * Margin, Height));
    }

    /// <summary>The middle of a room's floor line.</summary>
    public static Vector2 PlaceOf(CastleRooms rooms, int column, int cell)
    {
        var last = Start + Pitch * (rooms.ColumnCount - 3);
        if (column == rooms.ColumnCount - 1) return new Vector2(last + ToChest, LowerRooms);
        if (column == rooms.ColumnCount - 2) return new Vector2(last + ToLord, LowerRooms);
        return new Vector2(Start + Pitch * column, Middle + Step * rooms.RowOf(column, cell));
    }
}
