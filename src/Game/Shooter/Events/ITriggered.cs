namespace TinAndThread;

/// <summary>Is told by the level's physics what enters the trigger volume of its object.</summary>
public interface ITriggered
{
    void OnTriggerEntered(SceneObject other);
}
