using System.Collections;

namespace TinAndThread;

/// <summary>Shows a unit in another look for as long as it is enabled: on a visual, or on the unit itself.</summary>
public sealed class UnitVisualChanger : Component
{
    /// <summary>The look of the unit that the effect brings, when none is set.</summary>
    public UnitVisualConfigAssetReference? unitVisual;
    public string visualSkin = "";
    public Unit? unit;

    UnitVisualConfig? unitVisualInstance;
    bool visualChangeRunning;

    public void SetUnitVisual()
    {
        if (unit is null) SetupUnit();
        if (unit.OrNull() is { } changed && !changed.IsVisuallyDead() && unitVisualInstance.Exists()) Change(() => changed.SetCurrentUnitVisual(unitVisualInstance, true));
    }

    /// <summary>Unless another change has come after this one. One from before it shows again: its look was thrown away meanwhile.</summary>
    public void ResetUnitVisual(bool ignoreScale)
    {
        if (unit.OrNull() is not { } changed || !unitVisualInstance.Exists()) return;
        Change(() => changed.ResetToOriginalVisual(ignoreScale));
        World.Current.Scenes.All<UnitVisualChanger>().LastOrDefault(other => other != this && other.unit == changed && other.IsRunning)?.LoadLook();
    }

    public void SetupUnit()
    {
        if (Get<SkillFx>() is not { } visual)
        {
            unit = Get<Unit>();
            return;
        }
        unit = visual.GetTargetUnit();
        if (unitVisual is not null) return;
        var guest = visual is SkillEffectFx shown && shown.GetSkillEffectResult() is { } result
            ? (result.source.skillEffectData?.clientRef as SkillEffectData)?.GetLinkedUnitData()
            : visual.GetSkillData()?.GetSkillEffects().Select(effect => effect.skillEffectData.GetLinkedUnitData()).FirstOrDefault(data => data is not null);
        unitVisual = guest?.GetPrefabAssetReference();
    }

    protected override void OnStarted()
    {
        SetupUnit();
        if (unit is not null) unit.OnUnitResurrectEvent += OnReturn;
        if (unitVisualInstance is null) LoadLook();
    }

    protected override void OnEnabled()
    {
        if (!visualChangeRunning) SetUnitVisual();
    }

    protected override void OnDisabled()
    {
        if (!visualChangeRunning) ResetUnitVisual(true);
    }

    protected override void OnDestroyed()
    {
        if (unit is not null) unit.OnUnitResurrectEvent -= OnReturn;
        ReleaseLook();
    }

    /// <summary>It fell in its own look, and the other one was thrown away then.</summary>
    void OnReturn()
    {
        StopRoutines();
        StartRoutine(ChangeOnceItStands());
    }

    IEnumerator ChangeOnceItStands()
    {
        yield return Wait.Until(() => !unit.Exists() || unit.IsIdle());
        LoadLook();
    }

    void LoadLook()
    {
        ReleaseLook();
        if (unitVisual is { id.Length: > 0 } reference) AddressableAssetManager.GetInstance()?.InstantiateUnitAsync(reference, Object, InstantiateDone, shouldStayCached: true);
    }

    void ReleaseLook()
    {
        if (unitVisualInstance is not null) AddressableAssetManager.GetInstance()?.ReleaseUnit(unitVisualInstance, unitVisual);
        unitVisualInstance = null;
    }

    void InstantiateDone(UnitVisualConfig? result, string hash)
    {
        if (result is null) return;
        unitVisualInstance = result;
        result.Init(visualSkin, false);
        result.HideUnit();
        result.Object.IsActive = false;
        if (IsRunning) SetUnitVisual();
    }

    /// <summary>The change itself switches objects on and off, which must not change the look again.</summary>
    void Change(Action change)
    {
        visualChangeRunning = true;
        change();
        visualChangeRunning = false;
    }
}
