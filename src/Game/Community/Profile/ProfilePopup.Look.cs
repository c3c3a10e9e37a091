namespace TinAndThread;

public sealed partial class ProfilePopup
{
    const float PictureSize = 188, CardHeight = 208;

    [Screen(ScreenType.PROFILE_POPUP)]
    static ProfilePopup Template() => Ui.For<ProfilePopup>(popup => Ui.Popup("PROFILE", 1220, Ui.Column(26,
        popup.Identity(),
        Ui.Row(24, (popup.xp = ProfileXP.Card()).Height(CardHeight).Share(), popup.Collection().Height(CardHeight).Share()),
        popup.team = UIFavoriteUnits.Row()), "blue", popup.OnReturnButton));

    SceneObject Identity()
    {
        icon = PlayerPicture.Round(PictureSize);
        lvl = Ui.Text("", Style.Picture.Sized(38)).Aligned(Align.Centre);
        uiName = Ui.Text("", Style.Hero).Shrinks(28);
        uiID = Ui.Text("", Style.Note).Shrinks(18);
        uiName.ReadsTags = uiID.ReadsTags = false;
        SceneObject rename = Ui.Button("RENAME", Look.Way, OnRenameButton), picture = Ui.Button("CHANGE_PICTURE", Look.Second, OnEditIconButton);
        var changes = Ui.Column(16, rename, picture).Width(300);
        mineOnly = [changes.Object];
        return Ui.Row(34,
            Ui.Touchable(OnEditIconButton, icon, Ui.Piece(Kit.Chip, lvl.In((20, 0))).Height(50).At(Align.BottomRight, 4, 2)).Size(PictureSize, PictureSize),
            Ui.Column(12, uiName, Ui.Row(18, uiID, Ui.RoundButton("mark-paper", Look.Way, OnCopyId, 60))).Wide(),
            changes);
    }

    Image Collection()
    {
        storyProgress = Progress();
        heroesCount = Progress();
        totalPower = Ui.Text("", Style.Paper).Aligned(Align.Right);
        return Ui.Card(Fact("nav-map", "PROFILE_STORY", storyProgress.text!), Fact("nav-heroes", "HEROES", heroesCount.text!), Fact("sign-battle", "PROFILE_POWER", totalPower));
    }

    static ProgressText Progress()
    {
        var text = Ui.Text("", Style.Paper).Aligned(Align.Right);
        return text.With(new ProgressText { text = text, color = Palette.Plum });
    }

    static SceneObject Fact(string icon, string name, Label value) => Ui.Row(16, Ui.Icon(icon, 46), Ui.Text(name, Style.Paper.Sized(28)).Shrinks().Wide(), value).Height(59);
}
