/*
 * Shows a login calendar and collects the gift of the night. The template builds the frame and the
 * empty grid; Init then reads the calendar, decides whether there is something to collect and
 * starts ShowDays, which asks WidgetOf for a card per day and reveals them in turn. The button
 * leads to OnCollect, which sends the request and closes the popup afterwards. Close reports to
 * DailyLoginPopupManager, which can then bring the next calendar. Subclasses build their own frame
 * from Days and Frame, and override WidgetOf to place the last day elsewhere.
 */
using System.Collections;
using System.Numerics;

namespace TinAndThread;

/// <summary>A login calendar. With a gift for today it stays until the gift is taken.</summary>
public partial class DailyLoginPopup : BasePopup
{
    const int Across = 4;
    const float Gap = 28, RowsInSight = 2.3f;

    /// <summary>Today's light shines so far beyond its place.</summary>
    const float Shine = 80;

    protected static readonly Vector2 day = new(216, 248);

    public float timeToWaitBetweenFadeIn = 0.1f;
    protected DailyLoginData dailyLoginData = null!;
    protected readonly List<DailyLoginReward> rewards = [];
    GridLayout dayRewardHolder = null!;
    ScrollView scroll = null!;
    protected Button collectButton = null!;
    Appear frame = null!;
    bool canUseReturnButton = true;

    /// <summary>Whose gift it shows.</summary>
    DailyLoginManager.Night? tonight;
    protected int collected;

    /// <summary>Tells that its last gift can't be reached any more.</summary>
    protected readonly Label note = Ui.Paragraph("", Style.Note.Sized(27));
    protected bool EndsEarly { get; private set; }

    [Screen(ScreenType.DAILY_LOGIN_POPUP)]
    static DailyLoginPopup Template() => Ui.For<DailyLoginPopup>(popup => popup.Frame(1060, popup.Days(Across), popup.note));

    protected ScrollView Days(int across)
    {
        dayRewardHolder = Ui.Make(new CenteredGridLayout { CellSize = day, Spacing = new(Gap), Constraint = GridConstraint.FixedColumnCount, ConstraintCount = across }, []).Aligned(Align.Top);
        // The last column has no gap after it: four across give 4 * (216 + 28) - 28 = 948, three
        // give 704.
        return scroll = Ui.Scroll(dayRewardHolder).Width(across * (day.X + Gap) - Gap);
    }

    /// <summary>A long calendar is leafed through; a short one is seen whole.</summary>
    void MakeRoom()
    {
        // Without the cast the division would drop a part-filled row before it is rounded up.
        // Seven cards, four across, make 2 rows and a height of 2 * 276 - 28 = 524; 28 cards make
        // 7 rows, held to 2.3 * 276 - 28 = 606.8.
        var rows = MathF.Ceiling((float)dayRewardHolder.Object.Children.Count / dayRewardHolder.ConstraintCount);
        scroll.Height(MathF.Min(rows, RowsInSight) * (day.Y + Gap) - Gap);
        // A negative margin lets things show beyond the edge, which today's light needs. Once the
        // calendar scrolls, only half a gap is left above and below, or the hidden rows would show
        // there.
        scroll.Get<Mask>()!.Margin = rows <= RowsInSight ? -Shine : (-Shine, -Gap / 2);
    }

    /// <summary>By <see cref="DailyLoginSkin"/>: some calendars belong to a season.</summary>
    void Wear(DailyLoginSkin skin)
    {
        if (skin != DailyLoginSkin.CHRISTMAS) return;
        frame.Object.All<Image>(alsoInactive: true).Last(static image => image.Piece == Kit.Ribbon()).Piece = Kit.Ribbon("red");
        // Put in as the first child, so that the rest of the popup is drawn over the twinkling.
        frame.Object.Add(Ui.Make(new UIParticleRect(new ParticleSystem
        {
            Picture = "ui/twinkle", Rate = 9, MaxParticles = 60, Spread = new(0.48f, 0.26f), Size = new(0.01f, 0.02f),
            Speed = new(0.02f, 0.05f), Direction = new(70f, 110f), Lifetime = new(3f, 6f),
        }), []).Fill().Object, at: 0);
    }

