using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>What a block may be. In a building's file a special one may get a colour, an actionable one a sign.</summary>
public enum BrickType { None, Basic, Actionable, Collectible, Special }

/// <summary>One toy block. Once it has left its place it turns red, and a moment later it is collected.</summary>
public sealed class BrickBlock(Vector2 place, Vector2 size, BrickType type)
{
    public enum BrickState { None, Movable, Moved, Collected, Actioning }

    const float collectionDistance = 1, Joint = 0.006f, KnockSpeed = 1.2f;
    static readonly Surface wood = new(0.55f, 0.05f);

    BrickField field = null!;
    Vector2 initialPosition;
    float curCollectTime, burnTimer, countdown;

    public Vector2 Size => size;
    public PhysicsBody Body { get; private set; } = null!;
    public BrickState State { get; private set; }
    public bool IsRoof { get; init; }

    /// <summary>Much stands on it: the best one to begin with.</summary>
    public bool IsFoot { get; init; }

    /// <summary>Neighbours differ a little.</summary>
    public int Shade { get; init; }

    /// <summary>The look and the effect that it was given when its building was put up.</summary>
    public BrickType FinalType { get; set; }
    public TraitEnum Colour { get; set; }
    public BrickActionType Action { get; set; }

    /// <summary>From 1 down to 0 after something has hit it.</summary>
    public float Squash { get; private set; }

    /// <summary>How red it is, and how long it has stood there.</summary>
    public float Red { get; private set; }
    public float Age { get; private set; }
    public bool IsBurning => burnTimer > 0;

    /// <summary>Something may still come of it.</summary>
    public bool IsRestless => IsBurning || State is BrickState.Moved or BrickState.Actioning || Body.Speed.Length() > 0.2f;

    /// <summary>Shortly before its effect.</summary>
    public bool IsAboutToAct => State == BrickState.Actioning;

    public BrickType GetBrickType() => FinalType != BrickType.None ? FinalType : type;
    public bool CanBeHooked() => State is BrickState.None or BrickState.Movable;

    internal void Enter(BrickField owner)
    {
        field = owner;
        Body = owner.World.Add(this, place, PhysicsKind.Free);
        var (wide, high) = (size.X - Joint, size.Y - Joint);
        if (IsRoof) Body.AddPolygon([new(-wide / 2, -high / 2), new(wide / 2, -high / 2), new(0, high / 2)], wood);
        else Body.AddBox(wide, high, wood);
        Body.Touched += (_, speed) =>
        {
            if (speed > KnockSpeed && State != BrickState.None) owner.OnKnock(this, speed);
        };
    }

    /// <summary>From now on it counts where it goes.</summary>
    public void StartDestructionPhase()
    {
        if (State != BrickState.None) return;
        (State, initialPosition) = (BrickState.Movable, Body.Place);
    }

    public void Hit() => Squash = 1;

    public void Burn() => burnTimer = 1 + 0.5f * RandomHelper.GetNextSingle();

    public void ApplyAction(float delay) => (State, countdown) = (BrickState.Actioning, delay);

    public void Advance(float seconds)
    {
        (Age, Squash) = (Age + seconds, MathF.Max(0, Squash - seconds * 5));
        if (State == BrickState.Movable && (Body.Place - initialPosition).Length() > collectionDistance) SetMove();
        if (burnTimer > 0 && (burnTimer -= seconds) <= 0 && State == BrickState.Movable) SetMove();
        switch (State)
        {
            case BrickState.Moved:
                Red = MathF.Min(1, Red + seconds * 5);
                if ((curCollectTime -= seconds) < 0) Collect();
                break;
            case BrickState.Actioning when (countdown -= seconds) < 0:
                State = BrickState.Collected;
                field.OnAction(this);
                return;
        }
        if (State != BrickState.Collected && Body.Place.Y < BrickField.CatchHeight) Collect();
    }

    public void SetMove()
    {
        (State, curCollectTime) = (BrickState.Moved, BrickField.BrickCollectionTime);
        field.OnMoved(this);
    }

    public void Collect()
    {
        if (State == BrickState.Collected) return;
        State = BrickState.Collected;
        field.OnBrickCollected(this);
    }
}
