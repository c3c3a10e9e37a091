namespace TinAndThread;

public enum MinigameActionResultType { ANIMATION, TIMELINE, SOUND, DELAY, DISAPPEAR, PLAY_FX, ANIMATOR, COLLIDER, WAIT_STATE_ANIMATOR }

public sealed class MinigameAnimationStructure
{
    public string animationName = "";
    public bool animationLoop;
}

/// <summary>What the scene answers to an interaction; each type reads its own fields.</summary>
public sealed class MinigameActionResult
{
    public MinigameActionResultType actionType;
    public string animationNodeName = "";
    public MinigameAnimationStructure startAnimation = new();
    public MinigameAnimationStructure endAnimation = new();
    public bool animationWaitEnd;
    public string timelineName = "";
    public bool needToWaitEndOfTimeline = true;
    public MenuSoundRef? soundResult;
    public float delayResult;
    public string disappearObjectName = "";
    public SkillFxWithoutTarget? effect;
    public string fxObjectPlacementName = "";
    public string animatorGameObject = "";
    public string triggerName = "";
    public string stateToWait = "";
    public string colliderGameObject = "";
    public bool enableCollider;
}
