using static TinAndThread.ShooterBlessingAdditionalData;

namespace TinAndThread;

/// <summary>What was bought between two steps.</summary>
public sealed partial class ShooterLevelManager
{
    Action? deferred;

    /// <summary>In the next frame: whoever calls is still in the middle of something.</summary>
    public void Defer(Action action) => deferred += action;

    void RunDeferred()
    {
        var now = deferred;
        deferred = null;
        now?.Invoke();
    }

    public void OnBlessingSelectedCallback(BlessingData blessing)
    {
        if (blessing.gunsAdditionalData is { } data)
        {
            if (data.target.HasFlag(WeaponModifierTarget.PlayerUnits))
                foreach (var toy in Players)
                {
                    if (data.BrickWeaponStatModifiers is { } modifiers) toy.Stats.AddWeaponModifier(modifiers);
                    foreach (var effect in data.specialEffects) toy.Stats.ApplySpecialEffect(effect);
                }
            if (Gunship is not null)
                foreach (var (target, weapon) in new[] { (WeaponModifierTarget.PrimaryWeapon, Gunship.ActiveWeapon.A), (WeaponModifierTarget.SecondaryWeapon, Gunship.ActiveWeapon.B) })
                {
                    if (!data.target.HasFlag(target)) continue;
                    if (data.BrickWeaponStatModifiers is { } modifiers) Gunship.AddGunModifier(weapon, modifiers);
                    foreach (var effect in data.specialEffects) Gunship.ApplySpecialEffect(weapon, effect);
                }
            if (data.unitToSpawn != "") SpawnAlly(data.unitToSpawn);
        }
        currencyMultiplier += blessing.GetBoostMultBlessing(GameDataManager.Current?.GetCurrencyItemData(CurrencyEnum.MAGIC_DUST));
        News.Blessed?.Invoke(blessing);
    }
}
