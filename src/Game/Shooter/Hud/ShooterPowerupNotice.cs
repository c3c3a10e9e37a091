namespace TinAndThread;

/// <summary>What the squad has just got, large enough to be read in the middle of a fight.</summary>
public sealed class ShooterPowerupNotice : UiBehaviour
{
    const float Stays = 1.8f;

    Label powerupText = null!;
    Image icon = null!;
    Tween? leaving;

    public static ShooterPowerupNotice Make() => Ui.For<ShooterPowerupNotice>(notice => Ui.Piece(Kit.Ribbon("green"),
        Ui.Row(14, notice.icon = Ui.Icon("sign-plus", 64), notice.powerupText = Ui.Text("", Style.Title.Sized(38))).Pad(96, 0, 96, 12)).Height(92));

    protected override void OnCreated() => Object.IsActive = false;

    public void Launch(string powerupName, Picture? picture)
    {
        powerupText.Text = TextProvider.GetText(powerupName);
        if (picture is not null) icon.Picture = picture;
        // Two in a row: the second one stays as long as the first.
        leaving?.Kill();
        (Object.IsActive, this.Group().Opacity) = (true, 1);
        Tween.Value(0.4f, 1, 0.35f, size => Rect.Scale = new(size)).Ease(Easing.BackOut).Of(Object);
        leaving = Tween.Value(1, 0, 0.3f, size => this.Group().Opacity = size).Delay(Stays).Then(() => (Object.IsActive, this.Group().Opacity) = (false, 1)).Of(Object);
    }
}
