using SkiaSharp;

namespace TinAndThread;

/// <summary>Takes all fingers at once, but shows itself only when the wait lasts.</summary>
public sealed class NetworkLoadingLayer : UiBehaviour
{
    public float defaultDelay = 0.7f, battleDelay = 1;
    bool serverLoadingRemote, serverLoadingLocal;

    public bool IsActive => Object.IsActive;
    public bool IsActivatedLocal => serverLoadingLocal;

    public static NetworkLoadingLayer Template()
    {
        var layer = Ui.For<NetworkLoadingLayer>(_ => Ui.Make(new LayerLayout(),
            [Ui.Colour(Palette.Veil.WithAlpha(120)).Fill(), Ui.Picture("transition/key", 260, 260).At(Align.Centre)],
            new Image { Colour = SKColors.Transparent, TakesFingers = true }).Fill());
        layer.ShowContent(false);
        layer.Object.IsActive = false;
        return layer;
    }

    public void ActivateLocal(bool instant) => Activate(ref serverLoadingLocal, instant);
    public void ActivateRemote() => Activate(ref serverLoadingRemote, instant: false);
    public void DesactivateLocal() => serverLoadingLocal = false;
    public void DesactivateRemote() => serverLoadingRemote = false;

    protected override void OnEnabled() =>
        After(SceneFieldManager.GetInstance()?.CurrentSceneType == SceneType.BATTLE ? battleDelay : defaultDelay, () => ShowContent(true));

    protected override void OnDisabled() => ShowContent(false);

    protected override void OnFrame()
    {
        if (!serverLoadingLocal && !serverLoadingRemote) Object.IsActive = false;
    }

    void Activate(ref bool flag, bool instant)
    {
        flag = true;
        Object.IsActive = true;
        if (instant) ShowContent(true);
    }

    void ShowContent(bool isShown)
    {
        foreach (var part in Object.Children) part.IsActive = isShown;
    }
}
