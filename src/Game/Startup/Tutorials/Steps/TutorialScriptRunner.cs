using System.Numerics;

namespace TinAndThread;

/// <summary>Something on a screen that a lesson may set off.</summary>
public class TutorialScriptHolder : Component
{
    public Action? changes;

    /// <summary>Seconds that it takes.</summary>
    public virtual float TimeToWait() => 0;
}

/// <summary>Lets a thing grow.</summary>
public sealed class TutorialScriptHolderScaling : TutorialScriptHolder
{
    public float fromScale, toScale = 1, timeToScale = 0.4f;
    public Easing easeCurve = Easing.Linear;

    public override float TimeToWait() => timeToScale;

    public void Scale(Transform? target)
    {
        if (target is not null) Tween.Value(fromScale, toScale, timeToScale, scale => target.Scale = new Vector2(scale)).Ease(easeCurve).Of(target.Object);
    }
}

/// <summary>Sets off what the named things hold, and waits for the longest of them.</summary>
public sealed class TutorialScriptRunner : TutorialStepRunner
{
    public override void Start(TutorialStepData stepData)
    {
        base.Start(stepData);
        TutorialScriptHolder[] holders = [.. ((TutorialScriptStepData)stepData).uiNames.Select(World.Current.Scenes.Find).Select(thing => thing?.Get<TutorialScriptHolder>()).OfType<TutorialScriptHolder>()];
        if (holders.Length == 0)
        {
            GiveUp("nothing on the screen has a script.");
            return;
        }
        PopupManager.BlockInputs(true);
        foreach (var holder in holders) holder.changes?.Invoke();
        TutorialStepHelper.GetInstance()!.EndDelay(holders.Max(holder => holder.TimeToWait()));
    }

    public override void End()
    {
        PopupManager.BlockInputs(false);
        base.End();
    }
}
