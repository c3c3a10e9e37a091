/*
 * Accepts setup and expiry calls without changing any state.
 */
namespace TinAndThread;

/// <summary>The player's messages.</summary>
public sealed partial class Inbox
{
    public void Init() { }
    public void CheckExpiredMessage() { }
}
