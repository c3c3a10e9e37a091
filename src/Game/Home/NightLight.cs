using System.Numerics;

namespace TinAndThread;

/// <summary>
/// After the story the night-light stands in the window for good. Moths dance round it, and every evening another one of those who
/// were beaten sits on the books and has something to say.
/// </summary>
public sealed class NightLight : UiBehaviour
{
    const float Glow = 540, Turn = 7, SpeaksFor = 6, SpeaksAfter = 1.2f, WordsWidth = 360, WordsAside = 260, WordsMargin = 16;

    static readonly string[] guests = ["can-king", "baron-bookbite", "plughole-kraken", "toaster-dragon", "grim-jack", "moth-queen"];
    static readonly Vector2 light = new(196, 592), seat = new(1664, 622);

    /// <summary>Who has spoken by himself tonight.</summary>
    static readonly GameLocal<string> greeter = new(static () => "");

    readonly SceneObject[] moths = [.. Enumerable.Range(0, 3).Select(static i => new SceneObject("Moth", new Transform { Scale = new Vector2(0.15f + 0.03f * i) }, new Figure("moth")))];
    Button guest = null!;
    FigureView figure = null!;
    Image bubble = null!;
    Label words = null!;

    static bool IsStoryOver => GameDataManager.Current?.GetRegionList(BattleModeEnum.NORMAL)?.regionList.LastOrDefault() is { } last && UserInfo.Get()?.GetBattleHistoryManager().IsBattleFinished(last.EndBattleId) == true;

    /// <summary>Another one when the house has slept.</summary>
    static string Guest => guests[(int)(LetterService.MorningAfter(TickSpan.Now, 0) / TimeSpan.TicksPerDay % guests.Length)];

    public static NightLight Make() => Ui.For<NightLight>(window =>
    {
        window.figure = Ui.Figure(guests[0], 200, 210).Fill();
        window.guest = Ui.Touchable(window.Speak, window.figure).Size(200, 210).At(Align.TopLeft, seat.X - 100, seat.Y - 210);
        window.words = Ui.Paragraph("", Style.Paper.Sized(25)).Aligned(Align.Centre);
        window.bubble = Ui.Piece(Kit.Speech, window.words.In((24, 28, 24, 36))).Width(WordsWidth).At(Align.BottomLeft, seat.X - WordsAside, seat.Y - 212 - Canvas.ReferenceSize.Y);
        var lamp = Ui.Picture("films/night-light", Glow, Glow);
        // Its foot stands a little below the middle of the picture.
        return Ui.Layers(lamp.At(Align.TopLeft, light.X - Glow / 2, light.Y - Glow * 0.588f), window.guest, window.bubble).Fill();
    });

    protected override void OnCreated()
    {
        foreach (var moth in moths) Object.Add(moth);
    }

    protected override void OnEnabled()
    {
        bubble.Object.IsActive = false;
        Repeat(SpeaksAfter, 1, Greet);
    }

    /// <summary>As the player's story stands.</summary>
    public void Refresh()
    {
        Object.IsActive = IsStoryOver;
        if (!Object.IsActive) return;
        figure.Look = Guest;
        words.Key = $"WINDOW_{Guest.ToUpperInvariant().Replace('-', '_')}";
    }

    /// <summary>Once an evening, when the player sees him. Who wants to hear it again touches him.</summary>
    void Greet()
    {
        if (greeter.Value == figure.Look || MenuManager.GetInstance()!.IsPopupActive) return;
        Speak();
        if (bubble.Object.IsActive) greeter.Value = figure.Look;
    }

    /// <summary>Not while others talk.</summary>
    void Speak()
    {
        if (bubble.Object.IsActive || PopupManager.GetInstance()?.CurrentDialogRunner.OrNull()?.IsDialogRunning() == true) return;
        bubble.Object.IsActive = true;
        After(SpeaksFor, () => bubble.Object.IsActive = false);
    }

    /// <summary>Where a window cuts the room, they move in. They go with whoever says them.</summary>
    void KeepWordsInView()
    {
        var right = Canvas.ReferenceSize.X - Object.GetInParents<Room>()!.Cut.X;
        bubble.Rect.X = MathF.Min(seat.X - WordsAside, right - WordsWidth - WordsMargin);
        bubble.Group().Opacity = seat.X < right ? 1 : 0;
    }

    protected override void OnFrame()
    {
        KeepWordsInView();
        for (var i = 0; i < moths.Length; i++)
        {
            var (sine, cosine) = MathF.SinCos((Ui.ReducesMotion ? 0 : (float)(Clock.UnscaledTime / (Turn + i)) * MathF.Tau * (i % 2 == 0 ? 1 : -1)) + i * 2.1f);
            moths[i].Transform.Position = light + new Vector2(cosine * (96 + 14 * i), -92 + sine * 44 - 18 * i);
        }
    }
}
