/*
 * Shows the name, promise and picture of one opened door, and offers to leave it for later or to
 * go in at once. The door comes in with the navigation data, and Init keeps it because GoIn needs
 * it again when the button is pressed. ButtonOf and ScreenBehind turn a door into its way in, and
 * DoorPopupManager asks ScreenBehind as well, to pass over doors whose screen the player has
 * already visited.
 */
using static TinAndThread.GameDataManager;

namespace TinAndThread;

/// <summary>A great door of the house has opened, and says in one sentence what lies behind it.</summary>
public sealed class DoorPopup : BasePopup
{
    Label title = null!, promise = null!;
    Image picture = null!;
    LockedFeature door = null!;

    [Screen(ScreenType.DOOR_POPUP)]
    static SceneObject Template() => Ui.For<DoorPopup>(popup => Ui.Popup("DOOR_OPEN", 760, Ui.Column(18,
        Ui.Layers(
            Ui.Glow(Palette.Gold.WithAlpha(120)).Size(640, 420).At(Align.Centre),
            Ui.Make(new LightRays { Strength = 0.22f }, []).Size(620, 620).At(Align.Centre),
            popup.picture = Ui.Make(new Image(), []).Size(280, 280).At(Align.Centre)).Height(320).Clipped(12),
        popup.title = Ui.Text("", Style.Title).Aligned(Align.Centre).Shrinks(26),
        (popup.promise = Ui.Paragraph("", Style.Label)).Aligned(Align.Centre),
        Ui.Row(20, Ui.Button("ADVENTURE_LATER", Look.Second, popup.Close, height: 92).Share(), Ui.Button("DOOR_GO", Look.Go, popup.GoIn, height: 92).Share()).Pad(0, 14, 0, 0)),
        close: popup.Close).Object).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        door = ((NavigationData)navigationData).door;
        (title.Key, promise.Key) = (door.nameLoca, door.promiseLoca);
        picture.Picture = Pictures.Find(door.picture?.id ?? "");
    }

    /// <summary>By the way that has just opened on the home page; the music box and the crush machine stand in the heroes' cabinet.</summary>
    void GoIn()
    {
        Close();
        if (ButtonOf(door) is { } button) button.GoIn();
        else MenuLoader.BasicMenuOpen(ScreenBehind(door));
    }

    /// <summary>
    /// The screen of the door's button on the home page comes first. Without such a button the type
    /// decides: CRUSH_MACHINE has its own screen, and what remains goes to LINKED_LVL.
    /// </summary>
    public static ScreenType ScreenBehind(LockedFeature door) => ButtonOf(door)?.openType ?? (door.type == LockedFeature.Feature.CRUSH_MACHINE ? ScreenType.CRUSH_MACHINE : ScreenType.LINKED_LVL);

    /// <summary>
    /// Null for a LINKED_LVL door, when the home page isn't the current menu, or when no mode there
    /// has the door's battle. Callers must have another way ready.
    /// </summary>
    static UiHomeButton? ButtonOf(LockedFeature door) => door.type == LockedFeature.Feature.LINKED_LVL ? null
        : SceneFieldManager.GetInstance()?.GetCurrentMenu<Homepage>()?.modes.Find(mode => mode.battleID == door.BattleId)?.modeButton;

    public sealed class NavigationData(LockedFeature door) : NavigationLayerData(SceneType.MENU, ScreenType.DOOR_POPUP)
    {
        public readonly LockedFeature door = door;
    }
}
