namespace TinAndThread;

public sealed partial class SkillData
{
    IEnumerable<SkillEffectData> Effects => skillEffectDatas.Select(effect => effect.skillEffectData);

    PreloadedTemplate<ShooterWeaponAssetReference>? weapon;

    /// <summary>The weapon that the skill gives in the shooter mode, once loaded.</summary>
    public SceneObject? WeaponPrefab => weapon?.LoadedPrefab;

    /// <summary>Loads what the skill and all that it brings into a battle need to be seen.</summary>
    public void PreloadFx()
    {
        if (weaponPrefabReference is not null) (weapon ??= new() { prefabRef = weaponPrefabReference }).PreloadFx();
        skillFxData.PreloadFx();
        foreach (var effect in Effects)
        {
            effect.skillFx.PreloadFx();
            effect.linkedSkill?.PreloadFx();
            effect.linkedUnit?.PreloadSkillFxs();
        }
    }

    /// <summary>A skill that gives a weapon is ready with it.</summary>
    public bool IsFXPreloaded() => weaponPrefabReference is not null
        ? WeaponPrefab is not null
        : skillFxData.isFXPreloaded() && Effects.All(effect =>
            effect.skillFx.isFXPreloaded() && effect.linkedSkill?.IsFXPreloaded() != false && effect.linkedUnit?.AreSkillFxsPreloaded() != false);

    public void UnloadFx()
    {
        weapon?.UnloadFx();
        skillFxData.UnloadFx();
        foreach (var effect in Effects)
        {
            effect.skillFx.UnloadFx();
            effect.linkedSkill?.UnloadFx();
            effect.linkedUnit?.UnloadPreloadedFx();
        }
    }
}
