using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

public enum DialogStatus { NO_LINE_STARTED, LINE_STARTED, LINE_ENDED }

/// <summary>Tells how far a dialog is. It is over when the status is NO_LINE_STARTED, or LINE_ENDED with the index equal to the total.</summary>
public delegate void DialogRunnerCallback(int dialogElementIndex, int totalElement, DialogStatus status);

/// <summary>Lets two toys talk, line by line, over whatever screen is open. A tap completes the line, the next one goes on.</summary>
public sealed partial class DialogRunner : UiBehaviour
{
    const byte BackgroundOpacity = 110;

    /// <summary>Of what a toy shows while it speaks, and how high it hangs over the middle.</summary>
    const float AccessorySize = 320, AccessoryHeight = 110;

    static readonly SKColor shade = new(0xffa79cb8);

    public float minimalDelayBetweenClicks = 0.25f;
    public MenuSound nextDialogueSound = new() { clip = new SoundReference("interface/select") };

    DialogSide[] Sides { get; } = [DialogSide.LEFT, DialogSide.RIGHT];
    readonly Dictionary<DialogSide, FigureView> speakers = [];
    readonly Dictionary<DialogSide, SceneObject> plates = [];
    readonly Dictionary<DialogSide, Label> names = [];
    readonly ToyVoice voice = new();
    Reveal dialogText = null!;
    LoadedImage accessory = null!;
    SceneObject callToActionSprite = null!;
    Image bubble = null!;
    DialogSequence? dialogSequence;
    DialogRunnerCallback? onDialogProgress;
    int currentIndex = -1;
    float elapsedTime;
    double previousClickTime = double.MinValue;

    /// <summary>What is being said.</summary>
    public DialogElement? CurrentLine => dialogSequence?.dialogElements.ElementAtOrDefault(currentIndex);

    /// <summary>Where it is read.</summary>
    public RectTransform Bubble => bubble.Rect;

    public static DialogRunner Template() => Ui.For<DialogRunner>(runner =>
    {
        var text = Ui.Paragraph("", Style.Paper.Sized(38) with { Weight = Fonts.Bold, LineSpacing = 1.07f });
        text.With(runner.dialogText = new Reveal());
        runner.accessory = LoadedImage.Icon(AccessorySize, AccessorySize);
        return Ui.Touchable(runner.OnPointerClick,
            Ui.Colour(Palette.Veil.WithAlpha(BackgroundOpacity)).Fill(),
            runner.speakers[DialogSide.LEFT] = Ui.Figure("tin-soldier", 700, 740).At(Align.BottomLeft, 140, -150),
            runner.speakers[DialogSide.RIGHT] = Ui.Figure("tin-soldier", 700, 740).At(Align.BottomRight, -140, -150),
            runner.accessory.icon!.At(Align.Centre),
            Ui.Fade(Palette.Veil.WithAlpha(0), Palette.Veil.WithAlpha(225)).Height(390).Along(Align.Bottom),
            runner.bubble = Ui.Piece(Kit.Speech,
                Ui.Layers(text).Pad(72, 52, 128, 60),
                runner.Plate(DialogSide.LEFT).At(Align.TopLeft, 60, -40),
                runner.Plate(DialogSide.RIGHT).At(Align.TopRight, -440, -40),
                runner.ModeButtons().At(Align.TopRight, -44, -38),
                runner.callToActionSprite = Ui.Icon("mark-next", 60).At(Align.BottomRight, -50, -46)).Height(240).Along(Align.Bottom, (190, 0, 190, 40))).Fill();
    });

    Image Plate(DialogSide side)
    {
        var plate = Ui.Piece(Kit.Plate, (names[side] = Ui.Text("", Style.Paper.Sized(34))).Shrinks().Aligned(Align.Centre).In((28, 0))).Size(390, 72);
        plates[side] = plate.Object;
        return plate;
    }

    /// <summary>Takes the place of a dialog that still runs.</summary>
    public void LaunchSequence(DialogSequence? dialogSequence, DialogRunnerCallback onDialogProgress)
    {
        SkipAll = null;
        (this.dialogSequence, this.onDialogProgress, currentIndex) = (dialogSequence, onDialogProgress, -1);
        if (dialogSequence is null)
        {
            Clear();
            onDialogProgress(currentIndex, 0, DialogStatus.NO_LINE_STARTED);
            return;
        }
        Object.IsActive = true;
        SetPlayMode(defaultPlayMode.Value);
        foreach (var side in Sides) Seat(side, dialogSequence.GetCharacter(side));
        MoveToNextDialog();
    }

