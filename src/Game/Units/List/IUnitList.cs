namespace TinAndThread;

/// <summary>A screen with units to choose from; tutorials point at one of them.</summary>
public interface IUnitList
{
    /// <summary>None when the unit is not in the list.</summary>
    Button? GetUnitButton(PlayableUnitData unitData);
}
