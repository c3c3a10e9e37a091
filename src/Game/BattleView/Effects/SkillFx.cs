namespace TinAndThread;

/// <summary>The visual of a skill.</summary>
public partial class SkillFx : Component;

public sealed record SkillFxComponentReference(string id) : ComponentReference<SkillFx>(id);
