using System.Numerics;

namespace TinAndThread;

/// <summary>Lets a decoration of a battle's place grow and shrink as the camera moves.</summary>
public sealed class ParallaxScalerItem : Component
{
    public Vector2 scaleMultiplier = Vector2.One;
    public BattleUnitScaler? battleUnitScaler;

    protected override void OnStarted()
    {
        battleUnitScaler ??= World.Current.Scenes.All<BattleSceneManager>().FirstOrDefault()?.battleUnitScaler;
        battleUnitScaler?.GetParallax()?.AddElement(Transform, default, battleUnitScaler.CalculateParallax(Transform) * scaleMultiplier);
    }

    protected override void OnDestroyed() => battleUnitScaler?.GetParallax()?.RemoveElement(Transform);
}
