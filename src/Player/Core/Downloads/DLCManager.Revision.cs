namespace TinAndThread;

public sealed partial class DLCManager
{
    /// <summary>Stands in the catalog for the address of the content server.</summary>
    public const string PlaceholderServer = "https://content.invalid";
    const string CatalogLocation = PlaceholderServer + "/Android/catalog_main.json";

    /// <summary>Bundles shipped with the program, each as "/" and its file name.</summary>
    public string[] localbundles = [];

    string dlcRevisionTagFull = "", dlcRevisionTag = "", dlcGenModeFlag = "", dlcNextRevisionTag = "";

    string Server => dlcServerUrl.TrimEnd('/');

    /// <summary>With a revision the game must know what belongs to it; otherwise it plays on with what it has.</summary>
    bool MustHaveCatalog => dlcRevisionTag != "" && dlcRevisionTag != Versioning.GetBuildCommitHash();

    /// <summary>A mode letter, a separator and the name of the revision. The next update check takes it.</summary>
    public void SetDLCActiveDataRevision(string activeDataRevision)
    {
        dlcNextRevisionTag = activeDataRevision;
        Log.Info($"dlcNextRevisionTag set to {activeDataRevision}");
    }

    /// <summary>Finds the revision for this build among those that the back end names: the exact version goes first.</summary>
    public void GetActiveRevisionFromAppEnvInfo(IReadOnlyDictionary<string, string>? dlcTags, string dlcTag)
    {
        var (platform, version, shortVersion) = (Versioning.GetPlatform(), Versioning.GetGameVersion(), Versioning.GetGameVersionWithoutPatch());
        string[] keys = [$"{platform}-{version}", version, $"{platform}-{shortVersion}", shortVersion];
        var revision = keys.Select(key => dlcTags?.GetValueOrDefault(key)).FirstOrDefault(found => !string.IsNullOrEmpty(found));
        revision ??= dlcTag.Length > 5 ? dlcTag : null;
        if (revision is not null) SetDLCActiveDataRevision(revision);
    }

    /// <summary>When newer content waits, tells the player, who then goes back to the start for it.</summary>
    public bool HasPendingDLCRevisionUpdate()
    {
        if (!Host.MayInterrupt || dlcNextRevisionTag == "" || dlcNextRevisionTag == dlcRevisionTagFull) return false;
        // A page asks several times while it opens.
        if (!Host.IsAsking) Host.Open(new DlcPopup("DLC_UPDATE_TITLE", "DLC_UPDATE_TEXT") { Ok = Host.ReturnToStart });
        return true;
    }

    /// <summary>Turns a location of the catalog into an address on the content server. What the program brings along stays where it is.</summary>
    public string UpdateDlcURL(string location)
    {
        var isOnServer = location.StartsWith(PlaceholderServer + "/", StringComparison.Ordinal);
        if (dlcRevisionTag != "" && isOnServer && location.Contains("/catalog")) return AddressOfCatalog(location[PlaceholderServer.Length..]);
        if (dlcRevisionTag != "" && !isOnServer && location.EndsWith(".bundle") && !location.EndsWith("catalog.bundle")) return AddressOfBundle(location);
        return isOnServer ? Server + location[PlaceholderServer.Length..] : location;
    }

    /// <summary>Each revision has its own: "/Android/catalog_main.json" is at "/m/Android/catalog_REVISION.json".</summary>
    string AddressOfCatalog(string path)
    {
        var mode = path.Contains(dlcGenModeFlag + "/") ? "" : dlcGenModeFlag;
        return $"{Server}{mode}{path[..path.LastIndexOf('/')]}/catalog_{dlcRevisionTag}{path[path.LastIndexOf('.')..]}";
    }

    string AddressOfBundle(string location)
    {
        var file = "/" + location[(location.LastIndexOfAny(['/', '\\']) + 1)..];
        return localbundles.Contains(file) ? location : $"{Server}{dlcGenModeFlag}/Android{file}";
    }

    void TakeNextRevision()
    {
        if (dlcNextRevisionTag.Length < 3) return;
        dlcRevisionTagFull = dlcNextRevisionTag;
        dlcGenModeFlag = "/" + dlcNextRevisionTag[0];
        dlcRevisionTag = dlcNextRevisionTag[2..];
        dlcNextRevisionTag = "";
        Log.Info($"dlcNextRevisionTag set. New dlcRevisionTag: {dlcRevisionTag}");
    }
}
