namespace TinAndThread;

/// <summary>Stunned, frozen and the like: for a while, and the more serious one wins.</summary>
public sealed partial class ShooterCharacter
{
    CharacterConditions conditionBefore;
    float conditionLeft;
    bool hasTemporaryCondition, hasLostGravity;

    public CharacterConditions Condition { get; private set; }

    /// <summary>Whoever hangs in the air for a while, as after a blast.</summary>
    public bool HasGravity => !hasLostGravity;
    public bool MayAct => Condition is CharacterConditions.Normal or CharacterConditions.ControlledMovement;

    public void ChangeCharacterConditionTemporarily(CharacterConditions newCondition, float duration, bool resetControllerForces, bool disableGravity)
    {
        if (IsDead || !ConditionAllowed(newCondition)) return;
        if (conditionBefore != newCondition && Condition != newCondition && !Data.temporaryConditionPriority.Contains(conditionBefore)) conditionBefore = Condition;
        // One that is replaced takes its weightlessness along.
        (hasTemporaryCondition, conditionLeft, hasLostGravity) = (true, duration, disableGravity);
        if (resetControllerForces) Pathfinder.Stop();
        Become(newCondition);
    }

    public bool ConditionAllowed(CharacterConditions newCondition)
    {
        foreach (var condition in Data.temporaryConditionPriority)
        {
            if (condition == Condition) return false;
            if (condition == newCondition) return true;
        }
        return false;
    }

    public void CancelTemporaryCondition()
    {
        if (!hasTemporaryCondition) return;
        (hasTemporaryCondition, hasLostGravity) = (false, false);
        if (!IsDead) Become(conditionBefore);
    }

    public bool HasTemporaryCondition() => hasTemporaryCondition;

    internal void Die()
    {
        // Whom it has marked can hide again.
        Skill?.EndSpecialAbility();
        (hasTemporaryCondition, hasLostGravity, IsDucking) = (false, false, false);
        Pathfinder.Stop();
        Become(CharacterConditions.Dead);
    }

    internal void Revive()
    {
        conditionBefore = CharacterConditions.Normal;
        Become(CharacterConditions.Normal);
    }

    void StepCondition(float time)
    {
        if (!hasTemporaryCondition || (conditionLeft -= time) > 0) return;
        CancelTemporaryCondition();
    }

    void Become(CharacterConditions condition)
    {
        if (Condition == condition) return;
        Condition = condition;
        Level.News.ConditionChanged?.Invoke(this);
    }
}
