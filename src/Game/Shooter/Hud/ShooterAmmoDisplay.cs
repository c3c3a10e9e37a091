namespace TinAndThread;

/// <summary>What is in the magazine, as a number and shot by shot.</summary>
public sealed class ShooterAmmoDisplay : UiBehaviour
{
    const int Most = 12, InARow = 6;

    readonly List<Image> ammoImages = [];
    Label text = null!;
    SceneObject reloadPanel = null!, shots = null!;
    Image turning = null!;
    ProgressBar filling = null!;
    int shownAmmo = -1, shownSize;

    public static ShooterAmmoDisplay Make() => Ui.For<ShooterAmmoDisplay>(display =>
    {
        for (var i = 0; i < Most; i++) display.ammoImages.Add(Ui.Picture("shooter/bullet", 20, 30));
        var rows = Ui.Grid(InARow, new(20, 34), 0, [.. display.ammoImages.Select(static image => image.Object)]).At(Align.Right, -16);
        var reload = Ui.Column(6, display.turning = Ui.Icon("mark-refresh", 48), (display.filling = Ui.Bar("orange", 0, isThin: true)).Size(110, 18)).Stretched(false).Aligned(Align.Centre).At(Align.Right, -18);
        (display.shots, display.reloadPanel) = (rows.Object, reload.Object);
        return Ui.Piece(Kit.Slot, (display.text = Ui.Text("", Style.Hero.Sized(52))).Aligned(Align.Centre).Width(160).At(Align.Left, 10, -2), rows, reload).Size(308, 112);
    });

    /// <param name="reloaded">0 to 1 while it is being filled.</param>
    public void UpdateAmmoDisplays(int ammoInMagazine, int magazineSize, float? reloaded)
    {
        reloadPanel.IsActive = reloaded is not null;
        shots.IsActive = reloaded is null;
        if (reloaded is { } part)
        {
            filling.Value = part;
            turning.Transform.Rotation = (float)(Clock.Time % 1) * 360;
        }
        if (ammoInMagazine == shownAmmo && magazineSize == shownSize) return;
        // A shot is felt in the number too.
        if (ammoInMagazine < shownAmmo) Tween.Value(1.14f, 1, 0.12f, size => text.Rect.Scale = new(size)).Of(Object);
        (shownAmmo, shownSize) = (ammoInMagazine, magazineSize);
        var colour = ammoInMagazine < magazineSize / 4f ? "#FF8A7A" : "#FFE07A";
        text.Text = $"<color={colour}>{ammoInMagazine}</color><size=52%> / {magazineSize}</size>";
        var (places, full) = (Math.Min(Most, magazineSize), Math.Min(Most, magazineSize) * ammoInMagazine / (float)magazineSize);
        for (var i = 0; i < Most; i++)
        {
            ammoImages[i].Object.IsActive = i < places;
            ammoImages[i].OwnMaterial.Opacity = i < MathF.Ceiling(full) ? 1 : 0.25f;
        }
    }
}
