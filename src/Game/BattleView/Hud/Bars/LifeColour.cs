namespace TinAndThread;

/// <summary>Who of the player's toys needs help is seen from afar.</summary>
public static class LifeColour
{
    /// <summary>Below this part of its life a unit is worried itself.</summary>
    public const float Worry = 0.25f;

    const float Half = 0.5f;

    public static string Of(float part) => part > Half ? "green" : part > Worry ? "yellow" : "red";
}
