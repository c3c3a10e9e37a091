/*
 * Plays the talks and films that belong to a completed battle. Plan hears of the battle, remembers
 * the fitting sequence in plannedPbe and announces it; Run starts it if the current screen suits,
 * and Play goes through its parts in order. The plan is cleared when Play has finished or on
 * Reset, not when Run finds another screen.
 */
using System.Collections;

namespace TinAndThread;

/// <summary>After some battles somebody has to say something: talks and films that play on the screen to which the player comes back, once.</summary>
public sealed class PostBattleEventManager : ScreenInterruption<PostBattleEventManager>
{
    PostBattleEventData? plannedPbe;

    public override ScreenInterruptionType Type => ScreenInterruptionType.POST_BATTLE_EVENT;

    protected override void OnStarted() => this.Hears<BattleCompletedNotification>([Notification.Type.BATTLE_COMPLETED], Plan);

    void Plan(BattleCompletedNotification won)
    {
        // The first fit wins. With battleCount 2 an entry marked onlyOnFirstClear is passed over,
        // but a later unmarked one for the same battle is still found.
        var next = GameDataManager.Current?.PostBattleEventData.GetSequences().Find(data => data.battleId == won.battleDataId && (!data.onlyOnFirstClear || won.battleCount == 1));
        if (next is null) return;
        plannedPbe = next;
        Announce();
    }

    public override void Run()
    {
        IsWaiting = false;
        // PlaysOn casts the menu to ScreenType, so both enums must agree in their numbers.
        if (plannedPbe is not { } planned || !PlaysOn(planned.eventMenu, SceneFieldManager.GetInstance()!.CurrentNavigationData!.screenType)) return;
        IsRunning = true;
        StartRoutine(Play(planned));
    }

    public override void Reset()
    {
        base.Reset();
        // A stopped Play never reaches its own clearing line, so the plan is dropped here.
        StopRoutines();
        plannedPbe = null;
    }

    /// <summary>The story is told on the home page and on its map, whichever the player sees first.</summary>
    static bool PlaysOn(PostBattleEventMenu menu, ScreenType screen) =>
        (ScreenType)menu == screen || menu == PostBattleEventMenu.HOME && screen == ScreenType.STORY_MAP;

    IEnumerator Play(PostBattleEventData planned)
    {
        foreach (var part in planned.postBattleEvents)
            yield return StartRoutine(part.eventType == PostBattleEventType.Dialog ? Talk(part.dialogSequence) : Show(part.cinematicData));
        (plannedPbe, IsRunning) = (null, false);
        // Uses the parameter, since plannedPbe is already null. The last battle needs a sequence
        // of its own, or this is never reached.
        if (planned.battleId == GameDataManager.Current?.GetRegionList(BattleModeEnum.NORMAL)?.regionList.LastOrDefault()?.EndBattleId)
            PopupManager.OpenPopup(new NavigationLayerData(SceneType.MENU, ScreenType.END_STORY_POPUP));
    }

    static IEnumerator Talk(DialogSequence? dialog)
    {
        if (dialog is null || PopupManager.GetInstance() is not { } popups)
        {
            Log.Error("Missing dialog in post battle event");
            yield break;
        }
        var isOver = false;
        popups.LaunchDialog(dialog, (line, lines, status) => isOver |= DialogRunner.IsOver(line, lines, status));
        while (!isOver && popups.Exists()) yield return null;
    }

    static IEnumerator Show(CinematicData? film)
    {
        if (film is null)
        {
            Log.Error("Missing cinematic in post battle event");
            yield break;
        }
        // The callback is set before the film starts, and the wait also lasts until the scenes are
        // at rest, so the next part doesn't begin during a change of scene.
        var config = new CinematicConfig(film);
        var isOver = false;
        config.callback += () => isOver = true;
        SceneFieldManager.GetInstance()!.StartCinematic(config);
        while (!isOver || !SceneFieldManager.IsAtRest || SceneFieldManager.IsMenuWaitingToBeReadyAndActionUnlocked()) yield return null;
    }
}
