/*
 * Steps a game's running tweens once per motion phase on the world's clock, after Tween.Start has
 * added them through Current.
 */
namespace Engine;

/// <summary>All tweens of one game.</summary>
sealed class Tweens
{
    static readonly GameLocal<Tweens> local = new(() => new Tweens(World.Current));

    readonly World world;
    readonly List<Tween> running = [];

    Tweens(World world)
    {
        this.world = world;
        world.Every(FramePhase.Motion, Step);
    }

    public static Tweens Current => local.Value;

    public void Add(Tween tween) => running.Add(tween);

    void Step()
    {
        // Those that are started meanwhile begin on the next frame.
        var count = running.Count;
        for (var i = 0; i < count; i++) StepSafely(running[i]);
        // Only after the loop, as a removal inside it would shift the indexes.
        running.RemoveAll(static tween => tween.IsDone);
    }

    void StepSafely(Tween tween)
    {
        try { tween.Step(world.Clock); }
        catch (Exception fault)
        {
            Log.Error(fault, "tween");
            // Marks the tween as done, so that it isn't stepped again.
            tween.Kill();
        }
    }
}
