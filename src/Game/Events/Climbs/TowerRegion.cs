using System.Numerics;

namespace TinAndThread;

/// <summary>A tower built of whatever lay in the toy box.</summary>
public sealed class TowerRegion(string kind) : ClimbRegion
{
    const float Width = 848, FloorHeight = 218;

    protected override void BuildBehind() => Object.Add(Ui.Picture("world/hero-board", 2560, 300).At(Align.Bottom, 0, 90));

    protected override ClimbNode.Build BuildFloor(int floor, Vector2 place)
    {
        var number = Ui.Text("", Style.Paper.Sized(28)).Aligned(Align.Centre);
        return new()
        {
            Place = place, Size = new(Width, Pitch), Crown = new(-210, 66), Prize = new(352, -44), Foes = new(110, -2),
            Ground = Ui.Picture($"climbs/floor-{kind}-{floor % 2 + 1}", Width, FloorHeight).At(Align.Top),
            Light = Ui.Glow(Palette.Gold.WithAlpha(200)).Size(1100, 420).At(Align.Centre),
            Sign = Ui.Piece(Kit.Plate, number.In((6, 0, 6, 2))).Size(92, 46).At(Align.BottomLeft, 34, 6), Number = number,
            Won = Ui.Picture("climbs/flag-won", 110, 152).At(Align.Centre, 230, -14).Object,
        };
    }

    /// <summary>The chest waits on the last roof.</summary>
    protected override void BuildBefore(bool isWhole)
    {
        if (!isWhole) return;
        var roof = Height - Foot - Pitch * Shown;
        Object.Add(Ui.Picture("climbs/roof", Width, 62).At(Align.TopLeft, Middle - Width / 2, roof - 40));
        Object.Add(Ui.Glow(Palette.Gold.WithAlpha(220)).Size(560, 460).At(Align.TopLeft, Middle - 280, roof - 360));
        Object.Add(Ui.Picture("world/chest-legendary-closed", 190, 190).At(Align.TopLeft, Middle - 95, roof - 216));
    }
}
