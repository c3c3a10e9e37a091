/*
 * Builds and runs a turn banner: Make hangs an animator with a resting state and a dropping state
 * on a ribbon, Play switches the banner on and starts the drop, and Stop freezes the animator and
 * switches the banner off.
 */
namespace TinAndThread;

/// <summary>The banner that says whose turn it is. It drops in and stays until the other side's comes.</summary>
public sealed class HudPlayerTurnElement : UiBehaviour
{
    const float Height = 150;

    static readonly Clip drops = new("TurnStart", 0.4f) { Values = [new("y", (0, -Height), (0.4f, 0, Easing.BackOut))] };

    /// <summary>
    /// Has to match the name of a state given to the animator in Make.
    /// </summary>
    public string animationName = "TurnStart";
    public Animator? animator;

    public static HudPlayerTurnElement Make(string key, string colour)
    {
        var animator = new Animator(new AnimatorState("Rests"), new AnimatorState("TurnStart", drops));
        var banner = Ui.Layers(Ui.Ribbon(key, colour, 38).At(Align.Top, 0, 28)).Fill();
        banner.Object.Add(animator);
        return banner.With(new HudPlayerTurnElement { animator = animator });
    }

    public void Play()
    {
        Object.IsActive = true;
        if (animator is null) return;
        animator.Play(animationName);
        // Stop leaves the speed at 0, so without this a second drop would not move.
        animator.Speed = 1;
    }

    public void Stop()
    {
        if (animator is not null) animator.Speed = 0;
        Object.IsActive = false;
    }
}
