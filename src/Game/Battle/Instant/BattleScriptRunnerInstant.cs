namespace TinAndThread;

/// <summary>The scripts of a battle that nobody sees.</summary>
public sealed class BattleScriptRunnerInstant(BattleRunnerInstant battleRunner) : BattleScriptRunner(null)
{
    public BattleRunnerInstant GetBattleRunnerInstant() => battleRunner;
    public override int GetCurrentUnitIndex() => battleRunner.GetCurrentUnitIndex();
    public override void AddCustomSkillEnergy(float energy) => battleRunner.AddCustomSkillEnergy(energy);
}
