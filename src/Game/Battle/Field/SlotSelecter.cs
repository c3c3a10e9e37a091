using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>One place of the field in the scene: it links the place of the rules, the side that owns it and the unit that stands there.</summary>
public sealed class SlotSelecter : Component
{
    public delegate Unit? GenerateUnit();

    const float LeastHeight = 150, WidthOfHeight = 0.4f;

    /// <summary>What a tap must hit, round the place itself. It grows with whoever stands there.</summary>
    public SKRect areaSelector = new(-90, -230, 90, 30);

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

    /// <summary>How far a point of the scene lies from the middle, 1 at the edge: of toys that overlap, the one is meant that the point is nearest to.</summary>
    public float DistanceOf(Vector2 point)
    {
        var area = Area();
        return 2 * Math.Max(Math.Abs(point.X - area.MidX) / area.Width, Math.Abs(point.Y - area.MidY) / area.Height);
    }

    SKRect Area()
    {
        var place = Transform.WorldPosition;
        var area = areaSelector;
        if (unitOnSpot.OrNull() is { } unit)
        {
            var height = Math.Max(LeastHeight, place.Y - unit.GetFxAttachNodes(FxLayerEnum.TopFront).WorldPosition.Y);
            var reach = Math.Max(areaSelector.Right, height * WidthOfHeight);
            area = new SKRect(-reach, -height, reach, areaSelector.Bottom);
        }
        area.Offset(place.X, place.Y);
        return area;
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
