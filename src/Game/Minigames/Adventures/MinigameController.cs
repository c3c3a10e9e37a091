using System.Numerics;

namespace TinAndThread;

/// <summary>Holds what the player does with the things of a stage against what the adventure expects.</summary>
public sealed class MinigameController(MinigameManager manager)
{
    /// <summary>Whoever lets go so far from a place doesn't mean it, in units of the stage.</summary>
    const float Reach = 200;

    Vector2 finger;

    public MinigameDragDropUI? GrabObject { get; private set; }

    /// <summary>Where what is held goes if it is let go now.</summary>
    public MinigameDropTarget? Goal { get; private set; }

    IEnumerable<MinigameStructure> Drops => manager.GetMinigameActionSequences().Where(static leaf => leaf.minigameAction.actionType == MinigameInteractionType.DragDrop);

    public bool Grab(MinigameDragDropUI item)
    {
        if (GrabObject is not null || manager.ResultIsLaunch) return false;
        GrabObject = item;
        return true;
    }

    /// <summary>The nearest place is meant, and that may be the one from which the thing was taken.</summary>
    public void Aim(Vector2 place, float moved)
    {
        finger = place;
        var nearest = World.Current.Scenes.All<MinigameDropTarget>().Where(target => Drops.Any(leaf => leaf.minigameAction.targetObject == target.Object.Name)).MinBy(target => target.DistanceTo(place));
        Goal = nearest is not null && Wants(nearest) && nearest.DistanceTo(place) < MathF.Min(Reach, moved) ? nearest : null;
    }

    /// <summary>Something would come of it if what is held were dropped there.</summary>
    public bool Wants(MinigameDropTarget target) => GrabObject is { } item
        && Drops.Any(leaf => !leaf.SequenceIsValidated() && leaf.minigameAction.dragObject == item.Object.Name && leaf.minigameAction.targetObject == target.Object.Name);

    /// <summary>The finger lets go: either something comes of it, or the thing lies in its old place again, as it does when it was only touched.</summary>
    public void DropObject(bool wasMoved)
    {
        if (GrabObject is not { } item) return;
        var goal = Goal?.Object.Name;
        (GrabObject, Goal) = (null, null);
        if (wasMoved && Accept(item, action => action.dragObject == item.Object.Name && action.actionType switch
        {
            MinigameInteractionType.DragDrop => action.targetObject == goal,
            MinigameInteractionType.DropOutOfBox => World.Current.Scenes.Find(action.targetObject)?.Get<MinigameDropTarget>()?.DistanceTo(finger) > 0,
            _ => false,
        })) return;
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
