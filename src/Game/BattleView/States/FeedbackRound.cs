namespace TinAndThread;

/// <summary>Several feedback players started together, and one call when the last of them is over.</summary>
sealed class FeedbackRound
{
    readonly List<(FeedbackPlayer Player, Action Listener)> awaited = [];
    Action? completed;

    public static FeedbackRound Play(IReadOnlyList<FeedbackPlayer> players, Action? completed)
    {
        var round = new FeedbackRound { completed = completed };
        FeedbackPlayer[] all = [.. players];
        if (completed is not null)
            foreach (var player in all) round.Await(player);
        foreach (var player in all) player.Play();
        return round;
    }

    /// <summary>The players go on, but nobody waits for them.</summary>
    public void Stop()
    {
        foreach (var (player, listener) in awaited) player.Completed -= listener;
        awaited.Clear();
        completed = null;
    }

    void Await(FeedbackPlayer player)
    {
        Action listener = null!;
        listener = () =>
        {
            // A run that this one cut short still says that it is over.
            if (player.IsPlaying) return;
            player.Completed -= listener;
            awaited.RemoveAll(entry => entry.Listener == listener);
            if (awaited.Count > 0) return;
            var action = completed;
            completed = null;
            action?.Invoke();
        };
        player.Completed += listener;
        awaited.Add((player, listener));
    }
}
