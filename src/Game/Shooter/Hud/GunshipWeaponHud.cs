namespace TinAndThread;

/// <summary>One of the airship's guns: its face, and how much it has left.</summary>
public sealed class GunshipWeaponHud : UiBehaviour
{
    const int Most = 12;

    readonly List<Image> shots = [];
    ShooterProjectileWeapon gun = null!;
    ProgressBar filling = null!;
    SceneObject row = null!;

    public static GunshipWeaponHud Make(AbstractUnitConfig unit, ShooterProjectileWeapon gun) => Ui.For<GunshipWeaponHud>(card =>
    {
        card.gun = gun;
        for (var i = 0; i < Math.Min(Most, gun.MagazineSize); i++) card.shots.Add(Ui.Picture("shooter/bullet", 20, 30));
        var shots = Ui.Row(2, [.. card.shots.Select(static shot => shot.Object)]);
        card.row = shots.Object;
        var data = unit.GetUnitData()!;
        var name = Ui.Text(data.firstNameLoca, Style.Label.Sized(28)).Shrinks(20);
        var face = Ui.Layers(Ui.Piece(Kit.Window("crimson")).Fill(-10), Ui.Picture(data.MenuIcon!.id, 88, 88).Fill(2)).Clipped(18).Size(88, 88);
        return Ui.Piece(Kit.Slot, Ui.Row(14, face, Ui.Column(6, name, Ui.Layers(shots, (card.filling = Ui.Bar("orange", 0, isThin: true)).Fill((0, 6, 0, 6))).Height(32)).Wide()).Pad(12, 8, 18, 10).Fill()).Size(390, 112);
    });

    protected override void OnFrame()
    {
        var isReloading = gun.Reloading > 0;
        (row.IsActive, filling.Object.IsActive) = (!isReloading, isReloading);
        if (isReloading) filling.Value = 1 - gun.Reloading / gun.ReloadTime;
        else
            for (var i = 0; i < shots.Count; i++) shots[i].OwnMaterial.Opacity = i < MathF.Ceiling(shots.Count * gun.Ammo / (float)gun.MagazineSize) ? 1 : 0.25f;
    }
}
