using SkiaSharp;

namespace TinAndThread;

/// <summary>A letter in the list: from whom, until when, and what is in it.</summary>
public sealed class MenuInboxItem : Component
{
    /// <summary>The last day stands in red.</summary>
    static readonly SKColor read = new(0xffd9c9de), late = new(0xffb8434a);

    public required Label title, date;
    public required Image background, messageIcon, giftIcon;
    public required SceneObject news, collected, moreRewardsIcon;
    public required StackLayout rewardContainer;
    public required CanvasGroup rewardGroup;
    public required UiTimer uiTimer;

    /// <summary>More than these stay in the envelope.</summary>
    public int shownRewards = 3;
    public float opacityRewardsClaimed = 0.3f;
    readonly List<UIReward> uIRewards = [];
    Message message = null!;

    public static MenuInboxItem Row()
    {
        Label title = Ui.Text("", Style.Paper.Sized(32)).Shrinks(), date = Ui.Text("", Style.PaperNote.Sized(25)).Shrinks(), time = Ui.Text("", Style.PaperNote.Sized(25));
        title.ReadsTags = date.ReadsTags = false;
        var clock = Ui.Row(8, Ui.Icon("mark-clock", 34), time);
        Image mail = Ui.Icon("nav-mail", 72), gift = Ui.Icon("mark-gift", 72);
        SceneObject news = Badge.Mark(24).At(Align.TopRight, -14, 12), collected = Ui.Icon("mark-check", 56), more = Ui.Text("+", Style.Paper.Sized(40));
        StackLayout rewards = Ui.Row(8), right = Ui.Row(10, rewards, more, collected);
        var face = Ui.Piece(Kit.Card, Ui.Row(24,
            Ui.Layers(mail, gift).Size(72, 72), Ui.Column(4, title, Ui.Row(22, date, clock)).Wide(), right).Pad(24, 6, 44, 14), news);
        MenuInboxItem item = null!;
        var button = Ui.Touchable(() => item.OnMenuInboxItemClick(), face).Height(122);
        return item = button.With(new MenuInboxItem
        {
            title = title, date = date, background = face, messageIcon = mail, giftIcon = gift, news = news, collected = collected, moreRewardsIcon = more,
            rewardContainer = rewards, rewardGroup = rewards.Group(), uiTimer = clock.With(new UiTimer { timerText = time, container = clock.Object }),
        });
    }

    protected override void OnEnabled() => Repeat(1, 1, RefreshTimer);

    public void Init(Message message)
    {
        this.message = message;
        UpdateDisplay();
    }

    public void UpdateDisplay()
    {
        var gift = message as GiftMessage;
        var isClaimable = gift is { state: Message.State.ACTIVE } && gift.GetRemainingTime() >= 1;
        title.Say(() => message.TranslateTitle() ?? "");
        date.Say(() => LetterTexts.SentBy(message));
        news.IsActive = gift is null ? !message.isRead : isClaimable;
        background.Colour = news.IsActive ? SKColors.White : read;
        (messageIcon.Object.IsActive, giftIcon.Object.IsActive) = (gift is null, gift is not null);
        collected.IsActive = message.state == Message.State.COLLECTED;
        rewardGroup.Opacity = isClaimable ? 1 : opacityRewardsClaimed;
        if (uIRewards.Count == 0) CreateReceivables(gift?.receivables ?? []);
        RefreshTimer();
    }

    void CreateReceivables(List<Receivable> receivables)
    {
        moreRewardsIcon.IsActive = receivables.Count > shownRewards;
        foreach (var gift in receivables.Take(shownRewards))
            if (GameDataManager.Current!.GetItemDataList().TryGetValue(gift.instanceId, out var item)
                && RewardUtils.Create(false, item, gift.quantity, rewardContainer.Object, () => UIReward.Tile(88), preview: true, popupAnim: false) is { } tile) uIRewards.Add(tile);
    }

    void RefreshTimer()
    {
        if (message is null) return;
        uiTimer.timerText!.Colour = message.GetRemainingTime() < TimeUnit.DAY_IN_MS ? late : Style.PaperNote.Colour;
        if (TimeSyncManager.GetTimeString(message.GetRemainingTime(), upRounded: true) is { } left) uiTimer.UpdateTimer(left);
        else Object.IsActive = false;
    }

    public void OnMenuInboxItemClick() =>
        PopupManager.OpenPopup<MenuInboxPopup>(new MenuInboxPopupNavigationLayerData(message))?.SetMenuInboxPopupCloseCallback(() => { if (this.Exists()) UpdateDisplay(); });
}
