using System.Numerics;

namespace TinAndThread;

/// <summary>
/// Shows a picture that is loaded when it is needed and given back once. What arrives after another picture was asked for is not shown.
/// </summary>
public class LoadedSprite : Component
{
    PictureReference? last;
    Picture? loadedSprite;

    /// <summary>The load of the picture shown, to be given back when another one comes.</summary>
    AssetLoad<Picture>? held;

    /// <summary>Goes up whenever what was asked for before no longer counts.</summary>
    int request;
    bool listens;

    /// <summary>The picture shown was loaded by this component.</summary>
    public bool IsLoaded => held is not null;
    public virtual Picture? Sprite => loadedSprite;

    /// <summary>The reference shown or on its way.</summary>
    protected PictureReference? Last => last;

    public virtual void LoadIcon(PictureReference? asset, Action<Picture?>? callback = null, Vector2? offset = null, float? scale = null)
    {
        if (IsKnown(asset, callback)) return;
        request++;
        if (held is not null || last is not null) UnloadSprite();
        Release();
        last = null;
        if (!IsValid(asset))
        {
            callback?.Invoke(null);
            return;
        }
        Hide();
        last = asset;
        Load(asset!, load =>
        {
            callback?.Invoke(load.Result);
            Take(load, offset, scale);
        });
    }

    /// <summary>What is shown stays until the new picture is there.</summary>
    public void LoadIconWithoutUnloadLast(PictureReference? asset, Action<Picture?>? callback = null, Vector2? offset = null, float? scale = null)
    {
        if (IsKnown(asset, callback)) return;
        if (!IsValid(asset))
        {
            callback?.Invoke(null);
            return;
        }
        request++;
        // What is shown is not what is wanted any more: asked for again, it has to come back over this one.
        last = null;
        HideWithoutUnload();
        Load(asset!, load =>
        {
            if (held is not null) UnloadSprite();
            Release();
            last = asset;
            callback?.Invoke(load.Result);
            Take(load, offset, scale);
        });
    }

    /// <summary>Shows a picture that came another way.</summary>
    public virtual void ForceSprite(Picture? sprite, Vector2? offset = null, float? scale = null)
    {
        request++;
        last = null;
        Release();
        loadedSprite = sprite;
        OnNewSpriteSet(sprite, offset, scale);
    }

    /// <summary>Gives the picture back; it stays on the screen until there is another.</summary>
    public void ReleaseImage()
    {
        if (held is null) return;
        Release();
        last = null;
    }

    public void UnloadData()
    {
        ReleaseImage();
        if (listens) SceneFieldManager.GetInstance()?.sceneWilleChangeCallback.Remove(UnloadData);
        listens = false;
    }

    protected virtual void Hide() { }
    protected virtual void HideWithoutUnload() { }
    protected virtual void UnloadSprite() { }
    protected virtual void OnNewSpriteSet(Picture? sprite, Vector2? offset, float? scale) { }

    protected override void OnStarted()
    {
        if (SceneFieldManager.GetInstance() is not { } scenes) return;
        scenes.sceneWilleChangeCallback.Add(UnloadData);
        listens = true;
    }

    protected override void OnDestroyed() => UnloadData();

    bool IsKnown(PictureReference? asset, Action<Picture?>? callback)
    {
        if (asset is null || !ReferenceEquals(asset, last)) return false;
        callback?.Invoke(held is null ? null : loadedSprite);
        return true;
    }

    static bool IsValid(PictureReference? asset) => !string.IsNullOrEmpty(asset?.id);

    void Load(PictureReference asset, Action<AssetLoad<Picture>> arrived)
    {
        var asked = request;
        World.Current.Assets.Load<Picture>(asset.id).Completed += load =>
        {
            if (IsDestroyed || asked != request)
            {
                load.Release();
                return;
            }
            if (load.Result is null) Log.Warning($"There is no picture {asset}.");
            arrived(load);
        };
    }

    void Take(AssetLoad<Picture> load, Vector2? offset, float? scale)
    {
        (held, loadedSprite) = (load, load.Result);
        OnNewSpriteSet(load.Result, offset, scale);
    }

    void Release()
    {
        held?.Release();
        held = null;
    }
}
