using System.Collections;

namespace TinAndThread.Gallery;

/// <summary>Lets the fighters act in turns until one side has won and cheers. No rules, only looks.</summary>
sealed class BattleShow(IReadOnlyList<Fighter> fighters) : Component
{
    readonly Random random = new(4);

    public bool IsOver { get; private set; }

    protected override void OnStarted() => StartRoutine(Play());

    IEnumerator Play()
    {
        yield return Wait.Seconds(1.2f);
        for (var turn = 0; !IsOver; turn++)
        {
            var actors = Living(isFoe: turn % 2 == 1);
            var actor = actors[turn / 2 % actors.Count];
            var skill = SkillOf(actor.Figure.Look);
            var isFriendly = skill is "heal-all" or "shield" or "buff";
            var targets = Living(isFriendly ? actor.IsFoe : !actor.IsFoe);
            List<Fighter> chosen = skill is "heal-all" or "chain" or "volley" ? [.. targets.Take(3)] : [targets[random.Next(targets.Count)]];
            actor.Mark("ring-own", "gold");
            yield return Wait.Seconds(0.3f);
            var play = SkillPlay.Start(skill, actor.Figure, [.. chosen.Select(target => target.Figure)]);
            if (!isFriendly)
                play.Happened += (happening, subject) => { if (happening.Name == "hit") chosen.Find(target => target.Figure == subject)?.Strike(0.2f + random.NextSingle() * 0.25f); };
            yield return play;
            yield return Wait.Seconds(0.45f);
            actor.Mark(null, "");
            IsOver = Living(isFoe: true).Count == 0 || Living(isFoe: false).Count == 0;
        }
        yield return Wait.Seconds(0.8f);
        foreach (var winner in fighters.Where(fighter => fighter.IsAlive)) SkillPlay.Start("cheer", winner.Figure);
    }

    List<Fighter> Living(bool isFoe) => [.. fighters.Where(fighter => fighter.IsAlive && fighter.IsFoe == isFoe)];

    string SkillOf(FigureLook look)
    {
        string[] skills = look.Stance switch
        {
            "gun" => ["shot", "burn"],
            "launcher" => ["rocket", "chain"],
            "bow" => ["volley", "freeze"],
            "staff" => look.Element == "nature" ? ["heal-all"] : ["ray", "poison"],
            "king" => ["heavy"],
            _ => ["slash", "heavy"],
        };
        return skills[random.Next(skills.Length)];
    }
}
