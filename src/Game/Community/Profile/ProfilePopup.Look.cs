/*
 * Builds the layout of the profile popup and fills the fields that the rest of the class writes
 * to. Template runs Identity and Collection while it puts the columns together, so labels,
 * progress texts and mineOnly exist before Init needs them. ShowModes is different: it adds its
 * chips only when a player's data is shown, and it reads isSelf to choose the place.
 */
namespace TinAndThread;

public sealed partial class ProfilePopup
{
    const float PictureSize = 172, CardHeight = 200;

    [Screen(ScreenType.PROFILE_POPUP)]
    static ProfilePopup Template() => Ui.For<ProfilePopup>(popup => Ui.Popup("PROFILE", 1220, Ui.Column(18,
        popup.Identity(),
        popup.guildPart = PlayerProfileGuild.Make(),
        Ui.Row(24, (popup.xp = ProfileXP.Card()).Height(CardHeight).Share(), (popup.modesOfOthers = Ui.Column(16).Aligned(Align.Centre).Stretched(false)).Share(), popup.Collection().Height(CardHeight).Share()),
        popup.modes = Ui.Row(16).Aligned(Align.Centre),
        popup.team = UIFavoriteUnits.Row()), "blue", popup.OnReturnButton));

    SceneObject Identity()
    {
        icon = PlayerPicture.Round(PictureSize);
        lvl = Ui.Text("", Style.Picture.Sized(38)).Aligned(Align.Centre);
        uiName = Ui.Text("", Style.Hero).Shrinks(28);
        uiID = Ui.Text("", Style.Note).Shrinks(18);
        // Names and ids are shown letter by letter, so tags typed into them have no effect.
        uiName.ReadsTags = uiID.ReadsTags = false;
        SceneObject rename = Ui.Button("RENAME", Look.Way, OnRenameButton), picture = Ui.Button("CHANGE_PICTURE", Look.Second, OnEditIconButton);
        var changes = Ui.Column(16, rename, picture).Width(300);
        // Init switches these off for other players. The picture itself stays touchable, which is
        // why OnEditIconButton checks isSelf again.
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

    /// <summary>The other ways through the house, as far as they have battles. Of others, whose guild stands here too, they take the place of the next level.</summary>
    void ShowModes(Func<BattleModeEnum, RegionListData, int> reached)
    {
        // One's own chips go into the row below the cards, those of others into the column between
        // the cards. Chips are added to what is there already, so one call per popup is expected.
        var shown = (isSelf ? modes : modesOfOthers).Object;
        // A mode without regions or without battles gets no chip. With 7 of 30 battles reached the
        // chip reads 7/30.
        foreach (var mode in Enum.GetValues<BattleModeEnum>().Where(static mode => mode != BattleModeEnum.NORMAL))
            if (Records.GetRegionList(mode) is { } regions && BattleHistoryManager.GetTotalBattleNumber(regions) is > 0 and var all)
                shown.Add(Ui.Piece(Kit.Chip, Ui.Row(14, Ui.Text($"PROFILE_MODE_{mode}", Style.Note.Sized(26)), Ui.Text($"{reached(mode, regions)}/{all}", Style.Label.Sized(26))).Pad(22, 0, 22, 0)).Height(52).Object);
        // The place not chosen has no children and is switched off, so it shows no empty row or
        // column.
        foreach (var place in new[] { modes, modesOfOthers }) place.Object.IsActive = place.Object.Children.Count > 0;
    }

    /// <summary>
    /// The label carries the ProgressText as a component, and callers reach it again through its
    /// text field.
    /// </summary>
    static ProgressText Progress()
    {
        var text = Ui.Text("", Style.Paper).Aligned(Align.Right);
        return text.With(new ProgressText { text = text, color = Palette.Plum });
    }

    /// <summary>
    /// Three rows of 59 make 177, which fits into the CardHeight of 200.
    /// </summary>
    static SceneObject Fact(string icon, string name, Label value) => Ui.Row(16, Ui.Icon(icon, 46), Ui.Text(name, Style.Paper.Sized(28)).Shrinks().Wide(), value).Height(59);
}
