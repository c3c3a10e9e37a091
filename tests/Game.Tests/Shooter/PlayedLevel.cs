/*
 * Plays a shooter level as a person might: the constructor equips a squad and starts the level,
 * and Play steps it until it ends or runs too long. Each step first lets the simulated player
 * decide and then advances the level, so decisions rest on the state that the last step left. On
 * foot, Think works Level.Control every step, while Look picks target, dodge and swap only once
 * per reaction time; in a Gunship, Fly does both jobs. The two ways share next, target and offset.
 */
using System.Numerics;
using Engine;

namespace TinAndThread.Tests;

/// <summary>A level of the shooter mode played by the computer, with hands like ours: it sees late, and it misses a little.</summary>
sealed class PlayedLevel
{
    /// <summary>
    /// Measured on Level.Time, not on the clock of the machine.
    /// </summary>
    const float Longest = 420;

    /// <summary>What a round of pulling blocks brings.</summary>
    const int DustOfARound = 40;

    public static readonly string[] Squad = ["tin-soldier", "volt-robot", "old-bristle", "fern-thimble", "bear-medic"];

    readonly Random dice;
    readonly float late, error;
    /// <summary>
    /// Points on Level.Time: when the next look is due, when the leader was last swapped, and when
    /// the present target was chosen. As they begin at 0, the first look comes at once, but no swap
    /// comes in the first 4 to 8 seconds.
    /// </summary>
    float next, swapped, settled;
    ShooterCharacter? target;
    /// <summary>
    /// Where the hand believes the target to be; it trails the real aim point.
    /// </summary>
    Vector3 seen;
    /// <summary>
    /// offset is drawn anew at each look and scaled by error only when aiming. flee is the way out
    /// of a danger, or default when there is none.
    /// </summary>
    Vector2 offset, flee;

    /// <param name="late">Seconds until it has seen something; none = nobody is at the keys.</param>
    /// <param name="error">Of the aim, in units.</param>
    public PlayedLevel(GameDataManager data, BattleData battle, int seed, float? late = 0.35f, float error = 0.15f, float power = 1, string[]? squad = null)
    {
        (dice, this.late, this.error) = (new Random(seed), late ?? float.MaxValue, error);
        Level = new ShooterLevelManager(battle.levelStructure!, seed);
        // Guns are as they were won.
        Level.InstantiatePlayableCharacters([.. (squad ?? Squad).Select(name => Toy(data, name, battle))], [Unit(data, "cork-cannon", 1, 1), Unit(data, "star-lamp", 1, 1)]);
        // The round itself isn't played: its dust is paid and the level is told at once that it is
        // over.
        if (battle.GetMiniGameConfigOverride() is not null) Level.GameWanted = () =>
        {
            Level.Coins += DustOfARound;
            Level.OnMiniGameEnded();
        };
        // The pool is read only when a choice comes up, so a level without Blessings can be played
        // as long as it offers none.
        Level.ChoiceWanted = () => Buy(battle.levelStructure!.Blessings!);
        // Power is attack and health together.
        foreach (var toy in Level.Players.ToArray())
        {
            // The root splits power evenly: 0.9 gives about 0.95 on each of the two, and their
            // product is 0.9 again.
            toy.Stats.SpecialSkillStatModifier = MathF.Sqrt(power);
            // The same config is set again so that the modifier enters the stats; Revive must
            // follow, to fill health up to the new maximum.
            toy.Stats.SetUnitConfig(toy.Stats.UnitConfig);
            toy.Health.Revive();
        }
        Level.StartGame();
    }

    public ShooterLevelManager Level { get; }
    public bool HasStalled { get; private set; }

    /// <summary>
    /// False means lost or stalled; HasStalled tells which.
    /// </summary>
    public bool Play()
    {
        while (Level.CurrentState != ShooterLevelManager.GameState.End)
        {
            PlayStep();
            if (Level.Time < Longest) continue;
            HasStalled = true;
            return false;
        }
        return Level.IsWon;
    }

    public void PlayStep()
    {
        // With nobody at the keys the level still steps, and the squad is left to its own brains.
        if (late < float.MaxValue) Think();
        Level.Step();
    }

