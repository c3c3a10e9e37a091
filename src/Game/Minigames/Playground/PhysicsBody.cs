using System.Numerics;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using Vector2 = System.Numerics.Vector2;

namespace TinAndThread;

/// <summary>Fixed things stand, led ones follow their speed and push everything, free ones fall.</summary>
public enum PhysicsKind { Fixed, Led, Free }

/// <summary>How a surface feels. Triggers are only touched: nothing bumps into them.</summary>
public readonly record struct Surface(float Friction = 0.3f, float Bounce = 0, float Density = 1, bool IsTrigger = false)
{
    public static readonly Surface Trigger = new(IsTrigger: true);
}

/// <summary>One thing of a <see cref="PhysicsWorld"/>, made of any number of shapes.</summary>
public sealed class PhysicsBody
{
    readonly PhysicsWorld world;

    internal PhysicsBody(PhysicsWorld world, Body body, object owner)
    {
        (this.world, Body, Owner) = (world, body, owner);
        body.Tag = this;
    }

    internal Body Body { get; }
    public object Owner { get; }
    public bool IsRemoved { get; private set; }

    /// <summary>Something else begins to touch it, at that speed.</summary>
    public event Action<PhysicsBody, float>? Touched;

    public Vector2 Place
    {
        get => world.FromSimulation(Body.Position);
        set => Body.Position = world.ToSimulation(value);
    }

    public float Degrees
    {
        get => float.RadiansToDegrees(Body.Rotation);
        set => Body.Rotation = float.DegreesToRadians(value);
    }

    public Vector2 Speed
    {
        get => world.FromSimulation(Body.LinearVelocity);
        set => Body.LinearVelocity = world.ToSimulation(value);
    }

    /// <summary>Degrees a second, counter-clockwise.</summary>
    public float Spin
    {
        get => float.RadiansToDegrees(Body.AngularVelocity);
        set => Body.AngularVelocity = float.DegreesToRadians(value);
    }

    public float Drag { set => Body.LinearDamping = value; }
    public float SpinDrag { set => Body.AngularDamping = value; }
    public float Mass => Body.Mass;
    public PhysicsKind Kind { set => Body.BodyType = TypeOf(value); }

    public PhysicsBody AddCircle(float radius, in Surface surface, Vector2 at = default)
    {
        // A point can't be touched.
        if (radius <= 0) return this;
        var circle = Body.CreateCircle(radius * world.Scale, surface.Density, world.ToSimulation(at));
        return Add(circle, surface);
    }

    public PhysicsBody AddBox(float width, float height, in Surface surface, Vector2 at = default, float degrees = 0)
    {
        var box = PolygonTools.CreateRectangle(width * world.Scale / 2, height * world.Scale / 2, world.ToSimulation(at), float.DegreesToRadians(degrees));
        return Add(Body.CreatePolygon(box, surface.Density), surface);
    }

    /// <summary>A convex shape of up to eight corners.</summary>
    public PhysicsBody AddPolygon(IEnumerable<Vector2> corners, in Surface surface) =>
        Add(Body.CreatePolygon(new Vertices(corners.Select(world.ToSimulation)), surface.Density), surface);

    /// <summary>A closed line of any form that keeps things on the side on which they are.</summary>
    public PhysicsBody AddOutline(IEnumerable<Vector2> corners, in Surface surface) =>
        Add(Body.CreateLoopShape(new Vertices(corners.Select(world.ToSimulation))), surface);

    public void RemoveShapes()
    {
        while (Body.FixtureList.Count > 0) Body.Remove(Body.FixtureList[^1]);
    }

    /// <summary>It still falls and is touched, but pushes nothing any more.</summary>
    public void BecomeGhost()
    {
        foreach (var shape in Body.FixtureList) shape.IsSensor = true;
    }

    public void Push(Vector2 impulse) => Body.ApplyLinearImpulse(world.ToSimulation(impulse));

    /// <summary>For one step; a steady force is applied in each.</summary>
    public void Pull(Vector2 force) => Body.ApplyForce(world.ToSimulation(force));

    public void Remove()
    {
        if (IsRemoved) return;
        IsRemoved = true;
        world.Remove(Body);
    }

    internal void Touch(PhysicsBody other, float speed) => Touched?.Invoke(other, speed);

    internal static BodyType TypeOf(PhysicsKind kind) => kind switch
    {
        PhysicsKind.Free => BodyType.Dynamic,
        PhysicsKind.Led => BodyType.Kinematic,
        _ => BodyType.Static,
    };

    PhysicsBody Add(Fixture shape, in Surface surface)
    {
        (shape.Friction, shape.Restitution, shape.IsSensor) = (surface.Friction, surface.Bounce, surface.IsTrigger);
        shape.OnCollision = Note;
        return this;
    }

    /// <summary>Both shapes are asked; the first speaks for the pair.</summary>
    bool Note(Fixture own, Fixture other, nkast.Aether.Physics2D.Dynamics.Contacts.Contact contact)
    {
        if (!ReferenceEquals(contact.FixtureA, own)) return true;
        var its = (PhysicsBody)other.Body.Tag;
        var speed = (Speed - its.Speed).Length();
        // What its own weight gives it in two steps is no blow: heaps would never come to rest.
        if (speed < world.RestingSpeed) contact.Restitution = 0;
        if (Touched is not null || its.Touched is not null) world.Note(this, its, speed);
        return true;
    }
}
