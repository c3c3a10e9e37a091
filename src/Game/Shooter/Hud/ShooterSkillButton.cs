namespace TinAndThread;

/// <summary>What is set off with a tap once its ring is full.</summary>
public sealed class ShooterSkillButton : UiBehaviour
{
    const float Size = 164;

    Image ring = null!, icon = null!;
    Gradient glow = null!;
    string? shownIcon = "";
    bool isReady;

    public static ShooterSkillButton Make(Action tapped) => Ui.For<ShooterSkillButton>(button =>
    {
        button.ring = Ui.Make(new Image { Picture = Pictures.Get("ui/ultimate-ring"), FillFrom = FillFrom.Clock, Fill = 0 }, []).Fill();
        button.icon = Ui.Picture("ui/icon-sign-battle", 88, 88).At(Align.Centre, 0, -4);
        return Ui.Touchable(tapped, (button.glow = Ui.Glow(Palette.Gold)).Fill(-40), Ui.Picture("ui/ultimate-gear", Size, Size).Fill(), button.ring, button.icon).Size(Size, Size);
    });

    protected override void OnCreated() => glow.Object.IsActive = false;

    public void Show(float part, bool ready, string? picture)
    {
        if (ring.Fill != part) ring.Fill = part;
        if (shownIcon != picture)
        {
            shownIcon = picture;
            icon.Picture = picture is null ? null : Pictures.Find(picture);
        }
        if (ready == isReady) return;
        glow.Object.IsActive = isReady = ready;
        icon.OwnMaterial.Grey = ready ? 0 : 0.6f;
        Tween.Value(ready ? 1.2f : 0.88f, 1, 0.3f, size => Rect.Scale = new(size)).Ease(Easing.BackOut).Of(Object);
    }
}