    public static PlayableUnitConfig Toy(GameDataManager data, string name, BattleData battle)
    {
        // What players have who have come so far in the story.
        var after = battle.unlockConditions[0].battleId;
        (int Battle, int Level, int Star)[] way = [(9, 8, 1), (13, 13, 2), (18, 19, 2), (22, 23, 2), (27, 27, 2), (31, 31, 2), (36, 36, 3), (45, 44, 3), (54, 50, 3)];
        // The last row reached counts, and its stars hold until the next row. Below battle 9 there
        // is no row, and Last throws.
        var from = way.Last(step => step.Battle <= after);
        // Past the last row this falls back to from, which keeps the division below from dividing
        // by zero. Between rows levels are interpolated in whole numbers: after battle 15 it is 13
        // + 6 * 2 / 5 = 15, with 2 stars.
        var to = way.FirstOrDefault(step => step.Battle > after, from);
        return Unit(data, name, from.Star, from == to ? from.Level : from.Level + (to.Level - from.Level) * (after - from.Battle) / (to.Battle - from.Battle));
    }

    static PlayableUnitConfig Unit(GameDataManager data, string name, int star, int level)
    {
        var unit = new PlayableUnitConfig();
        unit.Init(data.GetPlayableUnitDataList().Values.First(unit => unit.AssetName == name), star, level, 0, [], 0);
        return unit;
    }

    /// <summary>One of three cards, if there is enough for it.</summary>
    void Buy(BlessingWeightList pool)
    {
        var isHurt = Level.Players.Exists(static toy => toy.Health.Part < 0.7f);
        // Three cards are drawn before prices are looked at, so one that is too dear uses up a
        // place and there may be nothing to buy. A maxLevel of 0 allows 99 purchases, and
        // fresh-paint is left out unless a toy is below 70% health.
        var offer = pool.blessings.Select(static item => item.blessing).Where(blessing => bought.GetValueOrDefault(blessing) < (blessing.maxLevel == 0 ? 99 : blessing.maxLevel) && (isHurt || blessing.AssetName != "fresh-paint"))
            .OrderBy(_ => dice.Next()).Take(3).Where(blessing => blessing.costs[0].quantity <= Level.Coins).ToList();
        if (offer.FirstOrDefault() is { } card)
        {
            Level.Coins -= card.costs[0].quantity;
            bought[card] = bought.GetValueOrDefault(card) + 1;
            Level.OnBlessingSelectedCallback(card);
        }
        // Needed even when nothing was bought, since the level stands still until the choice is
        // finished.
        Level.OnblessingChoiceFinished();
    }

    readonly Dictionary<BlessingData, int> bought = [];

    /// <summary>From the airship: leads the sight before the thickest crowd.</summary>
    void Fly(Gunship ship)
    {
        if (Level.Time >= next)
        {
            next = Level.Time + late;
            var foes = Level.CharactersOf(GroundLayers.Enemy).ToList();
            // A foe scores one for each foe within 1.4, itself included, less 0.08 per unit from
            // the sight. Four together 10 units away score 3.2 and beat a lone Lord under the
            // sight with 3. Without foes the target becomes null.
            target = foes.MaxBy(foe => foes.Count(other => other.DistanceTo(foe) < 1.4f) - 0.08f * Vector2.Distance(foe.At, ship.Target) + (foe.Data.brain == ShooterBrainKind.Lord ? 2 : 0));
            offset = new Vector2(Wobble(), Wobble()) * 2;
            if (target is not null && Vector2.Distance(target.At, ship.Target) < 1.2f && foes.Count(other => other.DistanceTo(target) < 1.9f) >= 4) ship.HitShootButton();
        }
        ship.Fires = target is { IsDead: false } && Vector2.Distance(target.At, ship.Target) < 1.4f;
        if (target is not { IsDead: false } foe) return;
        var to = foe.At + foe.Facing * (foe.IsWalking ? foe.Stats.WalkSpeed * 0.65f : 0) + offset * error;
        var way = to - ship.Target;
        // The sight moves at most 7 units a second and never past its goal; the threshold also
        // keeps a zero vector from being normalized.
        if (way.Length() > 0.05f) ship.ForceTargetPosition(ship.Target + Vector2.Normalize(way) * Math.Min(way.Length(), 7 * ShooterLevelManager.StepTime));
    }

