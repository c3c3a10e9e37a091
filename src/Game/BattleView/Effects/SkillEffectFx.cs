namespace TinAndThread;

/// <summary>The visual of an effect that stays on a unit.</summary>
public partial class SkillEffectFx : SkillFx;

public sealed record SkillEffectFxComponentReference(string id) : ComponentReference<SkillEffectFx>(id);
