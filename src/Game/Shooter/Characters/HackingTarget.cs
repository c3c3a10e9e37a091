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
            (character.Side, character.Place) = (character.Opponents, character.At);
            // Whoever has no gun bites, snaps or heals as before, only for the others.
            if (character.Weapon is not null) character.Brain = ShooterBrains.Make(character, ShooterBrainKind.Friend);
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
        character.Brain.ResetBrain();
        (IsHacked, character.Side, character.Brain) = (false, originalSide, originalBrain!);
        character.Pathfinder.Stop();
        character.Level.News.Hacked?.Invoke(character, false);
    }
}
