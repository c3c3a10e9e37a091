namespace TinAndThread;

/// <summary>Owns the one loading overlay, which holds the screen while something is waited for.</summary>
public sealed class NetworkHelper : Singleton<NetworkHelper>
{
    NetworkLoadingLayer? overlay;

    public static bool IsLoadingOverlayActive => GetInstance()?.overlay?.IsActive == true;

    public static void DisplayLoadingOverlay(bool display, bool instant = false)
    {
        if (GetInstance()?.overlay is not { } layer) return;
        if (display) layer.ActivateLocal(instant);
        else layer.DesactivateLocal();
    }

    protected override void OnStarted()
    {
        overlay = NetworkLoadingLayer.Template();
        World.Current.Scenes.Keep(Ui.Screen("AbovePopup", overlay).Object);
    }
}
