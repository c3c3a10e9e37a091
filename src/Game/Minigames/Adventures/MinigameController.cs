namespace TinAndThread;

/// <summary>Holds what the player does with the things of a stage against what the adventure expects.</summary>
public sealed class MinigameController(MinigameManager manager)
{
    readonly HashSet<MinigameDropTarget> overDropTargetList = [];

    public MinigameDragDropUI? GrabObject { get; private set; }

    public bool Grab(MinigameDragDropUI item)
    {
        if (GrabObject is not null || manager.ResultIsLaunch) return false;
        GrabObject = item;
        overDropTargetList.Clear();
        return true;
    }

    public void SetOver(MinigameDropTarget target, bool isOver)
    {
        target.IsOver = isOver;
        if (isOver) overDropTargetList.Add(target);
        else overDropTargetList.Remove(target);
    }

    /// <summary>Something would come of it if what is held were dropped there.</summary>
    public bool Wants(MinigameDropTarget target) => GrabObject is { } item && manager.GetMinigameActionSequences().Exists(leaf =>
        !leaf.SequenceIsValidated() && leaf.minigameAction is { actionType: MinigameInteractionType.DragDrop } action && action.dragObject == item.Object.Name && action.targetObject == target.Object.Name);

    /// <summary>The finger lets go: either something comes of it, or the thing lies in its old place again, as it does when it was only touched.</summary>
    public void DropObject(bool wasMoved)
    {
        if (GrabObject is not { } item) return;
        GrabObject = null;
        if (wasMoved && (Accept(item, action => action.actionType == MinigameInteractionType.DragDrop && action.dragObject == item.Object.Name
                && overDropTargetList.Any(target => target.Object.Name == action.targetObject))
            || Accept(item, action => action.actionType == MinigameInteractionType.DropOutOfBox && action.dragObject == item.Object.Name
                && !overDropTargetList.Any(target => target.Object.Name == action.targetObject))))
            return;
        item.ResetPos();
        manager.ActionFailed();
    }

    public void TapIsTriggered(MinigameTapTarget target) => Accept(target, action => action.actionType == MinigameInteractionType.Tap && action.tapObject == target.Object.Name);

    /// <summary>What comes of it has the last word: it may bring the thing back.</summary>
    bool Accept(AbstractMinigameItem item, Func<MinigameAction, bool> fits)
    {
        if (manager.ResultIsLaunch) return false;
        if (manager.GetMinigameActionSequences().Find(leaf => !leaf.SequenceIsValidated() && fits(leaf.minigameAction)) is not { } found) return false;
        item.Validation();
        manager.LaunchResult(found.minigameAction);
        return true;
    }
}
