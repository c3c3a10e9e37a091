namespace TinAndThread;

/// <summary>Stays at a place of a figure's body ("feet", "body", "head", "tip" of the weapon), wherever that goes.</summary>
public sealed class BoneFollower(Figure skeleton, string boneName) : Component
{
    protected override void OnCreated() => Follow();
    protected override void OnLateFrame() => Follow();

    void Follow()
    {
        if (skeleton.Exists()) Transform.WorldPosition = skeleton.Anchor(boneName);
    }
}
