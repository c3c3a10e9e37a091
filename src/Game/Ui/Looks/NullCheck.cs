namespace TinAndThread;

/// <summary>For parts that not every template has.</summary>
public static class NullCheck
{
    public static void SetActive(Component? component, bool active) => SetActive(component?.Object, active);

    public static void SetActive(SceneObject? thing, bool active)
    {
        if (thing is not null) thing.IsActive = active;
    }
}
