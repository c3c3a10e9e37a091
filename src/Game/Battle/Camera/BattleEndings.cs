using System.Numerics;

namespace TinAndThread;

/// <summary>At the end of a battle the camera leans towards those who have won.</summary>
public static class BattleEndings
{
    const float Closeness = 1.14f, Time = 0.8f;

    public static FeedbackPlayer Victory() => LeanTo(0);
    public static FeedbackPlayer Defeat() => LeanTo(1);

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
