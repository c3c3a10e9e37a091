/*
 * Lets the player pick a profile picture from a grid. Init sorts the pictures into owned and
 * locked ones and builds a tile for each that may be shown. A tap on an owned tile only moves the
 * selection through Select; a tap on a locked one tells how to unlock it. OnReturnButton, which
 * the OK button calls too, compares the selection with the saved picture and stores it through
 * Use.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>All profile pictures, those that the player may use first. The choice counts when the popup is left.</summary>
public sealed class ProfilePicturePopup : BasePopup
{
    const int Across = 6;
    /// <summary>
    /// Ring is the space above and below the grid; its 12 leave room for the 9 by which a selected
    /// tile's ring sticks out.
    /// </summary>
    const float Gap = 18, Ring = 12, RowsInSight = 3.2f;

    SceneObject container = null!;
    ScrollView scroll = null!;
    ProfilePictureButton? selectedButton;
    ProfilePictureData? savedPicture, selectedPicture;

    [Screen(ScreenType.PROFILE_PICTURE_POPUP)]
    static ProfilePicturePopup Template() => Ui.For<ProfilePicturePopup>(popup => Ui.Popup("CHOOSE_PICTURE", 1260, Ui.Column(30,
        popup.scroll = Ui.Scroll(popup.container = Ui.Grid(Across, new Vector2(ProfilePictureButton.Width, ProfilePictureButton.Height), Gap).Aligned(Align.Centre).Pad(0, Ring, 0, Ring)),
        Ui.Button("OK", Look.Go, popup.OnReturnButton, height: 96)), "blue", popup.OnReturnButton));

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        // One locked condition locks the picture, and a picture without conditions is free. A
        // lookup gives an empty group for a missing key, so both loops run even if nothing is
        // locked.
        var pictures = GameDataManager.Current!.ProfilePictureRegistry.Records.ToLookup(static picture => picture.conditions.Exists(static condition => condition.ConditionIsLocked()));
        foreach (var picture in pictures[false]) AddOwned(picture);
        // The hide mark matters only while a picture is locked; an owned one was added above
        // regardless.
        foreach (var picture in pictures[true].Where(static picture => !picture.hide)) AddLocked(picture);
        // Rounds up: 13 pictures give 18 / 6 = 3 rows.
        var rows = (container.Children.Count + Across - 1) / Across;
        // The last row needs no gap below it: 3 rows take 3 * 218 - 18 + 24 = 660. From 4 rows on
        // the height stays at 703.6, with a strip of the fourth in sight.
        scroll.Height(MathF.Min(rows, RowsInSight) * (ProfilePictureButton.Height + Gap) - Gap + 2 * Ring);
    }

    public void Select(ProfilePictureButton button, ProfilePictureData picture)
    {
        if (button == selectedButton) return;
        if (selectedButton is not null) selectedButton.Selected = false;
        (selectedButton, selectedPicture) = (button, picture);
        button.Selected = true;
    }

    public override void OnReturnButton()
    {
        // If the current picture is not among the owned ones, savedPicture stays null and any
        // choice counts as new.
        if (CanClickToClose() && selectedPicture is not null && selectedPicture != savedPicture) Use(selectedPicture);
        base.OnReturnButton();
    }

    static void Use(ProfilePictureData picture)
    {
        UserInfo.Get()!.ProfilePicture = picture.internalId;
        UserGeneratedContentHelper.SetDirty(UGCDataDirty.PictureId);
        User.GetInstance()!.SaveLocally();
        NotificationManager.GetInstance()?.Notify(new PictureNotification(picture.picture!), forced: true);
    }

    void AddOwned(ProfilePictureData picture)
    {
        var button = Add();
        var isCurrent = picture.internalId == UserInfo.Get()!.ProfilePicture;
        button.InitOwned(isCurrent, picture.picture, () => Select(button, picture));
        if (isCurrent) (selectedButton, savedPicture, selectedPicture) = (button, picture, picture);
    }

    void AddLocked(ProfilePictureData picture) =>
        Add().InitLocked(picture.picture, () => PopupManager.NotifyUserLoca(picture.unlockLoca), picture.unlockLoca);

    ProfilePictureButton Add()
    {
        var button = ProfilePictureButton.Make();
        container.Add(button);
        return button;
    }
}
