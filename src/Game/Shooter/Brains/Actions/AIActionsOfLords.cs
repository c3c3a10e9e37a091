using System.Numerics;

namespace TinAndThread;

/// <summary>Keeps some distance; whom nobody shoots at comes to see why.</summary>
public sealed class AIActionKeepDistance(float usual, float bored) : AIAction
{
    const float Patience = 8, Loose = 1.2f;

    public override void PerformAction(float time)
    {
        if (Brain.Target is not { } toy) return;
        var wanted = Brain.Unhurt > Patience ? bored : usual;
        if (MathF.Abs(Owner.DistanceTo(toy) - wanted) > Loose) Owner.Pathfinder.SetNewDestination(Level.Towards(Owner, toy, wanted));
        else Owner.Pathfinder.Stop();
    }
}

/// <param name="Since">When it could be seen first.</param>
public sealed record ShooterLane(Vector2 Way, float Since);

/// <summary>Shows the lane along which it will roll.</summary>
public sealed class AIActionShowLane : AIAction
{
    public override void OnEnterState() => Owner.Lane = new(Owner.Facing, Level.Time);
}

/// <summary>Rolls along its lane over everybody, until it is tired or meets a box.</summary>
public sealed class AIActionRoll : AIAction
{
    const float Speed = 8, Length = 7, Hard = 3, Close = 0.2f;

    readonly HashSet<ShooterCharacter> rolledOver = [];
    float rolled;

    public bool IsOver => rolled >= Length;
    public bool HasMetBox { get; private set; }

    public override void OnEnterState()
    {
        (rolled, HasMetBox) = (0, false);
        rolledOver.Clear();
    }

    public override void PerformAction(float time)
    {
        if (Owner.Lane is not { } lane) return;
        Owner.Pathfinder.Haste = Speed / Owner.Stats.WalkSpeed;
        HasMetBox = !Owner.Pathfinder.Walk(lane.Way, time);
        Owner.Pathfinder.Haste = 1;
        rolled += Speed * time;
        foreach (var toy in Level.CharactersOf(Owner.Opponents).ToArray())
            if (Owner.GapTo(toy) < Close && rolledOver.Add(toy)) Owner.Bite(toy, Hard);
    }

    public override void OnExitState()
    {
        Owner.Lane = null;
        Level.News.Stopped?.Invoke(Owner, HasMetBox);
    }
}

/// <summary>Calls others when two thirds of its life are left, and again at one third.</summary>
public sealed class ShooterCallForHelp(ShooterCharacter lord) : IShooterAbility
{
    int called;

    public void Step(float time)
    {
        if (called < 2 && lord.Health.Part <= (2 - called) / 3f) lord.Level.CallHelp(lord, ++called);
    }
}
