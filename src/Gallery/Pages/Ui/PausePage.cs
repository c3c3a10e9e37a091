namespace TinAndThread.Gallery;

/// <summary>The pause of a battle, as a screen of the game is written.</summary>
public sealed class PausePage : GalleryPage
{
    Slider music = null!;
    Toggle auto = null!;
    string stage = "";

    Appear Popup() => Ui.Popup("Pause", width: 880, Ui.Column(24,
        Ui.Row(0, Ui.Text(stage), Ui.Space(), Ui.Text("Wave 2 of 3", Style.Note.Sized(28))).Pad(8, 0, 8, -8),
        Ui.Card(
            music = Ui.Slider("Music", icon: "mark-note"),
            Ui.Slider("Effects", icon: "mark-speaker", colour: "orange", value: 0.88f),
            auto = Ui.Switch("Keep auto battle", icon: "sign-battle", isOn: true)),
        Ui.Row(24,
            Ui.Button("Give up", Look.Danger).Share(),
            Ui.Button("Again  <sprite name=currency-energy> 6", Look.Second).Share(),
            Ui.Button("Save film", Look.Way, icon: "mark-film").Share()).Pad(8, 8, 8, 0),
        Ui.Button("Resume", Look.Go, icon: "sign-play", height: 108).In(8)));

    public override void Open()
    {
        stage = "Rug Meadows 4";
        Backdrop.Place();
        World.Current.Scenes.Place(Ui.Screen("Popup", Ui.Veil(0.64f), Popup()));
        music.Value = 0.7f;
    }
}
