/*
 * Builds one ticket and keeps it in step with the entry it was last given. Make lays out the parts
 * once and stores them in the item's fields; Init then hands over an entry, and may do so again
 * with another one, so a ticket can be reused. Scene and texts are redrawn only when the entry
 * differs, while Refresh, run by Init and by the timer, works out the clock, button and badge from
 * the state at that moment. A click reads the state anew and leads to a notice, the calendar popup
 * or the event. Until Init has run, Refresh and OnClick do nothing.
 */
namespace TinAndThread;

/// <summary>The ticket of an event: its scene, its name, how long it is there, and the way in.</summary>
public sealed class MenuEventItem : Component
{
    const float Narrow = 440, Wide = 656;

    Label title = null!, subtitle = null!, time = null!;
    SceneObject clock = null!, isNew = null!, allowed = null!;

    /// <summary>The toys that may come.</summary>
    ClassTraitList restrictions = null!;
    EventPoster poster = null!;
    Button go = null!;
    EventEntry? entry;

    public static MenuEventItem Make() => Ui.For<MenuEventItem>(item => Ui.Piece(Kit.Card,
        Ui.Column(10,
            Ui.Layers(
                (item.poster = EventPoster.Make()).Fill(),
                item.clock = Ui.Piece(Kit.Chip, Ui.Row(8, Ui.Icon("mark-clock", 40), item.time = Ui.Text("", Style.Label.Sized(25))).Pad(10, 0, 20, 0)).Height(50).At(Align.TopLeft, 14, 14),
                item.allowed = Ui.Piece(Kit.Chip, Ui.Row(0, (item.restrictions = ClassTraitList.Row(50)).Object).Pad(16, 4, 16, 4)).Height(64).At(Align.BottomLeft, 14, -14)).Tall(),
            (item.title = Ui.Text("", Style.Paper.Sized(36))).Aligned(Align.Centre).Shrinks(24),
            (item.subtitle = Ui.Paragraph("", Style.PaperNote.Sized(24))).Aligned(Align.Top).Height(64),
            item.go = Ui.Button("", Look.Second, () => item.OnClick())).Pad(18, 18, 18, 26),
        item.isNew = Ui.Tag("EVENT_NEW", "red", 25).At(Align.TopRight, 12, -8))).Object.Get<MenuEventItem>()!;

    public void Init(EventEntry entry, bool isFirst)
    {
        // EventEntry is a record, so this compares its values, not the reference. EventList.Get
        // makes new entries on each call; comparing references would redraw the scene each time
        // the list is asked for again.
        var hasChanged = this.entry != entry;
        this.entry = entry;
        this.Width(isFirst ? Wide : Narrow);
        if (hasChanged) ShowScene(entry);
        Refresh();
    }

    protected override void OnEnabled() => Repeat(1, 1, Refresh);

    void ShowScene(EventEntry entry)
    {
        poster.Show(entry.Event, entry.Calendar);
        // A calendar has no Event, so the chip is hidden for it. That is why the early return
        // below may leave the toys of an earlier entry in restrictions.
        allowed.IsActive = entry.Event?.HasRestrictions == true;
        if (entry.Calendar is { } calendar)
        {
            title.Says(calendar.dailyLoginName);
            subtitle.Says("EVENT_CALENDAR_DESC");
            return;
        }
        // Event may be taken as present here: EventList gives each entry either a calendar or an
        // event, and drops scheduled events without a record.
        title.Says(entry.Event!.EventName);
        // What has not started shows its description, as does an event in which the player has no
        // rank yet.
        subtitle.Say(() => (entry.State == EventData.EventState.NOT_STARTED ? null : PlaceIn(entry.Event!)) ?? TextProvider.GetText(entry.Event!.BaseLoca + "_DESC"));
        restrictions.Set(entry.Event.GetRestrictionsFilter());
    }

    /// <summary>On the event's own boards, once the player, or also his guild, is on them.</summary>
    static string? PlaceIn(EventData eventData)
    {
        var history = UserInfo.Get()!.GetEventHistoryManager();
        if (!eventData.IsEventEnteredAndRunning()) return null;
        if (history.GetBoard(eventData)?.GetRank() is not { } own) return null;
        // The guild's rank is only shown beside the player's own, never alone. Own rank 12 and
        // guild rank 3 give both numbers; without a guild rank the text has just the 12.
        return history.GetBoard(eventData, LeaderboardTypeEnum.GUILD)?.GetRank() is { } ofGuild ? TextProvider.GetText("EVENT_YOUR_GUILD", Number(own), Number(ofGuild)) : TextProvider.GetText("EVENT_YOUR_RANK", Number(own));

        static string Number(int rank) => rank.ToString("n0", TextProvider.NumberFormat);
    }

    /// <summary>Every second: what runs ends, what comes begins.</summary>
    void Refresh()
    {
        if (entry is null) return;
        var state = entry.State;
        var left = entry.Time;
        clock.IsActive = left is not null;
        if (left is not null) time.Text = left;
        var isSpent = entry.Event is ITryEventData;
        // The look alone does not stop a click: a resting button still calls OnClick, which then
        // says why there is no way in.
        go.Look = state switch
        {
            EventData.EventState.RUNNING => entry.Category is EventList.Category.SPECIAL or EventList.Category.HERO ? Look.Go : Look.Second,
            EventData.EventState.ENDING => isSpent ? Look.Second : Look.Reward,
            _ => Look.Resting,
        };
        // The key is built from the category's name, such as EVENT_GO_MINING, so renaming or
        // adding a category needs a text to match.
        go.Label!.Key = state switch
        {
            EventData.EventState.RUNNING => "EVENT_GO_" + entry.Category,
            EventData.EventState.ENDING => isSpent ? "EVENT_TRIES_SPENT" : "EVENT_LOOK",
            // Unless its sign says when it opens again.
            EventData.EventState.ENDED when left is null => "EVENT_OVER",
            _ => "EVENT_SOON",
        };
        isNew.IsActive = entry.IsNew;
    }

    void OnClick()
    {
        if (entry is null) return;
        // These cases come before the calendar's, so a calendar that is not running gives a notice
        // too instead of opening its popup.
        if (entry.State is EventData.EventState.NOT_STARTED or EventData.EventState.HIDDEN) PopupManager.NotifyUserLoca("EVENT_NOT_YET");
        else if (entry.State == EventData.EventState.ENDED) PopupManager.NotifyUserLoca("EVENT_IS_ALREADY_ENDED");
        else if (entry.Calendar is { } calendar) PopupManager.OpenDailyLoginPopup(calendar, canCollect: UserInfo.Get()!.GetDailyLoginManager().HasDayToCollect(calendar.internalId));
        else EventManager.GetInstance()!.OpenEvent(entry.Event!, entry.Scheduled);
    }
}
