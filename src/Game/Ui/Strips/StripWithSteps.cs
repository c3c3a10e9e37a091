namespace TinAndThread;

/// <summary>Steps in a row, joined by the way between them.</summary>
public class StripWithSteps<T> : Component where T : StripStep
{
    public required SceneObject container;
    public required Template<StripPath> pathPrefab;
    public required Template<T> stepPrefab;

    /// <summary>Each step with the way that leads to it; none leads to the first.</summary>
    public readonly List<(StripPath? Path, T Step)> steps = [];

    public void Add(bool validated, bool last, bool current, Action<T>? callback = null)
    {
        var path = steps.Count == 0 ? null : CreateProgressBar(validated);
        var step = CreateStep(steps.Count == 0 ? StripStep.StepState.FIRST : State(validated, last), current);
        steps.Add((path, step));
        callback?.Invoke(step);
    }

    /// <summary>For all but the first, which stays what it is.</summary>
    public void Refresh((StripPath? Path, T Step) step, bool validated, bool last, bool current)
    {
        if (step.Path is { } path)
        {
            path.Object.IsActive = true;
            path.ChangeState(Way(validated));
        }
        step.Step.Object.IsActive = true;
        step.Step.Reset(State(validated, last), current);
    }

    public T CreateStep(StripStep.StepState state, bool current)
    {
        var step = stepPrefab.Place(container);
        step.Init(state, $"{steps.Count + 1}", current);
        return step;
    }

    public StripPath CreateProgressBar(bool validated)
    {
        var path = pathPrefab.Place(container);
        path.ChangeState(Way(validated));
        return path;
    }

    static StripPath.PathState Way(bool validated) => validated ? StripPath.PathState.FILLED : StripPath.PathState.EMPTY;
    static StripStep.StepState State(bool validated, bool last) => StripStep.GetState(last ? StripStep.StepState.EMPTY_LAST : StripStep.StepState.EMPTY, validated);
}
