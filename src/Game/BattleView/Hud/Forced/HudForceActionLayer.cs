namespace TinAndThread;

/// <summary>The layer of a forced action in a battle.</summary>
public sealed class HudForceActionLayer : ForceActionLayerBase
{
    const string Guide = "tin-soldier";

    public static HudForceActionLayer Make() => Make<HudForceActionLayer>(Guide);

    public void InitWithHudConfig(HudForceActionConfig hudConfig)
    {
        var container = GetContainer(hudConfig.safeArea).Object;
        if (Find(hudConfig.charaPrefab) is { } guide) Replace(ref character, container.Add(guide.Build()));
        if (Find(hudConfig.textPrefab) is { } words)
        {
            Replace(ref textBox, container.Add(words.Build()));
            text = textBox.GetInChildren<Label>(alsoInactive: true) ?? text;
        }
        Init(hudConfig);
        noMaskFilter.TakesFingers = hudConfig.blockRaycast;
    }

    static Template? Find(ComponentReference? reference) => reference is { id: var id } ? World.Current.Assets.GetTemplate(id) : null;

    static void Replace(ref SceneObject part, SceneObject own)
    {
        part.Destroy();
        part = own;
    }
}
