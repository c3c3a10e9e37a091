/*
 * Checks that a battle can be recorded, written out, read back and repeated with the same result.
 * Staged battles are drawn from a seeded random, so a failing number can be run again alone. The
 * other tests look at the film saved in the folder of the preferences, at the exact bytes of the
 * protobuf messages, and at what a key changes in the text of a record.
 */
using Google.Protobuf;

namespace TinAndThread.Tests;

public class BattleRecordTests
{
    /// <summary>The record goes through its binary form, and the rules repeat what it says.</summary>
    [Theory]
    [InlineData(1, 12)]
    public void RecordedBattlesPlayBackToTheSameEnd(int from, int to)
    {
        var world = StagedBattle.NewWorld();
        for (var token = from; token <= to; token++)
        {
            // The number of the battle seeds the random and is also its token, so the same number
            // gives the same draws for battle and teams.
            var random = new Random(token);
            var staged = new StagedBattle(world, StagedBattle.AnyBattle(random), StagedBattle.AnyTeams(random), token).Play();
            // A battle that ends undecided has neither status to compare and is not played back.
            if (staged.IsWon is { } isWon)
            {
                var record = RecordedBattle.Of(staged.Runner);
                Assert.Equal((token, isWon ? ProtobufDataModel.BattleRecordStatus.Victory : ProtobufDataModel.BattleRecordStatus.Defeat), (record.BattleToken, record.BattleStatus));
                RecordedBattle.PlayBack(record, staged.Launch);
            }
            staged.End();
        }
    }

    [Fact, Trait("Category", "Slow")]
    public void SoDoFiveHundred() => RecordedBattlesPlayBackToTheSameEnd(1, 500);

    /// <summary>What was asked for in the middle of a battle holds the whole of it in the end.</summary>
    [Fact]
    public void AFilmIsKeptBesideTheSavedGame()
    {
        var folder = Directory.CreateTempSubdirectory("film-");
        var random = new Random(2);
        var staged = new StagedBattle(StagedBattle.NewWorld(preferences: new(Path.Combine(folder.FullName, "preferences.json"))), StagedBattle.AnyBattle(random), StagedBattle.AnyTeams(random), 2).Play(10);
        // While a plain file named films lies in the folder, the save answers false; once it is
        // deleted, the same call succeeds.
        var obstacle = Path.Combine(folder.FullName, "films");
        File.WriteAllText(obstacle, "");
        Assert.False(staged.Runner.SaveReplay("", immediate: true));
        File.Delete(obstacle);
        Assert.True(staged.Runner.SaveReplay("", immediate: true));
        var film = Assert.Single(folder.GetFiles("*.film", SearchOption.AllDirectories)).FullName;
        var half = File.ReadAllText(film);
        // No further save is requested here: the request made after the first part must itself
        // bring the film up to date.
        staged.Play();
        Assert.NotEqual(half, File.ReadAllText(film));
        var whole = staged.Runner.Recorder!.GetSave();
        Assert.Equal(whole, File.ReadAllText(film));

        // Another try leaves it alone.
        staged.Runner.SaveReplay("", immediate: false);
        // The retry follows a second request, so an unchanged film shows that neither the request
        // nor the new battle overwrites it.
        staged.Retry();
        staged.Play();
        Assert.Equal(whole, File.ReadAllText(film));
        folder.Delete(recursive: true);
    }

    [Fact]
    public void TheBinaryFormIsSmall()
    {
        Assert.Empty(new ProtobufDataModel.BattleRecord().ToByteArray());
        Assert.Equal([0x5A, 0], new ProtobufDataModel.BattleRecord { GameInfo = new() }.ToByteArray());
        // Protobuf writes a negative integer as a 64-bit varint, so -1 takes ten bytes after its
        // tag 16; the missing third value adds none.
        byte[] emptyPlace = [8, 5, 16, 255, 255, 255, 255, 255, 255, 255, 255, 255, 1];
        Assert.Equal(emptyPlace, new BattleRecordUnit(5, -1, null).ToProto().ToByteArray());
        // The tag 0x20 comes twice with one value each, so the parser must gather a repeated field
        // that was not packed.
        Assert.Equal([1, 2], ProtobufDataModel.BattleRecordUnit.Parser.ParseFrom([0x20, 1, 0x20, 2]).ActionSkills);
    }

    [Fact]
    public void OnlyAKeyHidesARecord()
    {
        var record = new BattleRecord();
        record.AddEvent("before", 1);
        record.StartTurn(0, 2);
        record.AddEvent("after", 3);
        // An event carries the turn that was current when it was added: 0 before StartTurn, 1
        // after it.
        Assert.Equal([0, 1], record.battleRecordEvents.Select(entry => entry.turn));
        Assert.Equal(record.ToProto(true, ""), record.ToProto(false, ""));
        Assert.Equal([16, 0, 0, 0], Convert.FromBase64String(record.ToProto(false, "secret"))[..4]);
        Assert.DoesNotContain('\n', record.ToJson(true, ""));
        Assert.DoesNotContain("gameInfo", record.ToJson(false, ""));
    }
}
