/*
 * Loads and releases one skill visual by its reference through the base class, and holds neither
 * target nor delay, since the caller decides on both.
 */
namespace TinAndThread;

/// <summary>A visual that whoever plays it places.</summary>
public sealed partial class SkillFxWithoutTarget : PreloadedTemplate<SkillFx>
{
    public SkillFxComponentReference prefabRef = null!;

    protected override void Load(AddressableAssetManager assets, AddressableAssetInstantiateCallback<SkillFx> callback) => assets.PreloadSkillFxAsync(prefabRef, callback);
    protected override void Release(AddressableAssetManager assets) => assets.ReleaseSkillFx(prefabRef);
}
