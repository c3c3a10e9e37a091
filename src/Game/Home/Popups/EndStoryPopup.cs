namespace TinAndThread;

/// <summary>After the last film: a picture of all toys in the window, and a word of thanks. A link in it leads out of the game.</summary>
public sealed class EndStoryPopup : BasePopup, IClicked
{
    const float Width = 1080, PictureWidth = Width - 120;

    Label description = null!;
    Image picture = null!;
    Button keep = null!;

    [Screen(ScreenType.END_STORY_POPUP)]
    static SceneObject Template() => Ui.For<EndStoryPopup>(popup => Ui.Popup("END_STORY_TITLE", Width, Ui.Column(30,
        Ui.Layers(popup.picture = Ui.Make(new Image { Fit = ImageFit.Cover }, []).Fill()).Clipped(20).Size(PictureWidth, PictureWidth * 9 / 16).Aligned(Align.Centre),
        (popup.description = Ui.Paragraph("", Style.Label.Sized(32))).Aligned(Align.Centre),
        Ui.Row(24,
            popup.keep = Ui.Button("END_STORY_KEEP", Look.Second, popup.Keep).Share(),
            Ui.Button("END_STORY_CLOSE", Look.Go, popup.Close).Share()))));

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        picture.Pixels = StoryPicture.Current;
        picture.Picture = StoryPicture.Current is null ? Pictures.Get("world/home-shelf") : null;
        keep.Object.IsActive = StoryPicture.Current is not null;
        SetURL(GameDataManager.Current?.endStoryUrl ?? "");
    }

    /// <summary>The picture is offered only once.</summary>
    public override void OnTapBeside() { }

    /// <summary>Without an address the words are only words.</summary>
    public void SetURL(string url) =>
        description.Say(() => url == "" ? TextProvider.GetText("POPUP_END_STORY", "", "") : TextProvider.GetText("POPUP_END_STORY", $"<link=\"{url}\"><b><u>", "</u></b></link>"));

    void IClicked.OnClicked(Finger finger)
    {
        if (description.LinkAt(finger.Position) is { } link) Links.Open(link);
    }

    void Keep()
    {
        var path = StoryPicture.Keep();
        PopupManager.NotifyUser(path is null ? TextProvider.GetText("END_STORY_NOT_KEPT") : TextProvider.GetText("END_STORY_KEPT", path));
        keep.Object.IsActive = path is null;
    }
}
