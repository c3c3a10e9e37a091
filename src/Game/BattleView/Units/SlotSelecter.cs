using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>One place of the field in the scene: it links the place of the rules, the side that owns it and the unit that stands there.</summary>
public sealed class SlotSelecter : Component
{
    public delegate Unit? GenerateUnit();

    /// <summary>What a tap must hit, round the place itself.</summary>
    public SkiaSharp.SKRect areaSelector = new(-90, -230, 90, 30);

    /// <summary>Where markers of an empty place stand.</summary>
    public Vector3 offsetPosition;
    public AbstractUnitConfig? initialUnit;
    public Unit? unitOnSpot;
    public UnitSlot? unitSlot;
    public BattleUnitSlot? battleUnitSlot;
    public Controller? controller;

    /// <summary>The place in the scene of a place in the rules.</summary>
    public static SlotSelecter? Of(UnitSlot? slot) => slot?.clientRef as SlotSelecter;

    public void Init(GenerateUnit generation)
    {
        CleanSpot();
        unitOnSpot = generation();
        initialUnit = unitOnSpot?.unitConfig;
    }

    public void CleanSpot()
    {
        if (unitOnSpot.Exists()) unitOnSpot.Object.DestroyNow();
        unitOnSpot = null;
    }

    public void SetBattleLibReference(UnitSlot? slot) => unitSlot = slot;
    public UnitSlot? GetBattleLibReference() => unitSlot;
    public void SetUnitOnSpot(Unit? unitToPlace) => unitOnSpot = unitToPlace;
    public Unit? GetUnitOnSpot() => unitOnSpot;
    public AbstractUnitConfig? GetInitialUnitOnSpot() => initialUnit;
    public Vector3 GetOffset() => offsetPosition;
    public void SetBattleUnitSlot(BattleUnitSlot? slot) => battleUnitSlot = slot;
    public BattleUnitSlot? GetBattleUnitSlot() => battleUnitSlot;
    public void SetController(Controller? owner) => controller = owner;
    public Controller? GetController() => controller;

    /// <summary>Brings everything that stands here nearer to the viewer, or back.</summary>
    public void ShiftZValue(float value)
    {
        if (unitOnSpot.Exists()) unitOnSpot.Transform.Z += value;
        if (battleUnitSlot.Exists()) battleUnitSlot.Transform.Z += value;
    }
}
