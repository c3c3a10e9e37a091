namespace TinAndThread;

/// <summary>
/// The guild's chat. There is no chat server, so it is never connected: messages go nowhere, and no callback is ever called.
/// </summary>
public sealed class ChatManager : Singleton<ChatManager>
{
    public Action? OnConnection, OnDisconnection;

    public bool IsConnectToChannel => false;
    public bool IsConnected() => false;
    public bool IsBanned() => false;
    public DateTimeOffset? GetBanExpires() => null;
    public void Send(string text, Action<bool, bool> messageSent) { }
    public void GetMessages(Action<List<ChatMessage>> messageCallback) { }
    public void Flag(ChatMessage message) { }
    public void CloseChannel() { }
    public void UpdateChannel(Notification notification) { }
    public void RefreshTokenAndConnectClient() { }
    public void RetryIfError() { }

    public sealed class ChatMessage
    {
        public Dummy streamMessage = new();
        public string playerId = "";
        public DateTime date;
        public string message = "";

        public sealed class Dummy
        {
            public string Id = "";
        }
    }
}
