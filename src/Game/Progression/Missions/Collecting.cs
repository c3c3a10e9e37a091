using System.Collections;

namespace TinAndThread;

/// <summary>
/// Something is being collected: the player has it already, the screen still shows how it comes. Whoever goes back meanwhile sees the end at once.
/// </summary>
public sealed class Collecting(Component mono)
{
    Routine? anim;
    Action? onEndCollect;

    /// <summary>Until it is over, nothing more is collected.</summary>
    public bool busy;

    /// <summary>Nothing was taken, so the next tap may try again.</summary>
    public void OnFailed()
    {
        busy = false;
        PopupManager.NotifyUserLoca("MISSION_COLLECT_FAILED");
    }

    public void EndAfter(float seconds, Action end)
    {
        onEndCollect = end;
        anim = mono.After(seconds, End);
    }

    /// <summary>Shows the end at once, if there is one to come.</summary>
    public void End()
    {
        anim?.Stop();
        var end = onEndCollect;
        (anim, onEndCollect) = (null, null);
        end?.Invoke();
    }

    /// <summary>Leaving the page stops what it shows. Back on it, the end follows as soon as the curtain is open.</summary>
    public void Resume()
    {
        if (onEndCollect is not null) mono.StartRoutine(EndWhenVisible());
    }

    IEnumerator EndWhenVisible()
    {
        while (SceneFieldManager.GetInstance()!.IsFadingInOrActive) yield return null;
        End();
    }

    /// <summary>True when the end is a page of its own: after a popup the screen goes back, and a new toy is welcomed first.</summary>
    public bool Back(Action back)
    {
        if (onEndCollect is null) return false;
        var scenes = SceneFieldManager.GetInstance()!;
        var page = scenes.CurrentNavigationData!;
        End();
        MenuManager.GetInstance()?.ActivePopup?.AddOnPostCloseCallback(() =>
        {
            if (scenes.CurrentNavigationData?.screenType == ScreenType.MISSIONS) back();
        });
        return !scenes.IsNavigationdDataLast(page);
    }
}
