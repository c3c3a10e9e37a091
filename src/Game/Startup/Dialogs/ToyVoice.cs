namespace TinAndThread;

/// <summary>Toys talk in soft knocks, one for every third letter, and each has a height of its own.</summary>
sealed class ToyVoice
{
    const int Letters = 3;
    const float Lowest = 0.7f, Range = 0.7f, Melody = 0.08f;

    readonly MenuSound knock = new() { clip = new("interface/letter"), volumeRandomizer = new(0.6f, 1), maxLocalSound = 4, maxGlobalSound = 4 };
    int said;

    public void Begin(string toy)
    {
        said = 0;
        var height = Lowest + Range * (toy.Aggregate(0, static (sum, letter) => (sum * 31 + letter) % 97) / 97f);
        knock.pitchRandomizer = new(height * (1 - Melody), height * (1 + Melody));
    }

    public void Say(int letters)
    {
        if (letters / Letters <= said) return;
        said = letters / Letters;
        SoundManager.GetInstance()?.PlayMenuSound(knock);
    }
}
