namespace TinAndThread;

public sealed class ReceiveMessageNotification(ChatManager.ChatMessage message) : Notification(Type.RECEIVE_MESSAGE)
{
    public ChatManager.ChatMessage message = message;
}
