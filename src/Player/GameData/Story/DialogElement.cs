namespace TinAndThread;

public enum DialogSide { LEFT, RIGHT }

public enum DialogMood { NEUTRAL, LAUGHING, ANGRY, EMOTIONAL }

public enum DialogRunMode { AUTO, MANUAL }

/// <summary>One line of a conversation.</summary>
public sealed partial class DialogElement
{
    public DialogSide side;
    public DialogMood speakingCharacterMood;
    public DialogMood nonSpeakingCharacterMood;
    public DialogRunMode runMode = DialogRunMode.MANUAL;
    public string locaWords = "";

    /// <summary>Seconds that an automatic line stays once all of it is shown.</summary>
    public float displayTime = 3;
    public DialogAccessory? accessory;

    public string GetLocaWords() => TextProvider.GetText(locaWords);
}
