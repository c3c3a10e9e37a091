namespace TinAndThread;

/// <summary>A bar that runs through one level after the other up to its final value. It stands still while it is not shown.</summary>
public sealed class UIProgressAnimatedBar : UIProgressBar
{
    /// <summary>Seconds for a whole level, and for the pause after it.</summary>
    public float timeToComplete = 1, waitTimeAfterCompletion = 0.3f;
    public Label? levelText;
    public UiStrip? levelText2;

    /// <summary>Shows the next level when it wants, by <see cref="ChangeLevel"/>.</summary>
    public Animator? anim;
    public MenuSound? progressSound = new() { clip = new("interface/collect"), volumeRandomizer = new(0.4f, 0.5f) }, nextLevelSound = new() { clip = new("interface/star") };

    IReadOnlyList<long> floors = [], goals = [];
    int currentIndex, baseLevel, missionTotal;
    long start, finalValue;
    string locaInput = "";
    float elapsed, duration;
    bool isRunning, isWaiting, sceneListerner;

    public void RefreshAnimated(IReadOnlyList<long> floors, long start, long finalValue, IReadOnlyList<long> goals, int baseLevel, string locaInput, int missionTotal)
    {
        (this.locaInput, this.missionTotal, currentIndex, isRunning) = (locaInput, missionTotal, 0, false);
        fill.Object.IsActive = true;
        if (goals.Count == 0 || floors.Count == 0) return;
        finalValue = Math.Min(finalValue, goals[^1]);
        if (start >= finalValue && floors.Count == 1)
        {
            DisplayLvl(baseLevel);
            Show(finalValue, goals[0], floors[0]);
            return;
        }
        (this.floors, this.start, this.finalValue, this.goals, this.baseLevel) = (floors, start, finalValue, goals, baseLevel);
        ChangeLevel();
        if (!sceneListerner && SceneFieldManager.GetInstance() is { } scenes)
        {
            sceneListerner = true;
            scenes.sceneWilleChangeCallback.Add(Release);
        }
        AnimateCurrentState();
    }

    public void ChangeLevel()
    {
        if (currentIndex >= floors.Count) return;
        DisplayLvl(baseLevel);
        Show(start, goals[currentIndex], floors[currentIndex]);
    }

    public void DisplayLvl(int lvl)
    {
        if (levelText is not null) levelText.Text = $"{lvl}";
        levelText2?.Init($"{lvl}", locaInput, $"{missionTotal}");
    }

    public void Release()
    {
        isRunning = false;
        if (sceneListerner) SceneFieldManager.GetInstance()?.sceneWilleChangeCallback.Remove(Release);
        sceneListerner = false;
    }

    protected override void OnDestroyed() => Release();

    protected override void OnFrame()
    {
        if (!isRunning) return;
        elapsed += Clock.Delta;
        if (isWaiting)
        {
            if (elapsed < waitTimeAfterCompletion) return;
            isRunning = false;
            if (currentIndex < goals.Count) AnimateCurrentState();
            return;
        }
        var progress = duration > 0 ? Math.Min(1, elapsed / duration) : 1;
        Show(start + (long)((End - start) * (double)progress), goals[currentIndex], 0);
        if (progress >= 1) Complete();
    }

    /// <summary>Where the present level stops.</summary>
    long End => currentIndex == goals.Count - 1 ? finalValue : goals[currentIndex];

    void AnimateCurrentState()
    {
        (elapsed, isRunning, isWaiting) = (0, true, false);
        duration = goals[currentIndex] > 0 ? timeToComplete * Math.Max(0, End - start) / goals[currentIndex] : 0;
        SoundManager.GetInstance()?.PlayMenuSound(progressSound);
    }

    void Complete()
    {
        (elapsed, isWaiting) = (0, true);
        if (++currentIndex < goals.Count) (start, baseLevel) = (0, baseLevel + 1);
        else return;
        if (anim is null)
        {
            ChangeLevel();
            return;
        }
        SoundManager.GetInstance()?.PlayMenuSound(nextLevelSound);
        anim.SetTrigger("LaunchAnim");
    }

    void Show(long value, long goal, long floor)
    {
        Set(value, goal);
        fill.Fill = Math.Clamp(Ratio(value - floor, goal - floor), 0, 1);
    }
}
