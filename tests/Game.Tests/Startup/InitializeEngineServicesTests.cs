/*
 * Checks that a failed start of the services leaves the way open for another, and that success is
 * announced once. The connect delegate stands in for the real connection and notes the environment
 * asked for.
 */
namespace TinAndThread.Tests;

public class InitializeEngineServicesTests
{
    [Fact]
    public void AStartThatFailedCanBeTriedAgain()
    {
        using var host = new HeadlessHost();
        var (asked, announced, answer) = (new List<string>(), 0, new TaskCompletionSource());
        var services = new InitializeEngineServices
        {
            connect = environment =>
            {
                asked.Add(environment);
                // The first connection stays pending until the test fails it, so the second Init
                // arrives while it is still under way.
                return asked.Count == 1 ? answer.Task : Task.CompletedTask;
            },
        };
        host.World.Scenes.Keep(new SceneObject("Services", services));
        InitializeEngineServices.OnInitialized += () => announced++;

        services.Init("test");
        services.Init("test");
        answer.SetException(new IOException("no line"));
        host.Until(() => host.World.Log.Errors.Any(), "the failure is reported");
        Assert.False(InitializeEngineServices.Initialized);

        services.Init("prod");
        host.Until(() => InitializeEngineServices.Initialized, "the second start succeeds");
        services.Init("prod");
        host.Run(3);
        // Four calls lead to two connections: the repeats, one during a start and one after
        // success, ask for nothing.
        Assert.Equal(["development", "production"], asked);
        Assert.Equal(1, announced);
    }
}
