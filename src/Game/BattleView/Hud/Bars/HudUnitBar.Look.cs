/*
 * Builds the bar that floats over a unit, entirely in code. The three factories differ only in
 * colour, width and tellsNeed; Make then assembles life track, shield track, gauge and icon rows,
 * and stores them in the fields that Init later hands the unit to. The feedbacks made here animate
 * scale and shift of the bar's own Rect, which OnDisabled puts back to rest.
 */
using System.Numerics;

namespace TinAndThread;

public sealed partial class HudUnitBar
{
    const float Height = 22, ShieldHeight = 13, IconSize = 38, EffectSize = 34;
    const float EntranceTime = 0.7f;

    public static HudUnitBar MakePlayer() => Make(LifeColour.Of(1), 116, tellsNeed: true);
    public static HudUnitBar MakeOpponent() => Make("red", 116);
    public static HudUnitBar MakeBoss() => Make("red", 210);

    static HudUnitBar Make(string colour, float width, bool tellsNeed = false) => Ui.For<HudUnitBar>(bar =>
    {
        var (lifeTrack, life) = Bar(colour, new HudLifeBar { tellsNeed = tellsNeed });
        var (shieldTrack, shield) = Bar("blue", new HudShieldBar());
        life.shieldBar = shield;
        // The HudShieldBar sits on this same object, so its OnShield is what brings the track into
        // view.
        shieldTrack.Object.IsActive = false;
        bar.hudLifeBar = life;

        var classes = Ui.Row(-12).At(Align.Right);
        bar.classIconList = classes.With(new HudClassIconList { iconSize = IconSize });
        // The offset is -22 - 13 - 2 = -37, which keeps the icons 2 clear of the shield strip.
        var effects = Ui.Row(3).Height(EffectSize).At(Align.Bottom, 10, -Height - ShieldHeight - 2);
        bar.skillIconList = effects.With(new HudSkillIconList { container = effects, template = static () => HudSkillIcon.Make(EffectSize) });

        var root = Ui.Layers(
            lifeTrack.Fill(),
            shieldTrack.Fill((0, -ShieldHeight, 0, ShieldHeight)),
            bar.MakeGauge().Along(Align.Bottom, (7, 0, 7, -7)),
            // Beside the bar, whose last bit is what counts.
            Ui.Layers(classes).Size(0, Height).At(Align.Left, 5, 0),
            effects).Size(width, Height).Floating(0.45f, 1);
        bar.AddFeedbacks(root.Object);
        return root;
    });

    static (Image Track, T Life) Bar<T>(string colour, T life) where T : HudLifeBar
    {
        Image soft = Ui.Piece(Kit.ThinBar(colour)).Fill(), hard = Ui.Piece(Kit.ThinBar(colour)).Fill();
        (soft.OwnMaterial.FlashColour, soft.OwnMaterial.Flash) = (Palette.Cream, 0.72f);
        // Mark is handed over as a method, not as an object, so the life bar can make as many
        // delimiters as it needs.
        var marks = Ui.Layers().Fill((7, 5, 7, 6));
        (life.softMask, life.hardMask, life.delimiterNode, life.delimiterModel) = (soft, hard, marks, Mark);
        var track = Ui.Piece(Kit.ThinTrack, soft, hard, marks);
        track.Object.Add(life);
        return (track, life);
    }

    static SceneObject Mark()
    {
        var mark = Ui.Colour(Palette.Ink.WithAlpha(190)).Fill();
        mark.Rect.SizeDelta = new Vector2(2.5f, 0);
        return mark;
    }

    /// <summary>A thin golden line; it shines when it is full.</summary>
    LayerLayout MakeGauge()
    {
        Image soft = Ui.Colour(Palette.Gold.WithAlpha(90), 3).Fill(2), hard = Ui.Colour(Palette.Gold, 3).Fill(2);
        var locked = Ui.Icon("sign-lock", 30).At(Align.Centre);
        var line = Ui.Layers(Ui.Colour(Palette.Ink, 4).Fill(), soft, hard, locked).Height(10);
        // The sine climbs from 0 to 1 at half time and falls back to 0, so no flash remains on the
        // fill afterwards.
        var full = new FeedbackPlayer(new Timeline { { 0, 0.45f, t => hard.OwnMaterial.Flash = MathF.Sin(t * MathF.PI) } });
        line.Object.Add(full);
        // As canUseUltimate starts true, the first RefreshEnergy hides the lock;
        // SetCanUseUltimate(false) shows it again.
        hudUltimateSkillBar = line.With(new HudUltimateSkillBar { progressMaskSoft = soft, progressMaskHard = hard, fillingFx = Spark, fullGaugeFeedback = full, lockedButton = locked, canUseUltimate = true });
        return line;
    }

    static HudUltimateBarFillFx Spark()
    {
        var spark = Ui.Make(new Image { Picture = EffectArt.Get("heal-sparkle", "gold") }, []).Size(44, 44).At(Align.Centre);
        return spark.With(new HudUltimateBarFillFx());
    }

    /// <summary>No bar floats over an empty place while its unit is still on the way.</summary>
    public void AppearAfterUnit()
    {
        var group = this.Group();
        group.Opacity = 0;
        // Opacity is already 0 during the wait of 0.7 seconds, so the bar is fully seen after 0.9.
        Tween.Value(0, 1, 0.2f, opacity => group.Opacity = opacity).Delay(EntranceTime).Of(Object);
    }

    /// <summary>The bar of the acting unit is larger, and each blow shakes it.</summary>
    void AddFeedbacks(SceneObject root)
    {
        selectedFb = root.Add(new FeedbackPlayer(new Timeline { { 0, 0.12f, t => Rect.Scale = new Vector2(1 + 0.15f * t) } }));
        // Starts at 1.15, where selectedFb ends; the two must keep the same factor or the bar
        // jumps.
        unselectedFb = root.Add(new FeedbackPlayer(new Timeline { { 0, 0.12f, t => Rect.Scale = new Vector2(1.15f - 0.15f * t) } }));
        hitFb = root.Add(Shake(5, 0.22f));
        hitUltFb = root.Add(Shake(10, 0.32f));
    }

    /// <summary>
    /// Three full swings that fade out: both factors reach 0 at t = 1, so the bar ends where it
    /// began. It moves Shift and leaves Scale to the selection feedbacks.
    /// </summary>
    FeedbackPlayer Shake(float reach, float seconds) =>
        new(new Timeline { { 0, seconds, t => Rect.Shift = new Vector2(reach * (1 - t) * MathF.Sin(t * 6 * MathF.PI), 0) } });
}
