using System.Numerics;

namespace TinAndThread;

/// <summary>
/// A text with icons in it. Their sheet may come with content that is still on its way: the text then waits for it, and does without
/// when it does not come.
/// </summary>
public sealed class AssetText : Component
{
    public required Label text;

    /// <summary>Any picture of the sheet; none when the icons are those of the game itself.</summary>
    public PictureReference? asset;
    AssetLoad<Picture>? loaded;

    public Label Text => text;

    public void Load(Action? onLoaded = null)
    {
        if (loaded is not null || string.IsNullOrEmpty(asset?.id))
        {
            onLoaded?.Invoke();
            return;
        }
        text.IsEnabled = false;
        World.Current.Assets.Load<Picture>(asset.id).Completed += load =>
        {
            if (IsDestroyed || loaded is not null || load.Result is null) load.Release();
            if (IsDestroyed) return;
            text.IsEnabled = true;
            if (load.Result is not null && loaded is null)
            {
                loaded = load;
                SceneFieldManager.GetInstance()?.sceneWilleChangeCallback.Add(Release);
            }
            onLoaded?.Invoke();
        };
    }

    public void SetText(string str) => text.Text = str;

    /// <summary>The id of the link under a point of the window.</summary>
    public string? FindIntersectingLink(Vector2 position) => text.LinkAt(position);

    public void Release()
    {
        if (loaded is null) return;
        loaded.Release();
        loaded = null;
        SceneFieldManager.GetInstance()?.sceneWilleChangeCallback.Remove(Release);
    }

    protected override void OnDestroyed() => Release();
}
