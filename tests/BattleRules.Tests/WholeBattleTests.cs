/*
 * Plays whole battles by AI and compares their digests, so that any outcome that does not follow
 * from the seed alone shows up as a difference. Fixed teams are played by token, random ones by
 * seed, and a battle is built anew for its second run because playing changes it.
 */
using BattleLib;
using BattleRules.Tests.Playing;

namespace BattleRules.Tests;

public class WholeBattleTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void SixAgainstSixReplayToTheSameRecords(int token)
    {
        static (string, AiBattle) Play(int token)
        {
            var digest = new ResultDigest();
            // The pattern matches whatever Play returns; it is there to run the battle before the
            // digest is read and to keep hold of it.
            return (new AiBattle(MixedTeams.Create(token), digest).Play() is var played ? digest.ToString() : "", played);
        }

        var (first, battle) = Play(token);
        var (second, _) = Play(token);
        Assert.NotNull(battle.Winner);
        Assert.InRange(battle.Actions, 30, 2000);
        Assert.Equal(first, second);
        Assert.NotEqual(first, Play(token + 2).Item1);
    }

    [Fact]
    public void RandomBattlesEndAndReplay() => PlayRandomBattles(0, 500);

    [Fact]
    [Trait("Category", "Slow")]
    public void TenThousandRandomBattlesEndAndReplay() => PlayRandomBattles(500, 10_000);

    static void PlayRandomBattles(int firstSeed, int count)
    {
        var usedTypes = new HashSet<SkillEffectType>();
        for (var seed = firstSeed; seed < firstSeed + count; seed++)
        {
            var first = PlayRandom(seed, usedTypes);
            Assert.True(first == PlayRandom(seed, usedTypes), $"Battle {seed} does not replay.");
        }
        // The seeds together must have used every effect type, so a new type that RandomBattle
        // does not hand out fails here.
        Assert.Equal(Enum.GetValues<SkillEffectType>().Length, usedTypes.Count);
    }

    static string PlayRandom(int seed, HashSet<SkillEffectType> usedTypes)
    {
        var made = new RandomBattle(seed);
        usedTypes.UnionWith(made.UsedTypes);
        var digest = new ResultDigest();
        try
        {
            new AiBattle(made.Battle, digest).Play(made.Blessings);
        }
        catch (Exception exception)
        {
            // The seed goes into the message, since it is all that is needed to play the failing
            // battle again.
            throw new InvalidOperationException($"Battle {seed} fails.", exception);
        }
        // Empty places in a team are passed over by OfType.
        foreach (var unit in made.Battle.players.SelectMany(player => player.teams).SelectMany(team => team.teamUnits).OfType<Unit>())
            Assert.True(unit.currentHp is >= 0 and < 100_000 && unit.ultimateSkillEnergy >= 0 && unit.ultimateSkillEnergy <= unit.ultimateSkillGaugeSize,
                $"Battle {seed} leaves a unit with {unit.currentHp} hit points and {unit.ultimateSkillEnergy} energy.");
        return digest.ToString();
    }
}
