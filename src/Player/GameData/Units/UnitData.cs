using System.Numerics;

namespace TinAndThread;

/// <summary>What every unit is, whoever fights with it: its name, look, class, trait and behaviour.</summary>
public abstract class UnitData : RegistryDataObject
{
    public float unitDetailScaleModifier = 1;
    public float teamViewerScaleModifier = 1;
    public float cameraSize = 1;
    public string newUnitScreenAnimationTrigger = "StartAction";
    public UnitVisualConfigAssetReference? prefabAssetReference;
    public string visualSkin = "";

    /// <summary>The name that restrictions and blessings match; it stays when the record is renamed.</summary>
    public string unitNameReference = "";
    public string nameLoca = "";
    public string firstNameLoca = "";
    public string descriptionLoca = "";
    public PictureReference? battleIcon;
    public Vector2 battleIconOffset;
    public float battleIconScale = 1;
    public PictureReference? menuIcon;
    public Vector2 menuIconOffset;
    public float menuIconScale = 1;
    public PictureReference? background;
    public TraitEnum traitMask;
    public ClassEnum classMask;
    public float forwardSpeed = 100;
    public float backwardSpeed = 100;
    public Vector3 forwardDistance = new(-2, 0, 0);

    /// <summary>Teams stand in ascending order of it.</summary>
    public int positionPriority = 100;
    public ItemData? shard;
    public UnitAIData? defaultAI;
    public string titleLoca = "";
    public PictureReference? ultimateHudIcon;
    public float initialGaugeValue;

    public string NameLocaKey => nameLoca;
    public string GetNameLoca() => TextProvider.GetText(nameLoca);
    public string GetDescriptionLoca() => TextProvider.GetText(descriptionLoca);
    public string GetFirstNameLoca() => firstNameLoca;
    public string GetTitleLoca() => titleLoca;
    public string GetUnitNameReference() => unitNameReference;
    public string GetVisualSkin() => visualSkin;
    public UnitVisualConfigAssetReference? GetPrefabAssetReference() => prefabAssetReference;

    /// <summary>The figure that it wears; not every record has one of its own. Its pieces ask before the record is complete.</summary>
    public string Look => visualSkin != "" ? visualSkin : prefabAssetReference?.id ?? AssetName;
    public PictureReference? BattleIcon => battleIcon ?? menuIcon;
    public PictureReference? MenuIcon => menuIcon ?? battleIcon;
    public Vector2 BattleIconOffset => battleIconOffset;
    public float BattleIconScale => battleIconScale;
    public Vector2 MenuIconOffset => menuIconOffset;
    public float MenuIconScale => menuIconScale;
    public PictureReference? Background => background;
    public PictureReference? HudIcon => ultimateHudIcon;
    public float InitialGaugeValue => initialGaugeValue;
    public ItemData? GetShard() => shard;
    public void SetShard(ItemData? item) => shard = item;
    public PictureReference? GetShardIcon() => shard?.GetIcon();
    public TraitEnum GetTraitMask() => traitMask;
    public ClassEnum GetClassMask() => classMask;

    public string? GetTraitText(TraitEnum trait) => GameDataManager.Current?.traitDatas.Find(data => data.unitTrait == trait) is { } data ? TextProvider.GetText(data.traitName) : null;

    /// <summary>The text key of a class, unlike the text of a trait.</summary>
    public string? GetClassText(ClassEnum unitClass) => GameDataManager.Current?.classDatas.Find(data => data.unitClass == unitClass)?.className;
    public string GetTraitMaskText() => string.Concat(Enum.GetValues<TraitEnum>().Where(trait => (traitMask & trait) != 0).Select(trait => GetTraitText(trait) + " "));
    public string GetClassMaskText() => string.Concat(Enum.GetValues<ClassEnum>().Where(unitClass => (classMask & unitClass) != 0).Select(unitClass => GetClassText(unitClass) + " "));

    public float getForwardSpeed() => forwardSpeed;
    public float getBackwardSpeed() => backwardSpeed;
    public Vector3 GetForwardDistance() => forwardDistance;
    public int GetPositionPriority() => positionPriority;
    public UnitAIData? GetDefaultAI() => defaultAI;

    protected override void OnLoaded()
    {
        TextKeys.Complete(this, ref nameLoca, ref descriptionLoca);
        if (firstNameLoca == "") firstNameLoca = nameLoca;
        if (unitNameReference == "") unitNameReference = AssetName;
        if (visualSkin != "") prefabAssetReference = new(visualSkin);
        if (AssetName == "") return;
        prefabAssetReference ??= new(AssetName);
        menuIcon ??= new($"faces/{Look}");
        ultimateHudIcon ??= menuIcon;
    }
}
