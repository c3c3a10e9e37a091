namespace TinAndThread;

/// <summary>A weapon of the shooter mode.</summary>
public partial class ShooterWeapon : Component;
