using System.Numerics;

namespace Engine;

/// <summary>What one skill does to the camera, in a form that several skills can do at once.</summary>
sealed class SkillCamera(Camera? camera, SkillClip skill, Vector2 focus)
{
    Vector2 shift;
    float zoom = 1;

    /// <summary>How dark the veil behind the figures is.</summary>
    public float Dim { get; private set; }

    public void Move(float time, Vector2 shake)
    {
        if (SkillPlay.ReducedMotion) return;
        Dim = skill.Dim.At(time, 0);
        Apply(shake, skill.Zoom.At(time, 1));
    }

    public void Leave()
    {
        Dim = 0;
        Apply(default, 1);
        if (!camera.Exists()) return;
        // What sums leave behind must not keep the picture from resting.
        if (camera.Shake.LengthSquared() < 1e-6f) camera.Shake = default;
        if (MathF.Abs(camera.Zoom - 1) < 1e-4f) camera.Zoom = 1;
    }

    void Apply(Vector2 newShift, float newZoom)
    {
        if (!camera.Exists()) return;
        if (newZoom != 1) camera.Focus = focus;
        camera.Shake += newShift - shift;
        camera.Zoom *= newZoom / zoom;
        (shift, zoom) = (newShift, newZoom);
    }
}
