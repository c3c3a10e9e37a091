/*
 * Checks where missions take their progress from: counters kept per mission list, or the saved
 * state of the player. A new instance serves each test case, with the game data loaded first and a
 * fresh player then set as the current one. Tests write levels, counters and histories straight
 * into the managers of that player and read the outcome through MissionData or the missions status
 * manager.
 */
using static TinAndThread.MissionObjectiveType;

namespace TinAndThread.Tests;

public class MissionTests
{
    /// <summary>
    /// Initializers run from top to bottom, so the game data is in place before the player is
    /// created.
    /// </summary>
    readonly GameDataManager data = new LoadedGame().Data;
    readonly UserInfo player = new();

    public MissionTests() => UserInfo.Set(player);

    /// <summary>
    /// Writes the counter itself instead of playing for it. The key is made of the mission type and
    /// its parameters, so both must match what the mission looks up.
    /// </summary>
    void Count(int list, MissionObjectiveType type, long value, params int[] parameters) =>
        player.GetMissionsStatusManager().GetOrCreateMissionListStatus(list).criteriaCurrentValue[new((int)type, parameters)] = value;

    [Fact]
    public void CountedMissionsReadTheirListAndTheOthersTheState()
    {
        // The two sources hold different numbers on purpose: the counter of list 1 says 3, the
        // inventory 7. Marking the mission as part of an achievement list switches it from the
        // first to the second.
        player.GetInventoryManager().crushTimes = 7;
        Count(1, CRUSH, 3);
        var mission = new MissionData { stepType = CRUSH };
        Assert.Equal(3, mission.CurrentValue(player.GetMissionsStatusManager(), 1));
        mission.SetMissionListIsAchievement();
        Assert.Equal(7, mission.CurrentValue(player.GetMissionsStatusManager(), 1));
    }

    [Fact]
    public void AMissionWithAPassNeedsIt()
    {
        // Level 10 is well past the goal of 5, so the missing pass alone holds the mission back.
        // Owning it is read from the TOTAL_ITEM counter of the same list, under the id of the
        // item.
        var pass = data.GetItemDataList()[30];
        var mission = new MissionData { stepType = UP_PLAYER_LEVEL, passItem = pass };
        player.SetLevel(10);
        Assert.False(mission.IsCompleted(player.GetMissionsStatusManager(), 1, 5));
        Count(1, TOTAL_ITEM, 1, pass.internalId);
        Assert.True(mission.IsCompleted(player.GetMissionsStatusManager(), 1, 5));
    }

