namespace BattleLib;

/// <summary>Turns the description of an effect into the effect of the right kind.</summary>
public static class SkillEffectBuilder
{
    public static SkillEffect? Build(SkillEffectData skillEffectData, UnitSlot sender, UnitSlot target, UnitSlot? baseSender) =>
        throw new NotImplementedException();
}
