using System.Numerics;

namespace TinAndThread;

public sealed partial class MinigameList
{
    static readonly Vector2 card = new(576, 426);

    GridLayout grid = null!;
    ScrollView scroll = null!;

    [Screen(ScreenType.MINIGAME_LIST)]
    static SceneObject Template() => Ui.For<MinigameList>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT)];
        (menu.title, menu.musicConfig) = ("ADVENTURES", MusicEnum.MAIN_MENU);
        menu.grid = Ui.Grid(3, card, 32).Aligned(Align.Top);
        return Ui.Layers(Room.Of("minigames/room"), Ui.Veil(0.28f), Ui.Safe((menu.scroll = Ui.Scroll(menu.grid.Pad(0, 16, 0, 24))).Fill((64, 132, 64, 0)))).Fill();
    }).Object;

    Image OpenCard(MinigameData minigame, MinigameStatuses status)
    {
        var (data, isSolved) = (GameDataManager.Current!, status == MinigameStatuses.COMPLETED);
        var picture = Ui.Touchable(() => Play(minigame), Ui.Make(new Image { Picture = PictureOf(minigame) }, []).Size(544, 304));
        if (!isSolved && Prize(minigame) is > 0 and var prize) Offer(Ui.Icon("currency-marble", 50), $"{prize}");
        else if (isSolved && NightlyPrize(minigame) is { } item)
        {
            var icon = LoadedImage.Icon(50, 50);
            icon.LoadIcon(item.iconRef);
            tonight[minigame.internalId] = Offer(icon, "ADVENTURE_TONIGHT");
        }
        var state = Ui.Text(isSolved ? data.GetCompleteMinigameText() : data.GetUnlockMinigameText(), Style.PaperNote.Sized(23) with { Colour = isSolved ? new(0xff27801f) : new(0xff8a7396) });
        if (History.GetBestScore(minigame.internalId) is > 0 and var best) state.Says("ADVENTURE_BEST", $"{best}");
        var words = Ui.Column(0, Ui.Text(minigame.minigameTitle, Style.Paper.Sized(32)).Shrinks(22), state).Stretched();
        var made = Ui.Piece(Kit.Card, Ui.Column(8, picture, Ui.Row(12, words.Wide(), Ui.Button(isSolved ? "ADVENTURE_AGAIN" : "ADVENTURE_PLAY", isSolved ? Look.Second : Look.Go, () => Play(minigame), height: 76).Width(176)).Pad(12, 0, 0, 8)).Pad(16, 16, 16, 10));
        if (status == MinigameStatuses.NEW)
        {
            made.Object.Add(Ui.Piece(Kit.FocusRing).Fill().Object, at: 0);
            made.Object.Add(Ui.Piece(Kit.Tag("red"), Ui.Text("ADVENTURE_NEW", Style.Picture).In((18, 4, 18, 10))).At(Align.TopRight, 6, -14).Object);
        }
        if (isSolved) made.Object.Add(Ui.Icon("mark-check", 84).At(Align.TopRight, 16, -16).Object);
        return made;

        SceneObject Offer(Component icon, string words)
        {
            var offer = Ui.Piece(Kit.Pill, Ui.Row(8, icon, Ui.Text(words, Style.Label)).Pad(8, 0, 24, 4)).Height(56).At(Align.BottomRight, -16, -14).Object;
            picture.Object.Add(offer);
            return offer;
        }
    }

    static Image LockedCard(MinigameData minigame)
    {
        var condition = minigame.minigameUnlockCondition;
        var what = Ui.Paragraph("", Style.Label.Sized(24) with { Colour = new(0xffffd98a) }).Shrinks(20);
        what.Say(() => TextProvider.GetText(condition.unlockText, condition.GetNameLoca()));
        var stage = Ui.Picture("minigames/list/locked", 544, 272);
        stage.Fit = ImageFit.Cover;
        return Ui.Piece(Kit.Pill, Ui.Column(0, stage,
            Ui.Text(minigame.minigameTitle, Style.Note.Sized(32)).Shrinks(22).In((16, 10, 16, 0)), what.Height(66).In((16, 0, 16, 0))).Pad(16, 16, 16, 8));
    }

    /// <summary>Where none is drawn yet the empty room stands in.</summary>
    public static Picture PictureOf(MinigameData minigame) => Pictures.Find(minigame.GetMinigameUI()!.id) ?? Pictures.Get("minigames/room");
}
