using System.Collections;

namespace TinAndThread;

/// <summary>A way to a part of the game that a battle opens.</summary>
public partial class UiHomeButton : Component
{
    public enum ModeState { BASIC, LOCKED, MISSING, HIDDEN }

    /// <summary>One step of the unlocking.</summary>
    public sealed class Anim
    {
        public float duration = 0.5f;
        public Action? anim;
    }

    public ScreenType openType;

    /// <summary>Says what opens it.</summary>
    public Label? condition;
    public float durationOfAnimation = 1;

    /// <summary>Gets a value that falls from 1 to 0 while the lock goes.</summary>
    public Action<float>? unlockUpdate;
    public List<Anim> unlockAnim = [];
    public Template? particleUnlock;
    public SceneObject? particleContainer;
    public required MultiStateButton multiState;

    /// <summary>By <see cref="ModeState"/>.</summary>
    public MultiStateButton.ButtonState[] states = [new(), new(), new(), new()];
    Tween? tween;
    SceneObject? particle;
    bool animIsPlaying, waitToAnim;

    /// <summary>Its battle is won, and it shows its lock only to let it go.</summary>
    public bool IsOpening { get; set; }

    public virtual void Init(ModeState state, string conditionText)
    {
        if (condition is not null) condition.Text = conditionText;
        ChangeState(state);
    }

    public void ChangeState(ModeState state) => multiState.ChangeState(states[(int)state]);

    /// <summary>Told while it is closed.</summary>
    protected virtual string WhenOpen => TextProvider.GetText("EVENT_NOT_YET");

    /// <summary>As a tap does once it is open.</summary>
    public virtual void GoIn() => states[(int)ModeState.BASIC].onClick?.Invoke();

    public virtual void OpenMenu() => MenuLoader.OpenWhenBuilt(openType);

    /// <summary>Why it is closed tonight.</summary>
    public void MissingNotify() => PopupManager.NotifyUser(WhenOpen);

    public void Unlock()
    {
        tween?.Kill();
        tween = Tween.Value(1, 0, durationOfAnimation, value => unlockUpdate?.Invoke(value)).Of(Object).Then(() =>
        {
            if (IsRunning) StartRoutine(PlaySteps());
            else waitToAnim = true;
        });
    }

    public void CreateParticle()
    {
        if (particle.Exists()) particle.Destroy();
        particle = particleUnlock is not null && particleContainer is not null ? particleUnlock.Place(particleContainer) : null;
    }

    protected override void OnEnabled()
    {
        if (!waitToAnim) return;
        waitToAnim = false;
        StartRoutine(PlaySteps());
    }

    protected override void OnDisabled()
    {
        if (!animIsPlaying) return;
        (animIsPlaying, waitToAnim) = (false, true);
    }

    protected override void OnDestroyed()
    {
        tween?.Kill();
        if (particle.Exists()) particle.Destroy();
    }

    IEnumerator PlaySteps()
    {
        animIsPlaying = true;
        foreach (var step in unlockAnim)
        {
            step.anim?.Invoke();
            yield return Wait.Seconds(step.duration);
        }
        animIsPlaying = false;
        Init(ModeState.BASIC, condition?.Text ?? "");
    }
}
