namespace TinAndThread;

/// <summary>Tells what went wrong, with up to three ways to go on.</summary>
public sealed class GenericErrorPopup : BasePopup
{
    const float Width = 760;

    Label title = null!, description = null!;
    Image banner = null!;
    readonly Image face = Ui.Picture("faces/volt-robot/sorry", 148, 148);
    SceneObject actionsContainer = null!, okButton = null!, cancelButton = null!, retryButton = null!, closeButton = null!;
    Action<GenericErrorPopup>? okCallback, cancelCallback, retryCallback;
    bool hasCancelButton, closeWithoutPlayerAction;

    /// <summary>When the popup goes with its scene and nobody has chosen anything.</summary>
    public Action<GenericErrorPopup>? onDestroyWithoutActionCallback;

    public sealed class NavigationData : NavigationLayerData
    {
        public string title, description;

        public NavigationData(SceneType sceneType, TextProvider.LocaInfo title, TextProvider.LocaInfo description) : base(sceneType, ScreenType.GENERIC_ERROR_POPUP) =>
            (this.title, this.description) = (TextProvider.GetText(title), TextProvider.GetText(description));
    }

    [Screen(ScreenType.GENERIC_ERROR_POPUP)]
    static SceneObject Template() => Ui.For<GenericErrorPopup>(popup =>
    {
        popup.okButton = Ui.Button("OK", Look.Go, () => popup.CloseWith(popup.okCallback)).Share();
        popup.retryButton = Ui.Button("RETRY", Look.Go, () => popup.CloseWith(popup.retryCallback)).Share();
        popup.cancelButton = Ui.Button("CANCEL", Look.Second, () => popup.CloseWith(popup.cancelCallback)).Share();
        popup.closeButton = Ui.RoundButton("nav-close", Look.Danger, () => popup.CloseWith(popup.cancelCallback), 76).At(Align.TopRight, 24, -26);
        foreach (var button in new[] { popup.okButton, popup.retryButton, popup.cancelButton }) button.IsActive = false;
        var frame = Ui.Popup("", Width, ribbon: "red", content: Ui.Column(44,
            Ui.Row(28,
                Ui.Medallion(148, popup.face),
                popup.description = Ui.Paragraph("", Style.Note.Sized(28)).Wide()),
            popup.actionsContainer = Ui.Row(24, popup.cancelButton, popup.okButton, popup.retryButton)));
        (var ribbon, popup.title) = ConfirmPopup.Ribbon(frame);
        popup.banner = ribbon.Get<Image>()!.Width(Width - 60);
        popup.title.Shrinks();
        frame.Object.Add(popup.closeButton);
        return frame;
    }).Object;

    /// <summary>Opens it in the scene that is shown now.</summary>
    public static GenericErrorPopup? ShowError(TextProvider.LocaInfo title, TextProvider.LocaInfo desc, bool okButton = true, Action<GenericErrorPopup>? okCallback = null)
    {
        var scene = SceneFieldManager.GetInstance()?.CurrentSceneType ?? SceneType.MENU;
        var popup = PopupManager.OpenPopup<GenericErrorPopup>(new NavigationData(scene, title, desc));
        return okButton ? popup?.AddOkButton(okCallback) : popup;
    }

    /// <summary>Asks before something that can't be undone.</summary>
    /// <param name="confirmKey">The word on the button that does it.</param>
    /// <param name="loss">The same on one that deletes something.</param>
    public static GenericErrorPopup? Ask(TextProvider.LocaInfo title, TextProvider.LocaInfo question, Action<GenericErrorPopup> agreed, Action<GenericErrorPopup>? declined = null, string confirmKey = "OK", string loss = "")
    {
        var popup = ShowError(title, question, okButton: false)?.AddCancelButton(declined).AddOkButton(agreed);
        if (popup is null) return null;
        popup.okButton.Get<Button>()!.Label!.Key = confirmKey;
        if (loss != "") ConfirmPopup.WarnOfLoss(popup.okButton.Get<Button>()!, loss);
        else (popup.banner.Piece, popup.face.Picture) = (Kit.Ribbon("blue"), Pictures.Get("faces/volt-robot"));
        return popup;
    }

    public override void Init(NavigationLayerData navigationData)
    {
        (genericSoundOnAppear, appearSound.clip) = (GenericButtonSfxEnum.None, new SoundReference("interface/error"));
        base.Init(navigationData);
        closeWithoutPlayerAction = true;
        var texts = (NavigationData)navigationData;
        (title.Text, description.Text) = (texts.title, texts.description);
    }

    public GenericErrorPopup AddOkButton(Action<GenericErrorPopup>? okCallback = null)
    {
        this.okCallback = okCallback;
        return Add(okButton);
    }

    public GenericErrorPopup AddRetryButton(Action<GenericErrorPopup>? retryCallback = null)
    {
        this.retryCallback = retryCallback;
        return Add(retryButton);
    }

    public GenericErrorPopup AddCancelButton(Action<GenericErrorPopup>? cancelCallback = null)
    {
        (this.cancelCallback, hasCancelButton) = (cancelCallback, true);
        return Add(cancelButton);
    }

    public void UpdateDesc(TextProvider.LocaInfo desc) => description.Text = TextProvider.GetText(desc);

    public override void SetCanClickToClose(bool active)
    {
        base.SetCanClickToClose(active);
        closeButton.IsActive = active;
    }

    public override void Close()
    {
        closeWithoutPlayerAction = false;
        base.Close();
    }

    public override void OnReturnButton()
    {
        if (canClickToClose || hasCancelButton) CloseWith(cancelCallback);
    }

    /// <summary>Where the answer counts, a click that slips gives none.</summary>
    public override void OnTapBeside()
    {
        if (canClickToClose) base.OnTapBeside();
    }

    protected override void OnDestroyed()
    {
        if (!closeWithoutPlayerAction) return;
        onDestroyWithoutActionCallback?.Invoke(this);
        SceneFieldManager.GetInstance()?.ForceRemoveNavigationData(data);
    }

    void CloseWith(Action<GenericErrorPopup>? next)
    {
        Close();
        next?.Invoke(this);
    }

    GenericErrorPopup Add(SceneObject button)
    {
        button.IsActive = true;
        button.Index = actionsContainer.Children.Count - 1;
        return this;
    }
}
