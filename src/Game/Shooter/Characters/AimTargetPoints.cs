using System.Numerics;

namespace TinAndThread;

/// <summary>Where others aim at somebody.</summary>
public sealed class AimTargetPoints(ShooterCharacter owner)
{
    const float OverTheEdge = 0.15f;

    /// <summary>Between chest and head, as high as it keeps itself now.</summary>
    public Vector3 TargetTransform => new(owner.At.X, owner.Body.Bottom + 0.7f * owner.Body.High, owner.At.Y);

    /// <summary>Over the edge of its box, where it has to come up again; none for whoever stands free.</summary>
    public Vector3? CheatingAITargetTransform => owner.Cover is { } box ? new(owner.At.X, box.Top + OverTheEdge, owner.At.Y) : null;
}