    /// <summary>Whether what a callback was told means that the dialog is over.</summary>
    public static bool IsOver(int index, int total, DialogStatus status) => status == DialogStatus.NO_LINE_STARTED || status == DialogStatus.LINE_ENDED && index == total;

    public bool IsDialogRunning() => dialogSequence is not null;

    /// <summary>True while this toy stands in the dialog, whoever has the word.</summary>
    public bool TakesPart(string look) => IsDialogRunning() && Sides.Any(side => speakers[side] is { Object.IsActive: true } view && view.Look == look);

    /// <summary>Ends the dialog at once and tells nobody.</summary>
    public void Clear()
    {
        (dialogSequence, onDialogProgress) = (null, null);
        Object.IsActive = false;
    }

    public void OnPointerClick()
    {
        if (Clock.UnscaledTime < previousClickTime + minimalDelayBetweenClicks) return;
        previousClickTime = Clock.UnscaledTime;
        if (dialogSequence is null) return;
        if (!dialogText.IsDone)
        {
            dialogText.Finish();
            return;
        }
        SoundManager.GetInstance()?.PlayMenuSound(nextDialogueSound);
        MoveToNextDialog();
    }

    protected override void OnFrame()
    {
        if (CurrentLine is not { } line) return;
        if (!dialogText.IsDone)
        {
            voice.Say(dialogText.Get<Label>()!.VisibleCharacters);
            return;
        }
        var time = TimeOf(line);
        callToActionSprite.IsActive = time is null;
        if (time is null) return;
        elapsedTime += Clock.UnscaledDelta;
        if (elapsedTime >= time) MoveToNextDialog();
    }

    void Seat(DialogSide side, DialogCharacter? character)
    {
        var view = speakers[side];
        view.Object.IsActive = character is not null;
        plates[side].IsActive = false;
        if (character is null) return;
        (view.Rect.Shift, view.Rect.Scale) = (new Vector2(character.shiftX, character.shiftY), new Vector2(character.scale));
        view.Figure.FacesLeft = side == DialogSide.RIGHT;
        names[side].Key = character.characterName;
    }

    void MoveToNextDialog()
    {
        currentIndex++;
        elapsedTime = 0;
        callToActionSprite.IsActive = false;
        var count = dialogSequence!.Count;
        if (CurrentLine is not { } line)
        {
            var tell = onDialogProgress;
            Clear();
            tell?.Invoke(currentIndex, count, DialogStatus.LINE_ENDED);
            return;
        }
        (dialogText.Step, dialogText.StepsPerSecond) = (dialogSequence.textMode switch
        {
            DialogTextMode.WORD_BY_WORD => RevealStep.Word,
            DialogTextMode.LINE_BY_LINE => RevealStep.Line,
            _ => RevealStep.Letter,
        }, 1 / Math.Max(0.001f, dialogSequence.nextDelayTime));
        dialogText.Say(line.GetLocaWords());
        ShowAccessory(line.accessory);
        if (dialogSequence.textMode == DialogTextMode.ALL_AT_ONCE || playMode == DialogPlayMode.SKIP) dialogText.Finish();
        foreach (var side in Sides) ShowPart(side, dialogSequence.GetCharacter(side), line);
        voice.Begin(speakers[line.side].Look);
        onDialogProgress?.Invoke(currentIndex, count, DialogStatus.LINE_STARTED);
    }

    void ShowAccessory(DialogAccessory? shown)
    {
        var image = accessory.icon!;
        image.Object.IsActive = shown is not null;
        if (shown is null) return;
        image.Rect.Position = new Vector2(shown.shiftX, shown.shiftY - AccessoryHeight);
        image.Rect.Scale = new Vector2(shown.scale);
        accessory.LoadIcon(shown.accessorySpriteRef);
    }

    /// <summary>Who listens steps into the shade.</summary>
    void ShowPart(DialogSide side, DialogCharacter? character, DialogElement line)
    {
        if (character is null) return;
        var speaks = line.side == side;
        plates[side].IsActive = speaks && !character.AlwaysHideName;
        var mood = speaks ? line.speakingCharacterMood : line.nonSpeakingCharacterMood;
        var portrait = character.GetPortrait(mood);
        speakers[side].Object.IsActive = portrait is not null;
        if (portrait is null) return;
        var figure = speakers[side].Figure;
        figure.Material = speaks ? Material.Plain : new Material { Tint = shade };
        (speakers[side].Look, figure.Mood) = portrait.Value;
        if (speaks && mood == DialogMood.LAUGHING) figure.Play("cheer");
    }
}
