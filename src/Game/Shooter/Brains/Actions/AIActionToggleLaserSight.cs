namespace TinAndThread;

/// <summary>Lets everybody see where its gun points while it does this, or just then not.</summary>
public sealed class AIActionToggleLaserSight(bool laserSightState) : AIAction
{
    public override void OnEnterState() => Toggle(laserSightState);
    public override void OnExitState() => Toggle(!laserSightState);

    void Toggle(bool isOn)
    {
        if (Owner.Weapon is not { } gun) return;
        gun.HasLaserSight = isOn;
        if (isOn) Level.News.Aiming?.Invoke(Owner);
    }
}
