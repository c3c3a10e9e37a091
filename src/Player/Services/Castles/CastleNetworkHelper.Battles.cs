using BattleLib;

namespace TinAndThread;

public static partial class CastleNetworkHelper
{
    const int OfferedBlessings = 3;

    /// <summary>Leads into the room in the same step: a game that ends during the fight goes on before its foes.</summary>
    public static void StartBattle(CastleStartBattleRequest request, BattleData battle, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (Find(request.castleId) is not var (_, run)) return NetworkResult.Failure(Closed);
        var last = run.lastCastleBattle;
        if (last.lastBattleUnfinished ? request.cell != run.currentPosition.cell : !run.CanEnter(request.cell)) return NetworkResult.Failure(NoDoor);
        if (!last.lastBattleUnfinished)
        {
            if (!CastleLineups.IsBattle(run.Rooms[run.currentPosition.GetLine() + 1, request.cell])) return NetworkResult.Failure(NoDoor);
            run.MoveToOtherCell(request.cell);
            (last.lastBattleUnfinished, last.mapEnemyHp) = (true, []);
        }
        run.SetTeam(request.listUnitHp);
        return BattleNetworkHelper.Begin(request.listUnitHp.Select(static unit => unit.id), battle);
    });

    /// <summary>After a defeat the foes stay, with their wounds.</summary>
    public static void EndBattle(CastleEndBattleRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        BattleNetworkHelper.battleToken = -1;
        if (Find(request.castleId) is not var (castle, run) || !run.lastCastleBattle.lastBattleUnfinished) return NetworkResult.Failure(Closed);
        var response = new EndCastleBattleResponse { victory = request.isVictory };
        if (!request.isVictory)
        {
            run.UpdateUnitsHps(request.listUnitHp);
            // Who fell in an earlier try wasn't there this time, and stays away.
            foreach (var (place, hp) in request.mapEnemyHp) run.lastCastleBattle.mapEnemyHp[place] = hp;
            run.lastCastleBattle.ultimate = request.ultimate;
            return new NetworkResult(response);
        }
        var type = CastleLineups.BattleTypeOf(run.Room);
        Give(castle.GetLootsOfBattle(run.currentPosition.GetFloor(), type), castle, run, response, ReceivableSourceEnum.CASTLE_BATTLE);
        OfflineHelper.CountCollected(response, ReceivableSourceEnum.CASTLE_BATTLE, BattleModeEnum.CASTLE);
        OfflineHelper.CreateMissionChangetracers(response.changes, 1, ReceivableSourceEnum.CASTLE_BATTLE, MissionObjectiveType.CLEAR_BATTLE_IN_MODE, (int)BattleModeEnum.CASTLE);
        OfflineHelper.CreateMissionChangetracers(response.changes, 1, ReceivableSourceEnum.CASTLE_BATTLE, MissionObjectiveType.COMPLETE_CASTLE_TYPE, (int)castle.missionTag);
        if (castle.GivesBlessings(run.currentPosition.GetFloor(), type)) run.chooseOneBlessingList = DrawBlessings(castle, run, type);
        response.blessingsToChoose = run.chooseOneBlessingList;
        run.UpdateUnitsHps(request.listUnitHp);
        (run.lastCastleBattle, run.victoryCount) = (new() { ultimate = request.ultimate }, run.victoryCount + 1);
        return new NetworkResult(response);
    });

    /// <summary>The free cup first, then one that the player holds. Foes who won the last fight and still stand drink, too.</summary>
    public static void UsePotion(CastleUsePotionRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        if (Find(request.castleId) is not var (castle, run)) return NetworkResult.Failure(Closed);
        var response = new CastlePotionResponse();
        Heal(run, response, static hp => hp > 0 ? hp + PotionHeals : PotionWakes);
        if (response.changes.Count == 0) return NetworkResult.Failure("CASTLE_ALL_WHOLE");
        if (castle.freeRegenTimer > 0 && run.IsFreePotionReady)
        {
            run.freePotionRefreshTime = TimeSyncManager.GetCurrentServerTime() + castle.freeRegenTimer * 60_000L;
            OfflineHelper.ComputeLootsLocally(CastleBoosts.EventOf(castle)?.adPotion?.loots, response, ReceivableSourceEnum.CASTLE_POTION, isFirstTime: false, ratio: 1);
        }
        else if (castle.regenUnitsItemData is not { } potion || !OfflineHelper.TakeCosts([new Cost(potion, 1)], ReceivableSourceEnum.CASTLE_POTION, ReceivableSourceEnum.CASTLE_POTION))
            return NetworkResult.Failure("CASTLE_NO_POTION");
        run.potionUsed = true;
        var foes = run.lastCastleBattle.mapEnemyHp;
        foreach (var (place, hp) in foes.ToArray())
            if (hp > 0) foes[place] = Math.Min(Whole, hp + PotionHeals);
        return new NetworkResult(response);
    });

    const float PotionHeals = 40, PotionWakes = 10;

    /// <summary>Three different ones that the run doesn't hold yet. How rare each is, is drawn first.</summary>
    static List<int> DrawBlessings(CastleData castle, AccountCastle run, CastleBattleType type)
    {
        var left = castle.blessingList.FindAll(blessing => !run.blessingList.Contains(blessing.internalId));
        var rates = castle.blessingRateRules.ElementAtOrDefault((int)type)?.rateOnBattle ?? [];
        var offered = new List<int>();
        while (offered.Count < OfferedBlessings && left.Count > 0)
        {
            // Each kind that is left has as many tickets as its rate says.
            var tickets = left.Select(static blessing => blessing.rarity).Distinct().SelectMany(rarity => Enumerable.Repeat(rarity, rates.ElementAtOrDefault((int)rarity))).ToArray();
            BlessingRarity? drawn = tickets.Length == 0 ? null : tickets[RandomHelper.GetNext(tickets.Length)];
            var choices = left.FindAll(blessing => drawn is null || blessing.rarity == drawn);
            var chosen = choices[RandomHelper.GetNext(choices.Count)];
            left.Remove(chosen);
            offered.Add(chosen.internalId);
        }
        return offered;
    }
}
