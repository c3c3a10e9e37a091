using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Joints;
using Simulation = nkast.Aether.Physics2D.Dynamics.World;
using Point = nkast.Aether.Physics2D.Common.Vector2;

namespace TinAndThread;

/// <summary>
/// What falls, rolls and bumps in a minigame, in the minigame's own units with y upwards. It goes in fixed steps, so that a game plays the
/// same at every frame rate. Touches are told after the step in which they happened: whoever hears of one may change and remove everything.
/// </summary>
public sealed class PhysicsWorld
{
    public const float StepTime = 0.02f;

    /// <summary>A slow machine slows the game down instead of falling ever further behind.</summary>
    const int MostStepsAFrame = 5;

    /// <summary>All simulations of the library measure touches with one and the same edge, so two that step at once spoil each other's.</summary>
    static readonly Lock oneAtATime = new();

    readonly Simulation simulation;
    readonly List<(PhysicsBody One, PhysicsBody Other, float Force)> touches = [];
    float owed;

    /// <summary>Small things need a larger scale: the simulation is made for bodies of about a metre.</summary>
    public PhysicsWorld(float gravity, float scale = 1)
    {
        (Scale, RestingSpeed) = (scale, gravity * StepTime * 2);
        simulation = new Simulation(new Point(0, -gravity * scale));
    }

    internal float Scale { get; }
    internal float RestingSpeed { get; }

    /// <summary>Before each step: the place for rules that must not depend on the frame rate.</summary>
    public event Action? Stepping;

    public void Advance(float seconds)
    {
        owed = Math.Min(owed + seconds, StepTime * MostStepsAFrame);
        for (; owed >= StepTime; owed -= StepTime) Step();
    }

    public void Step()
    {
        Stepping?.Invoke();
        lock (oneAtATime) simulation.Step(StepTime);
        for (var i = 0; i < touches.Count; i++)
        {
            var (one, other, force) = touches[i];
            if (!one.IsRemoved && !other.IsRemoved) one.Touch(other, force);
            if (!one.IsRemoved && !other.IsRemoved) other.Touch(one, force);
        }
        touches.Clear();
    }

    /// <summary>The owner is what a touch is told with: a marble, a gate, a brick.</summary>
    public PhysicsBody Add(object owner, Vector2 place, PhysicsKind kind = PhysicsKind.Fixed, float degrees = 0)
    {
        var body = simulation.CreateBody(ToSimulation(place), float.DegreesToRadians(degrees), PhysicsBody.TypeOf(kind));
        body.SleepingAllowed = false;
        return new PhysicsBody(this, body, owner);
    }

    /// <summary>Two bodies turn round a point that they share.</summary>
    public void Hinge(PhysicsBody one, PhysicsBody other, Vector2 at) =>
        simulation.Add(new RevoluteJoint(one.Body, other.Body, ToSimulation(at), true));

    /// <summary>Two bodies hold fast to each other at a point, until something pulls harder than that force.</summary>
    public void Glue(PhysicsBody one, PhysicsBody other, Vector2 at, float breakForce, Action broken)
    {
        var point = ToSimulation(at);
        var joint = new WeldJoint(one.Body, other.Body, point, point, true) { Breakpoint = breakForce };
        joint.Broke += (_, _) => broken();
        simulation.Add(joint);
    }

    /// <summary>A rope that is never longer than it was at the start. What comes back cuts it.</summary>
    public Action Tie(PhysicsBody one, PhysicsBody other, Vector2 atOne, Vector2 atOther)
    {
        var rope = new RopeJoint(one.Body, other.Body, ToSimulation(atOne), ToSimulation(atOther), true);
        simulation.Add(rope);
        return () =>
        {
            if (!one.IsRemoved && !other.IsRemoved) simulation.Remove(rope);
        };
    }

    internal void Remove(Body body) => simulation.Remove(body);
    internal void Note(PhysicsBody one, PhysicsBody other, float force) => touches.Add((one, other, force));

    internal Point ToSimulation(Vector2 point) => new(point.X * Scale, point.Y * Scale);
    internal Vector2 FromSimulation(Point point) => new(point.X / Scale, point.Y / Scale);
}
