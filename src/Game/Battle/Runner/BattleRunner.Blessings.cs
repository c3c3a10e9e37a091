using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>The blessings of both sides.</summary>
public partial class BattleRunner
{
    /// <summary>Granted since the battle began.</summary>
    readonly List<BlessingData> battleCustomBlessings = [];

    List<List<BlessingData>> blessingsList = [[], []];

    /// <summary>What the rules play with; made once, until the battle is reset.</summary>
    List<List<Blessing>>? libBlessingsList;

    public IReadOnlyList<BlessingData> AllPlayer1Blessings => blessingsList[0];

    public void SetupBlessings(BattleConfigData battleConfigData)
    {
        var human = battleConfig.playerWaveList.ElementAtOrDefault(playerControllers[0].battleLibPlayer.currentTeam)?.GetClasses() ?? [];
        blessingsList =
        [
            SideBlessings.Of(battleConfig, 0, battleConfigData, human, battleCustomBlessings),
            SideBlessings.Of(battleConfig, 1, battleConfigData, GetBattleData().GetEnemyClasses(playerControllers[1].battleLibPlayer.currentTeam)),
        ];
        if (libBlessingsList is not null) return;
        libBlessingsList = blessingsList.ConvertAll(side => BlessingFactory.CreateBlessings(side)!);
        for (var side = 0; side < blessingsList.Count; side++)
            playerControllers[side].battleLibPlayer.blessingrarityCount = SideBlessings.CountRarities(battleConfig, side, blessingsList[side]);
    }

    public List<SkillResult> AddCustomBlessing(BlessingData blessingData)
    {
        battleRecorder?.AddBlessing(blessingData);
        battleCustomBlessings.Add(blessingData);
        blessingsList[0].Add(blessingData);
        var blessing = BlessingFactory.CreateBlessing(blessingData, 1);
        libBlessingsList![0].Add(blessing);
        battle.ApplyNewPassiveEffectOnPlayer(out var results, 0, blessing);
        results.ForEach(ApplyResultWithLinked);
        return results;
    }

    /// <summary>Loads what the blessings of all waves need to be seen.</summary>
    IEnumerator LoadBlessings(BattleConfigData battleConfigData)
    {
        var skills = SkillsOfBlessings(battleConfigData).ToList();
        foreach (var skill in skills) skill.PreloadFx();
        yield return Wait.Until(() => skills.TrueForAll(skill => skill.IsFXPreloaded()));
    }

    void UnloadBlessing(BattleConfigData battleConfigData)
    {
        foreach (var skill in SkillsOfBlessings(battleConfigData)) skill.UnloadFx();
    }

    IEnumerable<SkillData> SkillsOfBlessings(BattleConfigData battleConfigData)
    {
        var waves = battleConfig.playerWaveList.Select(wave => wave.GetClasses()).Concat(GetBattleData().GetWaves().Select(wave => wave.GetClasses()));
        return waves.SelectMany(classes => SideBlessings.OfClasses(battleConfigData, classes))
            .Concat(battleConfig.blessingToAdds?.SelectMany(side => side) ?? [])
            .Select(blessing => blessing.skillData).OfType<SkillData>().Distinct();
    }
}
