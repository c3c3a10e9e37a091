namespace TinAndThread;

/// <summary>Loses its parachute when it lands on something.</summary>
public sealed class AirDrop : Component, ITriggered
{
    public SceneObject? chute;

    public void OnTriggerEntered(SceneObject other)
    {
        if (other.Layer == "Projectile") return;
        Log.Info(other.Name);
        if (chute.Exists()) chute.IsActive = false;
    }
}
