namespace BattleLib;

/// <summary>The factor that the classes of two units put on the amount of an elemental effect.</summary>
public sealed class ElementalModifierHelper
{
    public static readonly IReadOnlyList<SkillEffectType> skillEffectTypesAffectedByElements =
        [SkillEffectType.Damage, SkillEffectType.Drain, SkillEffectType.Poison, SkillEffectType.Bomb];

    /// <summary>Row: class of the target. Column: class of the source.</summary>
    float[][]? modifierMatrix;

    public static bool IsEffectTypeInfluencedByElements(SkillEffectType type) => skillEffectTypesAffectedByElements.Contains(type);

    public void SetmodifierMatrix(float[][]? matrix) => modifierMatrix = matrix;

    /// <summary>The source attacks with its best class, the target defends with its best one.</summary>
    public float GetModifier(Unit source, Unit target) => GetModifier(source.GetClassMask(), target.GetClassMask());

    public float GetModifier(uint sourceClasses, uint targetClasses)
    {
        if (modifierMatrix is null || sourceClasses == 0 || targetClasses == 0 || sourceClasses == targetClasses) return 1;

        float? factor = null;
        for (var row = 0; row < modifierMatrix.Length && row < 32; row++)
        {
            if ((targetClasses & 1u << row) == 0) continue;
            var value = getBiggestElementValue(modifierMatrix[row], sourceClasses);
            factor = factor < value ? factor : value;
        }
        return factor ?? 1;
    }

    /// <summary>Largest value in the columns of the mask; 1 when the row has none of them.</summary>
    static float getBiggestElementValue(float[]? values, uint columns)
    {
        float? biggest = null;
        for (var column = 0; column < values?.Length && column < 32; column++)
        {
            if ((columns & 1u << column) == 0) continue;
            biggest = biggest > values[column] ? biggest : values[column];
        }
        return biggest ?? 1;
    }
}
