using System.Collections;
using static TinAndThread.MinigameActionResultType;

namespace TinAndThread;

/// <summary>What comes of it when the player does something.</summary>
public sealed partial class MinigameManager
{
    /// <summary>Nothing that a stage lacks may hold the player up for longer, in seconds.</summary>
    const float Patience = 10;

    /// <summary>Marks the action as done and plays everything that is due now.</summary>
    public void LaunchResult(MinigameAction action)
    {
        action.ValidateAction();
        ResultIsLaunch = true;
        if (minigameData.structure.SequenceIsValidated()) back.Object.IsActive = false;
        StartRoutine(Play(minigameData.structure.GetMinigameActionResults()));
    }

    IEnumerator Play(List<MinigameActionResult> results)
    {
        foreach (var result in results) yield return Play(result);
        minigameData.structure.NextIndex();
        foreach (var thing in World.Current.Scenes.All<MinigameDragDropUI>().ToList()) thing.ResetPos();
        ResultIsLaunch = false;
        if (minigameData.structure.SequenceIsValidated()) Complete();
    }

    /// <summary>A step that the stage can't play is named and left out.</summary>
    IEnumerator? Play(MinigameActionResult step)
    {
        switch (step.actionType)
        {
            case ANIMATION when Find(step.animationNodeName)?.GetInChildren<Figure>() is { } figure: return Animate(figure, step);
            case TIMELINE when Find(step.timelineName)?.Get<FeedbackPlayer>() is { } scene: return PlayScene(scene, step.needToWaitEndOfTimeline);
            case SOUND when step.soundResult?.GetMenuSound() is { } sound: SoundManager.GetInstance()?.PlayMenuSound(sound); return null;
            case DELAY: return Delay(step.delayResult);
            case DISAPPEAR when Find(step.disappearObjectName) is { } thing: thing.IsActive = false; return null;
            case PLAY_FX when step.effect is { } effect && Find(step.fxObjectPlacementName) is { } place: return PlayEffect(effect, place);
            case ANIMATOR when Find(step.animatorGameObject)?.Get<Animator>() is { } animator: StartRoutine(Fire(animator, step.triggerName)); return null;
            case COLLIDER when Find(step.colliderGameObject)?.Get<AbstractMinigameItem>() is { } item: item.CanBeTouched = step.enableCollider; return null;
            case WAIT_STATE_ANIMATOR when Find(step.animatorGameObject)?.Get<Animator>() is { } animator: return Until(() => animator.State?.Name == step.stateToWait);
            default:
                Log.Error($"{minigameData} leaves out a step ({step.actionType}): what it needs is missing.");
                return null;
        }
    }

    /// <summary>Each time it is fired counts, also when the one before hasn't done its work yet.</summary>
    static IEnumerator Fire(Animator animator, string trigger)
    {
        if (animator.IsTriggered(trigger)) yield return Wait.While(() => animator.IsTriggered(trigger));
        animator.SetTrigger(trigger);
    }

    static IEnumerator Delay(float seconds)
    {
        yield return Wait.Seconds(seconds);
    }

    static IEnumerator Until(Func<bool> condition)
    {
        var end = Clock.Time + Patience;
        yield return Wait.Until(() => condition() || Clock.Time > end);
    }

    IEnumerator Animate(Figure figure, MinigameActionResult step)
    {
        figure.Play(step.startAnimation.animationName);
        if (step.startAnimation.animationLoop) figure.Waiting = step.startAnimation.animationName;
        if (step.animationWaitEnd) yield return Until(() => !figure.Motion.IsPlaying);
        if (step.endAnimation is not { animationName: { Length: > 0 } next } end) yield break;
        if (end.animationLoop) figure.Waiting = next;
        else StartRoutine(PlayOnce(figure, next));
    }

    /// <summary>After what it does now.</summary>
    static IEnumerator PlayOnce(Figure figure, string motion)
    {
        yield return Until(() => !figure.Motion.IsPlaying);
        figure.Play(motion);
    }

    static IEnumerator PlayScene(FeedbackPlayer scene, bool waits)
    {
        var isOver = false;
        void End() => isOver = true;
        scene.Completed += End;
        scene.Play();
        if (waits) yield return Wait.Until(() => isOver);
        scene.Completed -= End;
    }

    static IEnumerator PlayEffect(SkillFxWithoutTarget effect, SceneObject place)
    {
        yield return Until(() => effect.IsPreloaded);
        if (effect.LoadedPrefab is { } made) made.Copy(place);
    }
}
