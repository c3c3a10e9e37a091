namespace TinAndThread;

/// <summary>How the map goes to a place, and how long it stays there.</summary>
/// <param name="scrollSpeed">How much faster than by itself.</param>
/// <param name="waitTime">Seconds.</param>
public sealed record NodeMovementParameters(Easing scrollEase = Easing.QuadOut, float scrollSpeed = 2, float waitTime = 0.8f);

/// <summary>How the way into another region opens. All in seconds.</summary>
public sealed record UnlockAnimation
{
    /// <summary>The dust begins to fly before anybody moves.</summary>
    public float timeBeforeUnlock;
    public float timeToAppearRegionName, timeToDisappearRegionName;

    /// <summary>The walk through the door.</summary>
    public NodeMovementParameters unlockNodeRegion = new(scrollSpeed: 1);
}

/// <summary>The pace in which a map tells what a win has changed. Times are seconds.</summary>
public sealed record BaseMapAnimationParameters
{
    /// <summary>How long a lord still struggles before he is free, and how long his light is looked at.</summary>
    public NodeMovementParameters beatenTower = new();
    public float finalTowerAnimationWaitTime = 0.5f;

    public NodeMovementParameters beatenBattle = new(scrollSpeed: 1);
    public UnlockAnimation unlockRegion = new();
    public NodeMovementParameters unlockedBattle = new(Easing.Out, 1, 0.3f);

    /// <summary>Of the toy's walk to the next battle.</summary>
    public float unlockedBattleCrownSpeed = 1.1f;

    /// <summary>When he arrives, the map feels it: so long, so far and so often.</summary>
    public float unlockedBattleShakePower = 0.5f, unlockedBattleShakeReach = 8;
    public int unlockedBattleShakeVibrato = 8;
}
