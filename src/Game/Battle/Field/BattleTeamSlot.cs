using System.Numerics;

namespace TinAndThread;

/// <summary>One side of the field.</summary>
public sealed class BattleTeamSlot : Component
{
    const float Margin = 0.1f;

    public BattleSceneManager.TeamSide side;

    /// <summary>In the order of the rules' slots.</summary>
    public List<BattleUnitSlot> unitSlotList = [];

    /// <summary>Where a boss stands, and then those who make room for it; without them everybody keeps the usual places.</summary>
    public List<Vector2> placesWithBoss = [];
    List<Vector2> usualPlaces = [];
    SceneObject frontFxPosition = null!, backFxPosition = null!;

    public BattleSceneManager.TeamSide GetSide() => side;
    public int GetNumberSlot() => unitSlotList.Count;
    public BattleUnitSlot? GetUnitSlot(int index) => unitSlotList.ElementAtOrDefault(index);
    public List<BattleUnitSlot> GetBattleUnitSlots() => [.. unitSlotList];

    /// <summary>Before a wave comes; -1 is one without a boss.</summary>
    public void MakeRoomFor(int boss)
    {
        for (var i = 0; i < Math.Min(unitSlotList.Count, placesWithBoss.Count); i++)
            unitSlotList[i].Place(boss < 0 ? usualPlaces[i] : placesWithBoss[i == boss ? 0 : i < boss ? i + 1 : i]);
    }

    /// <summary>For visuals before the whole team, and behind it.</summary>
    public Transform GetFrontFxTransform() => frontFxPosition.Transform;
    public Transform GetBackFxTransform() => backFxPosition.Transform;

    public void ShiftFXNodes(float value)
    {
        frontFxPosition.Transform.Z += value;
        backFxPosition.Transform.Z += value;
    }

    protected override void OnCreated()
    {
        var places = unitSlotList.ConvertAll(slot => slot.Transform);
        usualPlaces = places.ConvertAll(place => place.Position);
        var (x, y) = places.Count == 0 ? default : ((places.Min(place => place.X) + places.Max(place => place.X)) / 2, (places.Min(place => place.Y) + places.Max(place => place.Y)) / 2);
        // The slots take their depth from their height; they may not have done so yet.
        frontFxPosition = Anchor("frontFxPosition", x, y, places.Select(place => -place.Y).DefaultIfEmpty().Min() - Margin);
        backFxPosition = Anchor("backFxPosition", x, y, places.Select(place => -place.Y).DefaultIfEmpty().Max() + Margin);
    }

    SceneObject Anchor(string name, float x, float y, float z) => Object.Add(new SceneObject(name, new Transform { X = x, Y = y, Z = z }));
}
