namespace TinAndThread;

/// <summary>Sounds by name, for animations and templates.</summary>
public sealed class MenuSoundHelper : Component
{
    public sealed class Sound
    {
        public string soundName = "";
        public MenuSound? sound;
    }

    public List<Sound> sounds = [];

    public void PlaySound(string name)
    {
        if (sounds.Find(entry => entry.soundName == name) is { } found) SoundManager.GetInstance()?.PlayMenuSound(found.sound);
    }
}
