using System.Collections;

namespace TinAndThread;

public sealed partial class DLCManager
{
    /// <summary>Less free space than this is never enough.</summary>
    const long SmallestSpace = 1 << 20;

    /// <summary>Smaller steps of the progress are not worth an event.</summary>
    const float SmallestProgress = 0.001f;

    /// <summary>The tag group under way.</summary>
    public string currentTag = "";
    public long currentStepDownloadSize, currentStepAlreadyDownloadedSize;

    ContentDownload? download;
    bool isDownloading, preventPopupDisplay;
    long totalDownloadSize, alreadyDownloadedSize;
    float currentStepDownloadPercentCompleted;

    public bool IsDownloading() => isDownloading;
    public float GetDownloadPercentage() => currentStepDownloadPercentCompleted;
    public long GetTotalDownloadSize() => totalDownloadSize;
    public long GetAlreadyDownloadedSize() => alreadyDownloadedSize + currentStepAlreadyDownloadedSize;
    public long GetCurrentDownloadSize() => currentStepDownloadSize;
    public long GetCurrentDownloadedSize() => currentStepAlreadyDownloadedSize;

    /// <summary>While set, messages wait.</summary>
    public void PreventPopupDisplay(bool prevent) => preventPopupDisplay = prevent;

    public static long GetFreeCacheSpace() => GetInstance() is { } manager ? manager.FreeSpace() : -1;

    /// <summary>A first run takes group after group; later ones take the first group and then everything.</summary>
    IEnumerator DownloadAll(bool useTagOrder)
    {
        yield return null;
        OnDlcUpdateStartPreparation?.Invoke();
        World.Current.ReportLowMemory();
        DestroyAllAtlases();
        downloadedTags.Clear();
        finishedWithErrors = false;
        (alreadyDownloadedSize, totalDownloadSize) = (0, Loader.MissingSize(All));
        yield return null;
        OnDlcUpdateStart?.Invoke();
        yield return CheckFreeDownloadSpace(totalDownloadSize);
        if (!finishedWithErrors)
        {
            Host.Report(DlcReport.LoadBegan);
            isDownloading = true;
            foreach (var group in useTagOrder ? downloadTagOrder : [downloadTagOrder[0], All])
            {
                yield return DownloadTag(group);
                if (finishedWithErrors && useTagOrder) break;
            }
            isDownloading = false;
        }
        if (finishedWithErrors)
        {
            DisableLoadingOverlay();
            preventPopupDisplay = false;
            Host.ReturnToStart();
            yield break;
        }
        Host.Report(DlcReport.LoadCompleted);
        Host.Report(DlcReport.Succeeded);
    }

    IEnumerator DownloadTag(string group)
    {
        var tags = group.Split(',');
        currentTag = group;
        currentStepDownloadSize = Loader.MissingSize(tags);
        (currentStepDownloadPercentCompleted, currentStepAlreadyDownloadedSize, finishedWithErrors) = (0, 0, false);
        if (currentStepDownloadSize > 0) yield return CheckFreeDownloadSpace(totalDownloadSize - alreadyDownloadedSize);
        while (!finishedWithErrors && Loader.MissingSize(tags) > 0)
        {
            var before = currentStepDownloadSize - Loader.MissingSize(tags);
            download = Loader.Download(tags);
            while (!download.IsDone)
            {
                ShowProgress(before + download.Received);
                yield return null;
            }
            if (download.Fault is { } fault) yield return AskToRetry(fault);
            else ShowProgress(currentStepDownloadSize);
        }
        download = null;
        if (finishedWithErrors) yield break;
        Loader.Mount();
        if (Host.IsAccountLoaded) DisableLoadingOverlay();
        alreadyDownloadedSize += currentStepDownloadSize;
        currentStepAlreadyDownloadedSize = 0;
        downloadedTags.AddRange(tags.Except(downloadedTags));
        OnDlcStepDownloadCompleted?.Invoke();
    }

    void ShowProgress(long received)
    {
        var percent = (float)((double)received / currentStepDownloadSize);
        if (percent - currentStepDownloadPercentCompleted < SmallestProgress) return;
        currentStepDownloadPercentCompleted = percent;
        currentStepAlreadyDownloadedSize = received;
        OnDlcUpdatePercentChange?.Invoke(percent);
    }

    /// <summary>Closing the message without a choice tries again too.</summary>
    IEnumerator AskToRetry(Exception fault)
    {
        Log.Error($"DLC download error: {fault.Message}");
        bool? again = null;
        var (title, text) = IsDiskFull(fault)
            ? ("DLC_POPUP_TITLE", SpaceText(Loader.MissingSize(All)))
            : ("DLC_NETWORK_ERROR_TITLE", "DLC_NETWORK_ERROR_TEXT");
        yield return Wait.While(() => preventPopupDisplay);
        var showedLoading = displayLoading;
        DisableLoadingOverlay();
        Host.Open(new DlcPopup(title, text) { Retry = () => again = true, Closed = () => again = true, Cancel = () => again = false });
        yield return Wait.Until(() => again is not null);
        if (again == false) finishedWithErrors = true;
        else if (showedLoading) ShowLoading(instantly: true);
    }

    IEnumerator CheckFreeDownloadSpace(long requiredSpace)
    {
        requiredSpace = Math.Max(requiredSpace, SmallestSpace);
        var free = FreeSpace();
        if (requiredSpace < free) yield break;
        yield return Wait.While(() => preventPopupDisplay);
        DisableLoadingOverlay();
        while (true)
        {
            bool? isSeen = null;
            Host.Open(new DlcPopup("DLC_POPUP_TITLE", SpaceText(requiredSpace - free)) { Ok = () => isSeen = true, Closed = () => isSeen = false });
            yield return Wait.Until(() => isSeen is not null);
            if (isSeen == true) break;
            yield return Wait.Seconds(1);
        }
        finishedWithErrors = true;
    }

    long FreeSpace()
    {
        _ = Loader;
        Directory.CreateDirectory(cacheFolder!);
        return measureFreeSpace(cacheFolder!);
    }

    static string SpaceText(long missing) =>
        TextProvider.GetText("DLC_FREE_SPACE_ERROR_MESSAGE", Math.Max(1, missing / Mebibyte).ToString("n3", TextProvider.NumberFormat));

    static bool IsDiskFull(Exception fault)
    {
        const int Unix = 28, Windows = 112;
        return fault is IOException && (fault.HResult & 0xFFFF) is Unix or Windows;
    }
}
