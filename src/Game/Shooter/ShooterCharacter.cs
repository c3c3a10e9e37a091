namespace TinAndThread;

/// <summary>A character of the shooter mode.</summary>
public partial class ShooterCharacter : Component;
