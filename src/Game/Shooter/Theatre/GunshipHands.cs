using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>
/// From the airship: the sight lies in the middle of the view. A held button or finger shoots and draws the view along; the other button only draws, and faster.
/// </summary>
public sealed class GunshipHands(ShooterTheatre theatre) : ShooterHands(theatre)
{
    public enum ControlState { Idle, Shooting, Moving }

    /// <summary>Degrees, seen from near and from far.</summary>
    public const float FovMin = 28, FovMax = 40;

    const float CamSpeedScroll = 4, Glide = 6, ZoomStep = 3, ZoomSpeed = 30;

    /// <summary>So near to the edge of the screen, in parts of its size, a held pointer draws the view on by itself.</summary>
    const float ScreenSideRate = 0.1f;

    Vector2 lastPointer;

    /// <summary>It begins with a look at all, and comes nearer.</summary>
    float? zoomLevelToReach = FovMin;

    public ControlState CurControlState { get; private set; }

    protected override void Rest()
    {
        CurControlState = ControlState.Idle;
        World.Current.Input.TakesSeveralFingers = false;
        if (Level.Gunship is { } ship) ship.Fires = false;
    }

    protected override void OnDestroyed() => Rest();

    protected override void Play(Input input)
    {
        if (Level.Gunship is not { } ship) return;
        // While one shoots, another sets the lamp off.
        input.TakesSeveralFingers = true;
        var fingers = input.Fingers.Where(static finger => !finger.HasEnded && finger.Owner is null).ToArray();
        GlideZoom(input);
        if (fingers is [var one, var other, ..]) Pinch(one, other);
        if (Level.Control.IsAuto)
        {
            CurControlState = ControlState.Idle;
            return;
        }
        var before = CurControlState;
        CurControlState = IsHolding ? ControlState.Shooting : input.IsHeld(Key.SecondButton) ? ControlState.Moving : ControlState.Idle;
        ship.Fires = IsHolding;
        // Two fingers leave the view where it is, and the way to where the button went down draws nothing.
        var only = fingers.Length == 1 ? fingers[0] : null;
        var drawn = CurControlState switch
        {
            ControlState.Shooting when only is not null => only.Delta,
            ControlState.Moving when before == ControlState.Moving => (input.Pointer - lastPointer) * CamSpeedScroll,
            _ => default,
        };
        lastPointer = input.Pointer;
        if (drawn != default && theatre.Eye.Floor(Middle(drawn)) is { } to && theatre.Eye.Floor(Middle(default)) is { } from) ship.ForceTargetPosition(ship.Target + new Vector2(to.X - from.X, to.Z - from.Z));
        var (way, at) = (Way(input), only?.Position ?? input.Pointer);
        if (CurControlState != ControlState.Idle && fingers.Length < 2) way += OnFloor(Beyond(at.X / theatre.Eye.Screen.Width), -Beyond(at.Y / theatre.Eye.Screen.Height));
        if (way != default) ship.ForceTargetPosition(ship.Target + way * (Glide * Clock.Delta));
        if (input.IsPressed(Key.Q) || input.IsPressed(Key.Space)) ship.HitShootButton();
        if (input.IsPressed(Key.R)) ship.WeaponA?.Reload();
    }

    /// <summary>From -1 at one edge to 1 at the other; nothing between them.</summary>
    static float Beyond(float part) => part < 0.5f ? -Math.Clamp(1 - part / ScreenSideRate, 0, 1) : Math.Clamp(1 - (1 - part) / ScreenSideRate, 0, 1);

    void GlideZoom(Input input)
    {
        if (input.IsPressed(Key.D1)) HitZoomButton(1);
        if (input.IsPressed(Key.D2)) HitZoomButton(2);
        if (input.Scroll.Y != 0) (zoomLevelToReach, theatre.Camera.Zoom) = (null, theatre.Camera.Zoom - input.Scroll.Y * ZoomStep);
        if (zoomLevelToReach is not { } level) return;
        theatre.Camera.Zoom += Math.Clamp(level - theatre.Camera.Zoom, -ZoomSpeed * Clock.Delta, ZoomSpeed * Clock.Delta);
        if (MathF.Abs(level - theatre.Camera.Zoom) < 0.01f) zoomLevelToReach = null;
    }

    /// <summary>Drawn apart, two fingers bring the floor nearer.</summary>
    void Pinch(Finger one, Finger other)
    {
        var (now, before) = (Vector2.Distance(one.Position, other.Position), Vector2.Distance(one.Position - one.Delta, other.Position - other.Delta));
        if (now == before || now < 1) return;
        (zoomLevelToReach, theatre.Camera.Zoom) = (null, 2 * MathF.Atan(MathF.Tan(theatre.Camera.Zoom * MathF.PI / 360) * before / now) * 180 / MathF.PI);
    }

    /// <summary>1 sees all, 2 looks closely.</summary>
    public void HitZoomButton(int zoomLevel) => zoomLevelToReach = zoomLevel <= 1 ? FovMax : FovMin;

    SKPoint Middle(Vector2 moved) => new(theatre.Eye.Screen.Width / 2 + moved.X, theatre.Eye.Screen.Height / 2 + moved.Y);

    /// <summary>Nobody down there is led.</summary>
    public override void Choose(int number) { }
}
