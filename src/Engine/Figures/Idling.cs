namespace Engine;

/// <summary>The small life of a figure that has nothing to do: it breathes, blinks and now and then does something of its own.</summary>
sealed class Idling
{
    const float BlinkTime = 0.12f;

    /// <summary>Of the whole a second, when the way of waiting changes.</summary>
    const float MannerFade = 4;

    readonly Random random;
    readonly ClipPlayer breath, manner;
    readonly FigureState mannerState;
    readonly Clip breathing;
    readonly Clip[] habits;
    float untilBlink, untilHabit, mannerWeight;

    public Idling(FigureLook look, int seed)
    {
        random = new Random(seed);
        (State, mannerState) = (new FigureState(look), new FigureState(look));
        manner = new ClipPlayer(mannerState);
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

    /// <summary>Adds the breath, and the way of waiting on top of it.</summary>
    public void AddTo(ref SlotPose pose, int slot)
    {
        State.AddTo(ref pose, slot);
        if (mannerWeight <= 0) return;
        var more = new SlotPose();
        mannerState.AddTo(ref more, slot);
        pose.Add(more, mannerWeight);
    }

    /// <param name="way">A motion that loops, or "" for being at ease.</param>
    public void Step(float seconds, bool isAtRest, string way)
    {
        breath.Step(seconds);
        StepManner(seconds, way);
        untilBlink -= seconds;
        if (untilBlink < 0) untilBlink = Between(3, 5);
        untilHabit -= seconds;
        if (untilHabit > 0) return;
        untilHabit = Between(6, 16);
        if (isAtRest && habits.Length > 0) breath.Play(habits[random.Next(habits.Length)]);
    }

    /// <summary>The old way ends before the new one begins.</summary>
    void StepManner(float seconds, string way)
    {
        if (manner.Clip?.Name == way) mannerWeight = Math.Min(1, mannerWeight + seconds * MannerFade);
        else if (mannerWeight > 0) mannerWeight = Math.Max(0, mannerWeight - seconds * MannerFade);
        else if (way != "")
        {
            mannerState.Settle();
            manner.Play(MotionLibrary.Get(way));
        }
        manner.Step(seconds);
    }

    float Between(float least, float most) => least + random.NextSingle() * (most - least);
}
