namespace TinAndThread;

/// <summary>Looks round for somebody to aim at, now and then.</summary>
public sealed class AIDecisionDetectTargetRadius3DWithOptions(ShooterCharacter owner)
{
    public enum DecisionMode { Nearest, HighestHP, LowestHP }

    /// <summary>Nobody looks round faster.</summary>
    const float Blink = 0.15f;

    float lastSearch = float.MinValue;
    bool lastResult;

    public float Radius = 3;

    /// <summary>Seconds between two searches.</summary>
    public float TargetCheckFrequency = 1;
    public DecisionMode targetSelectionMode;

    /// <summary>For healers: whoever lacks nothing needs nothing.</summary>
    public bool IgnoreFullHP;
    public bool CanTargetSelf;

    /// <summary>Whom it looks for; the other side when nothing is set.</summary>
    public GroundLayers? TargetLayerMask;
    public bool NeedsSight = true;

    /// <summary>The next decision searches at once.</summary>
    public void OnEnterState() => lastSearch = float.MinValue;

    /// <summary>True when the brain has a target; it keeps the old one while the last search is fresh and it can still be had.</summary>
    public bool Decide()
    {
        var passed = owner.Level.Time - lastSearch;
        if (passed < TargetCheckFrequency && (passed < Blink || lastResult && owner.Brain.Target is { IsDead: false } known && (!NeedsSight || owner.Sees(known)))) return lastResult && owner.Brain.Target is { IsDead: false };
        lastSearch = owner.Level.Time;
        return lastResult = DetectTarget();
    }

    bool DetectTarget()
    {
        var found = owner.Level.CharactersOf(TargetLayerMask ?? owner.Opponents)
            .Where(one => (CanTargetSelf || one != owner) && one.invisibiltyRate <= 0 && owner.DistanceTo(one) - one.Body.Radius < Radius && (!IgnoreFullHP || one.Health.Part < 1))
            .OrderBy(one => targetSelectionMode switch
            {
                DecisionMode.HighestHP => -one.Health.CurrentHealth,
                DecisionMode.LowestHP => one.Health.CurrentHealth,
                _ => owner.DistanceTo(one),
            })
            .FirstOrDefault(one => !NeedsSight || owner.Sees(one));
        if (found is null) return false;
        owner.Brain.Target = found;
        return true;
    }
}
