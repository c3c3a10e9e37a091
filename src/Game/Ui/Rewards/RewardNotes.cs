namespace TinAndThread;

/// <summary>The cloth is pulled off the first reward of a row, and each further one plays the next note.</summary>
sealed class RewardNotes(MenuSound first)
{
    int next;

    public void Play()
    {
        SoundManager.GetInstance()?.PlayMenuSound(next == 0 ? first : new MenuSound { clip = new("minigames/plink"), pitchRandomizer = NoteLadder.PitchOf(next), maxGlobalSound = 6 });
        next++;
    }
}
