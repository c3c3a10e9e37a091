using SkiaSharp;

namespace TinAndThread;

/// <summary>How many shards of a unit there are, and how many it takes.</summary>
public sealed class ShardCount : Component
{
    public SKColor basicColor = SKColors.White, upgradeColor = SKColors.White;

    /// <summary>Takes the colour too.</summary>
    public Image? outline;
    public required LoadedImage icon;
    public required Label count;
    ProgressBar? bar;

    /// <summary>On the shelf's edge: the bar is green when there are enough.</summary>
    public static ShardCount Bar(float width)
    {
        var icon = LoadedImage.Icon(46, 46);
        var bar = Ui.Bar("orange", 0, "").Width(width);
        var full = Ui.Piece(Kit.Bar("green")).Fill();
        bar.Object.Add(full.Object, at: 1);
        return Ui.Row(-14, icon, bar).With(new ShardCount { icon = icon, count = bar.Label!, bar = bar, full = full });
    }

    Image? full;

    public void Init(PictureReference? asset, string text, bool upgrade)
    {
        icon.LoadIcon(asset);
        count.Text = text;
        count.Colour = upgrade ? upgradeColor : basicColor;
        if (outline is not null) outline.Colour = count.Colour;
        if (full is not null) full.Object.IsActive = upgrade;
    }

    public void Init(PictureReference? asset, UnitItemUtils status)
    {
        Init(asset, status.ShardCountText, status.UpgradeAvailable);
        if (bar is not null) bar.Value = status.MaxedOut || status.ShardsRequired < 1 ? 1 : (float)status.AvailableShards / status.ShardsRequired;
    }
}
