using System.Numerics;

namespace TinAndThread;

/// <summary>Shows an effect over a part of a screen, as tutorials do, and goes with it.</summary>
public sealed class AppearFxMonoReference : Component
{
    public SceneObject container = null!;
    public SceneObject? loadingAsset;
    MonoAssetReference? fxToDisplay;
    bool isLoaded;
    Component? fxObject;

    public static AppearFxMonoReference Over(SceneObject thing)
    {
        var layer = Ui.Make(new AppearFxMonoReference(), []).Fill();
        layer.container = layer.Object;
        thing.Add(layer.Object);
        return layer;
    }

    public void Init(MonoAssetReference? fxToDisplay, bool fitScaleWithParent)
    {
        this.fxToDisplay = fxToDisplay;
        if (string.IsNullOrEmpty(fxToDisplay?.id)) return;
        AddressableAssetManager.GetInstance()?.InstantiateUnlockAssetSync(fxToDisplay, container, (effect, _) =>
        {
            if (effect is null) return;
            if (!this.Exists())
            {
                AddressableAssetManager.GetInstance()?.ReleaseUnlockAsset(fxToDisplay);
                return;
            }
            if (fitScaleWithParent && effect.Transform is RectTransform own && Object.Parent?.Transform is RectTransform parent) own.Scale = parent.Size / Vector2.Max(Vector2.One, own.Size);
            (isLoaded, fxObject) = (true, effect);
            NullCheck.SetActive(loadingAsset, false);
        });
    }

    protected override void OnFrame()
    {
        if (isLoaded && !fxObject.Exists()) Object.Destroy();
    }

    protected override void OnDestroyed()
    {
        if (isLoaded) AddressableAssetManager.GetInstance()?.ReleaseUnlockAsset(fxToDisplay!);
    }
}
