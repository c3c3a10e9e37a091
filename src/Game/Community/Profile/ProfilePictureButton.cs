/*
 * Builds a picture tile that is either owned or locked. Make lays out the parts once, then
 * InitOwned or InitLocked fills them through Show, which sets the tap action, the lock, the grey
 * tone and the image. Tiles do not know each other, so whoever holds them has to take Selected
 * from the old one when lighting a new one.
 */
namespace TinAndThread;

/// <summary>A profile picture to choose; one that is still locked says what it waits for.</summary>
public sealed class ProfilePictureButton : PlayerPicture
{
    public const float Width = 176, Height = 200;
    const float Size = 148;

    SceneObject lockObj = null!, ring = null!, tick = null!;
    Label lockDesc = null!;
    Action? clickCallback;

    public bool Selected { set => ring.IsActive = tick.IsActive = value; }

    public static ProfilePictureButton Make() => Ui.For<ProfilePictureButton>(button =>
    {
        button.icon = Ui.Make(new Image(), []);
        // The ring reaches 9 past the picture on each side, hence the radius 148 / 2 + 9 = 83; its
        // 166 across fit into the Width of 176.
        button.ring = Ui.Colour(Palette.Gold, Size / 2 + 9).Fill(-9);
        button.tick = Ui.Icon("mark-check", 60).At(Align.BottomRight, 8, 6);
        button.lockObj = Ui.Icon("sign-lock", 60).At(Align.BottomRight, 6, 4);
        button.lockDesc = Ui.Text("", Style.Note.Sized(22)).Aligned(Align.Centre).Shrinks(14);
        return Ui.Touchable(button.OnClick, 
            Ui.Layers(button.ring, Ui.Medallion(Size, button.icon), button.tick, button.lockObj).Size(Size, Size).At(Align.Top),
            button.lockDesc.Height(36).Along(Align.Bottom)).Size(Width, Height);
    });

    public void InitOwned(bool isSelected, PictureReference? asset, Action onClick)
    {
        Show(asset, onClick, isLocked: false);
        Selected = isSelected;
        lockDesc.Text = "";
    }

    public void InitLocked(PictureReference? asset, Action onClick, TextProvider.LocaInfo condition)
    {
        Show(asset, onClick, isLocked: true);
        Selected = false;
        lockDesc.Text = TextProvider.GetText(condition);
    }

    public void OnClick() => clickCallback?.Invoke();

    void Show(PictureReference? asset, Action onClick, bool isLocked)
    {
        // Make binds the tap to OnClick, so the action can be given later; until then a tap does
        // nothing.
        clickCallback = onClick;
        lockObj.IsActive = isLocked;
        icon!.OwnMaterial.Grey = isLocked ? 1 : 0;
        LoadIcon(asset);
    }
}
