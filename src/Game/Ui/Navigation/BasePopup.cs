using System.Collections;

namespace TinAndThread;

/// <summary>A screen above the menus. It always leaves through <see cref="Close"/>.</summary>
public abstract class BasePopup : NavigationLayer
{
    /// <summary>Whoever was about to press something below sees within so many seconds what has come in between.</summary>
    const float TimeToSee = 1;

    /// <summary>The music sounds through this snapshot while the popup is open.</summary>
    public string audioFilterName = "";
    public bool isUnderHeader;
    public GenericButtonSfxEnum genericSoundOnAppear = GenericButtonSfxEnum.PopupOpening;
    public MenuSound appearSound = new();
    public bool canClickToClose = true;
    Action? onCloseCallback, onPostCloseCallback;
    bool isClosing;

    public bool IsUnderHeader => isUnderHeader;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        Unsettle();
        if (SoundManager.GetInstance() is not { } sound) return;
        if (audioFilterName != "") sound.SetPopupMusicSnapshot(audioFilterName);
        if (genericSoundOnAppear != GenericButtonSfxEnum.None) sound.PlayGenericButtonSound(genericSoundOnAppear);
        else if (appearSound.clip is not null) sound.PlayMenuSound(appearSound);
    }

    /// <summary>When the popup stands in the history and everybody knows of it.</summary>
    public virtual void SecondInit() { }

    public override void TryForceDelete(bool autoFadeOut) => Close();

    public virtual void Close()
    {
        onCloseCallback?.Invoke();
        if (isClosing || !this.Exists()) return;
        isClosing = true;
        SoundManager.GetInstance()?.PlayGenericButtonSound(GenericButtonSfxEnum.Close);
        Object.Destroy();
        MenuManager.GetInstance()?.ClosePopup(this);
        RestoreMusic();
        SceneFieldManager.GetInstance()?.NavigationPopBack(data);
        // Its fanfare answers the tap that made room for it.
        if (ScreenInterruptionManager.GetInstance()?.IsNext(ScreenInterruptionType.LEVEL_UP_POPUP) == true) SoundManager.GetInstance()?.SilenceTap();
        onPostCloseCallback?.Invoke();
    }

    /// <summary>As the popup below wants it, if there is one.</summary>
    static void RestoreMusic()
    {
        if (SoundManager.GetInstance() is not { } sound) return;
        if (MenuManager.GetInstance()?.ActivePopup is { audioFilterName: not "" } below) sound.SetPopupMusicSnapshot(below.audioFilterName);
        else sound.RestoreCurrentMusicSnapshot();
    }

    public virtual bool CanClickToClose() =>
        canClickToClose && !isClosing && SceneFieldManager.GetInstance()?.IsNavigationdDataLast(data) == true;

    public virtual void SetCanClickToClose(bool canclick) => canClickToClose = canclick;

    public virtual void OnReturnButton()
    {
        if (CanClickToClose()) Close();
    }

    /// <summary>Where something would be lost with it, a finger that slips does nothing.</summary>
    public virtual void OnTapBeside()
    {
        var cameUnasked = ScreenInterruptionManager.GetInstance()?.IsBusy == true;
        if (IsSettled && (!cameUnasked || HasStood(TimeToSee))) OnReturnButton();
    }

    /// <summary>Reports what the player did with it.</summary>
    protected void Track(TrackingManager.UiActionType action) =>
        TrackingManager.TrackPopup(data.screenType, action, SceneFieldManager.GetInstance()?.GetStringNavigation(removeLastNav: true) ?? "");

    public IEnumerator DelayedClose()
    {
        yield return null;
        Close();
    }

    public void ForceClose() => Close();
    public void AddOnCloseCallback(Action action) => onCloseCallback += action;
    public void AddOnPostCloseCallback(Action action) => onPostCloseCallback += action;
}
