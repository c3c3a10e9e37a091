namespace TinAndThread;

/// <summary>Looks round for somebody to aim at, now and then.</summary>
public sealed class AIDecisionDetectTargetRadius3DWithOptions : AIDecision
{
    public enum DecisionMode { Nearest, HighestHP, LowestHP }

    /// <summary>What a crowd round somebody is worth in units: the next ones go for others.</summary>
    const float Crowded = 8;

    float lastSearch;
    bool lastResult;

    public float Radius { get; init; } = 3;

    /// <summary>Seconds between two searches.</summary>
    public float TargetCheckFrequency { get; init; } = 1;
    public DecisionMode targetSelectionMode { get; init; }

    /// <summary>For healers: whoever lacks nothing needs nothing.</summary>
    public bool IgnoreFullHP { get; init; }
    public bool CanTargetSelf { get; init; }

    /// <summary>Looks for its own side.</summary>
    public bool IsForFriends { get; init; }

    /// <summary>Off for whoever goes there first, or throws over all boxes.</summary>
    public bool NeedsSight { get; init; } = true;

    /// <summary>When nobody can be seen it aims at the edge behind which somebody hides.</summary>
    public bool CheaterModeIfNoTarget { get; init; }

    /// <summary>Danger comes to who can answer it.</summary>
    public bool PrefersLeader { get; init; }

    /// <summary>So many of a kind are enough for one.</summary>
    public int MostOnOne { get; init; } = int.MaxValue;

    public override void OnEnterState() => lastSearch = float.MinValue;

    /// <summary>True when the brain has a target; in between, what the last search said.</summary>
    public override bool Decide()
    {
        if (Level.Time - lastSearch < TargetCheckFrequency) return lastResult;
        lastSearch = Level.Time;
        return lastResult = DetectTarget();
    }

    bool DetectTarget()
    {
        var potential = Level.CharactersOf(IsForFriends ? Owner.Side : Owner.Opponents)
            .Where(one => !one.IsThing && (CanTargetSelf || one != Owner) && one.invisibiltyRate <= 0 && Owner.DistanceTo(one) - one.Body.Radius < Radius && (!IgnoreFullHP || one.Health.Part < 1))
            .OrderBy(one => PrefersLeader && one.IsLed ? float.MinValue : Preference(one)).ToList();
        if (potential.Find(one => !NeedsSight || Owner.Sees(one)) is { } found) (Brain.Target, Brain.IsCheating) = (found, false);
        else if (CheaterModeIfNoTarget && potential.Where(static one => one.AimPoints.CheatingAITargetTransform is not null).ToList() is { Count: > 0 } hidden)
            (Brain.Target, Brain.IsCheating) = (hidden[Level.Dice.Next(hidden.Count)], true);
        else return false;
        return true;
    }

    float Preference(ShooterCharacter one) => targetSelectionMode switch
    {
        DecisionMode.HighestHP => -one.Health.CurrentHealth,
        DecisionMode.LowestHP => one.Health.CurrentHealth,
        _ => Owner.DistanceTo(one) + (MostOnOne < int.MaxValue && Level.CountOn(one, Owner) >= MostOnOne ? Crowded : 0),
    };
}
