/*
 * Wraps a round button whose word and colour follow the battle speed. Make prepares one state per
 * speed and SetSpeed picks one by index; the tap itself goes to the caller, who keeps the current
 * step and calls back.
 */
namespace TinAndThread;

/// <summary>Shows the speed of the battle; each tap is the next one.</summary>
public sealed class SpeedButton : Component
{
    public Button button = null!;
    public MultiStateUI multiStateUI = null!;

    /// <summary>By the steps of the HUD.</summary>
    public MultiStateUI.State[] states = [];

    public bool Interactable { set => button.IsInteractable = value; }

    public static SpeedButton Make(IReadOnlyList<float> speeds, Action clicked)
    {
        var button = HudButtons.Round("", clicked);
        return button.With(new SpeedButton
        {
            button = button, multiStateUI = button.With(new MultiStateUI()),
            states = [.. speeds.Select(speed => new MultiStateUI.State(() =>
            {
                button.Text = $"x{speed.ToString(TextProvider.NumberFormat)}";
                // Above normal speed it takes the reward look: x1 is plain, x1.5 already stands
                // out.
                button.Look = (speed > 1 ? Engine.Look.Reward : Engine.Look.Second).Round;
            }))],
        });
    }

    public void SetSpeed(int index) => multiStateUI.ChangeState(states[index]);
}
