/*
 * Shows the remaining time as minutes and seconds and recolours it near the end. OnStarted hides
 * the object if the runner reports a negative time; otherwise OnFrame hands the time to Show,
 * which does its work just when the second changes.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>The time that is left in a battle with a limit.</summary>
public sealed class HudBattleTimer : UiBehaviour
{
    public enum State { NORMAL, WARNING }

    public Label timerText = null!;

    /// <summary>In seconds.</summary>
    public int warningTimerTreshold = 10;

    /// <summary>By <see cref="State"/>.</summary>
    public MultiStateUI.State[] states = [];
    public MultiStateUI multiStateUI = null!;
    State state;
    /// <summary>
    /// No real time equals this, so the first Show writes its text even at 0.
    /// </summary>
    int shown = int.MinValue;

    public State CurrentState => state;

    public static HudBattleTimer Make() => Ui.For<HudBattleTimer>(timer =>
    {
        var chip = Ui.Chip("mark-clock", "", 28);
        timer.timerText = chip.Object.GetInChildren<Label>()!;
        timer.multiStateUI = chip.With(new MultiStateUI());
        // The order must follow State, whose number is the index.
        timer.states = [Look(Palette.Cream), Look(new(0xffff8a7a))];
        return chip;

        MultiStateUI.State Look(SKColor colour) => new(() => timer.timerText.Colour = colour);
    });

    public void Show(int seconds)
    {
        if (seconds == shown) return;
        shown = seconds;
        // 125 seconds become 2:05.
        timerText.Text = $"{seconds / 60}:{seconds % 60:00}";
        // The limit belongs to the warning: 10 warns, 11 does not.
        var now = seconds <= warningTimerTreshold ? State.WARNING : State.NORMAL;
        if (now == state) return;
        state = now;
        multiStateUI.ChangeState(states[(int)state]);
    }

    protected override void OnStarted()
    {
        if (BattleRunner.instance?.GetCurrentBattleTimer() < 0) Object.IsActive = false;
        else multiStateUI.ChangeState(states[(int)state]);
    }

    protected override void OnFrame() => Show(Math.Max(0, BattleRunner.instance?.GetCurrentBattleTimer() ?? 0));
}
