namespace TinAndThread;

/// <summary>Shoots where its gun points; with its special weapon while that is armed.</summary>
public sealed class AIActionShoot3DIncludingSpecialWeapon : AIAction
{
    const float Walking = 2.2f;

    /// <summary>A factor on the spread.</summary>
    public float Hand { get; init; } = 1;

    /// <summary>Spares its shots for whom they would reach.</summary>
    public bool NeedsSight { get; init; }

    public override void PerformAction(float time)
    {
        // Nobody gives himself away while he can't be seen.
        if (Owner.invisibiltyRate <= 0 && Brain.Target is { } target && (!NeedsSight || Owner.Sees(target))) Owner.CurrentWeapon?.TryShoot(Brain.Aim, Hand * (Owner.IsWalking ? Walking : 1));
    }
}
