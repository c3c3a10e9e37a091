using System.Collections;

namespace TinAndThread;

/// <summary>Wakes the inbox when its next message expires.</summary>
public sealed partial class User
{
    Routine? messageCheck;

    /// <summary>Gifts were collected; whoever listens shows what was in them.</summary>
    public event Action<BaseLootResponse>? GiftsCollected;

    internal void OnGiftsCollected(BaseLootResponse response) => GiftsCollected?.Invoke(response);

    public void CheckRemainingMessage(int seconds) => messageCheck = StartRoutine(CheckExpireMessage(seconds));

    public void CancelCheckRemainingMessage()
    {
        messageCheck?.Stop();
        messageCheck = null;
    }

    IEnumerator CheckExpireMessage(int seconds)
    {
        // By the time that passes while the game sleeps, too.
        var end = Clock.RealTime + seconds;
        yield return Wait.Until(() => Clock.RealTime >= end);
        inbox.CheckExpiredMessage();
    }
}
