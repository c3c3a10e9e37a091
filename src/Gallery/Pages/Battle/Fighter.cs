using System.Numerics;
using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>One toy or foe of the battle page: its figure, its life and the ring that it stands in.</summary>
public sealed class Fighter : Component
{
    readonly Sprite ring = new() { Order = -1 };

    public Fighter(string look, bool isFoe, float life, float ultimate)
    {
        (IsFoe, Life, Ultimate) = (isFoe, life, ultimate);
        Figure = new Figure(look) { FacesLeft = isFoe };
    }

    public Figure Figure { get; }
    public bool IsFoe { get; }
    public float Life { get; private set; }
    public float Ultimate { get; }
    public bool IsAlive => Life > 0;

    /// <summary>Where its life bar stands: over its head, but not over each jump.</summary>
    public Vector2 Top => Figure.Ground + new Vector2(0, Figure.Look.Box.Top * Figure.Look.Size * Figure.UnitSize * 0.92f - 14);

    public event Action? Hurt;

    public static Fighter Place(string look, float x, float y, float scale, bool isFoe, float life, float ultimate = 0)
    {
        var fighter = new Fighter(look, isFoe, life, ultimate);
        World.Current.Scenes.Place(new SceneObject(look, new Transform { X = x, Y = y, Scale = new Vector2(scale) }, fighter, fighter.Figure, fighter.ring));
        return fighter;
    }

    public void Mark(string? picture, string colour)
    {
        ring.Picture = picture is null ? null : EffectArt.Get(picture, colour);
        Figure.Material = picture is null ? Material.Plain : new Material { Outline = Palette.Gold, OutlineWidth = 5 };
        ring.Size = new SKSize(250 * Figure.Look.Size, 80 * Figure.Look.Size);
    }

    public void Strike(float damage)
    {
        Life = Math.Max(0, Life - damage);
        Hurt?.Invoke();
        Number.Show($"{damage * 5500:N0}", Top - new Vector2(0, 60));
        if (!IsAlive) After(0.3f, Fall);
    }

    void Fall()
    {
        SkillPlay.Start("fall", Figure).Completed += () =>
            Transform.TweenScale(Vector2.Zero, 0.25f).Ease(Easing.In).Then(() => Object.IsActive = false);
    }
}
