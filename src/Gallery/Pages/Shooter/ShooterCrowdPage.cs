using System.Numerics;

namespace TinAndThread.Gallery;

/// <summary>Sixty figures between 25 boxes, to see that the picture doesn't stumble.</summary>
public sealed class ShooterCrowdPage : GalleryPage
{
    public override void Open()
    {
        Player.Begin();
        var level = ShooterPage.Begin("shooter-3");
        foreach (var toy in level.Players) toy.Health.ImmuneToDamage = true;
        level.Control.IsAuto = true;
        World.Current.Scenes.Place(ShooterTheatre.Make(level));
        foreach (var kind in level.Structure.enemyConfigs)
            for (var i = 0; i < 14 && level.Characters.Count < 60; i++)
            {
                if (kind.enemyPrefabReference is not { look: not null, brain: not (ShooterBrainKind.Lord or ShooterBrainKind.Friend) } data) continue;
                var foe = new ShooterCharacter(level, data, GroundLayers.Enemy, new Vector2(-5 + i * 0.9f % 11, 9 + level.Characters.Count * 0.16f));
                foe.Stats.SetBaseMaxHealth(100_000);
                foe.Stats.SetAttack(1);
                foe.Health.Revive();
                level.AddCustomUnit(foe);
            }
    }
}
