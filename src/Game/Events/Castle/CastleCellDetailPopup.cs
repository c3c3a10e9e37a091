namespace TinAndThread;

/// <summary>What a room without a fight gives, and the way in.</summary>
public sealed class CastleCellDetailPopup : BasePopup
{
    /// <param name="callBackValidation">None for a room that is still too far away.</param>
    public sealed class NavigationData(CastleCellType castleCellType, Action? callBackValidation) : NavigationLayerData(SceneType.MENU, ScreenType.CASTLE_DETAIL_POPUP)
    {
        public CastleCellType castleCellType = castleCellType;
        public Action? callBackValidation = callBackValidation;
    }

    Label name = null!, description = null!;
    Image picture = null!;
    Button go = null!;
    Action? callbackOnValidate;

    [Screen(ScreenType.CASTLE_DETAIL_POPUP)]
    static SceneObject Template() => Ui.For<CastleCellDetailPopup>(popup => Ui.Popup("CASTLE_ROOM", 1040, Ui.Row(34,
        popup.picture = Ui.Make(new Image { Radius = 16 }, []),
        Ui.Column(16,
            popup.name = Ui.Text("", Style.Heading),
            (popup.description = Ui.Paragraph("", Style.Label.Sized(28))).Height(150),
            popup.go = Ui.Button("", Look.Go, popup.OnPressGoButton, height: 96)).Wide()), close: popup.OnReturnButton).Object).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var data = (NavigationData)navigationData;
        callbackOnValidate = data.callBackValidation;
        var key = "CASTLE_" + data.castleCellType;
        (name.Key, description.Key, go.Label!.Key) = (key, key + "_DESC", key + "_GO");
        var size = CastleCellView.SizeOf(data.castleCellType);
        picture.Picture = Pictures.Get(CastleCellView.PictureOf(data.castleCellType));
        picture.Size(320, 320 * size.Y / size.X);
        go.IsInteractable = callbackOnValidate is not null;
        go.Refused += static () => PopupManager.NotifyUserLoca("CASTLE_TOO_FAR");
        if (TutorialManager.GetInstance() is { } words) words.StartRoutine(words.Tell("first-visit-" + data.castleCellType.ToString().ToLowerInvariant().Replace('_', '-')));
    }

    public void OnPressGoButton()
    {
        Close();
        callbackOnValidate?.Invoke();
    }
}
