/*
 * Asks for consent and lets the player go on only when each switch is on. Tick collects the
 * switches while the template is built, every change runs CheckActivationButton, and TryAccept
 * stores the consent, closes and calls the listeners.
 */
namespace TinAndThread;

/// <summary>What the game keeps and what it doesn't do. Only who accepts it goes on.</summary>
public sealed class TermsPopup : BasePopup
{
    readonly List<Toggle> toggles = [];
    Button buttonToLeave = null!, buttonGrey = null!;
    Action? onLeave;
    bool canClose, closing;

    [Screen(ScreenType.TERM_POPUP)]
    static SceneObject Template() => Ui.For<TermsPopup>(popup => Ui.Popup("TERMS_TITLE", 980, Ui.Column(34,
        Ui.Card(Ui.Paragraph("TERMS_TEXT", Style.PaperNote.Sized(28)).In((0, 18)), popup.Tick("TERMS_ACCEPT")),
        LegalLinks.Row(),
        Ui.Layers(
            popup.buttonGrey = Ui.Button("TERMS_GO", Look.Resting, popup.TryAccept, height: 96),
            popup.buttonToLeave = Ui.Button("TERMS_GO", Look.Go, popup.TryAccept, height: 96))))).Object;

    Toggle Tick(string key)
    {
        var toggle = Ui.Switch(key, _ => CheckActivationButton(), "mark-paper");
        toggles.Add(toggle);
        return toggle;
    }

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        canClickToClose = false;
        CheckActivationButton();
        NetworkHelper.DisplayLoadingOverlay(false);
    }

    public void CheckActivationButton()
    {
        // Two buttons lie on one another and just one is active: the grey one until all switches
        // are on.
        canClose = toggles.TrueForAll(toggle => toggle.IsOn);
        (buttonGrey.Object.IsActive, buttonToLeave.Object.IsActive) = (!canClose, canClose);
    }

    public void TryAccept()
    {
        // A second tap during closing must not call the listeners again.
        if (closing) return;
        if (!canClose)
        {
            PopupManager.NotifyUserLoca("POPUP_TERM_UNCHECK");
            return;
        }
        closing = true;
        // ServerListManager reads this value on a later start: when it isn't 0, tracking begins
        // there without asking again.
        UserHelper.SetFTUEValidateTerms(1);
        TrackingManager.InitializeTracker();
        Close();
        onLeave?.Invoke();
    }

    public void AddLeaveListener(Action action) => onLeave += action;
}
