/*
 * Puts the player's VIP level into the header as a button. Template builds the picture, the number
 * and the badge, OnEnabled ties the first two to the level, and a press runs Open. IconOf and
 * Number also serve the VIP popup, so a change to either shows there too.
 */
namespace TinAndThread;

/// <summary>The player's seat among the friends of the house, with the gifts that wait there.</summary>
public sealed class VipButton : ButtonComponent
{
    Label lvl = null!;
    LoadedImage icon = null!;

    public VipButton() => type = HeaderEnum.VIP_BUTTON;

    /// <summary>That of the last level; the plain one before the first.</summary>
    public static PictureReference? IconOf(int level) => GameDataManager.Current!.vipData is { } data ? level == 0 ? data.basicIcon : data.lvls[Math.Min(level, data.lvls.Length) - 1].icon : null;

    [Template("header/VIP_BUTTON")]
    static SceneObject Template()
    {
        // Declared ahead because the press handler needs the component, which can only be made
        // once the button exists.
        VipButton header = null!;
        var (seat, badge) = (LoadedImage.Icon(62, 76), Badge.Count(new ButtonBadge { badge = new() { updater = new VIPBadgeUpdater() }, notifs = [Notification.Type.VIP_LVL, Notification.Type.VIP_COLLECTED] }));
        var number = Number(0, 34);
        var button = Ui.RoundButton("mark-check", Look.Way, () => header.Open());
        // Hides the round button's own content, so that only the seat, number and badge show.
        foreach (var part in button.Content?.Object.Children.ToArray() ?? []) part.IsActive = false;
        button.Object.Add(seat.At(Align.Centre, 0, -6).Object);
        button.Object.Add(number.At(Align.BottomLeft, -6, 2).Object);
        button.Object.Add(badge.At(Align.TopRight, 8, -8).Object);
        header = button.With(new VipButton { button = button, icon = seat, lvl = number.Object.GetInChildren<Label>()! });
        return button.Object;
    }

    /// <summary>A level on a round seal.</summary>
    public static Image Number(int level, float size)
    {
        // Half the size as radius turns the square into a disc; at size 34 the inner disc is inset
        // by 2.72 and leaves a rim.
        var seal = Ui.Colour(Palette.Ink, size / 2).Size(size, size);
        seal.Object.Add(Ui.Colour(new(0xff7459b4), size / 2).Fill(size * 0.08f).Object);
        seal.Object.Add(Ui.Text($"{level}", Style.Label.Sized(size * 0.62f)).Aligned(Align.Centre).Fill((0, 0, 0, size * 0.06f)).Object);
        return seal;
    }

    public void Open()
    {
        // Without a menu manager the comparison with false fails too, so nothing opens.
        if (MenuManager.GetInstance()?.IsPopupActive == false) PopupManager.OpenPopup(new NavigationLayerData(SceneType.MENU, ScreenType.VIP_POPUP));
    }

    protected override void OnEnabled() => this.Follow(static () => UserInfo.Get()!.VipManager.lvl, level =>
    {
        lvl.Text = $"{level}";
        icon.LoadIcon(IconOf(level));
    });
}
