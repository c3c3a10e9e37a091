/*
 * Shows the screen's name with an optional icon before it. InitTitle sets both, and
 * ItemIconComponent hides itself when there is no picture, so that the title stands alone.
 */
namespace TinAndThread;

/// <summary>The name of the screen.</summary>
public sealed class TitleComponent : HeaderComponent
{
    public required Label title;
    public required ItemIconComponent iconComponent;

    public TitleComponent() => type = HeaderEnum.TITLE;

    [Template("header/TITLE")]
    static TitleComponent Template()
    {
        var title = Ui.Text("", Style.Title).Shrinks(22);
        var icon = Ui.Make(new Image(), []).Size(64, 64);
        // Hidden from the start, so that no empty image shows before InitTitle.
        icon.Object.IsActive = false;
        return Ui.Row(12, icon, title).With(new TitleComponent { title = title, iconComponent = icon.With(new ItemIconComponent { icon = icon }) });
    }

    public void InitTitle(string text, PictureReference? assetReferenceSprite)
    {
        title.Says(text);
        iconComponent.SetIcon(assetReferenceSprite);
    }
}

/// <summary>An icon that is there only when it has a picture to show.</summary>
public sealed class ItemIconComponent : LoadedImage
{
    public void SetIcon(PictureReference? assetReferenceSprite)
    {
        Object.IsActive = assetReferenceSprite is not null;
        if (assetReferenceSprite is not null) LoadIcon(assetReferenceSprite);
    }

    /// <summary>
    /// The picture is released whenever the icon is disabled, and only SetIcon loads one here.
    /// </summary>
    protected override void OnDisabled() => ReleaseImage();
}
