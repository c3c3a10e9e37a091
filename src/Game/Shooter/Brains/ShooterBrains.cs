using static TinAndThread.AIDecisionMultiConditions;

namespace TinAndThread;

/// <summary>How each kind fights: what it does in which state, and what leads it on.</summary>
public static class ShooterBrains
{
    /// <summary>Seconds for which a marksman's red thread warns, and a lord's lane.</summary>
    public const float AimTime = 1.4f, LaneTime = 1.1f;

    /// <summary>How toys fight in a shelter while the player leads one of them, and while all goes by itself.</summary>
    public const string Usual = "Default", AutoMode = "AutoMode";

    const float Reach = 0.55f, ShieldReach = 0.75f;

    public static AIBrain Make(ShooterCharacter owner) => Make(owner, owner.Data.brain);

    public static AIBrain Make(ShooterCharacter owner, ShooterBrainKind kind)
    {
        if (kind == ShooterBrainKind.Friend) return Friend(owner);
        if (kind == ShooterBrainKind.Parcel) return Parcel(owner);
        var states = kind switch
        {
            ShooterBrainKind.Runner => Runner(owner),
            ShooterBrainKind.Gunner => owner.Level.Map.view == ShooterMapData.View.Shelter ? ShelterGunner() : Gunner(owner),
            ShooterBrainKind.Marksman => Marksman(owner),
            ShooterBrainKind.Thrower => Thrower(),
            ShooterBrainKind.Healer => Healer(),
            ShooterBrainKind.Shield => Shield(owner),
            _ => Lord(owner),
        };
        return Shaken(owner, states);
    }

    /// <summary>Runs up from all sides, draws back, and bites whoever hasn't made room.</summary>
    static AIState[] Runner(ShooterCharacter owner)
    {
        var look = new AIActionLookRound(new() { Radius = 99, NeedsSight = false, TargetCheckFrequency = 0.6f, MostOnOne = 3 });
        var chase = new AIActionChase(Reach) { Surrounds = owner.Level.Map.view != ShooterMapData.View.Shelter };
        return
        [
            new("Run", [look, chase], [When(static brain => IsNear(brain, Reach), "Wind up")]),
            new("Wind up", [new AIActionWindUp(0.45f)], [After(0.45f, "Bite")]),
            new("Bite", [new AIActionBite(Reach + 0.25f), chase], [After(0.65f, "Run")]),
        ];
    }

    /// <summary>Comes up behind a box, shoots a burst, and goes down again. Whoever hides from him is kept there, or gone round.</summary>
    static AIState[] Gunner(ShooterCharacter owner)
    {
        var (cover, up, down) = (new AIActionTakeCover(4, 7.5f), new AIActionDuck(false), new AIActionDuck(true));
        var toys = new AIDecisionDetectTargetRadius3DWithOptions { Radius = owner.Weapon!.Data.range, TargetCheckFrequency = 0.5f, CheaterModeIfNoTarget = true };
        var isHidden = new AIDecisionDetectObstaclesLine3D { ReferenceTransforms = [-0.35f, 0, 0.35f] };
        return
        [
            new("Walk", [cover], [When(HasArrived, "Rise")]),
            new("Rise", [up], [When(IsOnItsWay, "Walk"), After(0.5f, "Look")]),
            new("Look", [up], [new(toys, "Shoot"), After(1.5f, "Go round")]),
            new("Shoot", [up, new AIActionLookRound(toys), new AIActionAimWeaponAtTarget3DWithOptions(), new AIActionShoot3DIncludingSpecialWeapon()],
                [When(static brain => brain.Owner.Weapon!.Reloading > 0, "Hide"), After(1.9f, "Hide")]),
            new("Hide", [cover, down], [new(new AIDecisionMultiConditions(DecisionValidationType.All, new(new AIDecisionTimeInState(1.2f, 2)), new(isHidden), new(new AIDecisionRandom(3, 1))), "Go round"), After(2, "Rise")]),
            new("Go round", [new AIActionGoRound(2.5f, 7.5f)], [When(HasArrived, "Rise")]),
        ];
    }

    /// <summary>Over an edge he waits until somebody has been up for too long.</summary>
    static AIState[] ShelterGunner()
    {
        var (cover, up) = (new AIActionTakeCover(4, 7.5f), new AIActionDuck(false));
        return
        [
            new("Walk", [cover], [When(HasArrived, "Rise")]),
            new("Rise", [up], [When(IsOnItsWay, "Walk"), After(0.5f, "Shoot")]),
            new("Shoot", [up, new AIActionShootAtWhoIsUp()], [After(1.9f, "Hide")]),
            new("Hide", [cover, new AIActionDuck(true)], [After(1.6f, "Rise")]),
        ];
    }

