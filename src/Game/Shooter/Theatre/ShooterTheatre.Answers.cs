using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>What happens is seen: each event has its answer. Only the led toy shakes and stops the picture, so that it stays his.</summary>
public sealed partial class ShooterTheatre
{
    static readonly SKColor plain = new(0xFFFFF3DC), yellow = new(0xFFFFD65A), green = new(0xFF8FE388), hacked = new(0xFFFFA8E0), frozen = new(0xFF9FD8FF);

    void Listen(ShooterNews news)
    {
        news.Spawned += OnSpawned;
        news.StepStarted += OnStepStarted;
        news.Shot += OnShot;
        news.Hit += OnHit;
        news.ConditionChanged += OnConditionChanged;
        news.Hacked += OnHacked;
        news.Healed += OnHealed;
        news.Changed += OnChanged;
        news.Arrived += OnArrived;
        news.Gained += OnGain;
        news.Died += OnDied;
        news.Landed += OnLanded;
        news.WindingUp += OnWindUp;
        news.Struck += OnStruck;
        news.Stopped += OnStopped;
        news.SkillChanged += OnSkill;
        news.Ended += OnEnded;
    }

    void OnSpawned(ShooterCharacter character)
    {
        if (puppets.ContainsKey(character)) return;
        var puppet = puppets[character] = new TheatrePuppet(character, Level.Map.view == ShooterMapData.View.Shelter && character.Side == GroundLayers.Player);
        puppet.Step(0);
        Object.Add(puppet.Object);
        if (character.Side == GroundLayers.Enemy) puppet.Emerge();
    }

    void OnStepStarted(ShooterLevelStructure.GameStep step)
    {
        if (step.enemySpawnConfigs.FirstOrDefault() is { } first && Level.EnemySpawnPoints.TryGetValue(first.spawnPoint, out var entrance)) lit = entrance.Middle;
    }

    void OnShot(ShooterWeapon weapon, Vector3 at)
    {
        if (weapon.Owner is null) Camera.Shake(0.25f, 0.08f);
        if (weapon.Owner is null || !puppets.TryGetValue(weapon.Owner, out var puppet)) return;
        puppet.Shoot();
        var way = Vector3.Normalize(at - weapon.Owner!.Muzzle);
        var (from, to) = (Eye.Project(weapon.Owner.Muzzle), Eye.Project(weapon.Owner.Muzzle + way));
        var turn = MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI;
        if (puppet.IsSeen) sparks.Flash("muzzle", weapon.Data.colour, puppet.Point(0.42f * (to.X < from.X ? -1 : 1), 0.42f), (weapon.Owner == Level.Leader ? 0.85f : 0.6f) * puppet.Character.Data.high, 0.06f, 0.2f, turn);
        if (weapon.Owner != Level.Leader) return;
        sightKick = SightKick;
        Camera.Shake(weapon.Data.blast > 0 ? 0.5f : 0.15f, 0.06f);
    }

    void OnHit(ShooterCharacter character, ShooterCharacter? by, float damage, Vector2 way, bool isCritical, bool isWeakSpot)
    {
        if (!puppets.TryGetValue(character, out var puppet)) return;
        if (character.Health.Resistances.OfType<ShooterShieldResistance>().Any(static shield => shield.HasHeld)) sparks.Scatter("heal-sparkle", "gold", puppet.Point(0, 0.6f), 4, 0.5f, 1.6f, 0.25f);
        else
        {
            puppet.Hit(damage / character.Health.MaximumHealth);
            if (character.Side == GroundLayers.Enemy) ShowDamage(puppet, damage, by is null || by == Level.Leader, isCritical, isWeakSpot);
        }
        if (isWeakSpot && by == Level.Leader) Stop(0.03f);
        if (character != Level.Leader) return;
        Camera.Shake(0.6f, 0.12f);
        (hurt, hurtFrom) = (EdgeTime, by is null ? -way : by.At - character.At);
    }

    /// <summary>What the player hits himself is seen best. Of what his friends hit only great blows and weak spots have a number, and none has words.</summary>
    void ShowDamage(TheatrePuppet puppet, float damage, bool isMine, bool isCritical, bool isWeakSpot)
    {
        const float great = 100;
        var isSpecial = isWeakSpot || isCritical;
        if (isMine) sparks.Scatter("scrap", "dust", puppet.Point(0, isWeakSpot ? 0.85f : 0.55f), isWeakSpot ? 4 : 2, 0.42f, 1.9f, 0.45f);
        if (isMine && isWeakSpot) sparks.Flash("reward-star", "gold", puppet.Point(0, 1), 0.5f, 0.16f, 0.5f);
        if (!isMine && !isWeakSpot && damage < great) return;
        var size = isSpecial ? 1.25f : isMine ? 0.85f : 0.65f;
        var why = isMine && isSpecial ? TextProvider.GetText(isWeakSpot ? "SHOOTER_WEAK_SPOT" : "SHOOTER_CRITICAL") : "";
        sparks.Number(Eye, MathF.Ceiling(damage).ToString("0"), isSpecial ? yellow : plain, puppet.Point(0, 1.25f), size, isWeakSpot ? 0.65f : 0.5f, why);
    }

