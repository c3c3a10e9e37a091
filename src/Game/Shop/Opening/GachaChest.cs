/*
 * Builds a toy chest out of stacked pictures and plays its fall, its rattle and its opening. Place
 * makes one from a template, and the caller then sets Light and LightsUp before it runs Fall and
 * Open, since the glow takes its colour from Light at each step. Show alone decides which picture
 * is active, so the lid, the rays, the front and the contents change together. Open passes through
 * Reveal on its way, so a chest opened at once and one that rattled first end in the same state.
 */
using System.Collections;
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A toy chest that falls out of the dark, rattles, and cannot hold back what is in it.</summary>
public sealed class GachaChest : UiBehaviour
{
    const float Size = 1.45f, FallTime = 0.55f, ShakeTime = 0.42f, AjarTime = 0.6f, OpenTime = 0.45f, FlyTime = 0.9f;
    const int Sparks = 22;

    /// <summary>
    /// Comes to 377 by 362.5 units. The ajar picture has a larger frame of its own, about 1000 by
    /// 551, and overhangs this box.
    /// </summary>
    public static readonly Vector2 Box = new Vector2(260, 250) * Size;
    static readonly Vector2 lit = new Vector2(690, 380) * Size;

    public MenuSound landSound = new() { clip = new("battle/hit-wood") }, shakeSound = new() { clip = new("battle/hit-tin") }, openSound = new() { clip = new("interface/open-soft") };
    Image closed = null!, ajar = null!, open = null!, front = null!;
    Gradient glow = null!;
    SceneObject rays = null!;

    /// <summary>What stands in it, seen once it is open.</summary>
    public SceneObject Inside { get; private set; } = null!;

    /// <summary>Of what shines out of it.</summary>
    public SKColor Light { get; set; } = Palette.Gold;

    /// <summary>Of several chests only the great ones light up the room.</summary>
    public bool LightsUp { get; set; } = true;

    /// <summary>
    /// A factor on each offset, turn and stretch. At 0 the tweens still run their full time, so
    /// routines that wait for them keep their pace while nothing moves.
    /// </summary>
    static float Motion => Ui.ReducesMotion ? 0 : 1;

    [Template("chests/common")]
    static GachaChest Common() => Make("common");

    [Template("chests/rare")]
    static GachaChest Rare() => Make("rare");

    [Template("chests/epic")]
    static GachaChest Epic() => Make("epic");

    [Template("chests/legendary")]
    static GachaChest Legendary() => Make("legendary");

    [Template("chests/mythic")]
    static GachaChest Mythic() => Make("mythic");

    /// <summary>
    /// Later layers hide earlier ones. Inside lies between the open chest and its front, so that
    /// what stands in it looks sunk behind the rim.
    /// </summary>
    static GachaChest Make(string kind) => Ui.For<GachaChest>(chest => Ui.Layers(
        chest.rays = Ui.Make(new LightRays { Strength = 0.4f }, []).Size(Box.X * 4, Box.X * 4).At(Align.Centre).Object,
        chest.glow = Ui.Glow(Palette.Gold).Size(Box.X * 2.6f, Box.Y * 2.6f).At(Align.Centre),
        chest.closed = Ui.Picture($"world/chest-{kind}-closed", Box.X, Box.Y).At(Align.Bottom),
        chest.ajar = Ui.Picture($"world/chest-{kind}-ajar", lit.X, lit.Y).At(Align.Bottom, 5 * Size),
        chest.open = Ui.Picture($"world/chest-{kind}-open", Box.X, Box.Y).At(Align.Bottom),
        chest.Inside = Ui.Layers().Size(Box.X, Box.Y).At(Align.Bottom).Object,
        chest.front = Ui.Picture($"world/chest-{kind}-front", Box.X, Box.Y).At(Align.Bottom)).Size(Box.X, Box.Y));

    public static GachaChest Place(string id, SceneObject parent) =>
        World.Current.Assets.GetTemplate(id)?.Place(parent).Get<GachaChest>() ?? throw new InvalidOperationException($"There is no chest {id}.");

