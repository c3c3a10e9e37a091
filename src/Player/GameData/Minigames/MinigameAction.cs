namespace TinAndThread;

public enum MinigameInteractionType { DragDrop, Tap, DropOutOfBox }

public enum MinigameInteractionConstraintType { None, LockXMovement, LockYMovement, LockInBox }

/// <summary>One thing that the player does with objects of the scene, which it knows by name.</summary>
public sealed partial class MinigameAction
{
    public MinigameInteractionType actionType;
    public MinigameInteractionConstraintType constraintType;
    public string dragObject = "";
    public string targetObject = "";
    public string boxObject = "";
    public string tapObject = "";

    bool validate;

    public void Init() => validate = false;
    public void ValidateAction() => validate = true;
    public bool IsValidated() => validate;
}
