namespace TinAndThread;

/// <summary>A page about an event.</summary>
public interface IRulesRewardsPanel : ITabPanel
{
    string TabKey { get; }
    bool IsFor(RulesEventData eventData);
    SceneObject Build();
    void Init(RulesEventData eventData);
}

/// <summary>One that is there as long as it is open, and begins at its top.</summary>
public abstract class RulesRewardsPanel : IRulesRewardsPanel
{
    SceneObject page = null!;

    public abstract string TabKey { get; }
    public float ScrollValue => 1;
    public virtual bool IsFor(RulesEventData eventData) => true;
    public abstract void Init(RulesEventData eventData);
    public SceneObject Build() => page = Make();
    public virtual void Open(float scrollValue) => page.IsActive = true;
    public void Close() => page.IsActive = false;
    protected abstract SceneObject Make();
}
