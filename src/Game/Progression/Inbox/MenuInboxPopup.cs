using System.Numerics;

namespace TinAndThread;

public sealed class MenuInboxPopupNavigationLayerData(Message message) : NavigationLayerData(SceneType.MENU, ScreenType.INBOX_MESSAGE_POPUP)
{
    public Message message = message;
}

/// <summary>An open letter, with the gift that came with it.</summary>
public sealed class MenuInboxPopup : BasePopup
{
    /// <summary>The middle of the letter lies so far below that of the window, and it leaves a margin.</summary>
    const float Lower = 56, Margin = 24;

    Label title = null!, content = null!, date = null!, signature = null!;
    Image letter = null!;
    ScrollView text = null!;
    Image stamp = null!;
    SceneObject gifts = null!;
    GridLayout rewardContainer = null!;
    CanvasGroup rewardGroup = null!;
    Button claimButton = null!;
    Message message = null!;
    Action? menuInboxPopupCloseCallback;
    public float opacityRewardsClaimed = 0.3f;

    static Inbox Inbox => User.GetInstance()!.GetInbox();

    [Screen(ScreenType.INBOX_MESSAGE_POPUP)]
    static SceneObject Template() => Ui.For<MenuInboxPopup>(popup =>
    {
        popup.title = Ui.Text("", Style.Paper.Sized(42)).Shrinks(26);
        (popup.title.Wraps, popup.title.MostLines) = (true, 2);
        popup.date = Ui.Text("", Style.PaperNote);
        popup.content = Ui.Paragraph("", Style.Paper.Sized(30) with { LineSpacing = 1.35f });
        popup.signature = Ui.Text("", Style.Paper.Sized(30) with { Colour = new(0xff7a4fb5) }).Aligned(Align.Right);
        foreach (var text in new[] { popup.title, popup.content, popup.signature }) text.ReadsTags = false;
        popup.stamp = Ui.Make(new Image { Fit = ImageFit.Cover }, []).Fill();
        var post = Ui.Layers(
            Ui.Picture("ui/postmark", 124, 72).At(Align.Left, 0, 4),
            Ui.Layers(Ui.Picture("ui/stamp", 142, 162), Ui.Layers(popup.stamp).Clipped(4).Size(106, 124).At(Align.TopLeft, 15, 15)).Size(142, 162).At(Align.Right)).Size(222, 166);
        popup.rewardContainer = Ui.Make(new CenteredGridLayout { Spacing = new(12), Constraint = GridConstraint.FixedColumnCount }, []).Aligned(Align.Centre);
        popup.rewardGroup = popup.rewardContainer.Group();
        popup.gifts = Ui.Column(26, Ui.Colour(Palette.Stitch, 2).Height(4), popup.rewardContainer);
        popup.claimButton = Ui.Button("COLLECT", Look.Go, popup.OnCollectButtonClick, height: 94);
        popup.text = Ui.Scroll(Ui.Column(26, popup.content, popup.signature, popup.gifts));
        var letter = popup.letter = Ui.Piece(Kit.Card, Ui.Column(26,
            Ui.Row(16, Ui.Column(6, popup.title, popup.date).Wide(), post), Ui.Layers(popup.text, Ui.ScrollBar(popup.text).Along(Align.Right, (0, 0, -34, 0))), popup.claimButton).Pad(54, 52, 54, 48));
        letter.TakesFingers = true;
        letter.Object.Add(Ui.Layers(Ui.Picture("ui/letter-stripes", 1160, 26).At(Align.TopLeft)).Clipped(10).Along(Align.Top, (5, 5, 5, 0)).Height(26).Object);
        letter.Object.Add(Ui.RoundButton("nav-close", Look.Danger, popup.Close, 76).At(Align.TopRight, 24, -26).Object);
        return letter.With(new Appear()).Width(716).At(Align.Right, -44, Lower);
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        message = ((MenuInboxPopupNavigationLayerData)navigationData).message;
        if (message is { isRead: false } and not GiftMessage)
        {
            Inbox.MarkMessageRead(message);
            Inbox.UpdateExpiredMessage(message.id);
            NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.INBOX_UPDATE), forced: true);
        }
        title.Say(() => message.TranslateTitle() ?? "");
        content.Say(() => message.TranslateContent() ?? "");
        signature.Say(() => message.TranslateSender());
        signature.Object.IsActive = message.sender != "";
        stamp.Picture = LetterTexts.Face(message);
        gifts.IsActive = claimButton.Object.IsActive = message is GiftMessage;
        var isCollected = message.state == Message.State.COLLECTED;
        ShowGifts((message as GiftMessage)?.receivables ?? [], isCollected);
        if (isCollected) DisableClaim();
        Repeat(0, 1, RefreshTimer);
    }

    protected override void OnStarted() => Layout.RebuildNow(letter.Rect);

    /// <summary>What is written and given has the room that the rest leaves in the window; what is longer scrolls.</summary>
    protected override void OnLateFrame()
    {
        var rest = letter.Rect.Height - text.Rect.Height;
        text.Height(MathF.Min(text.Content.Height, ((RectTransform)letter.Object.Parent!.Transform).Height - 2 * (Lower + Margin) - rest));
    }

    /// <summary>What hours would bring by now is not what they brought when they were taken.</summary>
    void ShowGifts(List<Receivable> receivables, bool isCollected)
    {
        // Four large ones fill the letter's width, or five small ones.
        var (across, size) = receivables.Count <= 4 ? (4, new Vector2(140, 160)) : (5, new(112, 134));
        (rewardContainer.ConstraintCount, rewardContainer.CellSize) = (Math.Clamp(receivables.Count, 1, across), size);
        foreach (var gift in receivables)
            if (GameDataManager.Current!.GetItemDataList().TryGetValue(gift.instanceId, out var item))
                RewardUtils.Create(false, item, gift.quantity, rewardContainer.Object, () => UIReward.Card(size.X, size.Y), preview: isCollected, popupAnim: false);
    }

    public void SetMenuInboxPopupCloseCallback(Action callback) => menuInboxPopupCloseCallback = callback;

    public void OnCollectButtonClick()
    {
        if (message.GetRemainingTime() > 0) Inbox.CollectRewards((GiftMessage)message, OnRewardCollected);
    }

    public override void Close()
    {
        base.Close();
        menuInboxPopupCloseCallback?.Invoke();
    }

    void OnRewardCollected(bool isError)
    {
        if (isError) GenericErrorPopup.ShowError("INBOX_ERROR_TITLE", "INBOX_ERROR_COLLECT_MESSAGE");
        else DisableClaim();
    }

    void DisableClaim()
    {
        rewardGroup.Opacity = opacityRewardsClaimed;
        claimButton.IsInteractable = false;
        claimButton.Label!.Key = "INBOX_COLLECTED";
    }

    void RefreshTimer()
    {
        var left = message.GetRemainingTime();
        if (left < 1) DisableClaim();
        date.Text = left < 1 ? "" : TextProvider.GetText("INBOX_LEFT", LetterTexts.Date(message), TimeSyncManager.GetTimeString(left, upRounded: true)!);
    }
}
