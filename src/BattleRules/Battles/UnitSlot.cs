namespace BattleLib;

/// <summary>A place on the field. Its player and line never change; its unit changes with waves, deaths and summons.</summary>
public sealed class UnitSlot(Player player, Unit? unit, LineTypeTarget lineType)
{
    public Player player = player;
    public Unit? unit = unit;

    /// <summary>The battle view's slot; the rules never read it.</summary>
    public object? clientRef;
    public LineTypeTarget lineType = lineType;

    public LineTypeTarget LineType => lineType;
    public void SetClientReference(object? reference) => clientRef = reference;
    public object? GetClientReference() => clientRef;
    public void SetUnit(Unit? newUnit) => unit = newUnit;
    public Unit? GetUnit() => unit;
    public Player GetPlayer() => player;
}
