/*
 * Describes one game for the portal: its texts, its pictures with their colours, and whether it
 * can be launched. The banner and the icon stand in for each other, so a record may name just one
 * of them.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>
/// Top is the zero value, so a record that sets no placement gets it; another member put first
/// would change that.
/// </summary>
public enum PortalLogoPlacement { Top, Middle, Bottom }

/// <summary>A game that the portal presents.</summary>
public sealed class GamePortalData : DataAsset
{
    public string gameName = "";
    public string keyWords = "";
    public string ageLimit = "";
    public string synopsis = "";
    public PictureReference? principalFeatureBanner;
    public PictureReference? banner;
    public PictureReference? icon;
    public PictureReference? logo;
    public SKColor logoColor = SKColors.White;
    public PictureReference? thumbnailLogoBackgoundSprite;
    public SKColor thumbnailLogoBackgoundColor = SKColors.White;
    public PictureReference? featureLogoBackgoundSprite;
    public SKColor featureLogoBackgoundColor = SKColors.White;
    public bool displayLogo = true;
    public PortalLogoPlacement logoPlacement;
    public PictureReference[] refImages = [];
    /// <summary>
    /// Two games may list each other, so code that follows these links from game to game can't
    /// count on reaching an end.
    /// </summary>
    public List<GamePortalData> similarGames = [];
    public bool gameCanBeLaunch;

    public string GameName => gameName;
    public string Keywords => keyWords;
    public string AgeLimit => ageLimit;
    public string Synopsis => synopsis;
    public PictureReference? GamePrincipalFeatureBanner => banner ?? icon ?? principalFeatureBanner;
    /// <summary>
    /// Null only when both pictures are missing.
    /// </summary>
    public PictureReference? GameBanner => banner ?? icon;
    /// <summary>
    /// The reverse order of GameBanner: with only a banner set, both return that banner.
    /// </summary>
    public PictureReference? GameIcon => icon ?? banner;
    public PictureReference? GameLogo => logo;
    public SKColor LogoColor => logoColor;
    public PictureReference? ThumbnailLogoBackgoundSprite => thumbnailLogoBackgoundSprite;
    public SKColor ThumbnailLogoBackgoundColor => thumbnailLogoBackgoundColor;
    public PictureReference? FeatureLogoBackgoundSprite => featureLogoBackgoundSprite;
    public SKColor FeatureLogoBackgoundColor => featureLogoBackgoundColor;
    public bool DisplayLogo => displayLogo;
    public PortalLogoPlacement LogoPlacement => logoPlacement;
    public PictureReference[] GameRefImages => refImages;
    public List<GamePortalData> SimilarGames => similarGames;
    public bool GameCanBeLaunch => gameCanBeLaunch;
}
