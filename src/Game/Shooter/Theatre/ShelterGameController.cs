using BattleLib;

namespace TinAndThread;

/// <summary>
/// Behind the edge of a shelter: a held button lets the toy rise and aim, and only then it shoots. Guns for bursts shoot while the button
/// is held, the others when it is let go.
/// </summary>
public sealed class ShelterGameController(ShooterTheatre theatre) : ShooterHands(theatre)
{
    public enum ControlState { Idle, Tapping, Targeting, Shooting, Moving, Automode }

    const float TapDuration = 0.2f, ReleaseDuration = 0.25f;

    /// <summary>At the sides of the picture the aim draws the view along: their part of its width, and units a second.</summary>
    const float ScreenSideRate = 0.1f, ScrollSpeed = 8, Farthest = 7;

    /// <summary>Seconds with one toy while everything goes by itself.</summary>
    static readonly MinMaxRange minMaxSwitchDuration = new(3, 6);

    float controlStateTimer;
    ShooterWeapon? specialWeapon;
    ShooterCharacter? watched;

    public ControlState CurControlState { get; private set; }

    /// <summary>Before the edge are the foes: a toy only steps aside behind it.</summary>
    protected override bool MayRoam => false;

    protected override void Rest()
    {
        theatre.Camera.Pan = 0;
        EnterState(ControlState.Idle, 0);
    }

    protected override void Play(Input input)
    {
        Lead(input);
        var (hand, gun) = (Level.Control, Level.Leader?.CurrentWeapon);
        // Whoever takes over, or has emptied his special gun, keeps low until the button goes down anew.
        var isDone = Level.Leader is { IsDead: true } || specialWeapon is { Ammo: 0 } && gun != specialWeapon;
        specialWeapon = gun == Level.Leader?.SecondaryWeapon ? gun : null;
        controlStateTimer -= Clock.Delta;
        if (hand.IsAuto)
        {
            // Whoever has been chosen is watched for as long as anybody else.
            if (CurControlState != ControlState.Automode || Level.Leader != watched) EnterState(ControlState.Automode, minMaxSwitchDuration.GetRandomFloat());
            else if (controlStateTimer < 0) SwitchCharacterCam();
        }
        else if (CurControlState == ControlState.Automode) EnterState(ControlState.Idle, 0);
        watched = Level.Leader;
        switch (CurControlState)
        {
            case not ControlState.Automode when isDone:
                IsHolding = false;
                EnterState(ControlState.Idle, 0);
                break;
            case ControlState.Idle or ControlState.Moving when hand.Walk != default: CurControlState = ControlState.Moving; break;
            case ControlState.Idle or ControlState.Moving when IsHolding: EnterState(ControlState.Tapping, TapDuration); break;
            case ControlState.Moving: EnterState(ControlState.Idle, 0); break;
            case ControlState.Tapping when !IsHolding: EnterState(ControlState.Idle, 0); break;
            case ControlState.Tapping when controlStateTimer <= 0: EnterState(ControlState.Targeting, 0); break;
            case ControlState.Targeting when !IsHolding: EnterState(ControlState.Shooting, ReleaseDuration); break;
            case ControlState.Shooting when controlStateTimer <= 0: EnterState(ControlState.Idle, 0); break;
        }
        ScrollAim(input.Pointer.X / theatre.Eye.Screen.Width);
        hand.StandsUp = CurControlState is ControlState.Targeting or ControlState.Shooting;
        if (CurControlState != ControlState.Moving) hand.Walk = default;
        hand.Fire = gun is not null && CurControlState == (gun.Data.isSingle ? ControlState.Shooting : ControlState.Targeting);
    }

    void ScrollAim(float across)
    {
        if (CurControlState is not (ControlState.Targeting or ControlState.Shooting)) theatre.Camera.Pan = 0;
        else if (across is < ScreenSideRate or > 1 - ScreenSideRate) theatre.Camera.Pan = Math.Clamp(theatre.Camera.Pan + (across < 0.5f ? -1 : 1) * ScrollSpeed * Clock.Delta, -Farthest, Farthest);
    }

    /// <summary>Looks over another shoulder.</summary>
    void SwitchCharacterCam()
    {
        controlStateTimer = minMaxSwitchDuration.GetRandomFloat();
        var others = Level.Players.Where(toy => toy is { IsDead: false, IsGuest: false } && toy != Level.Leader).ToList();
        if (others.Count > 0) Level.SetControlledCharacter(others[RandomHelper.GetNext(others.Count)]);
    }

    void EnterState(ControlState state, float time) => (CurControlState, controlStateTimer) = (state, time);
}
