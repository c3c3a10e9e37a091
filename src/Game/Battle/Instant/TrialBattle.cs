using System.Numerics;

namespace TinAndThread;

/// <summary>A battle that is fought out of sight, to learn how it would go.</summary>
public sealed class TrialBattle(BattleData battle, List<List<BlessingData>>? blessings)
{
    /// <summary>Better no word than a wrong one.</summary>
    public bool CanForesee { get; } = battle.battleScripts.TrueForAll(InstantBattleScriptFactory.PlaysInFull);

    /// <summary>Battles with neighbouring tokens share much of their luck, so each try takes one from far away.</summary>
    public static int GetToken(int number) => (int)(BitOperations.Crc32C(0, (uint)number * 0x9E3779B9) >> 1);

    /// <param name="number">The same luck for the same number.</param>
    public bool IsWon(IReadOnlyList<PlayableUnitConfig?> team, int number, bool goesForTheStrongest, out BattleRunnerInstant runner)
    {
        runner = new();
        runner.LoadBattle(new() { battle = battle, battleToken = GetToken(number), playerWaveList = [new([.. team])], blessingToAdds = blessings, goesForTheStrongest = goesForTheStrongest }, GameDataManager.Current!.defaultBattleConfig);
        runner.ExecuteBattle(out var result);
        return result.victory;
    }
}
