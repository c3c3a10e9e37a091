namespace TinAndThread;

public enum HeaderSide { LEFT, RIGHT }

/// <summary>A part that a screen asks the header to show.</summary>
public sealed class HeaderParam
{
    public HeaderEnum headerEnum;
    public HeaderSide side;

    public HeaderParam() { }
    public HeaderParam(HeaderEnum headerEnum, HeaderSide side) => (this.headerEnum, this.side) = (headerEnum, side);
}