    [Fact]
    public void TheSavedStateAnswersWhatThePlayerHas()
    {
        var (soldier, medic) = (data.GetPlayableUnitDataList()[1], data.GetPlayableUnitDataList()[2]);
        player.GetUnitManager().CreateUnitConfig(soldier).UpdateLevel(96);
        // The medic wears one piece as well, which must not be added to the gear of the soldier in
        // the EQUIP_GEAR case below.
        player.GetUnitManager().CreateUnitConfig(medic).equippedSlots = [SlotType.HEAD];
        var equipped = player.GetUnitManager().GetUnitConfig(soldier)!;
        (equipped.tier, equipped.equippedSlots) = (1, [SlotType.HEAD]);
        // The outer key is the region, the inner one the battle: battle 2 was won 4 times, battle
        // 1 has no entry and counts 0.
        player.GetBattleHistoryManager().battleHistorySummaries[1] = new() { totalStars = 5, regionBattleHistories = { [2] = new() { count = 4 } } };
        var gold = data.GetCurrencyItemData(CurrencyEnum.GOLD)!;
        player.GetCurrencyManager().SetCurrency(CurrencyEnum.GOLD, 5, ReceivableSourceEnum.GIFT, ReceivableSourceEnum.GIFT, false);
        (MissionObjectiveType Type, int Parameter, int Value)[] cases =
        [
            (COMPLETE_BATTLE_WITH_ID, 2, 4), (COMPLETE_BATTLE_WITH_ID, 1, 0), (GET_STARS_IN_MODE, 0, 5), (UPGRADE_UNITS_TO_LEVEL, 0, 96), (COLLECT_HEROES, 0, 2),
            (HAS_UNIT, 2, 1), (HAS_UNIT, 3, 0), (HAS_ITEM, 99999, 0), (HAS_ITEM, gold.internalId, 1), (EQUIP_GEAR, 0, soldier.gearSet![0].slots.Count + 1), (LEVEL_UP_UNIT, 0, 0),
        ];
        // Possession is answered with 1 or 0, so 5 gold still give 1. For gear the soldier at tier
        // 1 counts the full set of tier 0 plus the one slot worn now. LEVEL_UP_UNIT gives 0
        // although a unit has level 96.
        Assert.Equal(cases.Select(entry => (long)entry.Value), cases.Select(entry => MissionData.GetSaveDependentCurrentValue(entry.Type, [entry.Parameter])));
    }

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(1, 25, 3)]
    [InlineData(2, 2, 1)]
    public void BattleMissionsShowRegionsBattlesOrWins(int shownAs, int goal, int value)
    {
        // Battle 2 is in the history with a count of 0, so an entry alone must not pass for a win.
        player.GetBattleHistoryManager().battleHistorySummaries[1] = new() { regionBattleHistories = { [1] = new() { count = 1 }, [2] = new() { count = 0 } } };
        if (shownAs == 1) player.GetBattleHistoryManager().battleHistorySummaries[1].regionBattleHistories[2].count = 3;
        // The second parameter chooses the display. With 0 it is 0 of 1 while battle 2 is not won,
        // with 1 the 3 wins against the goal of 25, with 2 one won battle of two.
        var mission = new MissionData { stepType = COMPLETE_BATTLE_WITH_ID, stepParams = [2, shownAs] };
        Assert.Equal((goal, value), (mission.GetVisualGoal(new() { goal = 25 }), mission.GetVisualValue(player.GetMissionsStatusManager(), 1, 25)));
    }

    [Theory]
    [InlineData(MissionListData.Type.CLASSIC, 1)]
    [InlineData(MissionListData.Type.SEASON_PASS, 2)]
    public void PassesOfferAllFinishedStepsAtOnce(MissionListData.Type type, int claimable)
    {
        var list = data.GetMissionListDataList()[1];
        list.type = type;
        // Level 12 passes the goals 5 and 10 but not 15. A classic list offers its steps one at a
        // time and so counts 1, a season pass counts both.
        list.missions = [new() { stepType = UP_PLAYER_LEVEL, steps = [new() { id = 1, goal = 5 }, new() { id = 2, goal = 10 }, new() { id = 3, goal = 15 }] }];
        player.SetLevel(12);
        // As long as the list has no event id, finished steps are not claimable.
        Assert.Equal(0, player.GetMissionsStatusManager().GetNumberOfClaimableMissions(1));
        player.GetMissionsStatusManager().GetOrCreateMissionListStatus(1).eventId = 9;
        Assert.Equal(claimable, player.GetMissionsStatusManager().GetNumberOfClaimableMissions(1));
    }

    [Fact]
    public void WhatThePageOfMissionsDoesNotShowLightsNoBadgeAndIsNoWayToAToy()
    {
        var status = player.GetMissionsStatusManager();
        player.SetLevel(1);
        // Both passes get a finished step, but the total must be 1, as just the current pass
        // counts.
        foreach (var id in new[] { 1, 3 })
        {
            var season = data.GetMissionListDataList()[id];
            (season.type, season.missions) = (MissionListData.Type.SEASON_PASS, [new() { stepType = UP_PLAYER_LEVEL, steps = [new() { id = 1, goal = 1 }] }, new() { stepType = UP_PLAYER_LEVEL, steps = [new() { id = 2, goal = 90, unlockId = 1 }] }]);
            status.GetOrCreateMissionListStatus(id).eventId = 9;
        }
        Assert.Equal(1, status.GetNumberOfClaimableMissions(includeSideQuest: true));
        var shown = status.GetCurrentSeasonPass()!;
        // Step 2 names step 1 in unlockId, so its shortcut opens once step 1 is claimed, though
        // its own goal of 90 is still far away.
        Assert.False(status.IsShortcutAvailable(shown, 2));
        status.SetMissionsClaimed(shown.internalId, [1]);
        Assert.True(status.IsShortcutAvailable(shown, 2));
    }
}
