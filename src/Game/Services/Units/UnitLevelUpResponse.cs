namespace TinAndThread;

/// <summary>A unit after it was levelled up, and what that cost.</summary>
public sealed class UnitLevelUpResponse : BaseResponse
{
    public AccountPlayerUnit? unit;
    public List<ChangeTracer> changes = [];
}
