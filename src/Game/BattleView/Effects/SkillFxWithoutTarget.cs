namespace TinAndThread;

public sealed partial class SkillFxWithoutTarget
{
    public SkillFxComponentReference? prefabRef;
}
