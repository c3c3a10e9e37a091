using System.Collections;
using System.Numerics;

namespace TinAndThread;

/// <summary>A toy chest that falls out of the dark, rattles, and cannot hold back what is in it.</summary>
public sealed class GachaChest : UiBehaviour
{
    const float Size = 1.45f, FallTime = 0.55f, ShakeTime = 0.42f, AjarTime = 0.6f, OpenTime = 0.45f, FlyTime = 0.9f;
    const int Shakes = 3, Sparks = 22;

    static readonly Vector2 box = new Vector2(260, 250) * Size, lit = new Vector2(690, 380) * Size;

    public MenuSound landSound = new() { clip = new("battle/hit-wood") }, shakeSound = new() { clip = new("battle/hit-tin") }, openSound = new() { clip = new("interface/open-soft") };
    Image closed = null!, ajar = null!, open = null!;
    Gradient glow = null!;
    SceneObject rays = null!;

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

    static GachaChest Make(string kind) => Ui.For<GachaChest>(chest => Ui.Layers(
        chest.rays = Ui.Make(new LightRays { Strength = 0.4f }, []).Size(box.X * 4, box.X * 4).At(Align.Centre).Object,
        chest.glow = Ui.Glow(Palette.Gold).Size(box.X * 2.6f, box.Y * 2.6f).At(Align.Centre),
        chest.closed = Ui.Picture($"world/chest-{kind}-closed", box.X, box.Y).At(Align.Bottom),
        chest.ajar = Ui.Picture($"world/chest-{kind}-ajar", lit.X, lit.Y).At(Align.Bottom, 5 * Size),
        chest.open = Ui.Picture($"world/chest-{kind}-open", box.X, box.Y).At(Align.Bottom)).Size(box.X, box.Y));

    /// <summary>Ends with the lid wide open.</summary>
    public IEnumerator Open()
    {
        Show(closed);
        glow.From = Palette.Gold.WithAlpha(0);
        yield return Tween.Start(FallTime, t => Rect.Shift = new Vector2(0, -900 * (1 - t) * Motion)).Ease(Easing.Bounce).Of(Object);
        SoundManager.GetInstance()?.PlayMenuSound(landSound);
        for (var i = 1; i <= Shakes; i++)
        {
            yield return Wait.Seconds(0.16f);
            SoundManager.GetInstance()?.PlayMenuSound(shakeSound);
            yield return Shake(i / (float)Shakes);
        }
        Show(ajar);
        yield return Shake(0.6f, AjarTime);
        Show(open);
        Burst();
        SoundManager.GetInstance()?.PlayMenuSound(openSound);
        yield return Tween.Start(OpenTime, t => Rect.Scale = Vector2.One + new Vector2(0.12f, 0.25f * MathF.Sin(t * MathF.PI)) * (1 - t) * Motion).Of(Object);
    }

    Tween Shake(float strength, float time = ShakeTime) => Tween.Start(time, t =>
    {
        Rect.Rotation = Motion * 7 * strength * MathF.Sin(t * MathF.Tau * 3) * (1 - t);
        glow.From = Palette.Gold.WithAlpha((byte)(190 * strength * (0.6f + 0.4f * t)));
    }).Ease(Easing.Linear).Of(Object);

    /// <summary>What glitters comes out first.</summary>
    void Burst()
    {
        for (var i = 0; i < Sparks && !Ui.ReducesMotion; i++)
        {
            var spark = Ui.Picture(i % 3 == 0 ? "ui/star-full" : "ui/twinkle", 46, 46).At(Align.Centre);
            Object.Add(spark.Object);
            var angle = MathF.PI * (1.05f + 0.9f * i / (Sparks - 1));
            var speed = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * (420 + 70 * (i * 5 % 7));
            Tween.Start(FlyTime, t =>
            {
                spark.Rect.Position = speed * t + new Vector2(0, 420 * t * t - 40);
                spark.Rect.Scale = new Vector2(1.2f * (1 - t * t));
            }).Ease(Easing.Linear).Of(spark.Object);
        }
    }

    void Show(Image state)
    {
        rays.IsActive = state != closed;
        foreach (var picture in new[] { closed, ajar, open }) picture.Object.IsActive = picture == state;
    }
}
