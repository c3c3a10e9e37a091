namespace TinAndThread;

/// <summary>A numbered step.</summary>
public class StripStep : MultiStateUI
{
    public enum StepState { FIRST, VALIDATE, EMPTY, EMPTY_LAST, VALIDATE_LAST }

    /// <summary>By <see cref="StepState"/>.</summary>
    public State[] states = [new(), new(), new(), new(), new()];

    /// <summary>Marks the step where the player is; left, it takes the mark away.</summary>
    public State currentStep = new();

    public void Init(StepState state, string text, bool isCurrent)
    {
        Text = text;
        Reset(state, isCurrent);
    }

    public void Reset(StepState state, bool isCurrent)
    {
        ChangeState(state);
        SetCurrent(isCurrent);
    }

    public void ChangeState(StepState state) => ChangeState(states[(int)state]);
    public void SetCurrent(bool isCurrent) => (isCurrent ? currentStep.changes : currentStep.onStateLeave)?.Invoke();

    public static StepState GetState(StepState state, bool validated) => state switch
    {
        StepState.FIRST => StepState.FIRST,
        StepState.EMPTY_LAST or StepState.VALIDATE_LAST => validated ? StepState.VALIDATE_LAST : StepState.EMPTY_LAST,
        StepState.VALIDATE or StepState.EMPTY when validated => StepState.VALIDATE,
        _ => StepState.EMPTY,
    };

    public static StripStep Ring(float size = 56)
    {
        var step = new StripStep();
        return step.DrawRing(size).With(step);
    }

    /// <summary>A brass ring with its number; the last one is larger.</summary>
    protected LayerLayout DrawRing(float size)
    {
        text = Ui.Text("", Style.Label.Sized(size * 0.45f)).Aligned(Align.Centre).Shrinks(14);
        Image back = Ui.Colour(Palette.DarkFelt, size).Fill(), face = Ui.Colour(Palette.Brass, size).Fill(5), glow = Ui.Colour(Palette.Gold, size).Fill(-5);
        glow.Object.IsActive = false;
        var ring = Ui.Layers(glow, back, face, text).Size(size, size);
        states = [Look(Palette.Brass), Look(Palette.Green), Look(Palette.Felt), Look(Palette.Felt, 1.25f), Look(Palette.Green, 1.25f)];
        currentStep = new(() => glow.Object.IsActive = true, () => glow.Object.IsActive = false);
        return ring;

        State Look(SkiaSharp.SKColor colour, float scale = 1) => new(() =>
        {
            face.Colour = colour;
            ring.Rect.Scale = new System.Numerics.Vector2(scale);
        });
    }
}

/// <summary>The way from one step to the next.</summary>
public sealed class StripPath : MultiStateUI
{
    public enum PathState { EMPTY, FILLED }

    /// <summary>By <see cref="PathState"/>.</summary>
    public State[] states = [new(), new()];

    public void ChangeState(PathState state) => ChangeState(states[(int)state]);

    public static StripPath Line(float length = 90)
    {
        var line = Ui.Colour(Palette.DarkFelt, 5).Size(length, 10);
        return line.With(new StripPath { states = [new(() => line.Colour = Palette.DarkFelt), new(() => line.Colour = Palette.Green)] });
    }
}
