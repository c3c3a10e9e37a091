namespace TinAndThread;

/// <summary>A character of the shooter mode.</summary>
public partial class ShooterCharacter : Component;

public sealed record ShooterCharacterAssetReference(string id) : ComponentReference<ShooterCharacter>(id);
