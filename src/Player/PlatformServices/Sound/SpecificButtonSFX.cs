namespace TinAndThread;

public sealed class SpecificButtonSFX : Component, IClickSound
{
    public MenuSound specificAudio = new();

    Button? button;

    public void RemoveListener()
    {
        if (button is not null) button.Clicked -= Play;
    }

    protected override void OnStarted()
    {
        button = Get<Button>();
        if (button is not null) button.Clicked += Play;
    }

    void Play()
    {
        if (specificAudio.clip is not null) SoundManager.GetInstance()?.PlayMenuSound(specificAudio);
        else Log.Warning($"The specific sound is not set on the object: {Object.Name}");
    }
}
