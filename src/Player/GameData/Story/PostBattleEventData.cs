namespace TinAndThread;

public enum PostBattleEventType { Dialog, Cinematic }

/// <summary>The screen on which the events play; the numbers are those of <see cref="ScreenType"/>.</summary>
public enum PostBattleEventMenu { HOME = ScreenType.HOME, MIRROR = ScreenType.MIRROR, SPECIAL = ScreenType.SPECIAL_EVENT }

public sealed class PostBattleEvent
{
    public PostBattleEventType eventType;
    public DialogSequence? dialogSequence;
    public CinematicData? cinematicData;
}

/// <summary>What plays after a battle is won.</summary>
public sealed class PostBattleEventData : DataAsset
{
    public int battleId;
    public PostBattleEventMenu eventMenu = PostBattleEventMenu.HOME;
    public bool onlyOnFirstClear;
    public List<PostBattleEvent> postBattleEvents = [];
}
