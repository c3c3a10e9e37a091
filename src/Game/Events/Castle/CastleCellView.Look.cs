using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

public sealed partial class CastleCellView
{
    const float FallTime = 0.55f, FallDepth = 460, FallTurn = 9;

    static readonly Vector2 small = new(226, 178), lord = new(304, 356), end = new(320, 280);
    static readonly SKColor brass = new(0xffb79a7a), bright = new(0xffffd65a), sky = new(0xff7cc8f0), danger = new(0xffff9c8c);

    Image? pointer;
    PlayableUnitData? lordOfFloor;

    public static Vector2 SizeOf(CastleCellType type) => type switch { CastleCellType.BOSS_BATTLE => lord, CastleCellType.FLOOR_END_CHEST => end, _ => small };

    /// <param name="place">The middle of its floor line.</param>
    /// <param name="canEnter">A door leads there from where the player stands.</param>
    /// <param name="isHere">The player stands in it.</param>
    /// <param name="ownPower">Foes who have more are written in red.</param>
    public static CastleCellView Make(CastleCellType type, int column, int cell, Vector2 place, State state, IReadOnlyList<PlayableUnitConfig> units, PlayableUnitData? lordOfFloor, bool canEnter, bool isHere, int ownPower, Action<CastleCellView> tapped)
    {
        CastleCellView view = null!;
        var size = SizeOf(type);
        var room = Ui.Touchable(() => tapped(view)).Size(size.X, size.Y);
        view = room.With(new CastleCellView { CellType = type, Column = column, Cell = cell, Units = units, lordOfFloor = lordOfFloor });
        view.Rect.Pivot = new Vector2(0.5f, 1);
        view.Rect.SetAnchors(default, default);
        view.Rect.Position = place;
        if (state == State.FALLEN)
        {
            room.IsInteractable = false;
            view.Add(Ui.Picture("castles/room-fallen", size.X, size.Y).Fill());
            return view;
        }
        if (canEnter) view.Add(Ui.Glow(bright.WithAlpha(150)).Fill(-110));
        view.Add(Ui.Colour(Palette.Ink, 23).Fill(-9));
        view.Add(Ui.Colour(canEnter ? bright : isHere ? sky : brass, 19).Fill(-5));
        view.Add(Ui.Colour(Palette.Ink, 16).Fill(-1));
        var isKnown = state is State.REGULAR or State.PREVIEW or State.COMPLETED;
        view.Add(Ui.Picture(PictureOf(isKnown ? type : CastleCellType.STANDARD_BATTLE, isDone: state == State.COMPLETED), size.X, size.Y).Fill());
        if (isKnown && state != State.COMPLETED) view.ShowFoes(size);
        if (!canEnter && !isHere) view.Add(Ui.Colour(Palette.Veil.WithAlpha((byte)(state switch { State.COMPLETED => 158, State.EMPTY => 205, _ => 76 })), 16).Fill());
        if (state == State.COMPLETED && !isHere) view.Add(Ui.Icon("mark-check", 70).At(Align.Centre));
        if (state == State.EMPTY) view.Add(Ui.Text("?", Style.Reward).At(Align.Centre));
        else if (state != State.COMPLETED) view.ShowSigns(state == State.REGULAR, ownPower);
        return view;
    }

    /// <summary>Asks for a tap.</summary>
    public void AppearHand()
    {
        if (pointer is not null) return;
        var arrow = pointer = Ui.Picture("castles/pointer", 66, 54).At(Align.TopRight, 10, -30);
        Add(arrow);
        if (!Ui.ReducesMotion) Tween.Value(0, -12, 0.5f, y => arrow.Rect.Shift = new Vector2(0, y)).Ease(Easing.InOut).Loop(yoyo: true).Unscaled().Of(arrow);
    }

    public void DisappearHand()
    {
        pointer.OrNull()?.Object.Destroy();
        pointer = null;
    }

    /// <param name="isDone">Chests stay open.</param>
    internal static string PictureOf(CastleCellType type, bool isDone = false) => type switch
    {
        CastleCellType.START_NODE => "castles/room-start",
        CastleCellType.ELITE_BATTLE => "castles/room-elite",
        CastleCellType.BOSS_BATTLE => "castles/room-boss",
        CastleCellType.CHEST => isDone ? "castles/room-chest-open" : "castles/room-chest",
        CastleCellType.CAMP_FIRE => "castles/room-fire",
        CastleCellType.ALCHEMIC_CIRCLE => "castles/room-circle",
        CastleCellType.FLOOR_END_CHEST => isDone ? "castles/room-end-open" : "castles/room-end",
        _ => "castles/room-foe",
    };

    void Add(Component part) => Object.Add(part.Object);

    /// <summary>The largest in the middle, as far as there is room.</summary>
    void ShowFoes(Vector2 size)
    {
        var isLord = Units.Any(unit => unit.unitData == lordOfFloor);
        var foes = isLord ? [.. Units.Where(unit => unit.unitData == lordOfFloor)] : Units.Take(MostFoes).ToArray();
        var (width, height) = isLord ? (290f, 300f) : (foes.Length > 2 ? 92f : 118f, foes.Length > 2 ? 112f : 132f);
        var step = MathF.Min(width * 0.86f, (size.X - width) / Math.Max(1, foes.Length - 1));
        for (var i = 0; i < foes.Length; i++)
        {
            if (foes[i].unitData?.prefabAssetReference?.id is not { } look || !FigureLibrary.Current.Has(look)) continue;
            var place = (i - (foes.Length - 1) / 2f) * step;
            var figure = Ui.Figure(look, width, height).At(Align.Bottom, place, -8 - (i % 2 == 0 ? 0 : 7));
            figure.Figure.FacesLeft = true;
            Add(figure);
            if (WoundBar.Of(foes[i].startingHpPercentage, isLord ? 200 : step - 4) is { } health) Add(health.At(Align.Bottom, place, -height - 8));
        }
    }

    const int MostFoes = 4;

    /// <param name="isNear">The player can count them.</param>
    void ShowSigns(bool isNear, int ownPower)
    {
        if (CellType is CastleCellType.BOSS_BATTLE or CastleCellType.ELITE_BATTLE)
            Add(Ui.Tag(CellType == CastleCellType.BOSS_BATTLE ? "CASTLE_LORD" : "CASTLE_GANG", CellType == CastleCellType.BOSS_BATTLE ? "red" : "purple", 25).At(Align.Top, 0, -26));
        if (!isNear || !IsBattle || Units.Count == 0) return;
        var power = Ui.Text("", Style.Picture.Sized(24));
        power.Text = TextProvider.BigNumbers(BattlePower);
        if (BattlePower > ownPower) power.Colour = danger;
        Add(Ui.Piece(Kit.Chip, Ui.Row(4, Ui.Icon("sign-battle", 30), power).Pad(8, 0, 14, 0)).Height(38).At(Align.Bottom, 0, 20));
    }
}
