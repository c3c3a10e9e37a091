namespace TinAndThread;

/// <summary>A counter of the header that explains itself when it is tapped.</summary>
public abstract class ResourceComponent : HeaderComponent, IToolTipHandler
{
    public required AnimatedCount count;

    public override bool IsResource => true;
    public abstract PictureReference? Icon { get; }
    public Picture? IconSprite => null;
    public abstract string NameKey { get; }
    public abstract string DescKey { get; }
    public Camera? RefCamera => null;
    public abstract Transform? IconTransform { get; }
    public bool ToolTipCondition => true;
    public UIToolTip? ToolTip => MenuManager.GetInstance()?.RewardDetail;
    public abstract bool HasOutline { get; }
    public abstract Rarity Rarity { get; }

    /// <summary>Counts up a gain; one that comes while another is counted moves its goal.</summary>
    protected void CountUp(BaseIncrement? increment, bool showDecrement)
    {
        if (increment is null) return;
        if (increment.newValue < increment.oldValue && !showDecrement)
        {
            count.StopAnim();
            count.Increment = null;
            count.DisplayValue(increment.newValue);
            return;
        }
        if (count.Increment is { } running && running != increment) running.UpdateIncrementTarget(increment);
        else count.Increment = increment;
        count.StartAnim();
    }
}
