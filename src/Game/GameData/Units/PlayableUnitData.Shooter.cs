namespace TinAndThread;

public sealed partial class PlayableUnitData
{
    ShooterCharacter? characterPrefab;
    ShooterWeapon? gunshipWeaponPrefab;

    /// <summary>Loads what the unit looks like in the shooter mode: a character, a weapon of the gunship, or both.</summary>
    public void LoadCharacterPrefab()
    {
        var assets = AddressableAssetManager.GetInstance();
        if (battlePrefab is not null) assets?.LoadBattleCharacterAsync(battlePrefab, (character, _) => characterPrefab = character);
        if (gunshipWeaponPrefabReference is not null) assets?.LoadGunshipWeaponAsync(gunshipWeaponPrefabReference, (weapon, _) => gunshipWeaponPrefab = weapon);
    }

    public bool IsLoaded() => characterPrefab is not null || gunshipWeaponPrefab is not null;
    public ShooterCharacter? GetCharacterPrefab() => characterPrefab;
    public ShooterWeapon? GetGunshipWeaponPrefab() => gunshipWeaponPrefab;

    public void ReleaseCharacter()
    {
        var assets = AddressableAssetManager.GetInstance();
        if (characterPrefab is not null) assets?.ReleaseBattleCharacter(characterPrefab, battlePrefab);
        if (gunshipWeaponPrefabReference is not null) assets?.ReleaseGunshipWeapon(gunshipWeaponPrefab, gunshipWeaponPrefabReference);
        (characterPrefab, gunshipWeaponPrefab) = (null, null);
    }
}
