namespace TinAndThread;

/// <summary>A death that is played beside the unit.</summary>
public sealed partial class DeathAnim : Component;
