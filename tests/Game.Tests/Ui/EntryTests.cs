/*
 * Checks what the data objects for the unit screen and the team screen work out by themselves when
 * they are created. Each test first prepares the player, the registries or the schedule, then
 * creates the menu data and reads its properties. The order matters, since the expected values
 * follow from the state found at that moment.
 */
namespace TinAndThread.Tests;

public class EntryTests
{
    readonly PlayedGame game = PlayedGame.Begin();

    [Fact]
    public void AUnitScreenWithoutAUnitShowsTheFirstOfTheTeam()
    {
        // This has to come before a unit is created: with nothing to fall back on, the unit stays
        // null. Afterwards the same call finds the new one.
        Assert.Null(new UnitDetailMenuData(null).unitConfig);
        var data = GameDataManager.Current!.GetPlayableUnitDataList().Values.First();
        var unit = game.Player.GetUnitManager().CreateUnitConfig(data);
        Assert.Equal((unit, data), (new UnitDetailMenuData(null).unitConfig, new UnitDetailMenuData(null).unitData));
    }

    [Fact]
    public void ATeamIsAskedForWhatItsBattleDemands()
    {
        var plain = new BattleData();
        var strict = new BattleData { restrictions = new Restriction { classes = ClassEnum.Fire } };
        Assert.Same(strict.restrictions, new EditTeamMenuData(strict, null).restriction);
        // A recommendation is made only for the battle without restrictions; the strict one gets
        // null.
        Assert.NotNull(new EditTeamMenuData(plain, null).recommended);
        Assert.Null(new EditTeamMenuData(strict, null).recommended);

        var fair = GameDataManager.Current!.GetRegistryEventData().Records.OfType<PvpEventData>().First();
        var arena = new EditTeamMenuData(new BattleData { mode = BattleModeEnum.PVP_ARENA }, fair);
        // In the arena the team slot is the id of the event, so each event keeps a team of its
        // own. The blessings come as two lists, one for each side.
        Assert.Equal((fair.internalId, 2), (arena.teamSlotId, arena.blessings!.Count));
        Assert.Same(fair, arena.boostConfig);
    }

    /// <summary>Whoever may not join would be thrown out of the team of every day.</summary>
    [Fact]
    public void ABattleForSomeToysHasATeamOfItsOwn()
    {
        var strict = new BattleData { internalId = 7, restrictions = new Restriction { classes = ClassEnum.Fire } };
        // A restricted battle uses its own id, here 7, as team slot, while an ordinary one shares
        // slot 0.
        Assert.Equal((7, 0), (new EditTeamMenuData(strict, null).teamSlotId, new EditTeamMenuData(new BattleData(), null).teamSlotId));
        var teams = game.Player.GetTeamManager();
        // Slot 7 is created first on purpose: the default team must be the one in slot 0, not
        // simply the oldest.
        teams.CreateTeamConfig(TeamType.DEFAULT, 7);
        Assert.Same(teams.CreateTeamConfig(TeamType.DEFAULT, 0), teams.GetDefaultActiveTeam());
    }

    /// <summary>Each kind of fight only has a use for some of them.</summary>
    [Theory]
    [InlineData(BattleModeEnum.NORMAL, false, "for-toys")]
    [InlineData(BattleModeEnum.MIRROR, false, "for-toys")]
    [InlineData(BattleModeEnum.FARMING, false, "for-toys")]
    [InlineData(BattleModeEnum.NORMAL, true, "for-guns")]
    [InlineData(BattleModeEnum.MAGIC_BEAN, false, "")]
    public void ScheduledBlessingsReachTheFight(BattleModeEnum mode, bool isShooter, string expected)
    {
        var registry = GameDataManager.Current!.GetRegistryBlessingData();
        // The two blessings differ in what they carry: one has skill data, the other only data for
        // guns. That decides which kind of fight can use them.
        registry.Add(new() { internalId = 7001, AssetName = "for-toys", skillData = new() });
        registry.Add(new() { internalId = 7002, AssetName = "for-guns", gunsAdditionalData = new() { target = ShooterBlessingAdditionalData.WeaponModifierTarget.PlayerUnits } });
        // Both run from tick 0 until a day from now, so they are active during the test.
        // MAGIC_BEAN is not among their modes, which is why that case expects no names at all.
        foreach (var id in new[] { 7001, 7002 })
            ScheduleManager.GetInstance()!.eventList[id] = new()
            {
                id = id, kind = ScheduleManager.Kind.Blessing, startTimeTicks = 0, endTimeTicks = TickSpan.Now + TimeSpan.TicksPerDay,
                data = new BlessingScheduleEventData { blessingId = id, battleMode = [(int)BattleModeEnum.NORMAL, (int)BattleModeEnum.MIRROR, (int)BattleModeEnum.FARMING] },
            };
        // A level structure with a game step makes the battle a shooter; without one it is fought
        // by toys.
        var battle = new BattleData { mode = mode, levelStructure = isShooter ? new() { gameSteps = [new()] } : null };
        // The names of both sides are joined, so a blessing too many fails the test just like a
        // missing one.
        Assert.Equal(expected, string.Join(' ', new EditTeamMenuData(battle, null).FightingBlessings!.SelectMany(static side => side).Select(static blessing => blessing.AssetName)));
    }

    [Fact]
    public void ACastleBattleBringsTheBlessingsChosenInThisRun()
    {
        var castle = GameDataManager.Current!.GetRegistryCastleData().Records.First(castle => castle.castleType == CastleType.NORMAL);
        var blessing = GameDataManager.Current.GetRegistryBlessingData().Records.First();
        var history = game.Player.GetCastleHistoryManager();
        history.Reset();
        // The id -77 belongs to no blessing and must be passed over, so that the real one is still
        // the last entry of the first side.
        history.SetCastleHistory(new() { [castle.internalId] = new AccountCastle { blessingList = [blessing.internalId, -77] } });
        history.SetCurrentCastleId(castle.internalId);
        var entry = new EditTeamMenuData(new BattleData { mode = BattleModeEnum.CASTLE }, null);
        Assert.Equal(ScreenType.EDIT_TEAM_CASTLE, entry.screenType);
        Assert.Same(blessing, entry.blessings![0][^1]);
        Assert.Same(castle, entry.boostConfig);
    }
}
