using System.Numerics;

namespace TinAndThread;

/// <summary>A room of a castle's floor, with whoever and whatever is in it.</summary>
public sealed partial class CastleCellView : UiBehaviour
{
    public enum State
    {
        /// <summary>The player was here, or stands here.</summary>
        COMPLETED,

        /// <summary>Seen as it is.</summary>
        REGULAR,

        /// <summary>Who and what is in it can be seen, but not how strong they are. It is too far away to be looked into.</summary>
        PREVIEW,

        /// <summary>Too far away.</summary>
        EMPTY,

        /// <summary>Another room was chosen in its column.</summary>
        FALLEN,
    }

    /// <summary>These can be told from afar.</summary>
    static readonly CastleCellType[] neverHidden = [CastleCellType.BOSS_BATTLE, CastleCellType.ALCHEMIC_CIRCLE, CastleCellType.CAMP_FIRE, CastleCellType.FLOOR_END_CHEST];

    public required CastleCellType CellType { get; init; }

    /// <summary>Counted from 0 within the floor.</summary>
    public required int Column { get; init; }

    /// <summary>Counted from 1 within the column.</summary>
    public required int Cell { get; init; }
    public IReadOnlyList<PlayableUnitConfig> Units { get; private set; } = [];
    public int BattlePower => UnitStatsHelpers.ComputePlayerTeamPower([.. Units]);
    public bool IsBattle => CastleLineups.IsBattle(CellType);

    /// <param name="ahead">So many columns before the player.</param>
    public static State StateOf(CastleCellType type, int ahead, CastleData castle) =>
        ahead < 1 ? State.COMPLETED : ahead <= castle.playerViewRange ? State.REGULAR : ahead <= castle.playerPreviewRange || neverHidden.Contains(type) ? State.PREVIEW : State.EMPTY;

    /// <summary>Down it goes, as nobody chose it.</summary>
    public Tween SetAnimCellFall(float delay)
    {
        var from = Rect.Position;
        return Tween.Start(FallTime + delay, done =>
        {
            var time = Math.Max(0, done * (FallTime + delay) - delay) / FallTime;
            Rect.Position = from + new Vector2(0, FallDepth * time * time);
            Rect.Rotation = FallTurn * time;
            this.Group().Opacity = 1 - time;
        }).Ease(Easing.Linear).Of(Object);
    }
}
