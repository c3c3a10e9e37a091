namespace TinAndThread;

/// <summary>The way through a castle. Whoever breaks off in the middle of a step finds himself before it or after it, never between.</summary>
public static partial class CastleNetworkHelper
{
    const string Closed = "CASTLE_CLOSED", NoDoor = "CASTLE_NO_DOOR";
    const float FireHeals = 50, Whole = 100;

    static UserInfo Player => UserInfo.Get()!;

    /// <summary>Into a room without a fight: chests are opened, fires warm, circles bring a toy back.</summary>
    public static void MoveToCell(CastleMoveToCellRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (Find(request.castleId) is not var (castle, run)) return NetworkResult.Failure(Closed);
        if (!run.CanEnter(request.cell) || run.lastCastleBattle.lastBattleUnfinished) return NetworkResult.Failure(NoDoor);
        var room = run.Rooms[run.currentPosition.GetLine() + 1, request.cell];
        if (CastleLineups.IsBattle(room)) return NetworkResult.Failure(NoDoor);
        var response = new CastleMoveToCellResponse();
        switch (room)
        {
            case CastleCellType.CHEST: Give(castle.chestLoots, castle, run, response, ReceivableSourceEnum.CASTLE_CHEST); break;
            case CastleCellType.FLOOR_END_CHEST: Give(castle.GetFloorData(run.currentPosition.GetFloor()).lootEndChest, castle, run, response, ReceivableSourceEnum.CASTLE_CHEST); break;
            case CastleCellType.CAMP_FIRE: Heal(run, response, static hp => hp > 0 ? hp + FireHeals : 0); break;
            case CastleCellType.ALCHEMIC_CIRCLE: BringBack(run, response); break;
        }
        run.MoveToOtherCell(request.cell);
        return new NetworkResult(response);
    });

    /// <summary>From the chest of a floor to the next floor.</summary>
    public static void MoveUpAFloor(CastleBaseRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (Find(request.castleId) is not var (castle, run)) return NetworkResult.Failure(Closed);
        if (!run.IsFloorDone || run.currentPosition.floor >= castle.GetFloorCount()) return NetworkResult.Failure(NoDoor);
        run.MoveUpAFloor();
        return new NetworkResult(new BaseResponse());
    });

    public static void SelectBlessing(CastleSelectBlessingRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (Find(request.castleId) is not var (_, run)) return NetworkResult.Failure(Closed);
        if (!run.chooseOneBlessingList.Contains(request.blessingId)) return NetworkResult.Failure("BLESSING_NOT_OFFERED");
        Player.GetCastleHistoryManager().SelectBlessing(request.castleId, request.blessingId);
        return new NetworkResult(new BaseResponse());
    });

    static (CastleData Castle, AccountCastle Run)? Find(int castleId) =>
        Player.GetCastleHistoryManager().castles.GetValueOrDefault(castleId) is { } run && run.IsActiveAndRunning()
        && GameDataManager.Current?.GetRegistryCastleData().Get(castleId) is { } castle ? (castle, run) : null;

    static IEnumerable<PlayableUnitConfig> Toys => Player.GetUnitManager().Toys;

    /// <summary>Sets the health of all toys, in percent.</summary>
    static void Heal(AccountCastle run, BaseLootResponse response, Func<float, float> heal)
    {
        foreach (var unit in Toys) Set(run, response, unit, heal(run.GetUnitHp(unit.unitData!.internalId)));
    }

    static void Set(AccountCastle run, BaseLootResponse response, PlayableUnitConfig unit, float hp)
    {
        var id = unit.unitData!.internalId;
        var (old, healed) = (run.GetUnitHp(id), Math.Min(Whole, hp));
        if (old != healed)
            response.changes.Add(new CastleUnitChangeTracer { changeType = ChangeType.CastleUnit, castleId = run.castleId, unitId = id, unitType = CastleUnitType.OWNED, newValue = healed });
    }

    /// <summary>The strongest toy that fell, else the most hurt of those that matter.</summary>
    static void BringBack(AccountCastle run, BaseLootResponse response)
    {
        var strongest = Toys.OrderByDescending(static unit => unit.GetPower()).ToList();
        var saved = strongest.Find(unit => HealthOf(unit) == 0) ?? strongest.Take(GameConstants.maxUnitsPerTeam).MinBy(HealthOf);
        if (saved is not null) Set(run, response, saved, Whole);

        float HealthOf(PlayableUnitConfig unit) => run.GetUnitHp(unit.unitData!.internalId);
    }

    static void Give(List<Loot> loots, CastleData castle, AccountCastle run, BaseLootResponse response, ReceivableSourceEnum source)
    {
        List<LongReward> found = [.. OfflineHelper.RollLoots(loots, false, 1).Select(reward => new LongReward(reward.item, (long)(reward.quantity * CastleBoosts.Of(castle, run, reward.item))))];
        var before = run.score;
        run.score += found.Where(reward => reward.item.Equals(castle.scoreResourceItem)).Sum(static reward => reward.quantity);
        var ball = CastleBoosts.EventOf(castle);
        foreach (var gift in ball?.gifts ?? [])
            if (gift.score > before && gift.score <= run.score) found.AddRange(OfflineHelper.RollLoots(gift.loots, false, 1));
        // It may be the last that the player does there, and the board is paid as it was saved.
        Player.GetEventHistoryManager().RefreshEventCurrentRanks(ball);
        OfflineHelper.AddRewardsLocally(found, response, source);
    }
}
