namespace TinAndThread;

/// <summary>Its object outlives every change of scene.</summary>
public sealed class DontDestroy : Component
{
    protected override void OnStarted()
    {
        if (Object.Scene != World.Current.Scenes.Lasting) World.Current.Scenes.Keep(Object);
    }
}

/// <summary>Its object goes by itself.</summary>
public sealed class AutoKill : Component
{
    public float lifeSpan = 1;
    float curTime;

    protected override void OnFrame()
    {
        curTime += Clock.Delta;
        if (curTime < lifeSpan) return;
        curTime = 0;
        Object.Destroy();
    }
}
