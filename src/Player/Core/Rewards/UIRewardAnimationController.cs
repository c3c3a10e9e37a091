namespace TinAndThread;

/// <summary>Reveals a row of rewards one after another, faster and faster.</summary>
public sealed class UIRewardAnimationController : Component
{
    public float maxDelayBetweenAppears = 1, minDelayBetweenAppears = 0.1f;

    /// <summary>Rewards until the rhythm is fastest.</summary>
    public int nbItemsBeforeMinDelay = 5;

    /// <summary>How much of the longest delay is left, from the first reward (0) to the fastest (1).</summary>
    public Func<float, float> appearSpeedCurve = static _ => 0;

    readonly List<Component> rewardList = [];
    Action? playAppear;
    bool animRunning;
    int currentElement;
    float delayBeforeNextAppear;

    /// <summary>After the last one; not when skipped.</summary>
    public event Action? OnAnimationCompleted;
    public event Action? OnAnimationRewardAppear;

    public void AddReward(Component reward) => rewardList.Add(reward);
    public void ClearRewardList() => rewardList.Clear();

    /// <summary>In place of all earlier ones.</summary>
    public void SetOnAnimationCompletedCallback(Action? callback) => OnAnimationCompleted = callback;
    public void SetOnAnimationRewardAppearCallback(Action? callback) => OnAnimationRewardAppear = callback;

    /// <param name="playAppear">Sounds with each reward.</param>
    public void StartAnim(Action? playAppear = null)
    {
        if (rewardList.Count == 0) return;
        foreach (var reward in rewardList) reward.Object.IsActive = false;
        (this.playAppear, animRunning, currentElement) = (playAppear, true, 0);
        delayBeforeNextAppear = Delay(0);
    }

    /// <summary>Shows all at once.</summary>
    public void SkipAnim()
    {
        if (!animRunning) return;
        animRunning = false;
        foreach (var reward in rewardList)
        {
            reward.Object.IsActive = true;
            OnAnimationRewardAppear?.Invoke();
        }
        playAppear?.Invoke();
    }

    protected override void OnFrame()
    {
        if (!animRunning) return;
        delayBeforeNextAppear -= Clock.Delta;
        if (delayBeforeNextAppear > 0) return;
        if (currentElement < rewardList.Count)
        {
            rewardList[currentElement++].Object.IsActive = true;
            OnAnimationRewardAppear?.Invoke();
            playAppear?.Invoke();
        }
        if (currentElement < rewardList.Count)
        {
            delayBeforeNextAppear = Delay(currentElement);
            return;
        }
        animRunning = false;
        OnAnimationCompleted?.Invoke();
    }

    float Delay(int index) => index >= nbItemsBeforeMinDelay
        ? minDelayBetweenAppears
        : minDelayBetweenAppears + (maxDelayBetweenAppears - minDelayBetweenAppears) * Math.Clamp(appearSpeedCurve((float)index / nbItemsBeforeMinDelay), 0, 1);
}
