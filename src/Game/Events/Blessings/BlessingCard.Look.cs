using System.Numerics;

namespace TinAndThread;

public sealed partial class BlessingCard
{
    public const float Width = 392, Height = 620;

    const float Raised = 1.07f, RaiseTime = 0.2f, Window = 270, Edge = 22, Side = Edge + 18, TextWidth = Width - 2 * Side, Bead = 24;

    static readonly (string Frame, string Window, string Tag, string Name)[] looks =
    [
        ("rare", "blue", "blue", "RARITY_RARE"), ("epic", "purple", "purple", "RARITY_EPIC"), ("legendary", "violet", "orange", "RARITY_LEGENDARY"),
    ];

    SceneObject glow = null!, selectedFrame = null!;
    Image shade = null!;
    Tween? raising;

    public static BlessingCard Make()
    {
        BlessingCard card = null!;
        var picture = LoadedImage.Icon(190, 190);
        var window = Ui.Piece(Kit.Window("blue"), Ui.Glow(Palette.Cream.WithAlpha(90)).Size(330, 330).At(Align.Centre), picture.At(Align.Centre),
            Twinkle.At(-118, -82, 34, 0), Twinkle.At(122, -58, 26, 1.1f), Twinkle.At(-100, 80, 24, 2.1f), Twinkle.At(126, 66, 30, 3)).Height(Window).Along(Align.Top, Edge);
        var tag = Ui.Tag("", "blue", 25).At(Align.Top, 0, Edge + Window - 26);
        Label title = Ui.Text("", Style.Paper.Sized(36)).Aligned(Align.Centre).Shrinks(24), detail = Ui.Paragraph("", Style.PaperNote.Sized(27) with { Colour = new(0xff5d4775) }).Aligned(Align.Top).Shrinks(18);
        var (targetIcon, targetName) = (LoadedImage.Icon(48, 48), Ui.Text("", Style.Paper.Sized(25)));
        var footer = Ui.Touchable(() => card.PressIcon(), Ui.Row(10, targetIcon, targetName).Aligned(Align.Centre)).Height(52);
        var goButton = Ui.Button("", Look.Go);
        var levels = Ui.Row(2).Aligned(Align.Centre);
        goButton.Object.IsActive = false;
        var text = Ui.Column(4, title.Height(48), detail.Tall(), footer, goButton, levels).Fill((Side, Edge + Window + 26, Side, Edge + 14));
        var price = UICost.Make(Style.Picture.Sized(34));
        var sponsor = Ui.Icon("mark-sponsor", 46).Object;
        sponsor.IsActive = false;
        price.Object.Add(sponsor);
        var costTag = Ui.Piece(Kit.Chip, price.Object.Get<StackLayout>()!.Aligned(Align.Centre).In((20, 4))).Height(62).At(Align.Bottom, 0, 26).Object;
        var clock = Ui.Text("", Style.Picture.Sized(24));
        var timer = Ui.Piece(Kit.Chip, Ui.Row(6, Ui.Icon("mark-clock", 38), clock).Pad(10, 0, 18, 0)).Height(46).At(Align.Top, 0, -20);
        Image frame = Ui.Piece(Kit.Blessing("rare")).Fill(), shade = Ui.Colour(Palette.Veil.WithAlpha(52), 30).Fill();
        SceneObject glow = Ui.Glow(Palette.Gold.WithAlpha(150)).Fill(-150).Object,
            selectedFrame = Ui.Layers(Ui.Colour(Palette.Ink, 43).Fill(-13), Ui.Colour(new(0xffffe07a), 39).Fill(-9)).Fill().Object;
        (glow.IsActive, selectedFrame.IsActive, shade.Object.IsActive) = (false, false, false);
        var button = Ui.Touchable(() => card.OnPointerClick(World.Current.Input.Pointer), glow, selectedFrame, frame, window, tag, text, costTag, timer, shade).Size(Width, Height);
        card = button.With(new BlessingCard
        {
            detailText = detail.With(new AssetText { text = detail }), skillImage = picture, target = targetIcon, skillTitle = title, targetText = targetName,
            rarity = button.With(new MultiStateUI()), timer = timer.With(new UiTimer { timerText = clock, container = timer }), cost = price, costTag = costTag, sponsor = sponsor,
            goButton = goButton, footer = footer.Object, levels = levels, glow = glow, selectedFrame = selectedFrame, shade = shade,
        });
        for (var i = 0; i < looks.Length; i++)
        {
            var look = looks[i];
            card.rarityStates[i] = new(() =>
            {
                (frame.Piece, window.Piece, tag.Piece) = (Kit.Blessing(look.Frame), Kit.Window(look.Window), Kit.Tag(look.Tag));
                tag.Object.GetInChildren<Label>()!.Key = look.Name;
            });
        }
        return card;
    }

    /// <summary>Comes nearer and shines.</summary>
    public void SelectCard() => Show(isSelected: true);

    /// <summary>Steps back behind the one that is selected.</summary>
    public void UnselectCard() => Show(isSelected: false);

    void Show(bool isSelected)
    {
        glow.IsActive = selectedFrame.IsActive = isSelected;
        shade.Object.IsActive = !isSelected;
        var (rect, from, to) = ((RectTransform)Transform, ((RectTransform)Transform).ScaleX, isSelected ? Raised : 1);
        raising?.Kill();
        raising = Tween.Value(from, to, RaiseTime, scale => rect.Scale = new Vector2(scale)).Ease(Easing.BackOut).Unscaled().Of(Object);
    }
}
