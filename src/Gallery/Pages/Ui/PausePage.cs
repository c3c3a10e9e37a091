/*
 * Shows a pause popup over a veiled meadow and checks that Resume closes it. Template builds the
 * popup's widgets and stores those that change in its fields, and Init fills them afterwards, so
 * the popup must be placed before Init is called. Close plays the leaving animation first and
 * destroys the object when that ends.
 */
namespace TinAndThread.Gallery;

/// <summary>The pause of a battle, as a screen of the game is written.</summary>
public sealed class PausePage : GalleryPage
{
    sealed class PausePopup : UiBehaviour
    {
        Label stage = null!;
        Slider music = null!, effects = null!;
        Toggle auto = null!;

        /// <summary>
        /// The builder receives the popup it is building, so it can assign the popup's fields and
        /// bind the buttons to its own Close. Give up, Again and Resume all end there.
        /// </summary>
        [Template("gallery/pause")]
        public static PausePopup Template() => Ui.For<PausePopup>(popup => Ui.Popup("Pause", width: 880, Ui.Column(24,
            Ui.Row(0, popup.stage = Ui.Text(""), Ui.Space(), Ui.Text("Wave 2 of 3", Style.Note.Sized(28))).Pad(8, 0, 8, -8),
            Ui.Card(
                popup.music = Ui.Slider("Music", icon: "mark-note"),
                popup.effects = Ui.Slider("Effects", icon: "mark-speaker", colour: "orange"),
                popup.auto = Ui.Switch("Keep auto battle", icon: "sign-battle")),
            Ui.Row(24,
                Ui.Button("Give up", Look.Danger, popup.Close).Share(),
                Ui.Button("Again  <sprite name=currency-energy> 6", Look.Second, popup.Close).Share(),
                Ui.Button("Save film", Look.Way, icon: "mark-film").Share()).Pad(8, 8, 8, 0),
            Ui.Button("Resume", Look.Go, popup.Close, "sign-play", height: 108).In((8, 0)))));

        public void Init(string stageName, float musicVolume, float effectsVolume, bool keepsAuto)
        {
            stage.Text = stageName;
            (music.Value, effects.Value, auto.IsOn) = (musicVolume, effectsVolume, keepsAuto);
        }

        /// <summary>
        /// Relies on an Appear component on the same object. Destroying at once would cut the
        /// animation short.
        /// </summary>
        void Close() => Get<Appear>()!.Leave().Then(Object.Destroy);
    }

    PausePopup popup = null!;

    public override void Open()
    {
        Backdrop.Place();
        var screen = Ui.Screen("Popup", Ui.Veil(0.64f));
        World.Current.Scenes.Place(screen);
        popup = new Template<PausePopup>(PausePopup.Template).Place(screen);
        popup.Init("Rug Meadows 4", 0.7f, 0.88f, keepsAuto: true);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.EveryShape();
        visit.Picture("open");
        visit.Host.Tap("Resume");
        // The popup outlives the tap while it leaves, so its end is awaited for up to 60 frames.
        visit.Host.Until(() => !popup.Exists(), "popup closed by Resume", 60);
    }
}
