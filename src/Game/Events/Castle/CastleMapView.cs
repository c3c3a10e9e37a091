using System.Numerics;

namespace TinAndThread;

/// <summary>
/// The floor of a castle on which the player stands: who and what waits in its rooms, and where he can go. It is drawn from his run, anew after
/// every step, so that it never shows what isn't saved.
/// </summary>
public sealed partial class CastleMapView : Component
{
    const float FloorEdge = 12;

    public required CastleMapCamera mapCamera;
    public required MenuCastle menuCastle;
    readonly List<CastleCellView> castleCells = [];
    CastleFloorView? castleFloor;
    CastleFloorAssetReference? castleFloorAssetReference;
    PlayerToken? playerToken;
    AccountCastle run = null!;
    CastleData castleData = null!;
    CastleRooms rooms = null!;
    bool isLoading;

    /// <summary>Of the best team that still stands.</summary>
    int ownPower;

    /// <summary>Nothing moves, and no popup of the map is open.</summary>
    public bool UserCanInteract { get; private set; } = true;

    /// <summary>The rooms stand, and what lies behind them is painted.</summary>
    public bool IsReady { get; private set; }
    public AccountCastle Run => run;
    public CastleData Castle => castleData;
    public IReadOnlyList<CastleCellView> Cells => castleCells;

    static CastleHistoryManager History => UserInfo.Get()!.GetCastleHistoryManager();

    float PaintingScale => mapCamera.Zoom * Canvas.PixelsPerUnit;
    int PlayerColumn => run.currentPosition.GetLine();
    bool IsFighting => run.lastCastleBattle.lastBattleUnfinished;
    bool HasToChoose => run.chooseOneBlessingList.Count > 0;

    /// <summary>Where the player is seen: before the room that he has yet to win.</summary>
    int TokenColumn => Math.Max(0, IsFighting ? PlayerColumn - 1 : PlayerColumn);

    public void CreateFloor()
    {
        if (isLoading) return;
        var castleId = History.GetCurrentCastleId();
        if (History.GetAccountCastle(castleId) is not { } found || GameDataManager.Current!.GetRegistryCastleData().Get(castleId) is not { } castle) return;
        (run, castleData, rooms) = (found, castle, found.Rooms);
        var wanted = castle.GetFloorData(run.currentPosition.GetFloor()).prefabFloorRef!;
        if (castleFloor.Exists() && castleFloorAssetReference == wanted)
        {
            ReadRooms();
            return;
        }
        (isLoading, IsReady) = (true, false);
        Leave();
        AddressableAssetManager.GetInstance()!.InstantiateCastleFloorAsync(wanted, mapCamera.Land.Object, (floor, _) =>
        {
            isLoading = false;
            if (floor is null) return;
            (castleFloor, castleFloorAssetReference) = (floor, wanted);
            ReadRooms();
            mapCamera.SnapTo(playerToken?.Rect.Position ?? default);
            CastleFloorView.Prepare(wanted, PaintingScale, () => IsReady = true);
        });
    }

    /// <summary>No room is offered any more.</summary>
    public void DisappearHandOnNextCells() => castleCells.ForEach(static cell => cell.DisappearHand());

