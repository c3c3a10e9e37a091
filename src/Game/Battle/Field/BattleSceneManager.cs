namespace TinAndThread;

/// <summary>The layout of a battle's place: where both sides stand and where the camera begins. One in each place.</summary>
public sealed class BattleSceneManager : Component
{
    public enum TeamSide { Left, Right }

    public required BattleTeamSlot leftTeamSlot;

    /// <summary>For the other side, where no list is given.</summary>
    public BattleTeamSlot? rightTeamSlot;

    /// <summary>Layouts that a battle may choose from.</summary>
    public List<BattleTeamSlot> rightTeamSlots = [];

    /// <summary>Only a marker: the battle's own camera takes its place and settings.</summary>
    public required Camera mainCameraPlacement;
    public BattleUnitScaler? battleUnitScaler;
    public Easing cameraMovementCurve = Easing.InOut;
    public float movementDuration = 0.5f;
    public required SceneObject centerPoint;

    public SceneObject CenterPoint => centerPoint;
    public Easing CameraMovementCurve => cameraMovementCurve;
    public float MovementDuration => movementDuration;
    public Camera GetCameraPlacement() => mainCameraPlacement;
    public BattleUnitScaler? GetBattleUnitScaler() => battleUnitScaler;

    public BattleTeamSlot GetTeamSlot(TeamSide side, int index)
    {
        if (side == TeamSide.Left) return leftTeamSlot;
        if (rightTeamSlots.Count > 0) return rightTeamSlots[index >= 0 && index < rightTeamSlots.Count ? index : 0];
        return rightTeamSlot ?? throw new InvalidOperationException($"{this} has no place for the other side.");
    }

    protected override void OnCreated() => mainCameraPlacement.Object.IsActive = false;
}
