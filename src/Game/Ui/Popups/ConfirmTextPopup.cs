namespace TinAndThread;

/// <summary>Lets the player type a word, so that nothing important is lost by a careless tap.</summary>
public sealed class ConfirmTextPopup : BasePopup
{
    Label title = null!, desc = null!;
    TextField input = null!;
    Button confirmButton = null!;
    string currentText = "", confirmText = "";

    /// <summary>The least number of characters where no word is demanded.</summary>
    public int inputMin = 1;
    Action<string>? onConfirm;
    Action? onCancel;

    public class ConfirmTextNavigationLayerData : NavigationLayerData
    {
        /// <summary>Texts, not keys; an empty one leaves the popup's own.</summary>
        public string title = "", desc = "";

        /// <summary>The word to type; without one any text will do.</summary>
        public string confirmText = "";

        /// <summary>Gets what was typed, and closes the popup when it wants.</summary>
        public Action<string>? onConfirm;
        public Action? onCancel;

        public ConfirmTextNavigationLayerData() { }

        public ConfirmTextNavigationLayerData(Action<string>? onConfirm, Action? onCancel, string title, string desc, string confirmText) : base(SceneType.MENU, ScreenType.CONFIRM_TEXT_POPUP) =>
            (this.onConfirm, this.onCancel, this.title, this.desc, this.confirmText) = (onConfirm, onCancel, title, desc, confirmText);
    }

    public sealed class RedeemCodeNavigationLayerData : ConfirmTextNavigationLayerData
    {
        public RedeemCodeNavigationLayerData(Action<string>? onConfirm, Action? onCancel) =>
            (sceneType, screenType, this.onConfirm, this.onCancel) = (SceneType.MENU, ScreenType.REDEEM_CODE_POPUP, onConfirm, onCancel);
    }

    [Screen(ScreenType.CONFIRM_TEXT_POPUP)]
    static SceneObject Template() => Ui.For<ConfirmTextPopup>(popup =>
    {
        var frame = Ui.Popup("CONFIRM_TEXT_TITLE", 720, ribbon: "red", content: Ui.Column(32,
            popup.desc = Ui.Paragraph("CONFIRM_TEXT_DESC", Style.Note.Sized(28)).Aligned(Align.Centre),
            popup.input = Ui.Field(""),
            Ui.Row(24, Ui.Button("CANCEL", Look.Second, popup.OnCancel).Share(), popup.confirmButton = Ui.Button("CONFIRM", Look.Danger, popup.OnConfirm).Share())));
        popup.title = ConfirmPopup.Ribbon(frame).Title;
        popup.input.Changed += popup.OnInputChange;
        return frame;
    });

    /// <summary>There is no service that knows codes.</summary>
    public static ConfirmTextPopup? OpenRedeemPopup() => null;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var entry = (ConfirmTextNavigationLayerData)navigationData;
        if (entry.title != "") title.Text = entry.title;
        if (entry.desc != "") desc.Text = entry.desc;
        if (entry.confirmText != "" && input.Hint is { } hint) hint.Text = entry.confirmText;
        (confirmText, onConfirm, onCancel) = (entry.confirmText, entry.onConfirm, entry.onCancel);
        OnInputChange("");
    }

    public void OnInputChange(string input)
    {
        currentText = input;
        confirmButton.IsInteractable = confirmText == "" ? input.Length >= inputMin : input == confirmText;
    }

    public void OnConfirm() => onConfirm?.Invoke(currentText);

    public void OnCancel()
    {
        onCancel?.Invoke();
        Close();
    }
}
