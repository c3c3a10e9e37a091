using static TinAndThread.ShooterBlessingAdditionalData;

namespace TinAndThread;

/// <summary>What is offered fits the level: no paint for whom nothing ails, no new friend for the last step, nothing for toys where none play, and more of what the player likes.</summary>
public sealed class ShooterBlessingWeightModifierRule(ShooterLevelManager level) : IBlessingWeightModifierRule
{
    public float minHPRatioDelta = 0.1f;
    public int minWavesBeforeEnd = 1;
    public float weightMultiplierForPushedBlessings = 2;

    readonly Dictionary<WeaponModifierTarget, int> perTagPurchases = Enum.GetValues<WeaponModifierTarget>().ToDictionary(static target => target, static _ => 0);
    WeaponModifierTarget mostPresentTag;
    float hpLossRatio;
    int wavesBeforeEnd;

    /// <summary>Looks at the level before a choice.</summary>
    public void SetupRulesForNextDraw()
    {
        // Paint brings nobody back.
        hpLossRatio = level.Players.Where(static toy => !toy.IsDead).Select(static toy => 1 - toy.Health.Part).DefaultIfEmpty().Max();
        wavesBeforeEnd = level.StepCount - level.CurrentStepIndex;
        var most = perTagPurchases.MaxBy(static entry => entry.Value);
        mostPresentTag = most.Value > 0 ? most.Key : 0;
    }

    public float ModifyWeight(BlessingData blessing, float weight)
    {
        if (blessing.gunsAdditionalData is not { } data) return weight;
        if (level.Structure.HasNoToys && IsForToys(data)) return 0;
        if (data.target.HasFlag(WeaponModifierTarget.PlayerUnits) && IsHeal(data)) return hpLossRatio < minHPRatioDelta ? 0 : Pushed(data, weight);
        if (data.target == 0) return wavesBeforeEnd <= minWavesBeforeEnd ? 0 : weight;
        return Pushed(data, weight);
    }

    public void AddPurcchasedBlessing(BlessingData blessing)
    {
        if (blessing.gunsAdditionalData is not { } data || IsHeal(data)) return;
        foreach (var target in perTagPurchases.Keys.Where(target => data.target.HasFlag(target))) perTagPurchases[target]++;
    }

    float Pushed(ShooterBlessingAdditionalData data, float weight) => mostPresentTag != 0 && data.target.HasFlag(mostPresentTag) ? weight * weightMultiplierForPushedBlessings : weight;

    /// <summary>A friend, too: where he is the only one, everything is lost when he falls.</summary>
    static bool IsForToys(ShooterBlessingAdditionalData data) =>
        data.target == WeaponModifierTarget.PlayerUnits || data.unitToSpawn != "" || data.specialEffects is [{ type: ShooterBlessingSpecialEffect.SpecialEffectType.damageBoostIfDead }];

    static bool IsHeal(ShooterBlessingAdditionalData data) => data.specialEffects is [{ type: ShooterBlessingSpecialEffect.SpecialEffectType.heal }];
}