    /// <summary>
    /// Sets both frame and collectButton, which Init relies on, so each template has to build its
    /// popup through here. The title stays empty until Init.
    /// </summary>
    protected Appear Frame(float width, SceneObject days, Label? note = null) => frame = Ui.Popup("", width, Ui.Column(34, days, note?.Aligned(Align.Centre),
        Ui.Row(0, (collectButton = Ui.Button("COLLECT", Look.Reward, OnCollect, height: 108)).Width(420)).Aligned(Align.Centre))).Between("bear-medic", "tin-soldier");

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var data = (DailyLoginPopupData)navigationData;
        dailyLoginData = GameDataManager.Current!.GetDailyLoginList()[data.dailyLoginRegistryId];
        // The title is found as the last label in the frame's tree. A label added behind it would
        // get the calendar's name instead.
        frame.Object.All<Label>(alsoInactive: true).Last().Key = dailyLoginData.dailyLoginName;
        Wear(dailyLoginData.skin);
        var calendars = UserInfo.Get()!.GetDailyLoginManager();
        // A night that was handed over goes before the current one, so a gift that was due before
        // midnight is still the one collected.
        tonight = data.night ?? calendars.GetTonight(data.dailyLoginRegistryId);
        // The number of days already taken, which is also the index of today's card. With no night
        // to collect, the status tells it, and without a status it is 0.
        collected = tonight?.Index ?? calendars.GetDailyLoginStatus(data.dailyLoginRegistryId)?.totalCollected ?? 0;
        var canCollect = data.canCollect && tonight is not null;
        // While a gift waits, both ways out are locked; OnCollect also reads canUseReturnButton to
        // know whether its button collects or just closes.
        canClickToClose = canUseReturnButton = !canCollect;
        note.Object.IsActive = EndsEarly = calendars.EndsBeforeLastGift(data.dailyLoginRegistryId);
        // Repeated so that the remaining time in the note keeps up with the clock.
        if (EndsEarly) Repeat(0, 1, Warn);
        if (!canCollect) (collectButton.Label!.Key, collectButton.Look) = ("OK", Look.Go);
        StartRoutine(ShowDays(dailyLoginData.days, collected, canCollect));
    }

    void Warn()
    {
        if (UserInfo.Get()!.GetDailyLoginManager().GetDailyLoginStatus(dailyLoginData.internalId)?.GetRemainingTime() is { } time) note.Says("DAILY_LOGIN_ENDS_EARLY", time);
    }

    /// <summary>Day after day; today's stands out while its gift waits.</summary>
    protected virtual IEnumerator ShowDays(List<DailyLoginDayData> days, int currentDayIndex, bool canCollect)
    {
        // All have their places from the start, so that none moves when the next one comes.
        for (var i = 0; i < days.Count; i++) rewards.Add(WidgetOf(i, days.Count));
        // Hidden by opacity and not by activity, because an inactive card would not hold its place
        // in the layout.
        foreach (var reward in rewards) reward.Group().Opacity = 0;
        for (var i = 0; i < days.Count; i++)
        {
            var reward = rewards[i];
            // With two collected, cards 0 and 1 are ticked, card 2 is today's if it can be
            // collected, and the later ones are still to come.
            reward.Init(days[i], i < currentDayIndex, canCollect && i == currentDayIndex);
            reward.Group().Opacity = 1;
            if (i == currentDayIndex)
            {
                // The scroll view can only find the card once the layout has given it its
                // position, so this can't wait for the next pass.
                Layout.RebuildNow(frame.Rect);
                scroll.Show((RectTransform)reward.Transform);
            }
            // The player may press the button before today's card is set up. OnCollect can then
            // find no card marked as today's, so the card shows its collection here.
            if (reward.IsToday && !collectButton.IsInteractable) reward.CollectAnimation();
            yield return Wait.Seconds(timeToWaitBetweenFadeIn);
        }
    }

    protected virtual DailyLoginReward WidgetOf(int index, int count)
    {
        // Subclasses use index and count to pick out the last day. A card that they return from
        // elsewhere never enters the grid, so MakeRoom doesn't count it.
        var reward = DailyLoginReward.Make(day);
        dayRewardHolder.Object.Add(reward.Object);
        MakeRoom();
        return reward;
    }

    public void OnCollect()
    {
        if (canUseReturnButton)
        {
            Close();
            return;
        }
        // A second press while the request is under way does nothing.
        if (!collectButton.IsInteractable) return;
        collectButton.IsInteractable = false;
        DailyLoginNetworkHelper.Collect(dailyLoginData.internalId, result =>
        {
            if (result?.GetResponse<DailyLoginResponse>() is { } response)
            {
                // Index counts from 0 and the tracked day from 1: the third night has index 2 and
                // is tracked as 3. There is a night here, since collecting is only possible with
                // one.
                TrackingManager.TrackTransactionWithDailyLoginCollect(dailyLoginData.trackingName, tonight!.Index + 1, response);
                rewards.Find(reward => reward.IsToday)?.CollectAnimation();
                NewUnitsManager.GetInstance()?.Show(CollectedLoots.ToysIn(response));
            }
            // Outside the check of the response, so a failed request closes the popup too. The
            // delay leaves time for the card's animation.
            After(0.9f, Close);
        }, tonight);
    }

    /// <summary>Other things wait for their turn after it, however it goes.</summary>
    public override void Close()
    {
        base.Close();
        DailyLoginPopupManager.GetInstance()!.OnPopupClose();
    }

    public override void OnReturnButton()
    {
        if (canUseReturnButton) base.OnReturnButton();
        else PopupManager.NotifyUserLoca("ACTION_NOT_AVAILABLE");
    }
}
