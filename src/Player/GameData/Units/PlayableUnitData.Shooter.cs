namespace TinAndThread;

public sealed partial class PlayableUnitData
{
    AssetLoad<SceneObject>? character, gunshipWeapon;

    /// <summary>Collected and raised as toys are, but it never fights in a team of them.</summary>
    public bool IsGunshipWeapon => (traitMask & GameConstants.GUNSHIP_WEAPONS_TRAITS) != 0;

    /// <summary>Loads what the unit looks like in the shooter mode: a character, a weapon of the gunship, or both.</summary>
    public void LoadCharacterPrefab()
    {
        if (battlePrefab is not null) character ??= World.Current.Assets.Load<SceneObject>(battlePrefab.id);
        if (gunshipWeaponPrefabReference is not null) gunshipWeapon ??= World.Current.Assets.Load<SceneObject>(gunshipWeaponPrefabReference.id);
    }

    protected override void OnLoaded()
    {
        base.OnLoaded();
        if (AssetName == "") return;
        if (IsGunshipWeapon) gunshipWeaponPrefabReference ??= new($"puppets/{prefabAssetReference}");
        else battlePrefab ??= new($"puppets/{prefabAssetReference}");
    }

    /// <summary>Also when there is no such template: nobody waits for what will never come.</summary>
    public bool IsLoaded() => character?.IsDone == true || gunshipWeapon?.IsDone == true;
    public SceneObject? GetCharacterPrefab() => character?.Result;
    public SceneObject? GetGunshipWeaponPrefab() => gunshipWeapon?.Result;

    public void ReleaseCharacter()
    {
        character?.Release();
        gunshipWeapon?.Release();
        (character, gunshipWeapon) = (null, null);
    }
}
