using System.Numerics;

namespace TinAndThread;

/// <summary>Shows missions, and collects them when a row asks for it.</summary>
public interface IMissionPanel
{
    void Collect(UIMissionBase mission);

    /// <summary>The rows are still on their way, so that a tap could hit the wrong one.</summary>
    bool IsDisplaying();
}

/// <summary>One step of a mission with its rewards, and a button that does what can be done.</summary>
public abstract class UIMissionBase : UiBehaviour, IAutoCollectable
{
    public enum State { GO, COLLECT, LOCKED, GOLOCKED, HIDDEN, CLAIMED }

    const float LeaveTime = 0.3f, ComeTime = 0.22f, Way = 60;
    const int LootParticles = 6;

    public required IMissionPanel missionPanel;
    public required List<MultiStateReward> uiLoots;
    public required MultiStateButton button;

    /// <summary>By <see cref="State"/>.</summary>
    public MultiStateButton.ButtonState[] states = [];
    protected bool collectAllowed;
    Tween? motion;

    public int MissionListId { get; private set; } = -1;
    public MissionData? Mission { get; private set; }
    public MissionData.Step? Step { get; private set; }
    public State MissionState { get; private set; } = State.HIDDEN;

    public bool CanCollect => MissionState == State.COLLECT;
    public int Id => Step?.id ?? -1;
    public bool ShowResultScreen => Mission?.resultScreen == true;
    public bool ObjectActive => Object.IsActive;

    /// <summary>It was collected, and nothing of it is seen until it shows a mission again.</summary>
    public bool HasLeft { get; private set; }

    protected static MissionsStatusManager StatusManager => UserInfo.Get()!.GetMissionsStatusManager();
    protected bool IsCompleted => Mission!.IsCompleted(StatusManager, MissionListId, Step!.goal);

    public virtual void Init(UIMissionInfo info)
    {
        var isOther = Step != info.step;
        (Mission, Step, MissionListId, collectAllowed, HasLeft) = (info.mission, info.step, info.missionListId, info.collectAllowed, false);
        if (isOther) DisplayLoots();
        if (info.claimed) SetClaimedVisuals();
        else CollectRefresh();
    }

    public virtual void SetClaimedVisuals() => ChangeState(State.CLAIMED, MultiStateReward.RewardState.CLAIMED);

    public virtual void CollectRefresh()
    {
        var state = !collectAllowed ? State.LOCKED : IsCompleted ? State.COLLECT : State.GO;
        ChangeState(state, (MultiStateReward.RewardState)state);
    }

    public void Collect()
    {
        if (!missionPanel.IsDisplaying()) missionPanel.Collect(this);
    }

    protected void ChangeState(State state)
    {
        MissionState = state;
        button.ChangeState(states[(int)state]);
    }

    void ChangeState(State state, MultiStateReward.RewardState rewards)
    {
        ChangeState(state);
        foreach (var loot in uiLoots.Where(loot => !loot.IsHidden)) loot.ChangeState(rewards);
    }

    void DisplayLoots()
    {
        for (var i = 0; i < uiLoots.Count; i++)
            if (Step!.loots.ElementAtOrDefault(i)?.lootData is SimpleLootData loot) uiLoots[i].Init(loot);
            else uiLoots[i].ChangeState(MultiStateReward.RewardState.HIDDEN);
    }

    /// <summary>Sends its rewards to the counters that show them.</summary>
    public void SendLoots()
    {
        foreach (var loot in uiLoots.Where(loot => !loot.IsHidden))
            if (loot.GetItemData() is { } item) ParticleToHeader.Send(item, loot, LootParticles);
    }

    public void Appear(float delay) => Move(ComeTime, delay, t => (t, new Vector2(0, Way * (1 - t))));

    /// <summary>Between rows that stand already.</summary>
    public void StepIn() => Move(ComeTime, 0, t => (t, new Vector2(-Way * (1 - t), 0)));

    public void Disappear()
    {
        HasLeft = true;
        Move(LeaveTime, 0, t => (1 - t, new Vector2(Way * 2 * t, 0)));
    }

    /// <summary>Comes from where its mission stood before.</summary>
    public void Slide(float from) => Move(LeaveTime, 0, t => (1, new Vector2(0, from * (1 - t))));

    void Move(float time, float delay, Func<float, (float Opacity, Vector2 Shift)> at)
    {
        motion?.Kill();
        Show(0);
        motion = Tween.Start(time, Show).Ease(Easing.Out).Delay(delay).Unscaled().Of(Object);

        void Show(float t)
        {
            var (opacity, shift) = at(t);
            this.Group().Opacity = opacity;
            Rect.Shift = Ui.ReducesMotion ? default : shift;
        }
    }
}
