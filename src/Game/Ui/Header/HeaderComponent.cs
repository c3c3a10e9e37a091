namespace TinAndThread;

/// <summary>A part of the header. Its template is "header/" and its kind.</summary>
public abstract class HeaderComponent : Component
{
    public HeaderEnum type = HeaderEnum.BACK_BUTTON;

    public HeaderSide Side { get; set; }
    public virtual bool IsResource => false;
    public HeaderEnum GetHeaderType() => type;

    /// <summary>Each time it is shown.</summary>
    public virtual void Refresh() { }

    /// <summary>Counts up what was gained since.</summary>
    public virtual void Increment(CurrencyIncrementManager incrementManager) { }
}
