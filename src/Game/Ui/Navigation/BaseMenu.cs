namespace TinAndThread;

/// <summary>
/// A screen that fills the window. After its creation come Init, InitHeader, and IsReadyForDisplay every frame until it answers true;
/// the fade stays closed as long. OnEnabled comes before Init, and again each time the menu is shown.
/// </summary>
public abstract class BaseMenu : NavigationLayer
{
    /// <summary>What the header shows over this menu; nothing hides the header.</summary>
    public List<HeaderParam> headers = [];

    /// <summary>The menu stays inactive until the fade opens.</summary>
    public bool disableDuringLoading = true;
    public MusicEnum musicConfig = MusicEnum.NONE;
    public bool allowDLCUpdateCheck;

    /// <summary>Text key of the header's title; empty leaves the title as it was.</summary>
    public string title = "";
    public bool canBack = true;
    protected Header? headerInstance;

    public List<HeaderParam> Headers => headers;
    public virtual bool CanInteract => true;

    /// <summary>False while the menu still loads what it shows.</summary>
    public virtual bool IsReadyForDisplay => true;

    /// <summary>True while nothing may come between the player and what the menu is doing.</summary>
    public virtual bool AreActionsLocked => false;
    public virtual bool CanOpenHeaderPopup => true;

    /// <summary>How far from the middle notices appear, where something stands there that they would hide.</summary>
    public virtual float NoticeShift => 0;

    /// <summary>What notices stand above rather than on; none when they may appear where they always do.</summary>
    public virtual RectTransform? ReadBelowNotices => null;

    public override void TryForceDelete(bool autoFadeOut = true)
    {
        var scenes = SceneFieldManager.GetInstance()!;
        scenes.CurrentMenu = MenuManager.GetInstance()!.PopMenu(autoFadeOut, needTransition: true);
        scenes.ForceRemoveNavigationData();
    }

    protected override void OnEnabled()
    {
        if (allowDLCUpdateCheck) DLCManager.GetInstance()?.HasPendingDLCRevisionUpdate();
    }

    /// <summary>Also when the menu comes to the top again: the header and the music are its own then.</summary>
    public virtual void InitHeader()
    {
        headerInstance = Header.GetInstance();
        Refresh();
        SoundManager.GetInstance()?.PlayMusic(GameManager.GetMusicConfig(musicConfig));
        if (title != "") headerInstance?.SetTitle(title);
    }

    public virtual void Back()
    {
        if (!canBack) return;
        SoundManager.GetInstance()?.PlayGenericButtonSound(GenericButtonSfxEnum.Close);
        SceneFieldManager.GetInstance()!.NavigationGoBack();
    }

    public virtual void OnReturnButton() => Back();

    protected virtual void AddHeaderComponents(IReadOnlyList<HeaderParam> headerParams)
    {
        foreach (var param in headerParams) AddHeaderComponent(param);
        headerInstance?.Show();
    }

    protected virtual void AddHeaderComponent(HeaderParam headerParam) => headerInstance?.AddComponent(headerParam);
    public virtual T? GetHeaderComponent<T>() where T : class => headerInstance?.FindActiveHeaderComponent<T>();

    /// <summary>Right before the menu is destroyed, behind the closed fade.</summary>
    public virtual void BeforeDestroyed() { }

    /// <summary>Whether the header's counters count up to their new values on this screen.</summary>
    public virtual bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup) => false;
    public virtual void OnHeaderShopButton() { }

    public void BasicOpen(ScreenType screen) => MenuLoader.BasicMenuOpen(screen);
    public void SetHeaderInteractable(bool isInteractable) => headerInstance?.SetButtonsInteractable(isInteractable);
    public bool IsDisabledDuringLoading() => disableDuringLoading;

    protected void Refresh() => ShowHeaders(headers);

    /// <summary>Its own parts, or others for a popup that needs them.</summary>
    public void ShowHeaders(List<HeaderParam> shown)
    {
        if (headerInstance is null) return;
        headerInstance.Clear();
        headerInstance.Object.IsActive = shown.Count > 0;
        AddHeaderComponents(shown);
    }
}
