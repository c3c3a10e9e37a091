namespace TinAndThread;

/// <summary>Shows how much the toys have gathered while nobody looked. What is collected flies from here to the header.</summary>
public abstract class IdleButton : Component
{
    public enum State { NOT_STARTED, EMPTY, FILLING, FULL }

    /// <summary>Sooner, nobody is called for a handful of buttons, and they don't lift the lid.</summary>
    const long MinutesWorthATap = 10;

    static readonly Notification.Type[] changes =
        [Notification.Type.TOWER_TAKEN, Notification.Type.IDLE_LOOT_COLLECTED, Notification.Type.APPLICATION_RESUME, Notification.Type.IDLE_MANAGER_UPDATE];

    /// <summary>The chest on the window sill, which stands on the map, too.</summary>
    public static readonly string[] ChestPictures = ["world/chest-home-closed", "world/chest-home-some", "world/chest-home-half", "world/chest-home-much", "world/chest-home-full"];

    /// <summary>From empty to full.</summary>
    public string[] idleAnimNames = [];

    /// <summary>There while something can be taken that is worth a tap, and while nothing more fits.</summary>
    public SceneObject? collectable, idleFullCustomObjects;

    public State CurrentState { get; private set; } = State.EMPTY;

    protected abstract void SetSprite(string sprite);
    protected virtual void CallForATap(bool calls) => NullCheck.SetActive(collectable, calls);

    /// <summary>What it held is on its way to the header.</summary>
    protected virtual void Opened() { }

    public void RefreshIdle()
    {
        if (UserInfo.Get()?.GetIdleManager() is not { } idle) return;
        var hasRewards = idle.GetRewards().Count > 0;
        CurrentState = !idle.IsStarted() ? State.NOT_STARTED : !idle.CanCollect() && !hasRewards ? State.EMPTY : idle.IsFinished() ? State.FULL : State.FILLING;
        Object.IsActive = CurrentState != State.NOT_STARTED;
        var isWorthATap = hasRewards && idle.GetGatheredTime() >= MinutesWorthATap * TimeUnit.MIN_IN_MS;
        CallForATap(isWorthATap);
        NullCheck.SetActive(idleFullCustomObjects, CurrentState == State.FULL);
        if (idleAnimNames.Length > 0) SetSprite(idleAnimNames[isWorthATap || CurrentState == State.FULL ? Frame(idle) : 0]);
        if (CurrentState != State.NOT_STARTED) NotificationManager.GetInstance()?.Notify(new IdleModeStartedNotification());
    }

    int Frame(IdleManager idle)
    {
        var (last, steps) = (idleAnimNames.Length - 1, idleAnimNames.Length - 2);
        if (CurrentState == State.FULL) return last;
        if (CurrentState != State.FILLING || steps < 1) return 0;
        var total = idle.GetTotalDuration();
        return Math.Min((int)((total - idle.GetExpectedRemainingDuration()) * steps / total) + 1, steps);
    }

    /// <summary>Before the first refresh, which may hide the button until there is news.</summary>
    protected override void OnCreated() => this.Hears<Notification>(changes, OnNotification);

    /// <summary>The toys gather while the page is open, too.</summary>
    protected override void OnEnabled() => Repeat(0, 10, RefreshIdle);

    void OnNotification(Notification notification)
    {
        // At home and on the map stands one each; the loot flies from the one that the player sees.
        if (notification is IdleLootCollectedNotification { animationPlayed: false } collected && Object.IsActiveInTree)
        {
            collected.animationPlayed = true;
            foreach (var change in collected.changes) Fly(change);
            Opened();
        }
        else if (notification is TowerTakenNotification tower) tower.animationPlayed = true;
        RefreshIdle();
    }

    void Fly(ChangeTracer change)
    {
        var item = change switch
        {
            CurrencyChangeTracer { changeType: ChangeType.Currency } money when money.newValue > money.oldValue => GameDataManager.Current?.GetCurrencyItemData((CurrencyEnum)money.currencyType),
            ItemChangeTracer { changeType: ChangeType.Item } thing when thing.newValue > thing.oldValue => GameDataManager.Current?.GetItemData(thing.itemId),
            _ => null,
        };
        if (item is not null) ParticleToHeader.Send(item, this);
    }
}

/// <summary>A chest on a page, whose lid goes up for a moment.</summary>
public sealed class IdleUIButton : IdleButton
{
    const float LidUp = 0.6f;

    public required Image character;
    public required Button button;
    public required string open;
    bool isLidUp;

    protected override void OnEnabled()
    {
        isLidUp = false;
        base.OnEnabled();
    }

    protected override void SetSprite(string sprite) => character.Picture = Pictures.Get(isLidUp ? open : sprite);

    protected override void CallForATap(bool calls)
    {
        base.CallForATap(calls);
        button.Look = calls ? Look.Reward : Look.Resting;
    }

    protected override void Opened()
    {
        isLidUp = true;
        After(LidUp, () =>
        {
            isLidUp = false;
            RefreshIdle();
        });
    }
}
