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

    /// <summary>What came, if there is anything to see; then it goes on.</summary>
    public static void ShowPopup(BaseLootResponse response, Action? onClose = null)
    {
        var result = new ResultRewardsData(SceneType.MENU, ScreenType.SHOP_RESULT_POPUP, response.loots, response.baseSource);
        if (result.shownLoots.Any(static loot => loot.item is not UnitItemData)) PopupManager.OpenPopup(result, betweenInit: popup => popup.AddOnPostCloseCallback(GoOn));
        else GoOn();

        void GoOn()
        {
            onClose?.Invoke();
            WelcomeToys(response);
        }
    }

    /// <summary>Some lists show in a popup what their missions gave; elsewhere it has been seen flying.</summary>
    public static void Conclude(BaseLootResponse response, bool showsPopup, Action claimed)
    {
        if (showsPopup)
        {
            ShowPopup(response, claimed);
            return;
        }
        claimed();
        WelcomeToys(response);
    }

    public static List<PlayableUnitData> ToysIn(BaseLootResponse response) =>
        [.. response.loots.Select(loot => GameDataManager.Current!.GetItemData(loot.instanceId)).OfType<UnitItemData>().Select(item => item.GetPlayableUnitData()).OfType<PlayableUnitData>()];

    /// <summary>New toys have a page of their own.</summary>
    public static void WelcomeToys(BaseLootResponse response)
    {
        if (ToysIn(response) is { Count: > 0 } toys) MenuLoader.GetInstance()!.OpenMenu(new NewUnitMenuData(toys, null), SkiaSharp.SKColors.White);
    }

    /// <summary>Shows the end at once, if there is one to come.</summary>
    public void End()
    {
        anim?.Stop();
        var end = onEndCollect;
        (anim, onEndCollect) = (null, null);
        end?.Invoke();
    }
}