    /// <summary>Aims long enough for everybody to see it, then hits. Who ducks in time, or knocks him on the head, spoils his aim.</summary>
    static AIState[] Marksman(ShooterCharacter owner)
    {
        var cover = new AIActionTakeCover(7, 11);
        var look = new AIActionLookRound(new() { Radius = owner.Weapon!.Data.range, NeedsSight = false, TargetCheckFrequency = 0.3f, PrefersLeader = true });
        var aim = new AIActionAimWeaponAtTarget3DWithOptions();
        var isHidden = new AIDecisionMultiConditions(DecisionValidationType.All, new AIDecisionMultiConditionElement(new AIDecisionLineOfSightToTarget3DWithOptions(), ExpectedValue: false));
        return
        [
            new("Walk", [cover], [When(HasArrived, "Look")]),
            new("Look", [cover, look, aim], [When(IsOnItsWay, "Walk"), Seen(after: 0.8f, "Aim"), After(2.5f, "Go round")]),
            new("Aim", [new AIActionToggleLaserSight(true), look, aim], [When(static brain => brain.WasStruckHard || brain.HasNewTarget, "Aim"), new(isHidden, "Wait"), After(AimTime, "Shoot")]),
            new("Wait", [look, aim], [Seen(after: 0, "Aim"), After(1.2f, "Look")]),
            new("Shoot", [aim, new AIActionShoot3DIncludingSpecialWeapon { Hand = 0.6f }], [After(0.1f, "Rest")]),
            new("Rest", [cover], [After(2.2f, "Look")]),
            new("Go round", [new AIActionGoRound(5, 11)], [When(HasArrived, "Look")]),
        ];
    }

    /// <summary>Throws something where the led toy stands, and goes down again.</summary>
    static AIState[] Thrower()
    {
        var (cover, up) = (new AIActionTakeCover(5, 9), new AIActionDuck(false));
        var look = new AIActionLookRound(new() { Radius = 12, NeedsSight = false, TargetCheckFrequency = 0.3f, PrefersLeader = true });
        return
        [
            new("Walk", [cover], [When(HasArrived, "Settle")]),
            new("Settle", [up], [After(0.9f, "Rise")]),
            new("Rise", [up, look, new AIActionAimWeaponAtTarget3DWithOptions()], [When(IsOnItsWay, "Walk"), After(0.6f, "Throw")]),
            new("Throw", [up, new AIActionThrow()], [After(0.8f, "Hide")]),
            new("Hide", [cover, new AIActionDuck(true)], [After(3.1f, "Rise")]),
        ];
    }

    /// <summary>Keeps the others going, the weakest first.</summary>
    static AIState[] Healer()
    {
        const float near = 4;
        var wounded = new AIDecisionDetectTargetRadius3DWithOptions
        {
            Radius = 14, TargetCheckFrequency = 0.7f, IgnoreFullHP = true, NeedsSight = false, IsForFriends = true,
            targetSelectionMode = AIDecisionDetectTargetRadius3DWithOptions.DecisionMode.LowestHP,
        };
        return
        [
            new("Wait", [new AIActionTakeCover(7, 11)], [new(wounded, "Help")]),
            new("Help", [new AIActionChase(near - 0.7f), new AIActionHeal(near)], [new(new AIDecisionMultiConditions(DecisionValidationType.All, new AIDecisionMultiConditionElement(wounded, ExpectedValue: false)), "Wait")]),
        ];
    }

    /// <summary>Comes on behind what nothing goes through, and is open only while he snaps.</summary>
    static AIState[] Shield(ShooterCharacter owner)
    {
        var shield = new ShooterShieldResistance(owner);
        owner.Health.Resistances.Insert(0, shield);
        var (look, chase, open) = (new AIActionLookRound(new() { Radius = 99, NeedsSight = false, TargetCheckFrequency = 0.3f }), new AIActionChase(ShieldReach), new AIActionSwitchResistance(shield, false));
        return
        [
            new("Come", [look, chase], [When(static brain => IsNear(brain, ShieldReach), "Open")]),
            new("Open", [open, new AIActionWindUp(0.5f)], [After(0.5f, "Snap")]),
            new("Snap", [open, new AIActionBite(ShieldReach + 0.3f)], [After(0.8f, "Close")]),
            new("Close", [look, chase], [After(1.2f, "Come")]),
        ];
    }

    /// <summary>Throws lids, rolls along a lane, lies open when he runs into a box, and calls others when he is hurt.</summary>
    static AIState[] Lord(ShooterCharacter owner)
    {
        var weakness = new DamageResistanceAllTypes(1.5f) { IsActive = false };
        owner.Health.Resistances.Add(weakness);
        owner.Add(new ShooterCallForHelp(owner));
        var (open, roll) = (new AIActionSwitchResistance(weakness, true), new AIActionRoll());
        AIAction[] fight =
        [
            new AIActionLookRound(new() { Radius = 99, NeedsSight = false, TargetCheckFrequency = 0.3f, PrefersLeader = true }), new AIActionKeepDistance(6, 3),
            new AIActionAimWeaponAtTarget3DWithOptions(), new AIActionShoot3DIncludingSpecialWeapon { NeedsSight = true },
        ];
        return
        [
            new("Come", fight, [After(4, "Warn")]),
            new("Warn", [new AIActionWindUp(LaneTime), new AIActionShowLane()], [After(LaneTime, "Roll")]),
            new("Roll", [roll], [When(_ => roll.HasMetBox, "Lie"), When(_ => roll.IsOver, "Rest")]),
            new("Lie", [open], [After(2.6f, "Fight")]),
            new("Rest", [open], [After(1.6f, "Fight")]),
            new("Fight", fight, [After(6.5f, "Warn")]),
        ];
    }

