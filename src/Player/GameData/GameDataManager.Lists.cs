using SkiaSharp;

namespace TinAndThread;

public sealed partial class GameDataManager
{
    ClassData? Of(ClassEnum unitClass) => classDatas.Find(data => data.unitClass == unitClass);
    TraitData? Of(TraitEnum unitTrait) => traitDatas.Find(data => data.unitTrait == unitTrait);
    RarityData? Of(Rarity rarity) => rarityDatas.Find(data => data.rarity == rarity);

    public IReadOnlyList<ClassData> GetClassDatas() => classDatas;
    public IReadOnlyList<TraitData> GetTraitDatas() => traitDatas;
    public IReadOnlyList<RarityData> GetRarityDatas() => rarityDatas;
    public IReadOnlyList<RarityData> GetRarityDatasUnits() => rarityDatas.FindAll(data => data.unit);

    /// <summary>One without an entry has neither a name nor a picture.</summary>
    public RarityData GetRarity(Rarity rarity) => Of(rarity) ?? new() { rarity = rarity };

    public PictureReference? GetClassIcon(ClassEnum unitClass) => Of(unitClass)?.icon;
    public PictureReference? GetTraitIcon(TraitEnum unitTrait) => Of(unitTrait)?.icon;
    public PictureReference? GetRarityIcon(Rarity rarity) => Of(rarity)?.icon;
    public SKColor GetClassColor(ClassEnum unitClass) => Of(unitClass)?.color ?? SKColors.White;
    public SKColor GetTraitColor(TraitEnum unitTrait) => Of(unitTrait)?.color ?? SKColors.White;

    public string? GetClassName(ClassEnum unitClass) => Of(unitClass)?.className;
    public string? GetTraitName(TraitEnum unitTrait) => Of(unitTrait)?.traitName;
    public string? GetRarityName(Rarity rarity) => Of(rarity)?.rarityName;
    public string? GetClassDesc(ClassEnum unitClass) => Of(unitClass)?.classDescription;

    public string GetClassNameLoca(ClassEnum unitClass) => TextProvider.GetText(GetClassName(unitClass) ?? "");
    public string GetTraitNameLoca(TraitEnum unitTrait) => TextProvider.GetText(GetTraitName(unitTrait) ?? "");
    public string GetRarityNameLoca(Rarity rarity) => TextProvider.GetText(GetRarityName(rarity) ?? "");
    public string GetClassDescriptionLoca(ClassEnum unitClass) => TextProvider.GetText(GetClassDesc(unitClass) ?? "");
    public string? GetTraitDescriptionLoca(TraitEnum unitTrait) => Of(unitTrait) is { } data ? TextProvider.GetText(data.traitDescription) : null;
    public string? GetRarityDescriptionLoca(Rarity rarity) => Of(rarity) is { } data ? TextProvider.GetText(data.rarityDescription) : null;
}
