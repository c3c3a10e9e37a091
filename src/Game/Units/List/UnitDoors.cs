using Feature = TinAndThread.GameDataManager.LockedFeature.Feature;

namespace TinAndThread;

/// <summary>Over every list of toys: the doors to what can be done with them and their pieces.</summary>
public sealed class UnitDoors : Component
{
    (Feature Feature, Button Button)[] doors = [];

    public static UnitDoors Make()
    {
        var musicBox = Door("LINKED_LVL_TITLE", "ui/icon-mark-note", ScreenType.LINKED_LVL);
        musicBox.Object.Add(Badge.Count(new ButtonBadge { badge = new() { updater = new MusicBoxInvitation.BadgeUpdater() } }, 44).At(Align.TopRight, 20, -16).Object);
        var machine = Door("CRUSH_MACHINE_HEADER", "missions/crush", ScreenType.CRUSH_MACHINE);
        var row = Ui.Row(20, musicBox, machine).At(Align.Top, 46, 32);
        // Out of the shade of the header.
        row.Lift("AboveDefault", 1);
        return row.With(new UnitDoors { doors = [(Feature.LINKED_LVL, musicBox), (Feature.CRUSH_MACHINE, machine)] });
    }

    public void Init(NavigationLayerData navigationData)
    {
        // Whoever looks for a toy to hand over has no time for them.
        var isChoosing = navigationData is UnitListMenuData { callbackOnSelection: not null };
        foreach (var (feature, door) in doors)
            door.Object.IsActive = !isChoosing && GameDataManager.Current!.IsOpen(feature);
    }

    static Button Door(string key, string picture, ScreenType screen)
    {
        var door = Ui.Button(key, Look.Way, () => MenuLoader.BasicMenuOpen(screen), icon: "sign-chest", height: 68).Width(286);
        door.Icon!.Picture = Pictures.Get(picture);
        return door;
    }
}
