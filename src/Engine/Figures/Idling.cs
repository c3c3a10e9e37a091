namespace Engine;

/// <summary>The small life of a figure that has nothing to do: it breathes, blinks and now and then does something of its own.</summary>
sealed class Idling
{
    const float BlinkTime = 0.12f;

    readonly Random random;
    readonly ClipPlayer breath;
    readonly Clip breathing;
    readonly Clip[] habits;
    float untilBlink, untilHabit;

    public Idling(FigureLook look, int seed)
    {
        random = new Random(seed);
        State = new FigureState(look);
        breathing = MotionLibrary.Find($"idle.{look.Id}") ?? MotionLibrary.Find($"idle.{look.Stance}") ?? MotionLibrary.Get("idle");
        // Whoever waits in a way of its own, as with beating wings, must not stop that.
        habits = breathing.Name == "idle" ? [.. MotionLibrary.Clips.Values.Where(clip => clip.Name.StartsWith("habit-"))] : [];
        breath = new ClipPlayer(State) { Speed = Between(0.88f, 1.1f) };
        breath.Play(breathing, from: Between(0, breathing.Length));
        breath.Ended += _ => breath.Play(breathing);
        (untilBlink, untilHabit) = (Between(0.5f, 4), Between(4, 14));
    }

    public FigureState State { get; }
    public bool IsBlinking => untilBlink < BlinkTime;

    public void Step(float seconds, bool isAtRest)
    {
        breath.Step(seconds);
        untilBlink -= seconds;
        if (untilBlink < 0) untilBlink = Between(3, 5);
        untilHabit -= seconds;
        if (untilHabit > 0) return;
        untilHabit = Between(6, 16);
        if (isAtRest && habits.Length > 0) breath.Play(habits[random.Next(habits.Length)]);
    }

    float Between(float least, float most) => least + random.NextSingle() * (most - least);
}
