namespace TinAndThread;

/// <summary>Carries the guild's talk. The game comes without a chat service: then nobody is connected, and screens say so instead of waiting.</summary>
public interface IChatService
{
    bool IsConnected { get; }
    bool IsBanned { get; }

    /// <summary>None when nobody said how long.</summary>
    DateTimeOffset? BanExpires { get; }

    /// <summary>Tells whether it was sent, and whether that went without an error.</summary>
    void Send(string text, Action<bool, bool> messageSent);

    /// <summary>The newest first.</summary>
    void GetMessages(Action<List<ChatManager.ChatMessage>> messageCallback);
    void Flag(ChatManager.ChatMessage message);
    void Retry();
}

/// <summary>The guild's chat, as screens see it. The service says here when its connection comes or goes.</summary>
public sealed class ChatManager : Singleton<ChatManager>
{
    public Action? OnConnection, OnDisconnection;

    public IChatService? Service { get; set; }

    public bool IsConnectToChannel => Service?.IsConnected == true;
    public bool IsConnected() => IsConnectToChannel;
    public bool IsBanned() => Service?.IsBanned == true;
    public DateTimeOffset? GetBanExpires() => Service?.BanExpires;

    public void Send(string text, Action<bool, bool> messageSent)
    {
        if (Service is { } service) service.Send(text, messageSent);
        else messageSent(false, false);
    }

    public void GetMessages(Action<List<ChatMessage>> messageCallback)
    {
        if (Service is { } service) service.GetMessages(messageCallback);
        else messageCallback([]);
    }

    public void Flag(ChatMessage message) => Service?.Flag(message);
    public void RetryIfError() => Service?.Retry();

    public sealed class ChatMessage
    {
        public Dummy streamMessage = new();

        /// <summary>Empty for what the guild itself tells.</summary>
        public string playerId = "";
        public DateTime date;
        public string message = "";

        public sealed class Dummy
        {
            public string Id = "";
        }
    }
}
