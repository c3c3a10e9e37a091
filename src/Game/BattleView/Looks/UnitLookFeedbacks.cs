/*
 * Fills a look with the feedback players for selection, hits, dying, entering, victory and
 * actions. Add builds them once, and nearly all hang on the root object. Most hold a timeline
 * whose actions send a trigger to the look's animator, switch a ring or play a sound. Those
 * actions read the owner and the team side only when they run, so both may be set after Add.
 */
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>What a toy does when something happens to it.</summary>
static class UnitLookFeedbacks
{
    /// <summary>So much larger than a hero, one does not fall without a fight.</summary>
    const float LeastGiant = 1.4f;

    /// <summary>
    /// The look's skeleton must be set before this is called, as its box, size and id are read at
    /// once. The ground is 0 unless the figure's box ends above it: a bottom of -50 at size 1.2
    /// puts the rings at -60.
    /// </summary>
    public static void Add(UnitVisualConfig look, SceneObject root, float reach)
    {
        // Who flies wears them in the air: far below him they would mean nobody.
        var ground = MathF.Min(0, look.skeleton!.Look.Box.Bottom * look.skeleton.Look.Size);
        var own = Ring("ring-own", "gold");
        var aimedAt = Ring("ring-target", "red");
        look.selectedFb = Does(() => own.IsEnabled = true);
        look.unselectedFb = Does(() => own.IsEnabled = false);
        look.targetFb = Does(() => aimedAt.IsEnabled = true);
        look.untargetFb = Does(() => aimedAt.IsEnabled = false);

        // These two start nothing themselves; they only take up time.
        look.hitFb = Lasts(0.4f);
        look.hitUltFb = Lasts(0.6f);
        look.dodgeFb = Moves("Dodge", 0.5f, "dodge");
        // A size of exactly 1.4 already topples, which takes 1.9 seconds instead of 0.85 and comes
        // with a sound.
        look.dyingFb = look.skeleton!.Look.Size >= LeastGiant ? Moves("Topple", 1.9f, "roar") : Moves("Die", 0.85f, null);
        look.deathFb = Does(() => LieDown(look));
        look.resurrectFb = Moves("Resurrect", 0.75f, "revive");
        // Enters and Cheers return players that belong to no object yet, so they are added here;
        // the local helpers below add theirs themselves.
        look.introFb = Enters(look);
        root.Add(look.introFb);
        look.victoryFb = Cheers(look);
        look.stopVictoryFb = Does(() => look.victoryFb.Stop());
        root.Add(look.victoryFb);
        look.normalActionFb = Acts();
        look.ultActionFb = Acts();
        look.hurtSound = ClipSounds.Make(MaterialOf(look.skeleton!.Look));

        Sprite Ring(string art, string colour)
        {
            // A flat ellipse that begins hidden: a reach of 100 gives 240 by 78. Order -1 is meant
            // to keep it behind the figure.
            var ring = new Sprite(EffectArt.Get(art, colour)) { Order = -1, Size = new SKSize(reach * 2.4f, reach * 0.78f), IsEnabled = false };
            root.Add(new SceneObject(art, new Transform { Y = ground }, ring));
            look.rings.Add(ring);
            return ring;
        }

        // Called once per action, so that the normal and the ultimate one each have their own step
        // players.
        UnitActionFeedback Acts() => new()
        {
            moveTargetFeedback = new UnitStateFeedbacks { currentState = Moves("Step", 0, "step") },
            moveBackFeedback = new UnitStateFeedbacks { currentState = Moves("StepBack", 0, null) },
        };

        FeedbackPlayer Moves(string trigger, float seconds, string? sound) => Does(() =>
        {
            look.SendTriggerToAnimator(trigger);
            // The sound is made when the feedback plays, not while the look is built, and without
            // a sound manager it is skipped.
            if (sound is not null) SoundManager.GetInstance()?.PlayBattleSound(ClipSounds.Make(sound));
        }, seconds);

        FeedbackPlayer Does(Action action, float seconds = 0) => root.Add(new FeedbackPlayer(new Timeline { { 0, action } }) { Timeline = { Duration = seconds } });
        FeedbackPlayer Lasts(float seconds) => root.Add(new FeedbackPlayer(new Timeline { Duration = seconds }));
    }

    /// <summary>Friends hop in one after the other, foes come out of the dust, and a boss falls from the ceiling.</summary>
    static FeedbackPlayer Enters(UnitVisualConfig look)
    {
        var start = RandomHelper.GetNextSingle() * 0.18f;
        // The delay is drawn once per look, so it is the same at each replay. A draw of 0.5 sends
        // Wait at 0 and the entrance at 0.09 seconds, while the whole still lasts 0.8.
        return new FeedbackPlayer(new Timeline { { 0, () => look.SendTriggerToAnimator("Wait") }, { start, Come } }) { Timeline = { Duration = 0.8f } };

        // The boss is asked for first, so one on the left side crashes down too. Without an owner
        // the side decides.
        void Come() => look.SendTriggerToAnimator(look.owner.OrNull()?.IsBoss == true ? "Crash" : look.teamSide == BattleSceneManager.TeamSide.Left ? "Enter" : "Emerge");
    }

    /// <summary>Some jump sooner than others.</summary>
    static FeedbackPlayer Cheers(UnitVisualConfig look)
    {
        var start = RandomHelper.GetNextSingle() * 0.35f;
        // Three jumps 1.05 seconds apart: a start of 0.2 gives 0.2, 1.25 and 2.3.
        return new FeedbackPlayer(new Timeline { { start, Jump }, { start + 1.05f, Jump }, { start + 2.1f, Jump } });

        void Jump() => look.SendTriggerToAnimator("Victory");
    }

    /// <summary>Friends wait for help where they fell; of foes nothing stays but dust, unless they get up again meanwhile.</summary>
    static void LieDown(UnitVisualConfig look)
    {
        if (look.teamSide == BattleSceneManager.TeamSide.Left || look.unitGraphObject is not { } graph) return;
        // Asked anew at every step, so a foe that gets up during the 0.22 seconds is back at full
        // size at once.
        Tween.Value(1, 0, 0.22f, size => graph.Transform.Scale = new(GetsUp() ? 1 : size)).Of(graph).Ease(Easing.In).Then(() =>
        {
            if (!GetsUp()) look.HideUnit();
            // After the hiding, or the figure would flash up at full size; and in both cases, so
            // that a look shown again is not left at scale 0.
            graph.Transform.Scale = System.Numerics.Vector2.One;
        });

        // A missing owner gives null, which is not false, so the look counts as fallen and is
        // hidden.
        bool GetsUp() => look.owner.OrNull()?.IsVisuallyDead() == false;
    }

    /// <summary>
    /// The id must match exactly; a figure not listed here sounds like felt, so a new one of tin or
    /// wood has to be added.
    /// </summary>
    static string MaterialOf(FigureLook look) => look.Id switch
    {
        "tin-soldier" or "volt-robot" or "sprocket" or "rusty-can" or "can-king" or "toaster-dragon" or "leaky-battery" or "rusty-nick" or "scissor-snapper" or "mouse-trap" or "cork-cannon" => "hit-tin",
        "nut-knight" or "peg-crab" or "drum-major" or "rollo-marble" or "rook-oakley" or "baron-bookbite" => "hit-wood",
        _ => "hit-felt",
    };
}
