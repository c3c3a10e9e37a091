using System.Collections;

namespace TinAndThread;

/// <summary>What is said in a film, and by whom. It comes and goes by itself.</summary>
public sealed class FilmCaption : UiBehaviour
{
    /// <summary>Seconds that words stay when all of them are there, so that a silence is one.</summary>
    const float Side = 260, Stays = 2.6f;

    Label speaker = null!, words = null!;
    Reveal reveal = null!;

    public static FilmCaption Make() => Ui.For<FilmCaption>(caption =>
    {
        var text = Ui.Paragraph("", Style.Picture.Sized(42)).Aligned(Align.Centre);
        text.With(caption.reveal = new Reveal());
        return Ui.Layers(
            Ui.Fade(Palette.Veil.WithAlpha(0), Palette.Veil.WithAlpha(235)).Height(330).Along(Align.Bottom),
            Ui.Column(6, (caption.speaker = Ui.Text("", Style.Picture.Sized(30))).Aligned(Align.Centre), caption.words = text).Along(Align.Bottom, (Side, 0, Side, 54))).Fill();
    });

    protected override void OnCreated()
    {
        speaker.Colour = Palette.Gold;
        Clear();
    }

    /// <param name="name">Of whoever speaks; none for a voice without a face.</param>
    public void Say(string? name, string key)
    {
        speaker.Text = name is null ? "" : TextProvider.GetText(name);
        reveal.Say(TextProvider.GetText(key));
        Object.IsActive = true;
        StopRoutines();
        StartRoutine(Leave());
    }

    IEnumerator Leave()
    {
        yield return Wait.Until(() => reveal.IsDone);
        yield return Wait.Seconds(Stays);
        Clear();
    }

    public void Clear() => Object.IsActive = false;
}
