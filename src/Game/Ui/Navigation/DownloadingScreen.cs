using System.Globalization;

namespace TinAndThread;

/// <summary>Follows the download of content: a bar, the percentage, and how much of it has come.</summary>
public sealed class DownloadingScreen : UiBehaviour
{
    const float Megabyte = 1 << 20;

    ProgressBar loadingBar = null!;
    Label percentText = null!, hintText = null!;
    float value;
    long received, wanted;
    bool dirty;
    string startingTagsDownloaded = "";

    public static DownloadingScreen Template() => Ui.For<DownloadingScreen>(screen => Ui.Layers(
        Ui.Make(Curtain.Closed(), []).Fill(),
        Ui.Panel(Ui.Column(26,
            Ui.Row(16, Ui.Text("DOWNLOADING", Style.Title).Wide(), screen.percentText = Ui.Text("", Style.Title)),
            screen.loadingBar = Ui.Bar("blue", 0).Width(720),
            screen.hintText = Ui.Text("", Style.Note))).At(Align.Centre)).Fill());

    protected override void OnEnabled()
    {
        if (DLCManager.GetInstance() is { } content) content.OnDlcUpdatePercentChange += OnPercentChange;
    }

    protected override void OnDisabled()
    {
        if (DLCManager.GetInstance() is { } content) content.OnDlcUpdatePercentChange -= OnPercentChange;
        Report(TrackingManager.UiActionType.CLOSE);
    }

    protected override void OnStarted()
    {
        OnPercentChange(0);
        SceneFieldManager.GetInstance()?.FadeOut();
        startingTagsDownloaded = DLCManager.GetInstance()?.currentTag ?? "";
        Report(TrackingManager.UiActionType.OPEN);
    }

    void Report(TrackingManager.UiActionType action)
    {
        if (SceneFieldManager.GetInstance() is { } scenes)
            TrackingManager.TrackInteraction("Scene_DLC", action, scenes.GetStringNavigation(removeLastNav: true), startingTagsDownloaded);
    }

    /// <summary>By the next frame the step may be over, and nothing known of it.</summary>
    public void OnPercentChange(float value)
    {
        if (DLCManager.GetInstance() is { } content) (this.value, received, wanted, dirty) = (value, content.currentStepAlreadyDownloadedSize, content.currentStepDownloadSize, true);
    }

    protected override void OnFrame()
    {
        if (!dirty) return;
        dirty = false;
        loadingBar.Value = value;
        percentText.Text = TextProvider.GetText("UNIT_PERCENT", $"{(int)(value * 100)}");
        hintText.Text = string.Create(CultureInfo.CurrentCulture, $"{received / Megabyte:n1}MB / {wanted / Megabyte:n1}MB");
    }
}
