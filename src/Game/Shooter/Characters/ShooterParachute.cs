namespace TinAndThread;

/// <summary>Comes down slowly from far above. Whoever sees it takes its parachute off when it lands.</summary>
public sealed class ShooterParachute : IShooterAbility
{
    const float From = 6, Speed = 2;

    readonly ShooterCharacter dropped;

    public ShooterParachute(ShooterCharacter dropped) => (this.dropped, dropped.Body.Bottom) = (dropped, From);

    public void Step(float time)
    {
        if (dropped.Body.Bottom <= 0) return;
        dropped.Body.Bottom = Math.Max(0, dropped.Body.Bottom - Speed * time);
        if (dropped.Body.Bottom <= 0) dropped.Level.News.Arrived?.Invoke(dropped);
    }
}
