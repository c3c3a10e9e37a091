/*
 * Common base of the unit cards and icons. InitBase takes the player's own record of a unit, the
 * general data or neither, and fills picture, frame, class, trait, power and stars from them; the
 * parts that a look leaves null are skipped. Subclasses call it first and then choose a state from
 * the config, data and utils that it leaves behind.
 */
namespace TinAndThread;

/// <summary>Shows a unit in a menu: one that the player owns, one that he may get, or an empty place.</summary>
public abstract class UIUnit : Component
{
    public required Image frame;

    /// <summary>By <see cref="Rarity"/>: rarity shows in the shape, not only in the colour.</summary>
    public Piece[] frameRarity = [.. Enum.GetNames<Rarity>().Select(name => Kit.Frame(name.ToLowerInvariant()))];
    public required LoadedImage icon;
    public ModifiedStat? power;
    public OpacityFadeIn? opacity;
    public MultiStateUI? multiState;
    public UIStarStat? stars;
    public LoadedImage? classIcon, traitIcon;
    public Label? traitText;
    protected PlayableUnitConfig? config;
    protected PlayableUnitData? data;
    /// <summary>
    /// Null only when InitBase got neither a config nor data, so subclasses can take null for an
    /// empty place.
    /// </summary>
    protected UnitItemUtils? utils;
    Action? onClick;

    public int LinkedLvl { get; set; }
    public PlayableUnitConfig? UnitConfig => config;
    public PlayableUnitData? UnitData => data;
    public bool IsLoaded => icon.IsLoaded;

    public void OnClick() => onClick?.Invoke();

    public virtual void Show(bool fade)
    {
        if (fade) opacity?.StartFade();
    }

    public void InitBase(PlayableUnitConfig? unitConfig, PlayableUnitData? unitData, Action? onClick)
    {
        (config, data, this.onClick) = (unitConfig, unitData, onClick);
        icon.Object.IsActive = unitData is not null;
        icon.LoadIcon(unitData?.MenuIcon, null, unitData?.menuIconOffset, unitData?.menuIconScale);
        utils = unitData is null && unitConfig is null ? null : new UnitItemUtils(unitData, unitConfig);
        // An empty place keeps the frame and icons of the unit before; only the main icon is
        // switched off above.
        if (unitData is not null)
        {
            frame.Piece = frameRarity[(int)unitData.rarity];
            classIcon?.LoadIcon(GameDataManager.Current?.GetClassIcon(unitData.classMask));
            traitIcon?.LoadIcon(GameDataManager.Current?.GetTraitIcon(unitData.traitMask));
        }
        if (traitText is not null) traitText.Text = unitData is null ? "" : GameDataManager.Current?.GetTraitNameLoca(unitData.traitMask) ?? "";
        ShowPower();
        if (stars is null) return;
        // Stars belong to units with a config. For others the row is hidden and not built.
        stars.Object.IsActive = unitConfig is not null;
        if (unitConfig is null) return;
        stars.Init();
        stars.SetStarLevel(utils!.Stars);
    }

    /// <summary>
    /// Also called by subclasses when the unit changes, so it reads only the stored config.
    /// </summary>
    protected void ShowPower()
    {
        if (power is null) return;
        if (config is not null) power.SetState(LevelState);
        power.Text = config is null ? "" : TextProvider.BigNumbers(config.GetPower());
    }

    protected ModifiedStat.Type LevelState => config?.IsLinkedLvl == true ? ModifiedStat.Type.LINKED_LVL : ModifiedStat.Type.BASIC;
}
