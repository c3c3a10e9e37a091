using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Mouse and keys: hold the button and the led toy stands up and shoots where you point; let go and it ducks behind its box.</summary>
public class ShooterHands(ShooterTheatre theatre) : Component
{
    protected readonly ShooterTheatre theatre = theatre;

    /// <summary>Each view has its own way to play.</summary>
    public static ShooterHands Of(ShooterTheatre theatre) => theatre.Level.Map.view switch
    {
        ShooterMapData.View.Shelter => new ShelterGameController(theatre),
        ShooterMapData.View.Gunship => new GunshipHands(theatre),
        _ => new ShooterHands(theatre),
    };

    static readonly Key[] numbers = [Key.D1, Key.D2, Key.D3, Key.D4, Key.D5, Key.D6, Key.D7, Key.D8];

    /// <summary>The button went down outside of all buttons and is still held.</summary>
    protected bool IsHolding { get; set; }

    protected ShooterLevelManager Level => theatre.Level;

    /// <summary>Off while somebody else decides.</summary>
    public bool IsFree { get; set; } = true;

    /// <summary>The player has begun: hints may go.</summary>
    public bool HasPlayed { get; private set; }

    /// <summary>A side button is held.</summary>
    public ShelterInputDirection Aside { get; set; }

    /// <summary>The led toy may be sent anywhere on the floor.</summary>
    protected virtual bool MayRoam => true;

    /// <summary>Where the pointer aims, and at whom.</summary>
    public ShooterCharacter? Aimed { get; private set; }

    protected override void OnFrame()
    {
        var (input, hand) = (World.Current.Input, Level.Control);
        if (!IsFree || Level.CurrentState != ShooterLevelManager.GameState.Wave || Clock.Scale == 0)
        {
            (hand.Fire, hand.StandsUp, hand.Walk, IsHolding) = (false, false, default, false);
            Rest();
            return;
        }
        // Tab and Space belong to the toys now, not to the buttons around them.
        Focus.Set(null);
        Aim(input.Pointer);
        foreach (var finger in input.Fingers)
            if (finger.Phase == FingerPhase.Began && finger.Owner is null) IsHolding = HasPlayed = true;
        if (input.Fingers.All(static finger => finger.HasEnded || finger.Owner is not null)) IsHolding = false;
        if (input.IsPressed(Key.F)) hand.IsAuto = !hand.IsAuto;
        Play(input);
    }

    /// <summary>Nobody may play now.</summary>
    protected virtual void Rest() { }

    protected virtual void Play(Input input)
    {
        var hand = Level.Control;
        hand.Fire = IsHolding;
        Lead(input);
    }

    /// <summary>All that isn't shooting.</summary>
    protected void Lead(Input input)
    {
        var hand = Level.Control;
        hand.Walk = Way(input);
        if (input.IsPressed(Key.SecondButton)) PointOut(input.Pointer);
        if (input.IsPressed(Key.R)) hand.Reload();
        if ((input.IsPressed(Key.Q) || input.IsPressed(Key.Space)) && Level.Leader is { } led) hand.UseSkill(led);
        if (input.IsPressed(Key.Tab) || input.Scroll.Y < 0) Swap(1);
        else if (input.Scroll.Y > 0) Swap(-1);
        for (var i = 0; i < numbers.Length; i++)
            if (input.IsPressed(numbers[i])) Choose(i);
    }

    /// <summary>Leads that toy; once more sets off its skill.</summary>
    public virtual void Choose(int number)
    {
        if (Level.Players.ElementAtOrDefault(number) is not { IsDead: false } toy) return;
        if (toy == Level.Leader) Level.Control.UseSkill(toy);
        else Level.SetControlledCharacter(toy);
    }

    void Swap(int step)
    {
        var all = Level.Players;
        for (var i = 1; i <= all.Count; i++)
        {
            var next = all[((all.IndexOf(Level.Leader!) + i * step) % all.Count + all.Count) % all.Count];
            if (next.IsDead || next.IsGuest) continue;
            Level.SetControlledCharacter(next);
            return;
        }
    }

    void Aim(Vector2 pointer)
    {
        var pixel = new SKPoint(pointer.X, pointer.Y);
        theatre.Sight = pixel;
        Aimed = FoeAt(pixel);
        if (Aimed is { } foe)
        {
            // As high on the foe as it is pointed at, but never into the box in front of it.
            var high = theatre.Puppets[foe].HeightAt(theatre.Eye, pixel);
            Level.Control.AimAt = new Vector3(foe.At.X, Math.Clamp(high, 0.35f, 0.97f) * foe.Data.high, foe.At.Y);
        }
        else if (theatre.Eye.Floor(pixel) is { } floor) Level.Control.AimAt = floor with { Y = 0.45f };
    }

    /// <summary>The foremost under a pixel, with a little room round it.</summary>
    ShooterCharacter? FoeAt(SKPoint pixel)
    {
        var (found, nearest) = ((ShooterCharacter?)null, float.MaxValue);
        foreach (var (character, puppet) in theatre.Puppets)
        {
            if (character.Side != GroundLayers.Enemy || character.IsDead) continue;
            puppet.Measure(theatre.Eye);
            var (bounds, depth) = (puppet.Bounds, theatre.Eye.Depth(puppet.At));
            bounds.Inflate(bounds.Width * 0.06f, bounds.Height * 0.06f);
            if (bounds.Contains(pixel) && depth < nearest) (found, nearest) = (character, depth);
        }
        return found;
    }

    /// <summary>On a foe: all friends at him. On the floor: the led toy goes there.</summary>
    void PointOut(Vector2 pointer)
    {
        if (Aimed is { } foe) Level.Control.Mark = foe;
        else if (MayRoam && theatre.Eye.Floor(new SKPoint(pointer.X, pointer.Y)) is { } floor) Level.Control.GoTo(new Vector2(floor.X, floor.Z));
    }

    /// <summary>Up on the keys is up on the screen.</summary>
    protected Vector2 Way(Input input)
    {
        var across = (input.IsHeld(Key.D) || input.IsHeld(Key.Right) || Aside == ShelterInputDirection.RIGHT ? 1 : 0) - (input.IsHeld(Key.A) || input.IsHeld(Key.Left) || Aside == ShelterInputDirection.LEFT ? 1 : 0);
        var ahead = !MayRoam ? 0 : (input.IsHeld(Key.W) || input.IsHeld(Key.Up) ? 1 : 0) - (input.IsHeld(Key.S) || input.IsHeld(Key.Down) ? 1 : 0);
        return across == 0 && ahead == 0 ? default : Vector2.Normalize(OnFloor(across, ahead));
    }

    /// <summary>To the right and up on the screen, as a way on the floor.</summary>
    protected Vector2 OnFloor(float across, float ahead)
    {
        var (right, forward) = (theatre.Eye.Right, theatre.Eye.Forward);
        return Vector2.Normalize(new Vector2(right.X, right.Z)) * across + Vector2.Normalize(new Vector2(forward.X, forward.Z)) * ahead;
    }
}
