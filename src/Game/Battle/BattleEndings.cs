using System.Numerics;

namespace TinAndThread;

/// <summary>At the end of a battle the camera leans towards those who have won; after a wave they only take a breath.</summary>
public static class BattleEndings
{
    const float Closeness = 1.1f, Time = 0.8f, Breath = 0.35f;

    public static FeedbackPlayer Victory() => LeanTo(0);
    public static FeedbackPlayer Defeat() => LeanTo(1);

    /// <summary>A hop of joy before the next ones come.</summary>
    public static FeedbackPlayer Wave() => new(new()
    {
        {
            0, () =>
            {
                foreach (var unit in BattleRunner.instance!.GetPlayers()[0].GetUnits().Where(static unit => !unit.IsDead() && unit.IsIdle())) unit.SendTriggerToAnimator("Boost");
            }
        },
        { Breath, static () => { } },
    });

    static FeedbackPlayer LeanTo(int side) => new(new()
    {
        {
            0, () =>
            {
                var runner = BattleRunner.instance!;
                var winners = runner.GetPlayers()[side].GetUnits().Where(static unit => !unit.IsDead()).Select(static unit => unit.Transform.WorldPosition).ToList();
                if (winners.Count > 0) runner.GetHumanController()?.GetPlayerCamera()?.LeanTowards(winners.Aggregate(Vector2.Add) / winners.Count, Closeness, Time);
            }
        },
    });
}
