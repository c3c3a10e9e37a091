using BattleLib;

namespace TinAndThread;

/// <summary>One level of one skill: its texts, whom it may aim at, how it looks and what it does.</summary>
public sealed partial class SkillData : RegistryDataObject
{
    public string nameLoca = "";
    public string descriptionLoca = "";
    public PictureReference? iconRef;

    /// <summary>The unit walks up to its target.</summary>
    public bool moveToTarget;

    /// <summary>It then stands at this place of the target instead of the usual one.</summary>
    public bool useCustomTargetPosition;
    public FxLayerEnum customTargetPosition = FxLayerEnum.BottomBack;

    /// <summary>How it looks, in words such as "throw boat".</summary>
    public string visual = "";
    public SkillFxData skillFxData = new();

    /// <summary>The visuals decide when the hits land.</summary>
    public bool skillFxControlsHits;
    public List<SkillEffectDataWithChance> skillEffectDatas = [];

    /// <summary>Turns before it can be used again, and before the first use.</summary>
    public int coolDown;
    public int initialCoolDown;

    /// <summary>Passives and blessings apply from the highest down.</summary>
    public int passivePriority;
    public bool restartOnNewOpponentWave;
    public bool applyOnSummonUnit;
    public bool removeOnLeaveBattlefield;
    public bool restartOnRespawn;
    public UnitActionTargetSide targetSide = UnitActionTargetSide.ActionDefault;
    public bool cannotTargetSelf;
    public bool cannotTargetOthers;
    public bool canTargetDeadUnits;
    public bool canTargetEmptySlot;
    public bool cannotTargetAliveUnit;
    public bool cantTargetOwnedUnit;
    public bool cantTargetMercenary;

    // The shooter mode's part.

    /// <summary>The gun that it puts into its owner's hands there, instead of that of his trade: the usual one with his first action, the special one with his second.</summary>
    public ShooterWeaponData? weaponPrefabReference;
    public ShooterPassiveSkillEffects? passiveSkillEffect;
    public bool specialSkillStartActive;
    public float specialSkillCooldown;
    public float specialSkillDuration;
    public float specialSkillPower;

    // The number on the skill card, in percent, and its label. Without them they follow from the first effect.
    public float skillCardDisplayedPercentValue;
    public string skillCardDisplayedEffectTypeForPercentValue = "";
    public bool skillCardDiplayAtkBasedValue;

    public ShooterPassiveSkillEffects? PassiveSkillEffect => passiveSkillEffect;
    public float SkillCardDisplayedPercentValue => MainEffect?.dynamicValue * 100 ?? skillCardDisplayedPercentValue;
    public string SkillCardDisplayedEffectTypeForPercentValue => MainEffect?.nameLoca ?? skillCardDisplayedEffectTypeForPercentValue;
    public bool SkillCardDiplayAtkBasedValue => skillCardDiplayAtkBasedValue || MainEffect is not null;

    /// <summary>Where the record is silent: the first effect, when it is a share of its sender's attack.</summary>
    SkillEffectData? MainEffect => skillCardDisplayedEffectTypeForPercentValue == "" && skillEffectDatas is [{ skillEffectData: { IsShareOfAttack: true } effect }, ..] ? effect : null;

    public bool SpecialSkillStartActive => specialSkillStartActive;
    public float SpecialSkillCooldown => specialSkillCooldown;
    public float SpecialSkillDuration => specialSkillDuration;
    public float SpecialSkillPower => specialSkillPower;
    public bool IsNeedToMoveToTarget() => moveToTarget;
    public bool UseCustomTargetPosition() => useCustomTargetPosition;
    public FxLayerEnum GetCustomTargetPosition() => customTargetPosition;
    public IReadOnlyList<SkillEffectDataWithChance> GetSkillEffects() => skillEffectDatas;
    public PictureReference? GetIcon() => iconRef;
    public string GetNameLoca() => nameLoca;
    public string GetDescriptionLoca() => descriptionLoca;
    public SkillFxData GetSkillFxData() => skillFxData;
    public bool SkillFxControlsHits() => skillFxControlsHits;
    public UnitActionTargetSide TargetSide() => targetSide;
    public bool CannotTargetSelf() => cannotTargetSelf;
    public bool CannotTargetOthers() => cannotTargetOthers;
    public bool CanTargetDeadUnits() => canTargetDeadUnits;
    public bool CanTargetEmptySlot() => canTargetEmptySlot;
    public bool CannotTargetAliveUnit() => cannotTargetAliveUnit;
    public bool CannotTargetOwnedUnit() => cantTargetOwnedUnit;
    public bool CannotTargetMercenary() => cantTargetMercenary;
    public int GetCoolDown() => coolDown;
    public int GetInitialCoolDown() => initialCoolDown;
    public int GetPassivePriority() => passivePriority;
    public bool GetPassiveReapplyOnNewOpponentWave() => restartOnNewOpponentWave;
    public bool GetPassiveApplyOnSummonUnit() => applyOnSummonUnit;
    public bool GetPassiveRemoveOnLeaveBattlefield() => removeOnLeaveBattlefield;
    public bool GetPassiveRestartOnRespawn() => restartOnRespawn;

    protected override void OnLoaded()
    {
        if (nameLoca == "") nameLoca = TextKeys.KeyOf(TextKeys.WithoutLevel(AssetName));
        TextKeys.Complete(this, ref nameLoca, ref descriptionLoca);
        RecordPictures.Complete(this, "skills", ref iconRef);
        skillEffectDatas.ForEach(EffectTexts.Complete);
        RecordVisuals.Complete(this);
    }
}
