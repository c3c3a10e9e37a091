/*
 * Holds the delayed call that makes the inbox check for expired messages, so that ClearLocalData
 * can stop it before replacing the inbox.
 */
namespace TinAndThread;

/// <summary>Wakes the inbox when its next message expires.</summary>
public sealed partial class User
{
    Routine? messageCheck;

    public void CheckRemainingMessage(int seconds) => messageCheck = After(seconds, CheckExpireMessage);

    public void CancelCheckRemainingMessage()
    {
        messageCheck?.Stop();
        messageCheck = null;
    }

    void CheckExpireMessage() => inbox.CheckExpiredMessage();
}