    void Think()
    {
        if (Level.Gunship is { } ship)
        {
            Fly(ship);
            return;
        }
        var (hand, led) = (Level.Control, Level.Leader);
        // Let go first, so that each early return below leaves the hand idle.
        hand.Fire = false;
        hand.Walk = default;
        if (led is not { IsDead: false } || led.CurrentWeapon is not { } gun) return;
        if (Level.Time >= next) Look(led, gun);
        // Dodging goes before shooting and lasts until the next look clears it.
        if (flee != default)
        {
            hand.Walk = flee;
            return;
        }
        if (target is not { IsDead: false }) return;
        // Closes a share of the gap each step, 15% with a StepTime of 1/60.
        seen += (target.AimPoint - seen) * Math.Min(1, ShooterLevelManager.StepTime * 9);
        // A gap above one unit, as after a change of target, is jumped.
        if (Vector3.Distance(seen, target.AimPoint) > 1) seen = target.AimPoint;
        // Aim is three times as wide on a new target and narrows quickly: with an error of 0.15 it
        // goes from 0.45 to about 0.26 after a quarter of a second.
        var wide = error * (1 + 2 * MathF.Exp(-(Level.Time - settled) / 0.25f));
        var high = gun.Data.blast > 0 || target.Data.brain == ShooterBrainKind.Shield ? 0.6f : 0.88f;
        // While reloading it shoots on only with more than a third of the magazine: of 30 rounds,
        // 11 are enough and 10 are not.
        hand.Fire = Level.Time > settled + 0.15f && (gun.Reloading <= 0 || 3 * gun.Ammo > gun.MagazineSize);
        // Over the edge one looks for a moment only; slow hands look too long.
        if (Level.Map.view == ShooterMapData.View.Shelter) hand.Fire &= Level.Time % (1.2f + 2 + late * 2) < 1.2f + late * 2;
        hand.AimAt = new Vector3(seen.X + offset.X * wide, Math.Max(0.15f, high * target.Body.High + offset.Y * wide * 0.7f), seen.Z);
    }

    void Look(ShooterCharacter led, ShooterWeapon gun)
    {
        next = Level.Time + late;
        var foes = Level.CharactersOf(GroundLayers.Enemy).ToList();
        offset = new Vector2(Wobble(), Wobble());
        foreach (var toy in Level.Players.ToArray())
            if (toy.Skill is { IsReady: true } && foes.Count >= 4) Level.Control.UseSkill(toy);
        flee = default;
        // A danger is noticed only once it is older than the reaction time.
        if (Level.Dangers.FirstOrDefault(danger => danger.Covers(led.At, 0.25f) && danger.Age > late) is { } danger) flee = danger.WayOut(led.At, 0.6f) - led.At;
        if (Level.Time > swapped + (gun.Reloading > 0.6f ? 4 : 8) && foes.Count > 0)
        {
            var best = Level.Players.Where(static toy => !toy.IsDead && toy.Weapon is not null).MaxBy(toy => Fit(toy, foes))!;
            // The margin of 1.5 keeps the lead from jumping between toys that are about equally
            // placed.
            if (best != led && Fit(best, foes) > 1.5f * Fit(led, foes))
            {
                swapped = Level.Time;
                Level.SetControlledCharacter(best);
                // The new leader has no target until the next look, so he holds fire for one
                // reaction time.
                target = null;
                return;
            }
        }
        var was = target;
        // The old target counts 1.4 times, so small changes in value don't pull the aim away.
        target = foes.Where(foe => foe.DistanceTo(led) < gun.Data.range && led.Sees(foe)).MaxBy(foe => Value(foe, led) * (foe == was ? 1.4f : 1));
        if (target != was) settled = Level.Time;
        Level.Control.Mark = foes.Where(static foe => foe.Data.brain is ShooterBrainKind.Healer or ShooterBrainKind.Marksman or ShooterBrainKind.Thrower).MaxBy(foe => Value(foe, led));
    }

    /// <summary>
    /// Worth of leading this toy now: the value of the foes it can reach and see, cut by lost
    /// health and by reloading. It is 0 when it sees none.
    /// </summary>
    static float Fit(ShooterCharacter toy, List<ShooterCharacter> foes) =>
        (toy.Weapon!.Reloading > 0 ? 0.35f : 1) * (0.35f + toy.Health.Part) * foes.Where(foe => foe.DistanceTo(toy) < toy.Weapon.Data.range && toy.Sees(foe)).Sum(foe => Value(foe, toy));

    /// <summary>
    /// Kind outweighs nearness only so far: at full health a Healer 10 units away is worth 3 * 0.8
    /// / 5 = 0.48, a Runner at 2 units 0.49.
    /// </summary>
    static float Value(ShooterCharacter foe, ShooterCharacter toy) =>
        foe.Data.brain switch { ShooterBrainKind.Healer => 3, ShooterBrainKind.Marksman => 3, ShooterBrainKind.Thrower => 2.4f, ShooterBrainKind.Runner => 1.6f, ShooterBrainKind.Shield => 0.7f, ShooterBrainKind.Parcel => 0.05f, _ => 1.4f }
        * (1.3f - 0.5f * foe.Health.Part) / (2 + foe.DistanceTo(toy) * 0.3f);

    /// <summary>
    /// Three even draws added up lie between -1.5 and 1.5 and gather around 0, so big misses are
    /// rare.
    /// </summary>
    float Wobble() => dice.NextSingle() + dice.NextSingle() + dice.NextSingle() - 1.5f;
}
