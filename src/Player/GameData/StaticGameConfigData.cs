namespace TinAndThread;

/// <summary>Settings of the build, there before any content is.</summary>
public sealed class StaticGameConfigData : DataAsset
{
    public string appId = "100000";
    public string gameCode = "GAME";
    public string serverPrefix = "/game";

    /// <summary>Where players may write to; empty for nowhere.</summary>
    public string contactMail = "";

    /// <summary>Where the full texts stand, for editions that publish them.</summary>
    public string termsOfUseUrl = "", policyUrl = "";

    public LocaSettings defaultLoca = new();
    public List<CategoryPortalData> categoryPortalDatas = [];
    public GamePortalData? portalData;
    public AssetReference? defaultAudioMixer;
    public AssetReference? audioMixerReference;
    public MusicConfig? startMusic;

    /// <summary>By <see cref="MusicEnum"/>.</summary>
    public MusicConfigAssetReference?[] musicConfigs = new MusicConfigAssetReference?[8];

    /// <summary>By <see cref="BattleModeEnum"/>.</summary>
    public MenuSound?[] jingleVictory = new MenuSound?[8];
    public MenuSound?[] jingleDefeat = new MenuSound?[8];

    /// <summary>All units wear one look in battle.</summary>
    public bool useGenericUnitPrefab;
    public UnitVisualConfigAssetReference? genericUnitVisualConfig;

    static readonly GameLocal<StaticGameConfigData?> loaded = new(() => null);

    /// <summary>The settings loaded last.</summary>
    public static StaticGameConfigData? Current => World.IsRunning ? loaded.Value : null;

    public static string AppId => loaded.Value?.appId ?? "";
    public static string ServerPrefix => loaded.Value?.serverPrefix ?? "";
    public static string GameCode => loaded.Value?.gameCode ?? "";

    public AssetReference? DefaultAudioMixer => defaultAudioMixer;
    public AssetReference? AudioMixerReference => audioMixerReference;
    public MusicConfigAssetReference?[] MusicConfigs => musicConfigs;
    public MenuSound?[] JingleVictory => jingleVictory;
    public MenuSound?[] JingleDefeat => jingleDefeat;
    public MusicConfig? StartMusic => startMusic;
    public LocaSettings DefaultLoca => defaultLoca;
    public GamePortalData? PortalData => portalData;
    public List<CategoryPortalData> CategoryPortalDatas => categoryPortalDatas;
    public bool UseGenericUnitPrefab => useGenericUnitPrefab;
    public UnitVisualConfigAssetReference? GenericUnitVisualConfig => genericUnitVisualConfig;

    /// <summary>Code without a reference to the settings reads the three names from the ones loaded last.</summary>
    protected override void OnLoaded()
    {
        if (World.IsRunning) loaded.Value = this;
    }
}
