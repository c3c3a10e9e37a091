namespace TinAndThread;

/// <summary>What a confirmation asks, and what follows.</summary>
public sealed class ConfirmPopupData(string title, string desc, Action? onConfirm, List<Cost>? costs = null, bool cancel = true, string confirmKey = "", bool underHeader = false, Action? onCancel = null, string loss = "")
    : NavigationLayerData(SceneType.MENU, ScreenType.CONFIRM_POPUP)
{
    /// <summary>A text key; empty for none.</summary>
    public string title = title;

    /// <summary>The text itself.</summary>
    public string desc = desc;
    public Action? onConfirm = onConfirm, onCancel = onCancel;
    public List<Cost>? costs = costs;

    /// <summary>There is a button to say no.</summary>
    public bool cancel = cancel;
    public string confirmKey = confirmKey;

    /// <summary>The word on the button that deletes or gives up something; it is red then.</summary>
    public string loss = loss;
    public bool underHeader = underHeader;

    /// <summary>A tap beside it is none.</summary>
    public bool needsAnswer;
}

/// <summary>Asks before something is done, and names its price.</summary>
public sealed class ConfirmPopup : BasePopup
{
    public enum State { NO_COST, COST }

    Appear frame = null!;
    SceneObject titleContainer = null!, cancel = null!;
    Label title = null!;
    AssetText desc = null!;
    CostButton costButton = null!;
    MultiStateUI multiState = null!;
    MultiStateUI.State[] states = [];
    ConfirmPopupData entry = null!;

    [Screen(ScreenType.CONFIRM_POPUP)]
    static SceneObject Template() => Ui.For<ConfirmPopup>(popup =>
    {
        popup.costButton = CostButton.Make("CONFIRM", Look.Go, popup.Confirm).Share();
        var text = Ui.Paragraph("", Style.Note.Sized(30)).Aligned(Align.Centre);
        popup.desc = text.With(new AssetText { text = text });
        var frame = popup.frame = Ui.Popup("", 700, Ui.Column(44, text, Ui.Row(24,
            popup.cancel = Ui.Button("CANCEL", Look.Second, popup.Cancel).Share(), popup.costButton)));
        (popup.titleContainer, popup.title) = Ribbon(frame);
        popup.multiState = frame.With(new MultiStateUI());
        popup.states = [new(() => popup.costButton.uiCosts.ForEach(cost => cost.Object.IsActive = false)), new()];
        return frame;
    });

    /// <summary>The title of a popup, which only it knows. Its ribbon lies over the content.</summary>
    internal static (SceneObject Ribbon, Label Title) Ribbon(Component frame)
    {
        var ribbon = frame.Object.Children[1];
        return (ribbon, ribbon.All<Label>().First());
    }

    internal static void WarnOfLoss(Button button, string word) => (button.Label!.Key, button.Look) = (word, Look.Danger);

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        entry = (ConfirmPopupData)navigationData;
        cancel.IsActive = entry.cancel;
        titleContainer.IsActive = entry.title != "";
        title.Says(entry.title);
        if (entry.desc.Contains("<sprite name=")) desc.Load(() => desc.SetText(entry.desc));
        else desc.SetText(entry.desc);
        if (entry.confirmKey != "") costButton.multiState!.button!.Label!.Key = entry.confirmKey;
        costButton.ButtonUpdateUI(entry.costs);
        if (entry.loss != "") WarnOfLoss(costButton.multiState!.button!, entry.loss);
        if (entry.costs is { Count: > 1 })
        {
            frame.Width(900);
            costButton.Share(2);
        }
        multiState.ChangeState(states[(int)(entry.costs is { Count: > 0 } ? State.COST : State.NO_COST)]);
        isUnderHeader = entry.underHeader;
        MenuManager.GetInstance()?.UpdateHeaderOrder(isUnderHeader);
    }

    public override void OnTapBeside()
    {
        if (!entry.needsAnswer) base.OnTapBeside();
    }

    public void Confirm()
    {
        Close();
        entry.onConfirm?.Invoke();
    }

    public void Cancel()
    {
        OnReturnButton();
        entry.onCancel?.Invoke();
    }
}