    void OnConditionChanged(ShooterCharacter character)
    {
        if (!puppets.TryGetValue(character, out var puppet) || character.IsDead) return;
        if (character.Condition == CharacterConditions.Frozen) puppet.ApplyColor(frozen);
        else if (!character.Hacking.IsHacked) puppet.ResetColor();
        if (character.Condition is CharacterConditions.Stunned or CharacterConditions.Frozen or CharacterConditions.Feared)
            sparks.Number(Eye, TextProvider.GetText($"SHOOTER_{character.Condition.ToString().ToUpperInvariant()}"), plain, puppet.Point(0, 1.4f), 0.6f, 0.7f);
    }

    void OnHacked(ShooterCharacter character, bool begins)
    {
        if (!puppets.TryGetValue(character, out var puppet)) return;
        if (begins) puppet.ApplyColor(hacked);
        else puppet.ResetColor();
    }

    void OnHealed(ShooterCharacter character, ShooterCharacter? by, float health)
    {
        if (health > 0.03f * character.Health.MaximumHealth && puppets.TryGetValue(character, out var puppet)) sparks.Number(Eye, "+" + MathF.Floor(health).ToString("0"), green, puppet.Point(0, 1.2f), 0.8f, 0.7f);
    }

    void OnChanged(ShooterCharacter character, string picture, float time)
    {
        if (puppets.TryGetValue(character, out var puppet)) puppet.WindRound(Pictures.Get(picture), time);
    }

    void OnArrived(ShooterCharacter parcel)
    {
        if (!puppets.TryGetValue(parcel, out var puppet)) return;
        sparks.Flash("puff-dust", "dust", puppet.Point(0, 0.2f), 0.6f, 0.35f, 1.2f);
        sparks.Number(Eye, TextProvider.GetText("SHOOTER_PARCEL"), yellow, puppet.Point(0, 1.3f), 0.8f, 2);
    }

    void OnGain(ShooterCharacter fallen, int coins)
    {
        if (puppets.TryGetValue(fallen, out var puppet)) sparks.Number(Eye, $"+{coins}", yellow, puppet.Point(0, 0.8f), 0.6f, 0.7f);
    }

    void OnDied(ShooterCharacter character)
    {
        if (!puppets.TryGetValue(character, out var puppet)) return;
        var isToy = character.Side == GroundLayers.Player;
        if (!isToy) Camera.KillCam(lastKilled = character, isLast: false);
        puppet.Fall(isToy);
        if (isToy) Slow(0.4f, 0.5f);
        else
        {
            sparks.Scatter("reward-button", "gold", puppet.Point(0, 0.6f), character.Data.brain == ShooterBrainKind.Lord ? 14 : 2, 0.4f, 2.4f, 0.7f);
            sparks.Scatter("scrap", "dust", puppet.Point(0, 0.5f), 5, 0.55f, 2.6f, 0.6f);
            sparks.Scatter("thing-cotton", "dust", puppet.Point(0, 0.5f), 2, 0.4f, 1.5f, 0.7f);
            sparks.Flash("puff-dust", "dust", puppet.Point(0, 0.4f), 0.5f * character.Data.high, 0.35f, 1.2f);
            if (character.Data.high <= 1.5f) return;
            Camera.Shake(1, 0.12f);
            Stop(0.06f);
        }
    }

    void OnLanded(ShooterDamageOnTouch shot, GroundShape? met, Vector3 at)
    {
        var colour = shot.Weapon.Data.colour;
        if (shot.Blast > 0)
        {
            sparks.Flash("puff-boom", "dust", at + Vector3.UnitY * 0.2f, 0.7f * shot.Blast, 0.34f, 0.6f);
            sparks.Flash("impact-big", colour, at + Vector3.UnitY * 0.35f, 0.75f * shot.Blast, 0.2f, 0.5f, at.X * 70);
            if (shot.Weapon.Owner == Level.Leader || shot.Weapon.Targets == GroundLayers.Player) Camera.Shake(1, 0.16f);
        }
        else sparks.Flash("impact-small", colour, at, met is null ? 0.35f : 0.6f, 0.12f, 0.3f, at.X * 70);
    }

    void OnWindUp(ShooterCharacter character, float time)
    {
        if (puppets.TryGetValue(character, out var puppet)) puppet.Act("windup");
    }

    void OnStruck(ShooterCharacter character)
    {
        if (puppets.TryGetValue(character, out var puppet)) puppet.Act("strike");
    }

    void OnStopped(ShooterCharacter lord, bool byBox)
    {
        if (byBox) Camera.Shake(1.6f, 0.25f);
        if (puppets.TryGetValue(lord, out var puppet)) puppet.Act("dizzy");
    }

    void OnSkill(ShooterCharacter character, bool begins)
    {
        if (begins && puppets.TryGetValue(character, out var puppet))
        {
            puppet.Act("boost");
            sparks.Flash("ring-shock", "gold", puppet.Point(0, 0.1f), 0.4f, 0.4f, 1.4f);
            if (character.Data.skillLoca is { Length: > 0 } name) sparks.Number(Eye, TextProvider.GetText(name), yellow, puppet.Point(0, 1.3f), 0.9f, 1.1f);
            Camera.Shake(1, 0.15f);
        }
    }

    void OnEnded(bool isWon)
    {
        Slow(isWon ? 0.25f : 0.4f, 0.9f);
        if (isWon && lastKilled is { } last) Camera.KillCam(last, isLast: true);
        if (isWon)
            foreach (var (character, puppet) in puppets)
                if (character.Side == GroundLayers.Player) puppet.Act("cheer");
    }
}
