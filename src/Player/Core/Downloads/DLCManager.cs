using System.Collections;

namespace TinAndThread;

/// <summary>
/// Keeps the content up to date with a content server: looks for a new catalog, measures what is missing, downloads it tag
/// by tag and tells how far it is. Without a server everything is there from the start.
/// </summary>
public sealed partial class DLCManager : Singleton<DLCManager>
{
    const string All = "all";
    const float Mebibyte = 1 << 20;

    /// <summary>The groups in the order in which a first run needs them; an entry may join several tags with commas.</summary>
    public List<string> downloadTagOrder = ["data", All];

    /// <summary>Where the content server is; none while it names the placeholder.</summary>
    public string dlcServerUrl = PlaceholderServer + "/";

    /// <summary>Where downloads go; beside the preferences unless it is set.</summary>
    public string? cacheFolder;

    /// <summary>Free bytes at a path.</summary>
    public Func<string, long> measureFreeSpace = SafeFile.FreeSpace;

    readonly List<string> downloadedTags = [];
    ContentLoader? loader;
    bool isUpdating, isFTUEMode, finishedWithErrors, displayLoading;

    /// <summary>A server that sends nothing for so long is gone.</summary>
    public TimeSpan Patience { get => Loader.Patience; set => Loader.Patience = value; }

    public IDlcHost Host { get; set; } = new UnattendedDlcHost();

    /// <summary>A download begins: loaded content should be let go.</summary>
    public event Action? OnDlcUpdateStartPreparation;
    public event Action? OnDlcUpdateStart;
    public event Action<bool>? OnDlcUpdateEnd;
    public event Action? OnDlcStepDownloadCompleted;

    /// <summary>Progress of the current step, 0 to 1.</summary>
    public event Action<float>? OnDlcUpdatePercentChange;

    /// <summary>Single tags in the order, "all" included.</summary>
    public int TagCount => downloadTagOrder.Sum(group => group.Split(',').Length);

    /// <summary>There is something to clear.</summary>
    public bool HasDownloads => Loader.HasDownloads;

    ContentLoader Loader => loader ??= MakeLoader();

    public bool IsTagDownloaded(string tag) => downloadedTags.Contains(tag.ToLowerInvariant());

    /// <summary>Ignored while an update runs.</summary>
    public void CheckForUpdates(bool fTUEMode)
    {
        if (isUpdating)
        {
            Log.Warning("An update is already running.");
            return;
        }
        isFTUEMode = fTUEMode;
        isUpdating = true;
        StartRoutine(Update());
    }

    /// <summary>Ends an update; whoever plays without one calls it too.</summary>
    public void OnDownloadFinished(bool success)
    {
        if (success && downloadedTags.Count != TagCount)
        {
            downloadedTags.Clear();
            downloadedTags.AddRange(downloadTagOrder.SelectMany(group => group.Split(',')));
            OnDlcStepDownloadCompleted?.Invoke();
        }
        OnDlcUpdateEnd?.Invoke(success);
    }

    public void DisableLoadingOverlay()
    {
        if (!displayLoading) return;
        displayLoading = false;
        Host.HideLoading();
    }

    public void ClearCachedDownloads() => StartRoutine(ClearCachedDownloadsAsync(displayPopup: true));

    public IEnumerator ClearCachedDownloadsAsync(bool displayPopup)
    {
        if (Host.IsAccountLoaded)
        {
            Host.ReturnToStart();
            yield return null;
        }
        yield return Wait.While(() => Host.IsSceneLoading);
        Loader.Clear();
        downloadedTags.Clear();
        if (displayPopup) Host.Open(new DlcPopup("INFO_DLC_CLEAN_TITLE", "INFO_DLC_CLEAN_TEXT") { Ok = () => { } });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        downloadTagOrder = [.. downloadTagOrder.Select(group => group.ToLowerInvariant())];
        if (!downloadTagOrder.Contains(All)) downloadTagOrder.Add(All);
    }

    protected override void OnDestroyed()
    {
        download?.Cancel();
        loader?.Dispose();
    }

    IEnumerator Update()
    {
        var success = false;
        try
        {
            Log.Info("Checking for updates...");
            TakeNextRevision();
            ShowLoading(instantly: false);
            var check = Loader.HasNewCatalog();
            yield return Wait.Until(() => check.IsCompleted);
            if (check.IsFaulted && MustHaveCatalog)
            {
                Log.Error($"DLC catalog update error. {check.Exception.InnerException?.Message}");
                DisableLoadingOverlay();
                Host.Open(new DlcPopup("DLC_NETWORK_ERROR_TITLE", "DLC_NETWORK_ERROR_TEXT") { Ok = () => { } });
                yield break;
            }
            if (check is { IsCompletedSuccessfully: true, Result: true }) Loader.TakeNewCatalog();
            if (Loader.MissingSize(All) is > 0 and var size)
            {
                Host.Report(DlcReport.SizeKnown, size / Mebibyte);
                yield return DownloadAll(useTagOrder: isFTUEMode);
                success = !finishedWithErrors;
            }
            else
            {
                if (Host.IsAccountLoaded) DisableLoadingOverlay();
                success = true;
            }
        }
        finally
        {
            isUpdating = false;
            if (!IsDestroyed) OnDownloadFinished(success);
        }
    }

    ContentLoader MakeLoader()
    {
        // Not "content": clearing it must never reach the shipped folder, which lies beside the preferences of a portable game.
        cacheFolder ??= Path.Combine(World.Current.Preferences.Folder ?? Path.Combine(Path.GetTempPath(), "tin-and-thread"), "downloads");
        var hasServer = !dlcServerUrl.StartsWith(PlaceholderServer, StringComparison.Ordinal);
        return new ContentLoader(World.Current.Content, cacheFolder, hasServer ? CatalogLocation : null) { TransformLocation = UpdateDlcURL };
    }

    void ShowLoading(bool instantly)
    {
        displayLoading = true;
        Host.ShowLoading(instantly);
    }
}
