using System.Numerics;

namespace TinAndThread;

/// <summary>Counts up what a unit gains while its level rises, and goes when no more comes.</summary>
public sealed partial class UnitLevelupFx : Component
{
    const float CountTime = 0.2f, FadeTime = 0.4f, Rise = 60;

    /// <summary>Health and attack.</summary>
    public UiStrip[] stats = [];

    /// <summary>Seconds that it stays after the last gain.</summary>
    public float timeBeforeDisapear = 1.6f;
    readonly float[] shown = new float[2];
    readonly int[] gained = new int[2];
    readonly Tween?[] counting = new Tween?[2];
    Tween? leaving;

    public static UnitLevelupFx Make()
    {
        UiStrip health = Strip("UNIT_GAIN_HEALTH"), attack = Strip("UNIT_GAIN_ATTACK");
        var column = Ui.Column(4, health.Object, attack.Object).At(Align.Right, 90, -40);
        column.Group();
        return column.With(new UnitLevelupFx { stats = [health, attack] });

        static UiStrip Strip(string key)
        {
            var strip = UiStrip.Line(Style.Hero.Sized(46) with { Colour = new(0xffa8f08a) });
            strip.key = key;
            return strip;
        }
    }

    public void UpdateStats(params ReadOnlySpan<int> gains)
    {
        for (var i = 0; i < gains.Length; i++) Count(i, gained[i] += gains[i]);
        Leave(0);
        leaving?.Kill();
        leaving = Tween.Start(FadeTime, Leave).Delay(timeBeforeDisapear).Of(Object).Then(Object.Destroy);
    }

    void Count(int stat, int end)
    {
        if (end < 1) return;
        var start = shown[stat];
        counting[stat]?.Kill();
        counting[stat] = Tween.Start(CountTime, t => stats[stat].Init($"{(int)(shown[stat] = start + (end - start) * t)}")).Of(stats[stat].Object);
    }

    void Leave(float t)
    {
        this.Group().Opacity = 1 - t;
        ((RectTransform)Transform).Shift = new Vector2(0, -Rise * t);
    }
}

public sealed record UnitLevelupFxAssetReference(string id) : ComponentReference<UnitLevelupFx>(id);
