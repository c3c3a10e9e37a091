using SkiaSharp;

namespace TinAndThread;

public partial class UiHomeButton
{
    const float Width = 106;

    /// <summary>A closed way can be guessed behind the words that say what opens it.</summary>
    static readonly SKColor shadow = new(0x66ffffff);

    /// <summary>A picture on felt with its name; a lock hangs on it, and says what opens it, until it is open.</summary>
    /// <param name="open">For a page that wants more than its type.</param>
    /// <param name="mode">For a mode of battles, which may also follow the schedule.</param>
    public static UiHomeButton Make(string icon, string name, ScreenType opens, Badge? badge = null, Action? open = null, ModeType? mode = null)
    {
        Image picture = Ui.Icon(icon, 84).At(Align.Centre, 0, -5), padlock = Ui.Icon("sign-lock", 46).At(Align.TopRight, 12, -10);
        Label title = Ui.Text(name, Style.Picture.Sized(21)).Aligned(Align.Centre).Shrinks(17), condition = Ui.Paragraph("", Style.Picture.Sized(17)).Aligned(Align.Centre).Shrinks(14);
        // Only the beanstalk has so many battles that one wants to know where one is.
        var stage = mode == ModeType.MAGIC_BEAN ? Ui.Text("", Style.Picture.Sized(17)).Aligned(Align.Centre) : null;
        var sign = Ui.Layers(Ui.Picture("ui/feature-button", Width, 104).At(Align.Centre), picture, stage?.At(Align.Bottom, 0, -2), condition.Size(Width - 12, 56).At(Align.Centre, 0, 6), padlock, badge?.At(Align.TopRight, 8, -8)).Size(Width, 104);
        var touched = Ui.Touchable(static () => { }, Ui.Column(8, sign, Ui.Layers(title.Size(Width + 8, 34).At(Align.Top)).Size(Width, 34))).Named(icon);
        var multiState = touched.With(new MultiStateButton());
        var way = touched.With(mode is { } kind ? new UiHomeModeButton { mode = kind, currentStage = stage, multiState = multiState } : new UiHomeButton { multiState = multiState });
        (way.openType, way.condition, way.unlockUpdate) = (opens, condition, left => padlock.Transform.Scale = new(left));
        (way.particleUnlock, way.particleContainer, way.unlockAnim) = (StarBurst.Template, sign.Object, [new() { anim = way.CreateParticle, duration = 0.1f }]);
        way.states =
        [
            new() { changes = () => Show(isOpen: true), onClick = open ?? way.OpenMenu },
            new() { refuses = true, changes = () => Show(isOpen: false), onClick = TellWhatOpensIt },
            new() { refuses = true, changes = () => Show(isOpen: false, isAsleep: true), onClick = way.MissingNotify },
            new() { changes = () => way.Object.IsActive = false },
        ];
        return way;

        void TellWhatOpensIt()
        {
            if (way.IsOpening) way.GoIn();
            else PopupManager.NotifyUserLoca("LOCKED_MODE_BUTTON", condition.Text);
        }

        void Show(bool isOpen, bool isAsleep = false)
        {
            way.Object.IsActive = true;
            (condition.Object.IsActive, padlock.Object.IsActive) = (!isOpen, !isOpen && !isAsleep);
            (picture.OwnMaterial.Grey, picture.Colour) = isOpen ? (0, SKColors.White) : (1, shadow);
            NullCheck.SetActive(badge, isOpen);
            NullCheck.SetActive(stage, isOpen);
        }
    }
}
