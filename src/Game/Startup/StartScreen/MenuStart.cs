/*
 * Enters the start screen into menu stack and history, starts its music and clears away what the
 * last game loaded. ServerListManager works beside it: it sets preventCleaningDuringNextLoad
 * before it reopens this scene, and its loading state decides whether the back key answers.
 */
using System.Collections;

namespace TinAndThread;

/// <summary>The start screen as a menu: the back key, and the way to begin anew. It is a part of its scene.</summary>
public sealed class MenuStart : BaseMenu
{
    static readonly GameLocal<bool> keepsGameData = new(() => false);

    /// <summary>Set before a return from the download page, whose data is wanted at once.</summary>
    public static bool preventCleaningDuringNextLoad { get => keepsGameData.Value; set => keepsGameData.Value = value; }

    protected override void OnStarted()
    {
        // Must be set first, as AddHistory below takes it.
        data = new NavigationLayerData(SceneType.SPLASH, ScreenType.START);
        MenuManager.GetInstance()!.RePushMenu(this);
        SceneFieldManager.GetInstance()!.AddHistory(data);
        if (StaticGameConfigData.Current?.startMusic is { } music) SoundManager.GetInstance()?.PlayMusic(music);
        // Cleaning is left out when an account is loaded or content has just been fetched for the
        // game about to begin. The flag holds for one start only.
        if (!User.GetInstance()!.IsAccountLoaded() && !preventCleaningDuringNextLoad) ForgetLastGame();
        preventCleaningDuringNextLoad = false;
        SceneFieldManager.GetInstance()!.FadeOut();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartRoutine(HideHeaders());
    }

    public override void OnReturnButton()
    {
        // Without a ServerListManager the comparison is null != true, so the quit popup is still
        // offered.
        if (ServerListManager.GetInstance()?.IsLoadingServer() != true) GameManager.GetInstance()!.ShowQuitPopupIfSupported();
    }

    public void OnResetButton() => GenericErrorPopup.Ask("LOGIN_RESET_GUEST_TITLE", "LOGIN_RESET_GUEST_TEXT", static _ => ServerListManager.GetInstance()?.ResetAccount(), loss: "BEGIN_ANEW");

    IEnumerator HideHeaders()
    {
        // The header is looked for one frame later; finding none is no error.
        yield return null;
        headerInstance = Header.GetInstance();
        if (headerInstance is not null) headerInstance.Object.IsActive = false;
    }

    static void ForgetLastGame()
    {
        AddressableAssetManager.GetInstance()?.ReleaseAllCachedUnits();
        DLCManager.GetInstance()!.DestroyAllAtlases();
        GameManager.GetInstance()!.UnloadAddressableContent();
        GameManager.GetInstance()!.ReadAhead();
        SoundManager.GetInstance()?.LoadStartingAudioMixer();
    }
}
