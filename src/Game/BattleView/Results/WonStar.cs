namespace TinAndThread;

/// <summary>Stars that were won jump up one after the other, each with the next note.</summary>
static class WonStar
{
    const float JumpTime = 0.32f, Between = 0.28f;

    /// <param name="place">In its row, from 0.</param>
    /// <param name="delay">Of the whole row, in seconds.</param>
    public static void Appear(SceneObject star, int place, float delay = 0.3f)
    {
        star.Transform.Scale = default;
        Tween.Value(0, 1, JumpTime, size => star.Transform.Scale = new(size)).Ease(Easing.BackOut).Delay(delay + place * Between).Of(star)
            .Then(() => SoundManager.GetInstance()?.PlayMenuSound(new MenuSound { clip = new("interface/star"), pitchRandomizer = NoteLadder.PitchOf(place), maxGlobalSound = BattleStars.Most }));
    }
}
