namespace TinAndThread;

/// <summary>Lets a foe fight for the other side for a while.</summary>
public sealed class HackingTarget(ShooterCharacter character) : IShooterAbility
{
    AIBrain? originalBrain;
    GroundLayers originalSide;
    float currentHackingDuration;
    bool isAdded;

    public bool IsHacked { get; private set; }

    /// <param name="duration">Seconds; 0 or less until it is stopped.</param>
    public void Hack(float duration)
    {
        if (!IsHacked)
        {
            (originalBrain, originalSide) = (character.Brain, character.Side);
            // What it was about is over: no thread and no open shield stays.
            originalBrain.ResetBrain();
            (character.Side, character.Brain) = (character.Opponents, ShooterBrains.Make(character, ShooterBrainKind.Friend));
        }
        if (!isAdded) character.Add(this);
        (isAdded, IsHacked, currentHackingDuration) = (true, true, duration);
        character.Level.News.Hacked?.Invoke(character, true);
    }

    public void Step(float time)
    {
        if (IsHacked && currentHackingDuration > 0 && (currentHackingDuration -= time) <= 0) StopHack();
    }

    public void StopHack()
    {
        if (!IsHacked) return;
        (IsHacked, character.Side, character.Brain) = (false, originalSide, originalBrain!);
        character.Pathfinder.Stop();
        character.Level.News.Hacked?.Invoke(character, false);
    }
}
