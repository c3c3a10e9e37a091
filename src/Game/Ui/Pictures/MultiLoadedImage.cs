namespace TinAndThread;

/// <summary>Several pictures behind one sign that they are on their way.</summary>
public sealed class MultiLoadedImage : Component
{
    public List<LoadedImage?> images = [];
    public required SceneObject loading;

    /// <summary>Shows the images that are used and hides the others.</summary>
    public bool activeByUse;

    public void Init(params (PictureReference? Asset, bool IsUsed)[] assets)
    {
        int count = Math.Min(assets.Length, images.Count), loaded = 0;
        loading.IsActive = true;
        for (var i = 0; i < count; i++)
        {
            var image = images[i];
            if (activeByUse && image is not null) image.Object.IsActive = assets[i].IsUsed;
            if (assets[i].IsUsed && image is not null) image.LoadIcon(assets[i].Asset, _ => OnLoaded(ref loaded, count));
            else OnLoaded(ref loaded, count);
        }
    }

    public void OnLoaded(ref int loaded, int count)
    {
        if (++loaded >= count) loading.IsActive = false;
    }

    protected override void OnDestroyed()
    {
        foreach (var image in images) image?.ReleaseImage();
    }
}

/// <summary>Shows its parts once what they need is loaded.</summary>
public sealed class LoadingContainer : Component
{
    public required SceneObject loading, container;
    public SceneObject[] appearOnLoaded = [];
    bool loadDone;

    public SceneObject Container => container;

    public void ContentLoaded()
    {
        loadDone = true;
        loading.IsActive = false;
        foreach (var part in appearOnLoaded) part.IsActive = true;
    }

    protected override void OnStarted()
    {
        if (loadDone) return;
        foreach (var part in appearOnLoaded) part.IsActive = false;
    }
}
