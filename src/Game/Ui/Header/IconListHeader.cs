/*
 * Shows a caption beside a row of round pictures. SetComponent adds faces until there are enough
 * for the icons, loads the first ones and hides the rest, and faces once made are kept for later
 * calls. OnDisabled releases the pictures and hides the faces, so SetComponent has to be called
 * again before they show.
 */
namespace TinAndThread;

/// <summary>A word and a row of faces.</summary>
public sealed class IconListHeader : HeaderComponent
{
    const float IconSize = 76;

    public required Label text;
    public required Template<LoadedImage> prefab;
    public required SceneObject container;
    readonly List<LoadedImage> items = [];

    [Template("header/ICON_LIST")]
    static IconListHeader Template()
    {
        var text = Ui.Text("", Style.Note);
        var icons = Ui.Row(6);
        return Ui.Row(12, text, icons).With(new IconListHeader { text = text, prefab = new(Face), container = icons });
    }

    static LoadedImage Face()
    {
        var icon = Ui.Make(new Image(), []);
        return Ui.Medallion(IconSize, icon).With(new LoadedImage { icon = icon });
    }

    /// <summary>Without icons the word has nothing to say.</summary>
    public void SetComponent(IReadOnlyList<PictureReference> icons, string loca)
    {
        Object.IsActive = icons.Count > 0;
        text.Says(loca);
        while (items.Count < icons.Count) items.Add(prefab.Place(container));
        for (var i = 0; i < items.Count; i++)
        {
            // With five faces made and three icons, faces 0 to 2 load and faces 3 and 4 are hidden
            // and release theirs.
            items[i].Object.IsActive = i < icons.Count;
            if (i < icons.Count) items[i].LoadIcon(icons[i]);
            else items[i].ReleaseImage();
        }
        Layout.RebuildNow((RectTransform)container.Transform);
    }

    protected override void OnDisabled()
    {
        foreach (var item in items)
        {
            item.ReleaseImage();
            item.Object.IsActive = false;
        }
    }
}