    /// <summary>
    /// The chest is lifted 900 units before the tween starts, so it already waits up there while
    /// the delay runs. The sound follows the tween and so falls on the landing.
    /// </summary>
    public IEnumerator Fall(float delay = 0)
    {
        Show(closed);
        glow.From = Light.WithAlpha(0);
        Rect.Shift = new Vector2(0, -900 * Motion);
        yield return Tween.Start(FallTime, t => Rect.Shift = new Vector2(0, -900 * (1 - t) * Motion)).Delay(delay).Ease(Easing.Bounce).Of(Object);
        SoundManager.GetInstance()?.PlayMenuSound(landSound);
    }

    /// <summary>Ends with the lid wide open. The better what is in it, the longer it takes.</summary>
    public IEnumerator Open(int shakes)
    {
        // Each rattle is stronger than the last: three shakes have the strengths 1/3, 2/3 and 1.
        // With zero shakes the loop is skipped and the ajar step below is shortened.
        for (var i = 1; i <= shakes; i++)
        {
            yield return Wait.Seconds(0.16f);
            SoundManager.GetInstance()?.PlayMenuSound(shakeSound);
            yield return Shake(i / (float)shakes);
        }
        Show(ajar);
        yield return Shake(0.6f, shakes == 0 ? ShakeTime : AjarTime);
        Reveal();
        Burst();
        SoundManager.GetInstance()?.PlayMenuSound(openSound);
        // Starts 12% too wide, stretches upwards and settles at exactly one, because the factor (1
        // - t) ends at zero. Halfway the scale is 1.06 by 1.125.
        yield return Tween.Start(OpenTime, t => Rect.Scale = Vector2.One + new Vector2(0.12f, 0.25f * MathF.Sin(t * MathF.PI)) * (1 - t) * Motion).Of(Object);
    }

    /// <summary>Open at once.</summary>
    public void Reveal()
    {
        (Rect.Shift, Rect.Rotation, Rect.Scale) = (default, 0, Vector2.One);
        glow.From = Light.WithAlpha((byte)(LightsUp ? 190 : 90));
        Show(open);
    }

    /// <summary>
    /// Three full swings of at most 7 times the strength, dying out so that the rotation ends at 0.
    /// At strength 1 the glow climbs from 114 to 190; a strength above 1.34 would no longer fit the
    /// byte.
    /// </summary>
    Tween Shake(float strength, float time = ShakeTime) => Tween.Start(time, t =>
    {
        Rect.Rotation = Motion * 7 * strength * MathF.Sin(t * MathF.Tau * 3) * (1 - t);
        glow.From = Light.WithAlpha((byte)(190 * strength * (0.6f + 0.4f * t)));
    }).Ease(Easing.Linear).Of(Object);

    /// <summary>What glitters comes out first.</summary>
    void Burst()
    {
        for (var i = 0; i < Sparks && !Ui.ReducesMotion; i++)
        {
            var spark = Ui.Picture(i % 3 == 0 ? "ui/star-full" : "ui/twinkle", 46, 46).At(Align.Centre);
            Object.Add(spark.Object);
            // Spreads the sparks evenly from 189 to 351 degrees. Y grows downwards here, so all of
            // these angles point up.
            var angle = MathF.PI * (1.05f + 0.9f * i / (Sparks - 1));
            // The remainder runs through 0, 5, 3, 1, 6, 4, 2, so neighbours get clearly different
            // speeds between 420 and 840.
            var speed = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * (420 + 70 * (i * 5 % 7));
            Tween.Start(FlyTime, t =>
            {
                // The squared term pulls the spark down again like gravity, and its scale reaches
                // zero just as the flight ends.
                spark.Rect.Position = speed * t + new Vector2(0, 420 * t * t - 40);
                spark.Rect.Scale = new Vector2(1.2f * (1 - t * t));
            }).Ease(Easing.Linear).Of(spark.Object);
        }
    }

    void Show(Image state)
    {
        rays.IsActive = LightsUp && state != closed;
        foreach (var picture in new[] { closed, ajar, open }) picture.Object.IsActive = picture == state;
        // The front belongs to the open picture only; over the closed or ajar one it would cover
        // the wrong shape.
        Inside.IsActive = front.Object.IsActive = state == open;
    }
}
