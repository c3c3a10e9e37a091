using System.Numerics;

namespace TinAndThread;

/// <summary>A spark that carries energy from a unit to its gauge.</summary>
public sealed class HudUltimateBarFillFx : UiBehaviour
{
    /// <summary>Across over time, and upwards over the way across.</summary>
    public Easing speedCurve = Easing.InOut, movementCurve = Easing.QuadIn;
    public float duration = 0.55f;
    public Func<SceneObject>? fxAtEnd;
    float curTime;
    Vector2 startPos;
    SceneObject target = null!;

    public float GetDuration() => duration;

    /// <param name="from">A place of the scene.</param>
    public void Init(Vector2 from, SceneObject target)
    {
        (this.target, curTime) = (target, 0);
        Transform.WorldPosition = startPos = (BattleRunner.instance?.GetHumanController()?.GetPlayerCamera()?.GetCamera() ?? Camera.Main)?.ToScreen(from) ?? from;
    }

    protected override void OnFrame()
    {
        curTime += Clock.Delta / duration;
        // Bars move with their units, so the way is aimed anew.
        var end = target.Exists() && target.Transform is RectTransform rect ? rect.ToWorld(rect.Size / 2) : startPos;
        if (curTime >= 1)
        {
            if (fxAtEnd is not null && Object.Parent is { } parent) parent.Add(fxAtEnd()).Transform.WorldPosition = end;
            Object.Destroy();
            return;
        }
        var across = speedCurve.At(curTime);
        var delta = end - startPos;
        Transform.WorldPosition = startPos + new Vector2(across * delta.X, movementCurve.At(across) * delta.Y);
    }
}
