namespace TinAndThread;

public partial class UiHomeButton
{
    const float Width = 106;

    /// <summary>A picture on felt with its name; a lock hangs on it, and says what opens it, until it is open.</summary>
    /// <param name="open">For a page that wants more than its type.</param>
    /// <param name="mode">For a mode of battles, which may also follow the schedule.</param>
    public static UiHomeButton Make(string icon, string name, ScreenType opens, Badge? badge = null, Action? open = null, ModeType? mode = null)
    {
        Image picture = Ui.Icon(icon, 84).At(Align.Centre, 0, -5), padlock = Ui.Icon("sign-lock", 58).At(Align.Centre, 24, 16);
        Label title = Ui.Text(name, Style.Picture.Sized(21)).Aligned(Align.Centre).Shrinks(17), condition = Ui.Paragraph("", Style.Picture.Sized(18)).Aligned(Align.Top);
        // What one longs for has a name, too.
        var promise = Ui.Text(name, Style.Picture.Sized(18)).Aligned(Align.Centre).Shrinks(15).Size(Width + 8, 26);
        // Only the beanstalk has so many battles that one wants to know where one is.
        var stage = mode == ModeType.MAGIC_BEAN ? Ui.Text("", Style.Picture.Sized(17)).Aligned(Align.Centre) : null;
        var sign = Ui.Layers(Ui.Picture("ui/feature-button", Width, 104).At(Align.Centre), picture, stage?.At(Align.Bottom, 0, -2), padlock, promise.At(Align.Top, 0, -5), badge?.At(Align.TopRight, 8, -8)).Size(Width, 104);
        var touched = Ui.Touchable(static () => { }, Ui.Column(8, sign, Ui.Layers(title.Size(Width + 8, 34).At(Align.Top), condition.Size(Width + 8, 56).At(Align.Top)).Size(Width, 34))).Named(icon);
        var multiState = touched.With(new MultiStateButton());
        var way = touched.With(mode is { } kind ? new UiHomeModeButton { mode = kind, currentStage = stage, multiState = multiState } : new UiHomeButton { multiState = multiState });
        (way.openType, way.condition, way.unlockUpdate) = (opens, condition, left => padlock.Transform.Scale = new(left));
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
            (title.Object.IsActive, condition.Object.IsActive, promise.Object.IsActive, padlock.Object.IsActive) = (isOpen, !isOpen, !isOpen, !isOpen && !isAsleep);
            picture.OwnMaterial.Grey = isOpen ? 0 : 1;
            NullCheck.SetActive(badge, isOpen);
            NullCheck.SetActive(stage, isOpen);
        }
    }
}
