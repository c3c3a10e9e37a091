using BattleLib;
using Google.Protobuf;

namespace TinAndThread.Tests;

public class BattleRecordTests
{
    /// <summary>The record goes through its binary form, and the rules repeat what it says.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(11)]
    [InlineData(12)]
    [InlineData(30)]
    public void ARecordedBattlePlaysBackToTheSameEnd(int token)
    {
        var random = new Random(token);
        var staged = new StagedBattle(StagedBattle.NewWorld(), StagedBattle.AnyBattle(random), StagedBattle.AnyTeams(random), token).Play();
        var record = ProtobufDataModel.BattleRecord.Parser.ParseFrom(Convert.FromBase64String(staged.Runner.Recorder!.GetSave()));
        Assert.Equal(staged.IsWon!.Value ? ProtobufDataModel.BattleRecordStatus.Victory : ProtobufDataModel.BattleRecordStatus.Defeat, record.BattleStatus);
        Assert.Equal(token, record.BattleToken);

        var (battle, blessings) = RulesOnlyBattle.Prepare(staged.Launch, GameDataManager.Current!.defaultBattleConfig);
        var slots = record.Players.SelectMany((player, side) => player.UnitList.Select((unit, i) => (unit.UniqueId, Slot: battle.players[side].unitSlots[i]))).ToDictionary(entry => entry.UniqueId, entry => entry.Slot);
        UnitSlot? target = null;
        var goesOn = true;
        foreach (var (turn, info) in record.ActionList.Zip(record.TurnInfoList))
        {
            Assert.True(goesOn);
            Assert.Equal(turn.PlayerId, battle.currentPlayerTurnIndex);
            battle.StartTurn(out _);
            foreach (var action in turn.ActionList)
                if (action.Action == BattleTurnAction.SPECIAL_ACION_CODE_SET_AUTO_TARGET_UNIT) target = slots.GetValueOrDefault(action.Unit);
                else slots[action.Unit].unit!.PlayAI(out _, turn.PlayerId == 0 ? target : null);
            battle.EndTurn(battle.currentPlayerTurn!, out _);
            goesOn = RulesOnlyBattle.ChangeWaves(battle, blessings);
            Assert.All(info.UnitHpAtEndTurn, entry => Assert.Equal(entry.Value, slots[entry.Key].unit!.currentHp));
        }
        Assert.False(goesOn);
    }

    [Fact]
    public void TheBinaryFormIsSmall()
    {
        Assert.Empty(new ProtobufDataModel.BattleRecord().ToByteArray());
        Assert.Equal([0x5A, 0], new ProtobufDataModel.BattleRecord { GameInfo = new() }.ToByteArray());
        byte[] emptyPlace = [8, 5, 16, 255, 255, 255, 255, 255, 255, 255, 255, 255, 1];
        Assert.Equal(emptyPlace, new BattleRecordUnit(5, -1, null).ToProto().ToByteArray());
        Assert.Equal([1, 2], ProtobufDataModel.BattleRecordUnit.Parser.ParseFrom([0x20, 1, 0x20, 2]).ActionSkills);
    }

    [Fact]
    public void OnlyAKeyHidesARecord()
    {
        var record = new BattleRecord();
        record.AddEvent("before", 1);
        record.StartTurn(0, 2);
        record.AddEvent("after", 3);
        Assert.Equal([0, 1], record.battleRecordEvents.Select(entry => entry.turn));
        Assert.Equal(record.ToProto(true, ""), record.ToProto(false, ""));
        Assert.Equal([16, 0, 0, 0], Convert.FromBase64String(record.ToProto(false, "secret"))[..4]);
        Assert.DoesNotContain("\n", record.ToJson(true, ""));
        Assert.DoesNotContain("gameInfo", record.ToJson(false, ""));
    }
}
