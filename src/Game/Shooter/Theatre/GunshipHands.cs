using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>From the airship: the sight lies in the middle of the view. A held button shoots and draws the view along with the pointer; the other one only draws, and faster.</summary>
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
        if (Level.Gunship is { } ship) ship.Fires = false;
    }

    protected override void Play(Input input)
    {
        if (Level.Gunship is not { } ship) return;
        GlideZoom(input);
        if (Level.Control.IsAuto)
        {
            CurControlState = ControlState.Idle;
            return;
        }
        var before = CurControlState;
        CurControlState = IsHolding ? ControlState.Shooting : input.IsHeld(Key.SecondButton) ? ControlState.Moving : ControlState.Idle;
        ship.Fires = IsHolding;
        // The way to where the finger came down draws nothing.
        var drawn = before == ControlState.Idle ? default : (input.Pointer - lastPointer) * (CurControlState switch { ControlState.Shooting => 1, ControlState.Moving => CamSpeedScroll, _ => 0 });
        lastPointer = input.Pointer;
        if (drawn != default && theatre.Eye.Floor(Middle(drawn)) is { } to && theatre.Eye.Floor(Middle(default)) is { } from) ship.ForceTargetPosition(ship.Target + new Vector2(to.X - from.X, to.Z - from.Z));
        var way = Way(input);
        if (CurControlState != ControlState.Idle) way += OnFloor(Beyond(input.Pointer.X / theatre.Eye.Screen.Width), -Beyond(input.Pointer.Y / theatre.Eye.Screen.Height));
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

    /// <summary>1 sees all, 2 looks closely.</summary>
    public void HitZoomButton(int zoomLevel) => zoomLevelToReach = zoomLevel <= 1 ? FovMax : FovMin;

    SKPoint Middle(Vector2 moved) => new(theatre.Eye.Screen.Width / 2 + moved.X, theatre.Eye.Screen.Height / 2 + moved.Y);

    /// <summary>Nobody down there is led.</summary>
    public override void Choose(int number) { }
}
