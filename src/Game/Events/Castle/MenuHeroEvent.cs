namespace TinAndThread;

/// <summary>The castle of an event: as dark as the player chose it, and with a board of its own.</summary>
public sealed class MenuHeroEvent : MenuCastle
{
    HeroEventData currentEvent = null!;

    public override EventData CurrentEvent => currentEvent;
    public override bool UserCanInteractWithCastle => currentEvent.IsCurrentGameplayRunning();

    [Screen(ScreenType.HERO_EVENT)]
    static SceneObject Template() => Ui.For<MenuHeroEvent>(static menu => Build(menu,
        new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GAMEPLAY_EVENT_TIMER, HeaderSide.LEFT),
        new(HeaderEnum.EVENT_SCORE_ITEM, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT)));

    public override void Init(NavigationLayerData navigationData)
    {
        var entry = (EventMenuNavigationData)navigationData;
        currentEvent = (HeroEventData)entry.eventData;
        title = currentEvent.EventName;
        base.Init(navigationData);
        EventMenuInterrupt.Watch(this, currentEvent, entry.justStarted);
        entry.justStarted = false;
    }

    /// <summary>The event has begun the run; its difficulty was chosen after that, and holds from the first room on.</summary>
    protected override void EnterCastle()
    {
        Castles.SetCurrentCastleId(currentEvent.castleData.internalId);
        Castles.SetCastleType(CastleType.EVENT);
        var chosen = Math.Max(0, UserHelper.GetEventDifficulty(currentEvent.internalId).Difficulty);
        if (currentEvent.GetAccountCastle() is not { selectedCellHistory.Count: 0, lastCastleBattle.lastBattleUnfinished: false } run || run.difficulty == chosen) return;
        run.Enter(currentEvent.castleData, chosen, (currentEvent.Difficulties[chosen] as HeroEventData.Difficulty)?.lvlDelta ?? 0);
        User.GetInstance()?.SaveLocally();
    }

    /// <summary>The event tells its end itself.</summary>
    public override void VerifyReset() { }
}
