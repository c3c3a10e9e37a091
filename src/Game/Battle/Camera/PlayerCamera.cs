using System.Numerics;

namespace TinAndThread;

/// <summary>
/// The camera of a battle: leans in for the intros, goes to the unit that has its turn, closes in on ultimates and shakes on blows.
/// Each of these has a value of its own, so that none can carry the camera away.
/// </summary>
public sealed class PlayerCamera : Component
{
    /// <summary>Which intro has ended.</summary>
    public const int BattleIntroTag = 1, TurnIntroTag = 2;

    public required Camera camera;
    public required FeedbackPlayer battleIntroFb, playerTurnFb, opponentTurnFb;

    /// <summary>Waves per second, units of the scene and seconds.</summary>
    public float shakeSpeed = 18, shakeIntensity = 9, shakeDuration = 0.3f;
    public bool shakeOnSmallHit = true;

    float shakeTime, closeness = 1;
    bool isShaking, focusRunning, reverseFocus;
    SceneObject? focusTarget;
    Vector2 shaken, focusPosition, currentFocusPosition;

    /// <summary>Where the camera rests, and how far that is from where the place wants it.</summary>
    Vector2 originalPosition, aside;
    float focusZoom = 2, preFocusHeight, preFocusWidth, focusMoveTime, curFocusTime;
    Easing cameraMovementCurve;
    float movementDuration;
    Tween? move, lean;

    /// <summary>Once for every intro that was started, with its tag.</summary>
    public event Action<int>? OnAnimationEndEventReceived;

    /// <summary>How far the intros lean in. Skills zoom at the same time, each by a factor of its own.</summary>
    internal float Closeness
    {
        set
        {
            camera.Zoom *= value / closeness;
            closeness = value;
        }
    }

    /// <summary>Skills shake at the same time, each by a way of its own, so that nothing is left of any.</summary>
    Vector2 Shaken
    {
        set
        {
            camera.Shake += value - shaken;
            shaken = value;
        }
    }

    public Camera GetCamera() => camera;
    public bool ShakeOnSmallHit() => shakeOnSmallHit;

    public void Init(Camera placeholder, SceneObject lookAt, Easing movementCurve, float duration)
    {
        TakeSettings(placeholder);
        lookAt.Transform.WorldPosition = placeholder.Transform.WorldPosition;
        (cameraMovementCurve, movementDuration) = (movementCurve, duration);
        battleIntroFb.Completed += () => OnAnimationEndEventReceived?.Invoke(BattleIntroTag);
        playerTurnFb.Completed += () => OnAnimationEndEventReceived?.Invoke(TurnIntroTag);
        opponentTurnFb.Completed += () => OnAnimationEndEventReceived?.Invoke(TurnIntroTag);
    }

    public void Restart(Camera placeholder)
    {
        EndShake();
        move?.Kill();
        lean?.Kill();
        camera.Focus = null;
        battleIntroFb.Stop();
        playerTurnFb.Stop();
        opponentTurnFb.Stop();
        (focusRunning, reverseFocus, focusTarget) = (false, false, null);
        TakeSettings(placeholder);
    }

    public void OnBattleStart() => battleIntroFb.Play();
    public void OnPlayerTurnStart() => playerTurnFb.Play();
    public void OnOpponentTurnStart() => opponentTurnFb.Play();

    /// <summary>Stays nearer for the whole battle; the ground keeps its place at the lower edge.</summary>
    public void ComeNearer(float nearness)
    {
        aside = new Vector2(0, (camera.Height - camera.Height / nearness) / 2);
        (camera.Height, camera.LeastWidth) = (camera.Height / nearness, camera.LeastWidth / nearness);
        originalPosition = Transform.Position += aside;
    }

    /// <summary>None: back to where the camera rests.</summary>
    public void OnNewUnitTurn(Vector2? unitCameraPlacement)
    {
        if (focusRunning) return;
        move?.Kill();
        move = Transform.TweenPosition(unitCameraPlacement + aside ?? originalPosition, movementDuration).Ease(cameraMovementCurve);
    }

    /// <summary>Comes nearer and keeps the point where it is, so that the picture's edges stay outside.</summary>
    public void LeanTowards(Vector2 point, float nearness, float time)
    {
        camera.Focus = point;
        lean?.Kill();
        lean = Tween.Value(closeness, nearness, time, value => Closeness = value).Ease(Easing.InOut).Of(Object);
    }

    public void StartShake() => (shakeTime, isShaking) = (0, true);

    public void EndShake()
    {
        isShaking = false;
        Shaken = default;
    }

    public void StartFocus(SceneObject objectToFollow, float zoom, float time)
    {
        focusTarget = objectToFollow;
        StartFocus(zoom, time);
    }

    public void StartFocus(Vector2 point, float zoom, float time)
    {
        (focusTarget, focusPosition) = (null, point);
        StartFocus(zoom, time);
    }

    public void EndFocus(float time)
    {
        if (!focusRunning) return;
        (focusTarget, focusPosition, currentFocusPosition) = (null, originalPosition, Transform.Position);
        (focusMoveTime, curFocusTime, reverseFocus) = (time, 0, true);
    }

    protected override void OnLateFrame()
    {
        if (focusRunning) Focus();
        if (isShaking) Shake();
    }

    void TakeSettings(Camera placeholder)
    {
        (originalPosition, aside) = (Transform.Position = placeholder.Transform.WorldPosition, default);
        (camera.Height, camera.LeastWidth, camera.Background, camera.Layers) = (placeholder.Height, placeholder.LeastWidth, placeholder.Background, placeholder.Layers);
        Closeness = 1;
    }

    void StartFocus(float zoom, float time)
    {
        move?.Kill();
        // One focus may follow the other before the camera is back.
        if (!focusRunning) (preFocusHeight, preFocusWidth) = (camera.Height, camera.LeastWidth);
        (focusZoom, currentFocusPosition, focusMoveTime, curFocusTime) = (zoom, Transform.Position, time, 0);
        (reverseFocus, focusRunning) = (false, true);
    }

    void Focus()
    {
        if (focusTarget.Exists()) focusPosition = focusTarget.Transform.WorldPosition;
        curFocusTime = Math.Min(focusMoveTime, curFocusTime + Clock.UnscaledDelta * (BattleRunner.GetInstance()?.GetBattleTimeScale() ?? 1));
        var share = focusMoveTime <= 0 ? 1 : curFocusTime / focusMoveTime;
        Transform.Position = Vector2.Lerp(currentFocusPosition, focusPosition, share);
        var nearness = (focusZoom - 1) * (reverseFocus ? 1 - share : share) + 1;
        (camera.Height, camera.LeastWidth) = (preFocusHeight / nearness, preFocusWidth / nearness);
        if (reverseFocus && share >= 1) focusRunning = false;
    }

    void Shake()
    {
        shakeTime += Clock.Delta;
        if (shakeTime >= shakeDuration) EndShake();
        else Shaken = new Vector2(shakeIntensity * (1 - shakeTime / shakeDuration) * MathF.Sin(shakeTime * shakeSpeed * MathF.Tau), 0);
    }
}
