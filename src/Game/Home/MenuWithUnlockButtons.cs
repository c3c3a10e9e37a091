using System.Collections;

namespace TinAndThread;

/// <summary>A menu whose buttons open one after the other, as battles are won. Each shows once how it opens.</summary>
public abstract class MenuWithUnlockButtons : BaseMenu
{
    const int None = -1;

    public sealed class UnlockHomepageButton
    {
        /// <summary>To be won first; -1 for none.</summary>
        public int battleID = None;
        public required UiHomeButton modeButton;

        /// <summary>Not even shown with its lock.</summary>
        public bool hiddenUntilUnlocked;
    }

    /// <summary>Before this battle is won there are only the buttons that need none.</summary>
    public int modeLockedId = 5;
    public List<UnlockHomepageButton> modes = [];

    /// <summary>Something else has the player's attention.</summary>
    protected virtual bool ScreenNotReady => !SceneFieldManager.IsAtRest || AreActionsLocked || !IsReadyForDisplay || MenuManager.GetPopupInChildren<BasePopup>() is not null || !IsRunning;

    /// <summary>The battle was won just now, so that its button may show how it opens.</summary>
    protected virtual bool IsCurrentBattle(int battleId) => true;

    public int GetModeBattleId(ModeType modeType) => modes.Find(mode => mode.modeButton is UiHomeModeButton button && button.Is(modeType))?.battleID ?? None;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        var battles = UserInfo.Get()?.GetBattleHistoryManager();
        var isEarly = modeLockedId >= 0 && battles?.IsBattleFinished(modeLockedId) != true;
        List<int> shown = [.. UserHelper.GetBattleIDAnim()];
        var before = shown.Count;
        foreach (var mode in modes)
        {
            if (!isEarly && GameDataManager.Current?.GetBattleDataList().GetValueOrDefault(mode.battleID) is { } battle) Refresh(mode, battle, battles?.IsBattleFinished(mode.battleID) == true, shown);
            else mode.modeButton.Init(mode.battleID == None ? UiHomeButton.ModeState.BASIC : UiHomeButton.ModeState.HIDDEN, "");
        }
        if (shown.Count > before) UserHelper.SetBattleIDAnim([.. shown]);
    }

    /// <param name="shown">The battles whose buttons have opened before the player's eyes, or need not do so any more.</param>
    void Refresh(UnlockHomepageButton mode, BattleData battle, bool isWon, List<int> shown)
    {
        var isNew = isWon && !shown.Contains(mode.battleID);
        var opensNow = isNew && IsCurrentBattle(mode.battleID);
        if (isNew && !opensNow) shown.Add(mode.battleID);
        var state = isWon && !opensNow ? UiHomeButton.ModeState.BASIC : !isWon && mode.hiddenUntilUnlocked ? UiHomeButton.ModeState.HIDDEN : UiHomeButton.ModeState.LOCKED;
        mode.modeButton.IsOpening = opensNow;
        mode.modeButton.Init(state, battle.GetNameLoca());
        if (opensNow) StartRoutine(WaitToStartUnlockAnimation(mode));
    }

    /// <summary>Whoever goes on before it begins finds it when he comes back.</summary>
    IEnumerator WaitToStartUnlockAnimation(UnlockHomepageButton mode)
    {
        while (ScreenNotReady) yield return null;
        UserHelper.SetBattleIDAnim([.. UserHelper.GetBattleIDAnim().Union([mode.battleID])]);
        mode.modeButton.Unlock();
    }
}
