namespace TinAndThread;

/// <summary>Marks an object that helps developers only: players never see it.</summary>
public sealed class DebugOnlySceneObject : Component
{
    public void Close() => Object.Destroy();

    protected override void OnCreated() => Close();
}
