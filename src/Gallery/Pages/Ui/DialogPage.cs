/*
 * Shows a dialogue between two figures over the darkened meadows, with a speech that reveals
 * itself bit by bit. Screen builds the canvas and fills the fields as it goes, so Open can set
 * moods, tint and text only after calling it. Play takes a picture in mid-speech and then waits
 * for the Reveal component to report that it is done.
 */
using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>Two toys talk: the speaker is lit, the text appears as it is spoken.</summary>
public sealed class DialogPage : GalleryPage
{
    const string Speech = "The moths are after the reading lamp again. Wind yourself up, Doctor. We march at midnight, and nobody forgets his key this time!";

    Label text = null!;
    FigureView speaker = null!, listener = null!;
    Image arrow = null!;

    Canvas Screen() => Ui.Screen("Default",
        speaker = Ui.Figure("tin-soldier", 700, 760).At(Align.BottomLeft, 140, -144),
        listener = Ui.Figure("bear-medic", 700, 700).At(Align.BottomRight, -130, -158),
        Ui.Fade(Palette.Veil.WithAlpha(0), Palette.Veil.WithAlpha(225)).Height(390).Along(Align.Bottom),
        Ui.Piece(Kit.Speech,
            Ui.Layers(text = Ui.Paragraph("", Style.Paper.Sized(38) with { Weight = Fonts.Bold, LineSpacing = 1.07f })).Pad(72, 52, 128, 60),
            Ui.Piece(Kit.Plate, Ui.Text("Captain Corky", Style.Paper.Sized(34)).Aligned(Align.Centre).In((40, 0))).Size(390, 72).At(Align.TopLeft, 72, -40),
            Ui.Icon("element-fire", 84).At(Align.TopLeft, 30, -48),
            arrow = Ui.Icon("mark-next", 60).At(Align.BottomRight, -50, -46),
            Ui.Row(16,
                Ui.Button("Auto", Look.Way, icon: "sign-play", height: 72),
                Ui.Button("Skip", Look.Way, icon: "sign-fast", height: 72)).At(Align.TopRight, -46, -38)).Height(240).Along(Align.Bottom, (190, 0, 190, 40)));

    public override void Open()
    {
        Backdrop.Place(0.46f);
        World.Current.Scenes.Place(Screen());
        speaker.Figure.Mood = "angry";
        listener.Figure.Mood = "emotional";
        listener.Figure.FacesLeft = true;
        // Only the listener gets a tint, which sets it apart from the speaker.
        listener.Figure.Material = new Material { Tint = new SKColor(0xffa79cb8) };
        // Reveal is attached to the label itself, which is how Play finds it again through
        // text.Get.
        text.With(new Reveal()).Say(Speech);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Host.RunSeconds(1);
        visit.Picture("speaking");
        // Allows 600 frames for the whole speech; a much longer text or a slower reveal needs a
        // higher limit.
        visit.Host.Until(() => text.Get<Reveal>()!.IsDone, "all is said", frames: 600);
        visit.EveryShape();
    }
}
