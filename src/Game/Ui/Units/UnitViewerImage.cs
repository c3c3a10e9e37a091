/*
 * Shows a live unit in a viewport inside a menu. Init stores what is wanted, places the viewport
 * and calls Display, which gives back the old unit and asks the asset manager for the new one. The
 * answer comes later in InstantiateDone, which compares it with the unit wanted by then and either
 * keeps it or returns it. Side and grey are stored, so they also reach a unit that is still
 * loading. Release gives everything back, on destruction or when a scene loads after the viewer
 * was switched off.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>Shows a unit as it lives and fights, inside a menu. What arrives for another unit than the one asked for last goes back.</summary>
public sealed partial class UnitViewerImage : UiBehaviour
{
    /// <summary>What is shown beyond the unit itself.</summary>
    public class Updater
    {
        public enum Type { BASIC, STATS }

        public Type type;

        public Updater() { }
        public Updater(Updater other) => type = other.type;

        public Type UpdaterType => type;
        public virtual void Init(PlayableUnitConfig? unitConfig) { }
    }

    public Button? button;
    public Template<UnitViewport> unitViewportPrefab = new(UnitViewport.Make);
    public SceneObject? loadingIcon;
    /// <summary>
    /// The default adds nothing; a subclass can show more for the config that Init passes on.
    /// </summary>
    public Updater updater = new();
    Action<PlayableUnitConfig?>? onUnitClickCallback;
    UnitData? unitData;
    PlayableUnitConfig? unitConfig;
    UnitVisualConfig? unit;
    UnitViewport? unitViewport;
    /// <summary>
    /// Set and cleared together with unit, and null while the first one loads. It names what is
    /// shown, not what is wanted.
    /// </summary>
    UnitVisualConfigAssetReference? currentAssetReference;
    string trigger = "";
    bool isGeyedOut, visualLoaded, noVisual, awaitsScene;
    BattleSceneManager.TeamSide teamSide;
    Tween? fadeTween;

    public UnitData? GetUnitData() => unitData;
    public UnitVisualConfig? GetUnitVisualConfig() => unit.OrNull();
    public int GetUnitDataId() => unitData?.internalId ?? -1;
    public int GetLayer() => unitViewport?.Layer ?? 0;

    /// <summary>True also for a unit without a look: nobody should wait for it.</summary>
    public bool IsVisualLoaded() => visualLoaded || noVisual;

    public static UnitViewerImage Make(float width, float height, Action? clicked = null)
    {
        var loading = Ui.Icon("mark-clock", 64).At(Align.Centre);
        var viewer = new UnitViewerImage { loadingIcon = loading };
        // Without an action there is no button, and the viewer sits on plain layers.
        if (clicked is null) return Ui.Layers(loading).Size(width, height).With(viewer);
        viewer.button = Ui.Touchable(viewer.OnClick, loading).Size(width, height);
        // The button must already be set, for this call also makes it interactable.
        viewer.SetOnClickCallback(_ => clicked());
        return viewer.button.With(viewer);
    }

    /// <param name="relativeSize">Sizes refer to the view that the unit's own record asks for.</param>
    public void Init(UnitData unitData, PlayableUnitConfig? unitConfig, float scaleModifier = 1, float unitShiftY = 0, float unitShiftYRatio = 1, float unitScaleModifier = 1,
        int layer = 0, string trigger = "", bool relativeSize = false)
    {
        (this.unitData, this.unitConfig, this.trigger) = (unitData, unitConfig, trigger);
        var (shift, factor) = (unitShiftY, unitScaleModifier);
        if (relativeSize)
        {
            factor = unitData.cameraSize;
            // The view shrinks by the factor by which the unit grows, so the unit keeps the size
            // asked for. With cameraSize 2 and a modifier of 1, the view has scale 0.5 and the
            // unit 2.
            Rect.Scale = new Vector2(unitScaleModifier / factor);
            // Undoes the view's scale: a shift of 30 becomes 60 inside a view at 0.5, and is 30
            // again on the screen.
            shift = unitShiftY * factor / (unitShiftYRatio * unitScaleModifier);
        }
        if (button is not null) button.IsInteractable = onUnitClickCallback is not null;
        // Placed once and used for later units, until Release. Display loads nothing without it,
        // so it has to come first.
        unitViewport ??= unitViewportPrefab.Place(Object);
        unitViewport.Object.Name = unitData.AssetName;
        unitViewport.Init(layer, shift);
        Display(factor * scaleModifier);
        updater.Init(unitConfig);
    }

    /// <summary>
    /// Changes only the unit and leaves the viewport as Init placed it, so Init has to come before.
    /// </summary>
    public void SetUnit(UnitData unitData, float scaleModifier = 1)
    {
        this.unitData = unitData;
        Display(scaleModifier);
    }

    public void Display(float scale)
    {
        var wanted = unitData?.prefabAssetReference;
        // The same look is already there, so nothing is loaded again; scale, skin and trigger are
        // applied only when a unit arrives.
        if (currentAssetReference is not null && currentAssetReference == wanted) return;
        NullCheck.SetActive(loadingIcon, true);
        ReleaseUnit();
        // A unit without an asset id counts as done, as no answer will come for it.
        noVisual = string.IsNullOrEmpty(wanted?.id);
        if (noVisual || unitViewport is null) return;
        // The answer carries the reference it was asked for, since unitData may have changed by
        // then.
        AddressableAssetManager.GetInstance()?.InstantiateUnitAsync(wanted!, unitViewport.Stand, (result, _) => InstantiateDone(result, wanted!, scale), shouldStayCached: true);
    }

    /// <summary>Forgets the unit; one that is still on its way goes back.</summary>
    public void Deactivate() => (unitData, unitConfig) = (null, null);

    public void Fade(float alpha, float duration)
    {
        // Two fades would fight over one opacity, so the old one stops and the new one goes on
        // from the present value.
        fadeTween?.Kill();
        var group = this.Group();
        fadeTween = Tween.Value(group.Opacity, alpha, duration, value => group.Opacity = value).Of(Object);
    }

    public void SetTeamSide(BattleSceneManager.TeamSide teamSide)
    {
        this.teamSide = teamSide;
        unit.OrNull()?.SetTeamSide(teamSide);
    }

    public void ForceGreyout(bool force)
    {
        // Kept for a unit that arrives later; InstantiateDone applies it.
        isGeyedOut = force;
        unit.OrNull()?.ForceGreyout(force);
    }

    public bool TriggerAnimator(string t) => unit.OrNull()?.SendTriggerToAnimator(t) == true;

    public void SetOnClickCallback(Action<PlayableUnitConfig?> callback)
    {
        onUnitClickCallback = callback;
        if (button is not null) button.IsInteractable = true;
    }

    public void OnClick() => onUnitClickCallback?.Invoke(unitConfig);

    /// <summary>
    /// Also the scene callback, and so it signs itself off at the end. A later Init places a new
    /// viewport.
    /// </summary>
    public void Release()
    {
        ReleaseUnit();
        if (unitViewport.Exists()) unitViewport.Object.Destroy();
        unitViewport = null;
        fadeTween?.Kill();
        AwaitScene(false);
    }

    protected override void OnEnabled()
    {
        if (visualLoaded && unitViewport is not null) unitViewport.Object.IsActive = true;
    }

    /// <summary>One that is left hidden gives its unit back when the scene changes.</summary>
    protected override void OnDisabled()
    {
        if (visualLoaded && unitViewport is not null) unitViewport.Object.IsActive = false;
        AwaitScene(true);
    }

    protected override void OnDestroyed() => Release();

    void InstantiateDone(UnitVisualConfig? result, UnitVisualConfigAssetReference asset, float scale)
    {
        // Set even when the result is null, so that nobody waits for a unit that failed to load.
        visualLoaded = true;
        if (!this.Exists() || unitData is null) ReleaseUnit();
        // Goes back if the viewer is gone, another unit is wanted or this one is already shown.
        // Ask for A, B and A again: the first A stays, B and the second A return. Past this point
        // unitData can't be null, as its reference equals the asset.
        if (!this.Exists() || asset == currentAssetReference || asset != unitData?.prefabAssetReference)
        {
            AddressableAssetManager.GetInstance()?.ReleaseUnit(result, asset);
            return;
        }
        if (result is null) return;
        NullCheck.SetActive(loadingIcon, false);
        (currentAssetReference, unit) = (asset, result);
        unit.Init(unitData.visualSkin, false);
        unit.SetTeamSide(teamSide);
        if (trigger != "") unit.SendTriggerToAnimator(trigger);
        unit.Transform.Scale *= scale;
        ForceGreyout(isGeyedOut);
    }

    void ReleaseUnit()
    {
        // Nothing is held, so there is nothing to give back; repeated calls end here.
        if (unit is null && currentAssetReference is null) return;
        AddressableAssetManager.GetInstance()?.ReleaseUnit(unit, currentAssetReference);
        (unit, currentAssetReference) = (null, null);
    }

    void AwaitScene(bool awaits)
    {
        // The flag keeps the callback from being added twice or removed without having been added.
        // Without a scene manager nothing changes, not even the flag.
        if (awaits == awaitsScene || SceneFieldManager.GetInstance() is not { } scenes) return;
        awaitsScene = awaits;
        if (awaits) scenes.sceneLoadedCallback += Release;
        else scenes.sceneLoadedCallback -= Release;
    }
}