    /// <summary>A toy that nobody leads: it shoots from behind its box, ducks to reload, and gets out of the way of what falls.</summary>
    static AIBrain Friend(ShooterCharacter owner)
    {
        // Whoever sees nobody looks more often.
        var range = owner.Weapon?.Data.range ?? 8;
        var (any, nearer) = (new AIDecisionDetectTargetRadius3DWithOptions { Radius = range, TargetCheckFrequency = 0.15f }, new AIDecisionDetectTargetRadius3DWithOptions { Radius = range, TargetCheckFrequency = 0.5f + owner.Level.Dice.NextSingle() * 0.5f });
        var (keep, up, down) = (new AIActionKeepPlace(), new AIActionDuck(false), new AIActionDuck(true));
        var (isUpLong, isDownLong) = (new AIDecisionTimeInState(999, 999), new AIDecisionTimeInState(0, 0));
        BrainBehaviorConfig? behavior = null;
        if (owner.Level.Map.view == ShooterMapData.View.Shelter)
        {
            // In a shelter whoever stays up is hit sooner or later.
            behavior = new([isUpLong, isDownLong], new(Usual, (2.4f, 3.2f), (1, 1.4f)), new(AutoMode, (2, 2.6f), (0.8f, 1.2f)));
            behavior.SetDecitionConfig(Usual);
        }
        return Shaken(owner,
        [
            new("Look", [keep, down, new AIActionReload()], [new(any, "Fight"), When(SeesMark, "Fight")]),
            new("Fight", [keep, up, new AIActionLookRound(nearer), new AIActionFollowMark(), new AIActionAimWeaponAtTarget3DWithOptions { HeadShots = 12 }, new AIActionShoot3DIncludingSpecialWeapon()],
                [When(static brain => brain.Owner.CurrentWeapon is not { Reloading: <= 0 }, "Reload"), When(static brain => brain.Target is not { } foe || !brain.Owner.Sees(foe), "Look"),
                    new(isUpLong, "Hide"), When(static brain => brain.Owner.Health.Part < 0.25f && brain.TimeInThisState > 2, "Rest")]),
            new("Reload", [keep, down], [When(static brain => brain.Owner.CurrentWeapon is { Reloading: <= 0 }, "Look")]),
            new("Hide", [keep, down], [new(isDownLong, "Look")]),
            new("Rest", [keep, down], [After(2, "Look")]),
        ], behavior);
    }

    /// <summary>Comes from above and waits to be shot open; each hit counts the same, whatever the gun.</summary>
    static AIBrain Parcel(ShooterCharacter owner)
    {
        owner.Health.Resistances.Add(new DamageResistanceAlways1());
        owner.Stats.CountForVictoryDefeat = false;
        owner.Add(new ShooterParachute(owner));
        return new(owner, new AIState("Lie", [], []));
    }

    /// <summary>Whoever was stunned has forgotten what he was about.</summary>
    static AIBrain Shaken(ShooterCharacter owner, AIState[] states, BrainBehaviorConfig? behavior = null) =>
        new(owner, [.. states, new("Dazed", [], [new(new AIDecisionCharacterCondition(CharacterConditions.Normal), states[0].Name)])])
        {
            FromAnywhere = new(new AIDecisionCharacterCondition(CharacterConditions.Stunned, CharacterConditions.Frozen, CharacterConditions.Feared, CharacterConditions.Paused), "Dazed"),
            BehaviorConfig = behavior,
        };

    static AITransition When(Func<AIBrain, bool> isSo, string then) => new(new AIDecisionWhen(isSo), then);
    static AITransition After(float seconds, string then) => new(new AIDecisionTimeInState(seconds, seconds), then);

    /// <summary>Once the time has passed and a shot would get there.</summary>
    static AITransition Seen(float after, string then) =>
        new(new AIDecisionMultiConditions(DecisionValidationType.All, new(new AIDecisionTimeInState(after, after)), new(new AIDecisionLineOfSightToTarget3DWithOptions())), then);

    static bool SeesMark(AIBrain brain) => brain.Owner.MarkInSight is not null;
    static bool IsNear(AIBrain brain, float reach) => brain.Target is { } target && brain.Owner.GapTo(target) <= reach;
    static bool IsOnItsWay(AIBrain brain) => brain.Owner.Pathfinder.NextWaypointIndex >= 0;
    static bool HasArrived(AIBrain brain) => !IsOnItsWay(brain);
}
