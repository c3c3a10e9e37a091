namespace TinAndThread;

/// <summary>Names a scene. Two fields are the same only when they are one object.</summary>
public sealed class SceneField(string sceneName)
{
    public string sceneName = sceneName;

    public static implicit operator string(SceneField scene) => scene.sceneName;

    public override string ToString() => sceneName;
}