    void ReadRooms()
    {
        foreach (var thing in mapCamera.Land.Object.Children.Where(thing => thing != castleFloor!.Object).ToArray()) thing.DestroyNow();
        castleCells.Clear();
        castleFloor!.Fit(rooms);
        mapCamera.Reach = new(CastleFloorView.WidthOf(rooms), CastleFloorView.Height);
        var ways = mapCamera.Land.Object.Add(Ui.Make(new CastleWays(), []).Fill().Object).Get<CastleWays>()!;
        var lineups = new CastleLineups(castleData, run);
        ownPower = UnitStatsHelpers.ComputePlayerTeamPower([.. UserInfo.Get()!.GetUnitManager().Toys.Where(toy => run.GetUnitHp(toy.unitData!.internalId) > 0)
            .OrderByDescending(static toy => toy.GetPower()).Take(GameConstants.maxUnitsPerTeam)]);
        for (var column = 0; column < rooms.ColumnCount; column++)
            for (var cell = 1; cell <= rooms.CountIn(column); cell++)
                castleCells.Add(mapCamera.Land.Object.Add(CreateCellView(lineups, column, cell).Object).Get<CastleCellView>()!);
        for (var column = 0; column + 1 < rooms.ColumnCount; column++)
            for (var cell = 1; cell <= rooms.CountIn(column); cell++)
                foreach (var next in rooms.DoorsOf(column, cell)) AddWay(ways, column, cell, next);
        PlaceToken();
        foreach (var cell in castleCells.Where(CanMoveToCell)) cell.AppearHand();
        UserCanInteract = true;
        // The lord has fallen: the stairs come next.
        if (PlayerColumn >= rooms.ColumnCount - 2 && run.currentPosition.floor < castleData.GetFloorCount())
            CastleFloorView.Prepare(castleData.GetFloorData(run.currentPosition.floor).prefabFloorRef!, PaintingScale);
        NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.CASTLE_MOVE), forced: true);
    }

    CastleCellView CreateCellView(CastleLineups lineups, int column, int cell)
    {
        var type = rooms[column, cell];
        var isHere = column == PlayerColumn && cell == run.currentPosition.cell;
        var state = StateOf(column, cell, type);
        var isChest = isHere && HasToChoose;
        var units = CastleLineups.IsBattle(type) && state is CastleCellView.State.REGULAR or CastleCellView.State.PREVIEW ? lineups.Draw(type, column, cell) : [];
        if (isHere && IsFighting) units = CastleBattles.StillStanding(run, units);
        return CastleCellView.Make(isChest ? CastleCellType.CHEST : type, column, cell, CastleFloorView.PlaceOf(rooms, column, cell), isChest ? CastleCellView.State.REGULAR : state, units,
            CastleLineups.LordOf(castleData, run.currentPosition.GetFloor()), IsDoor(column, cell), column == TokenColumn && IsReached(column, cell), ownPower, ShowCell);
    }

    CastleCellView.State StateOf(int column, int cell, CastleCellType type)
    {
        if (column < PlayerColumn) return WasIn(column, cell) ? CastleCellView.State.COMPLETED : CastleCellView.State.FALLEN;
        if (column > PlayerColumn) return CastleCellView.StateOf(type, column - TokenColumn, castleData);
        if (cell != run.currentPosition.cell) return CastleCellView.State.FALLEN;
        return IsFighting ? CastleCellView.State.REGULAR : CastleCellView.State.COMPLETED;
    }

    bool WasIn(int column, int cell) => run.ContainThisCell(column + run.GetColumnCompletedCountInPreviousFloors(), cell);

    /// <summary>The next step may lead there.</summary>
    bool IsDoor(int column, int cell) => IsFighting || HasToChoose ? column == PlayerColumn && cell == run.currentPosition.cell : column == PlayerColumn + 1 && run.CanEnter(cell);

    void AddWay(CastleWays ways, int column, int cell, int next)
    {
        var (from, to) = (CellAt(column, cell), CellAt(column + 1, next));
        bool isFromReached = IsReached(column, cell), isToReached = IsReached(column + 1, next);
        var way = isFromReached && isToReached ? CastleWays.Way.Gone
            : isFromReached && column == TokenColumn && IsDoor(column + 1, next) ? CastleWays.Way.Open
            : column > PlayerColumn || column == PlayerColumn && isFromReached ? CastleWays.Way.Far
            : CastleWays.Way.Closed;
        ways.Add(Edge(from, 1), Edge(to, -1), way);

        static Vector2 Edge(CastleCellView room, int side) => room.Rect.Position + new Vector2(side * (room.Rect.Width / 2 - 4), -CastleCellView.SizeOf(CastleCellType.CHEST).Y * 0.45f);
    }

    bool IsReached(int column, int cell) => column < PlayerColumn ? WasIn(column, cell) : column == PlayerColumn && cell == run.currentPosition.cell && !IsFighting;

    CastleCellView CellAt(int column, int cell) => castleCells.First(view => view.Column == column && view.Cell == cell);

    void PlaceToken()
    {
        playerToken = PlayerToken.Make();
        mapCamera.Land.Object.Add(playerToken.Object);
        playerToken.Rect.Scale = new Vector2(0.66f);
        playerToken.Object.Add(Ui.Picture("castles/stand", 180, 52).At(Align.Bottom, 0, 12).Object, at: 0);
        playerToken.StandOn(FeetIn(TokenCell));
    }

    CastleCellView TokenCell => castleCells.First(cell => cell.Column == TokenColumn && (TokenColumn == PlayerColumn ? cell.Cell == run.currentPosition.cell : WasIn(cell.Column, cell.Cell)));

    /// <summary>Beside what stands there, not in it.</summary>
    static Vector2 FeetIn(CastleCellView cell) => cell.Rect.Position + new Vector2(cell.CellType switch
    {
        CastleCellType.START_NODE => 0.24f,
        CastleCellType.FLOOR_END_CHEST => 0.08f,
        CastleCellType.CHEST or CastleCellType.CAMP_FIRE or CastleCellType.ALCHEMIC_CIRCLE => -0.3f,
        _ => 0,
    } * cell.Rect.Width, -FloorEdge);

    void Leave()
    {
        if (castleFloor.Exists()) castleFloor.Object.DestroyNow();
        if (castleFloorAssetReference is not null) AddressableAssetManager.GetInstance()?.ReleaseCastleFloor(castleFloorAssetReference);
        (castleFloor, castleFloorAssetReference) = (null, null);
    }

    protected override void OnDestroyed() => Leave();
}
