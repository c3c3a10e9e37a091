using BattleLib;

namespace TinAndThread;

/// <summary>The rules that all turn-based battles share: which class beats which, and which effects come first or cancel each other.</summary>
public sealed class BattleConfigData : RegistryDataObject
{
    static readonly ClassEnum[] Classes = Enum.GetValues<ClassEnum>();

    /// <summary>A square of modifiers; those of one attacking class stand together, a value for each defending class.</summary>
    public float[] elementalModifiersAsSingleArray = [];

    /// <summary>By the number of the effect's kind.</summary>
    public int[] effectsPriority = new int[Enum.GetValues<SkillEffectType>().Length];
    public string messageOnResistance = "";
    public EffectOpposition[] incompatibleEffects = [];

    /// <summary>Entry n - 1 is for n units that share a class.</summary>
    public BlessingData?[] blessingForHighestElement = new BlessingData?[GameConstants.maxUnitsPerTeam];

    /// <summary>One for each class, in the order of <see cref="ClassEnum"/>.</summary>
    public BlessingData?[] blessingForAll = new BlessingData?[Classes.Length];

    float[][]? classModifierArray;
    BattleEffectOpposer[]? opposers;
    ElementalModifierHelper? modifiers;

    public BlessingData?[] BlessingForHighestClass => blessingForHighestElement;
    public float[] GetElementalModifiersAsSingleArray() => elementalModifiersAsSingleArray;
    public int[] GetEffectsPriority() => effectsPriority;
    public string GetMessageResistance() => messageOnResistance;
    public BattleEffectOpposer[] GetEffectsOpposition() => opposers ??= [.. incompatibleEffects.Select(effect => effect.GetBattleEffectOpposer())];

    /// <summary>The modifiers as [defender][attacker]; classes beyond the stored square have none.</summary>
    public float[][] GetElementalModifiers() => classModifierArray ??= Create2DClassArray();

    float[][] Create2DClassArray()
    {
        var side = (int)Math.Sqrt(elementalModifiersAsSingleArray.Length);
        return [.. Classes.Select((_, defender) => Classes
            .Select((_, attacker) => defender < side && attacker < side ? elementalModifiersAsSingleArray[attacker * side + defender] : 1)
            .ToArray())];
    }

    public List<BlessingData?> GetBlessingForClass(ClassEnum mask) =>
        [.. Classes.Select((unitClass, i) => (unitClass, i)).Where(entry => (mask & entry.unitClass) != 0).Select(entry => blessingForAll.ElementAtOrDefault(entry.i))];

    public List<BlessingData?> GetBlessingDatasForClasses(List<ClassEnum> masks) =>
        GetBlessingForClass(masks.Aggregate(default(ClassEnum), (all, mask) => all | mask));

    public BlessingData? GetBlessingDataForHighestClass(List<ClassEnum> masks)
    {
        var most = Classes.Max(unitClass => masks.Count(mask => (mask & unitClass) != 0));
        return most == 0 || blessingForHighestElement.Length == 0 ? null : blessingForHighestElement[Math.Min(most, blessingForHighestElement.Length) - 1];
    }

    /// <summary>How many times the usual damage units of these classes do to those.</summary>
    public float GetModifier(ClassEnum source, ClassEnum target)
    {
        if (modifiers is null) (modifiers = new()).SetmodifierMatrix(GetElementalModifiers());
        return modifiers.GetModifier((uint)source, (uint)target);
    }

    /// <summary>The class that does most damage to units of these classes.</summary>
    public ClassData? GetBestClassAgainst(ClassEnum mask) => GameDataManager.Current?.classDatas.ElementAtOrDefault(BestAttackerAgainst(mask));

    int BestAttackerAgainst(ClassEnum mask)
    {
        var grid = GetElementalModifiers();
        var defenders = Enumerable.Range(0, Classes.Length).Where(i => (mask & Classes[i]) != 0).ToArray();
        var best = (Index: 0, Modifier: float.MinValue);
        for (var attacker = 0; attacker < Classes.Length; attacker++)
        {
            var modifier = defenders.Aggregate(1f, (product, defender) => product * grid[defender][attacker]);
            if (modifier > best.Modifier) best = (attacker, modifier);
        }
        return best.Index;
    }
}

/// <summary>Two kinds of effects of which one may prevent the other.</summary>
public sealed class EffectOpposition
{
    public SkillEffectType skillEffectType;
    public SkillEffectType oppositeEffect;
    public float percentToPreventEffect = 100;

    public BattleEffectOpposer GetBattleEffectOpposer() =>
        new() { skillEffectType = skillEffectType, oppositeEffect = oppositeEffect, percentToPreventEffect = percentToPreventEffect };
}
