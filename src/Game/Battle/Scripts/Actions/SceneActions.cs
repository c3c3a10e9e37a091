/*
 * Steps that show something: a conversation, an animation of the scene, an arrow, a message, the
 * divine aura or feedback effects. Only the dialog keeps the script waiting, until its callback
 * reports the end; the others do their work in Start and are over at once. The background
 * animation also remembers what its figure was doing, so that Restart can put it back.
 */
namespace TinAndThread;

/// <summary>The battle waits for the end of a conversation.</summary>
public sealed class BattleScriptActionDialog : BattlePreventAutoAction
{
    DialogSequence? dialogSequence;

    public override void Init(BattleScriptActionData data)
    {
        base.Init(data);
        dialogSequence = data.dialogSequence;
    }

    public override void Start()
    {
        if (dialogSequence is null)
        {
            Log.Error("BattleScriptActionDialog: no dialog set.");
            return;
        }
        // Where no dialog can open, nobody would ever end it.
        if (PopupManager.GetInstance() is not { } popups) return;
        // Begin comes before the launch, because End does nothing while the step is not running: a
        // dialog that reported its end at once would otherwise leave the script waiting.
        Begin();
        popups.LaunchDialog(dialogSequence, (line, lines, status) =>
        {
            if (status == DialogStatus.NO_LINE_STARTED || status == DialogStatus.LINE_ENDED && line == lines) End();
        });
    }

    public override void Restart()
    {
        // The dialog is cleared only if this step is still waiting for it, and before
        // base.Restart, which resets isRunning.
        if (isRunning) PopupManager.GetInstance()?.CurrentDialogRunner.OrNull()?.Clear();
        base.Restart();
    }
}

public sealed class BattleScriptActionPlayBackgroundAnimation : BattleScriptAction
{
    string nodeName = "", animationName = "";
    bool loop;
    /// <summary>
    /// Found in Start and kept for Restart, which checks that it still exists before touching it.
    /// </summary>
    Figure? figure;
    (Clip? Motion, string Waiting)? before;

    public override void Init(BattleScriptActionData data) => (nodeName, animationName, loop) = (data.nodeName, data.animationName, data.animationLoop);

    public override void Start()
    {
        var node = World.Current.Scenes.Find(nodeName);
        figure = node?.GetInChildren<Figure>();
        if (node is null) Log.Error($"BattleScriptActionPlayBackgroundAnimation - Node {nodeName} not found.");
        else if (figure is null) Log.Error($"BattleScriptActionPlayBackgroundAnimation - Node {nodeName} has no animation.");
        else
        {
            // Only the first state since the last Restart is kept, so that a further Start could
            // not replace it with the script's own animation. A clip that is not playing is stored
            // as null and is not played again later.
            before ??= (figure.Motion.IsPlaying ? figure.Motion.Clip : null, figure.Waiting);
            // A looping animation becomes the one the figure waits with. One that plays once is
            // started directly, with the waiting name emptied.
            figure.Waiting = loop ? animationName : "";
            if (!loop) figure.Play(animationName);
        }
    }

    public override void Restart()
    {
        base.Restart();
        if (before is var (motion, waiting) && figure.OrNull() is { } shown)
        {
            // The motion is reset first, then the waiting name is put back, and the old clip is
            // played last so that the reset does not stop it.
            shown.ResetMotion();
            shown.Waiting = waiting;
            if (motion is not null) shown.Play(motion);
        }
        before = null;
    }
}

/// <summary>Points at a button or a unit; a second time it takes the arrow away.</summary>
public sealed class BattleScriptActionShowTutorialArrow : BattleScriptAction
{
    string nodeName = "";
    TransformLite? transform;
    ArrowTargetType targetType;
    UnitTeam targetUnitTeam;
    /// <summary>
    /// Counted from 1, as the record gives it; -1 means that there is no usable unit.
    /// </summary>
    int unitIndex = -1;

    public override void Init(BattleScriptActionData data)
    {
        (nodeName, transform, targetType, targetUnitTeam) = (data.nodeName, data.transform, data.tutorialArrowTargetType, data.tutorialArrowUnitTeam);
        if (targetType != ArrowTargetType.Unit) return;
        // For a unit the record's node name is its number. A "3" turns nodeName into the team's
        // name followed by "_3", so that arrows on both sides have different names.
        if (int.TryParse(data.nodeName, out unitIndex)) nodeName = $"{targetUnitTeam}_{unitIndex}";
        else
        {
            // TryParse leaves 0 on failure, which would pass the check for a negative index in
            // Start.
            unitIndex = -1;
            Log.Error("Wrong unit index");
        }
    }

    public override void Start()
    {
        if (Battle is not { } battle || battle.TryRemovingTutorialArrow(nodeName)) return;
        // The battle counts units from 0, so unit 3 is asked for as 2. This comes after the
        // removal above, so the arrow of a unit that has died can still be taken away.
        if (targetType == ArrowTargetType.Unit && (unitIndex < 0 || !battle.IsUnitAlive((int)targetUnitTeam, unitIndex - 1))) return;
        battle.DisplayTutorialArrow(nodeName, transform, targetType);
    }
}

public sealed class BattleScriptActionNotifyUser : BattleScriptAction
{
    string messageToDisplay = "";

    public override void Init(BattleScriptActionData data) => messageToDisplay = data.messageToShow;
    public override void Start() => PopupManager.NotifyUserLoca(messageToDisplay);
}

public sealed class BattleScriptActionStateDivineAura : BattleScriptAction
{
    DivineAuraState state = DivineAuraState.HIDDEN;

    public override void Init(BattleScriptActionData data) => state = data.divineAuraState;
    public override void Start() => Battle?.ChangeStateDivineAura(state);
}

/// <summary>Plays every feedback player of the scene whose object has that name.</summary>
public sealed class BattleScriptActionPlayFeedback : BattleScriptAction
{
    string feedback = "";

    public override void Init(BattleScriptActionData data) => feedback = data.feedbackString;

    public override void Start()
    {
        foreach (var player in World.Current.Scenes.All<FeedbackPlayer>().Where(player => player.Object.Name == feedback)) player.Play();
        Log.Info($"Battle feedback: {feedback}");
    }
}
