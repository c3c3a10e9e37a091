using System.Numerics;

namespace TinAndThread;

/// <summary>Several who watch one level: each hears everything, in their order.</summary>
public sealed class ShooterAudiences(params IShooterAudience[] all) : IShooterAudience
{
    public void OnSpawned(ShooterCharacter character)
    {
        foreach (var one in all) one.OnSpawned(character);
    }

    public void OnConditionChanged(ShooterCharacter character)
    {
        foreach (var one in all) one.OnConditionChanged(character);
    }

    public void OnHit(ShooterCharacter character, ShooterCharacter? by, float damage, Vector2 way, bool isCritical, bool isWeakSpot)
    {
        foreach (var one in all) one.OnHit(character, by, damage, way, isCritical, isWeakSpot);
    }

    public void OnHealed(ShooterCharacter character, ShooterCharacter? by, float health)
    {
        foreach (var one in all) one.OnHealed(character, by, health);
    }

    public void OnDied(ShooterCharacter character)
    {
        foreach (var one in all) one.OnDied(character);
    }

    public void OnGain(ShooterCharacter fallen, int coins)
    {
        foreach (var one in all) one.OnGain(fallen, coins);
    }

    public void OnShot(ShooterWeapon weapon, Vector3 at)
    {
        foreach (var one in all) one.OnShot(weapon, at);
    }

    public void OnReloading(ShooterWeapon weapon)
    {
        foreach (var one in all) one.OnReloading(weapon);
    }

    public void OnReloaded(ShooterWeapon weapon)
    {
        foreach (var one in all) one.OnReloaded(weapon);
    }

    public void OnLanded(ShooterDamageOnTouch shot, GroundShape? met, Vector3 at)
    {
        foreach (var one in all) one.OnLanded(shot, met, at);
    }

    public void OnWindUp(ShooterCharacter character, float time)
    {
        foreach (var one in all) one.OnWindUp(character, time);
    }

    public void OnStruck(ShooterCharacter character)
    {
        foreach (var one in all) one.OnStruck(character);
    }

    public void OnStopped(ShooterCharacter lord, bool byBox)
    {
        foreach (var one in all) one.OnStopped(lord, byBox);
    }

    public void OnSkill(ShooterCharacter character, bool begins)
    {
        foreach (var one in all) one.OnSkill(character, begins);
    }

    public void OnHacked(ShooterCharacter character, bool begins)
    {
        foreach (var one in all) one.OnHacked(character, begins);
    }

    public void OnLeaderChanged(ShooterCharacter leader)
    {
        foreach (var one in all) one.OnLeaderChanged(leader);
    }

    public void OnStepStarted(ShooterLevelStructure.GameStep step)
    {
        foreach (var one in all) one.OnStepStarted(step);
    }

    public void OnStepFinished(ShooterLevelStructure.GameStep step)
    {
        foreach (var one in all) one.OnStepFinished(step);
    }

    public void OnBlessing(BlessingData blessing)
    {
        foreach (var one in all) one.OnBlessing(blessing);
    }

    public void OnEnded(bool isWon)
    {
        foreach (var one in all) one.OnEnded(isWon);
    }
}
