namespace TinAndThread;

/// <summary>Tells how many things wait behind a button; not there when there are none.</summary>
public class Badge : Component
{
    static readonly Piece round = new("ui/badge", 0, (10, 5, 10, 15));

    public Label? notificationText;

    /// <summary>More is shown as this number and a plus.</summary>
    public int maxValue = 9;
    public Image? image;

    public Image? BadgeImage => image ??= Get<Image>();

    public void UpdateText(int value)
    {
        var isShown = value > 0;
        if (BadgeImage is { } back) back.IsEnabled = isShown;
        foreach (var part in Object.Children) part.IsActive = isShown;
        if (isShown && notificationText is not null) notificationText.Text = value > maxValue ? $"{maxValue}+" : $"{value}";
    }

    /// <summary>For the corner of a button: <c>Badge.Count(new ButtonBadge {...}).At(Align.TopRight, 10, -10)</c></summary>
    public static T Count<T>(T badge, float size = 40) where T : Badge
    {
        var text = Ui.Text("", Style.Label.Sized(size * 0.6f)).Aligned(Align.Centre).Shrinks(14).Fill((3, 0, 3, 2));
        var image = Ui.Piece(round with { Picture = "ui/badge-count" }).Size(size, size);
        image.Object.Add(text.Object);
        (badge.notificationText, badge.image) = (text, image);
        image.Object.Add(badge);
        badge.UpdateText(0);
        return badge;
    }

    /// <summary>A mark without a number: news in red, something to upgrade in green.</summary>
    public static Image Mark(float size = 40, bool isUpgrade = false) => Ui.Piece(isUpgrade ? round with { Picture = "ui/badge-upgrade" } : round).Size(size, size);
}
