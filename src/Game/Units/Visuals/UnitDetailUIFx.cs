namespace TinAndThread;

/// <summary>An effect on the screen that goes when its time is over.</summary>
public sealed class UnitDetailUIFx : Component
{
    public float lifeTime;
    float timer;

    protected override void OnFrame()
    {
        if (timer < lifeTime) timer += Clock.Delta;
        else Object.Destroy();
    }
}
