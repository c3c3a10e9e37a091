using System.Numerics;

namespace TinAndThread;

/// <summary>Whoever shows a level: hears of everything that can be seen or heard. Nothing here changes the level.</summary>
public interface IShooterAudience
{
    void OnSpawned(ShooterCharacter character) { }
    void OnConditionChanged(ShooterCharacter character) { }

    /// <param name="way">From where it was hit; nothing for a blast.</param>
    void OnHit(ShooterCharacter character, ShooterCharacter? by, float damage, Vector2 way, bool isCritical, bool isWeakSpot) { }
    void OnHealed(ShooterCharacter character, ShooterCharacter? by, float health) { }
    void OnDied(ShooterCharacter character) { }
    void OnGain(ShooterCharacter fallen, int coins) { }
    void OnShot(ShooterWeapon weapon, Vector3 at) { }
    void OnReloading(ShooterWeapon weapon) { }
    void OnReloaded(ShooterWeapon weapon) { }
    void OnLanded(ShooterDamageOnTouch shot, GroundShape? met, Vector3 at) { }

    /// <summary>It will strike in so many seconds.</summary>
    void OnWindUp(ShooterCharacter character, float time) { }
    void OnStruck(ShooterCharacter character) { }

    /// <summary>A lord has rolled to his end, or into a box.</summary>
    void OnStopped(ShooterCharacter lord, bool byBox) { }
    void OnSkill(ShooterCharacter character, bool begins) { }
    void OnHacked(ShooterCharacter character, bool begins) { }
    void OnLeaderChanged(ShooterCharacter leader) { }
    void OnStepStarted(ShooterLevelStructure.GameStep step) { }
    void OnStepFinished(ShooterLevelStructure.GameStep step) { }
    void OnBlessing(BlessingData blessing) { }
    void OnEnded(bool isWon) { }
}
